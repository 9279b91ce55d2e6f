namespace Gildenrow;

public sealed class IdleCurrencyBar : ThemedCurrencyBar
{
    public override UserData.Currency currency => UserData.Currency.Cash;
    public string CashString => amountText;

    protected override string Format(double amount) =>
        $"{FormattingUtilities.GetFormattedNumber(amount, true, false, 2, false, false)} "
        + $"<size=60%>{FormattingUtilities.GetSymbol(amount, false)}</size>";

    // Only bumps: the amount updates itself as landing loot clears its offset.
    public override void DidCollect() => Bump();
}
