/*
 * Binds the themed bar to Liquor, so events can change its look.
 */
namespace Gildenrow;

public sealed class SoftCurrencyBar : ThemedCurrencyBar
{
    public override UserData.Currency currency => UserData.Currency.Liquor;
    public string SoftCurrencyAmt => amountText;
    public Placement? softCurrencyIcon => _icon?.placement;
}
