/*
 * Puts together a promo's values from A/B test attributes, handing the matching authored value to
 * each lookup as its default. PromoData creates it with its own asset name and values.
 */
using static Gildenrow.ABTestingConstants;

namespace Gildenrow;

public sealed class PromoABResourceData(string resourceName, PromoABResource defaults)
    : AbstractABResourceData<PromoABResource>("{0}", resourceName)
{
    /// <summary>
    /// Builds a new object and asks the service again on each call, so a caller that needs steady
    /// values should keep the result.
    /// </summary>
    public override PromoABResource GetResource() => new()
    {
        showPromo = ABTestingService.GetValue(resourceId, PROMO_SHOW_ATTRIBUTE, defaults.showPromo),
        currencyType = ABTestingService.GetValue(resourceId, PROMO_CURRENCY_TYPE_ATTRIBUTE, defaults.currencyType),
        purchaseReferenceName =
            ABTestingService.GetValue(resourceId, PROMO_PURCHASE_REFERENCE_NAME_ATTRIBUTE, defaults.purchaseReferenceName),
        purchaseValueMultiplier =
            ABTestingService.GetValue(resourceId, PROMO_PURCHASE_VALUE_MULTIPLIER_ATTRIBUTE, defaults.purchaseValueMultiplier),
        currencyCost = ABTestingService.GetValue(resourceId, PROMO_CURRENCY_COST_ATTRIBUTE, defaults.currencyCost),
        currencyUSDValue = ABTestingService.GetValue(resourceId, PROMO_CURRENCY_USD_VALUE_ATTRIBUTE, defaults.currencyUSDValue),
    };
}
