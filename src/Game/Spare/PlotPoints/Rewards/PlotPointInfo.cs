/*
 * Ties a story's action to a business level and a character.
 */
namespace Gildenrow;

/// <summary>The milestone that a story belongs to.</summary>
public sealed class PlotPointInfo : DataAsset
{
    public BusinessData? businessData;
    public int breakpointLevel;
    public PlotPointUnlockAction? plotPointUnlockAction;
    public CharacterData? requiredCharacter;

    /// <summary>
    /// The business must be purchased and at the level or above. A missing required character gives
    /// false; it doesn't mean that none is needed.
    /// </summary>
    public static bool IsReadyForViewing(PlotPointInfo info) =>
        UserData.current?.GetUpgradeableFromData(UpgradeableType.Business, info.businessData) is Business { purchased: true } business
        && business.level >= info.breakpointLevel
        && info.requiredCharacter?.IsUnlocked() == true;
}
