/*
 * Gives season pass points, which have one fixed name, icon and ID and no rarity, by handing them
 * to SeasonPassUtility.
 */
namespace Gildenrow;

public class SeasonPassPointCrateItemData : CrateItemDataBase
{
    public override ItemRarity GetRarity() => ItemRarity.None;
    /// <summary>
    /// Holds for None and whatever ranks above it, though the points themselves have no rarity.
    /// </summary>
    public override bool IsRarityEqualOrBetter(ItemRarity rarity) => rarity >= ItemRarity.None;
    public override CrateContentType GetCrateContentType() => CrateContentType.SeasonPassPoints;
    public override string GetRewardId() => "SeasonPassPoints";
    public override string GetRewardName() => "Season Pass Points";
    public override Sprite? GetRewardIcon() => DataManager.instance.coreConfigurationData.artConfigurationData.seasonPassPointsIcon;

    /// <summary>
    /// The cast cuts fractions, so 12.9 adds 12; source, item and content mode aren't passed on.
    /// </summary>
    public override void RewardPlayer(double quantity, string source, string subsource, string itemType = "", string itemName = "",
        int itemAmount = 0, UserData.Content contentMode = UserData.Content.None) => SeasonPassUtility.AddPoints((int)quantity);

    public override IRewardPresentation? GetEventRewardPresentation() => NotShown();
    public override IRewardPresentation? GetLoginRewardPresentation() => NotShown();

    /// <summary>
    /// Callers get null and have to do without a presentation.
    /// </summary>
    static IRewardPresentation? NotShown()
    {
        Log.Error("SeasonPassPointCrateItemData.GetEventRewardPresentation() not implemented");
        return null;
    }
}
