/*
 * Fixes the currency to Cash and, when the override is set, rolls the quantity between its own
 * bounds instead of the base's way.
 */
namespace Gildenrow;

public class IdleCurrencyCrateItemData() : CurrencyCrateItemData(UserData.Currency.Cash)
{
    double _idleCurrencyRewardMin;
    double _idleCurrencyRewardMax;
    bool _overrideEquation;

    public bool overrideEquation => _overrideEquation;

    public override double GenerateRewardItemQuantity() => _overrideEquation
        ? generatedQuantity = Roll(_idleCurrencyRewardMin, _idleCurrencyRewardMax)
        : base.GenerateRewardItemQuantity();
}
