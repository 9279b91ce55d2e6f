/*
 * Pays out Liquor and carries a separate maximum for callers to display.
 */
namespace Gildenrow;

public class SoftCurrencyTimedCrateItemData : SoftCurrencyCrateItemData
{
    double _displayedMax;

    public double GetDisplayedMax() => _displayedMax;
}
