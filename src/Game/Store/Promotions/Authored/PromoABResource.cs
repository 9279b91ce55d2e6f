/*
 * Carries a promotion's test values, settable only during initialisation; texts default to empty,
 * numbers to zero and showPromo to false.
 */
namespace Gildenrow;

public sealed class PromoABResource : ABResource
{
    public bool showPromo { get; init; }
    public string currencyType { get; init; } = "";
    public string purchaseReferenceName { get; init; } = "";
    public double purchaseValueMultiplier { get; init; }
    public double currencyCost { get; init; }
    public double currencyUSDValue { get; init; }
}
