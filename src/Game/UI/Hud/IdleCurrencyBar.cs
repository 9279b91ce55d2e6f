using System.Globalization;

namespace Gildenrow;

public sealed class IdleCurrencyBar : ThemedCurrencyBar
{
    public override UserData.Currency currency => UserData.Currency.Cash;
    public string CashString => amountText;

    protected override string Format(double amount) =>
        $"{FormattingUtilities.GetFormattedNumber(amount, true, false, 2, false, false)} "
        + $"<size=60%>{FormattingUtilities.GetSymbol(amount, false)}</size>";

    // The amount follows what the landing coins hand back.
    public override void DidCollect() => Bump();
}
