/*
 * Binds the shared currency bar to DazeVodaz and sends loot to the amount text, or to the bar
 * itself when there is no amount.
 */
namespace Gildenrow;

public sealed class HardCurrencyBar : CurrencyBar
{
    public override UserData.Currency currency => UserData.Currency.DazeVodaz;
    public string HardCurrencyAmt => amountText;
    public Placement? hardCurrencyIcon => _icon?.placement;

    public override Rectangle GetLootTargetWorldRect() => (_amount?.placement ?? placement).worldRect;
}
