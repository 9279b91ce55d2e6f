/*
 * Draws a card reward and chooses where it flies. The upgradeable type of the item's progress data
 * decides both the backing and the HUD button, and an item without such data counts as a
 * character.
 */
namespace Gildenrow;

public sealed class BreakpointCardReward : BreakpointItemReward
{
    /// <summary>
    /// A business shows the small icon of its skin, or none if it has no skin.
    /// </summary>
    protected override Sprite? IconOf(CrateItemDataBase item) => item.GetProgressData() is BusinessData business
        ? DataManager.instance.GetSkin(business)?.smallIconSprite
        : item.GetRewardIcon();

    protected override Sprite? BackingOf(CrateItemDataBase item) =>
        DataManager.instance.coreConfigurationData.GetCardBackingMiniForRarity(TypeOf(item), item.GetRarity());

    static UpgradeableType TypeOf(CrateItemDataBase item) =>
        item.GetProgressData()?.GetAssociatedUpgradeableType() ?? UpgradeableType.Character;

    protected override (Placement? goal, Action glow) TargetOf(CrateItemDataBase item)
    {
        var hud = HudManager.instance;
        var type = TypeOf(item);
        return (hud.GetScreenButtonTransfromForUpgradeableType(type),
            type == UpgradeableType.Business ? hud.PlayBusinessButtonGlow : hud.PlayCharacterButtonGlow);
    }
}
