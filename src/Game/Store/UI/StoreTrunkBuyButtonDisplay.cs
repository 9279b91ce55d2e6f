/*
 * Setup picks one of two faces by the price's currency, writes cost and icon on it, and shows its
 * container while hiding the other. ShowAffordable colours both faces, so it doesn't depend on
 * which one is showing.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>The price on a trunk's button. Daze coins have a face of their own.</summary>
public sealed class StoreTrunkBuyButtonDisplay : Component
{
    /// <summary>
    /// Either face may be missing from a template; its steps are then skipped.
    /// </summary>
    SceneObject? _hardCurrencyContainer, _otherCurrencyContainer;
    Text? _hardCurrencyPriceText, _otherCurrencyPriceText;
    Image? _hardCurrencyPriceImage, _otherCurrencyPriceImage;

    public void Setup(PurchasePrice purchasePrice, UserData.Content contentMode)
    {
        var isHard = purchasePrice.currency == UserData.Currency.DazeVodaz;
        var icon = DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(purchasePrice.currency, contentMode);
        (isHard ? _hardCurrencyPriceText : _otherCurrencyPriceText)?.text = purchasePrice.cost.ToString(CultureInfo.InvariantCulture);
        (isHard ? _hardCurrencyPriceImage : _otherCurrencyPriceImage)?.sprite = icon;
        // Both are set each time, so a button that is set up again for another currency doesn't
        // keep its old face.
        _hardCurrencyContainer?.SetActive(isHard);
        _otherCurrencyContainer?.SetActive(!isHard);
    }

    /// <summary>For a button whose face is the price's own.</summary>
    public void ShowAffordable(bool isAffordable)
    {
        _hardCurrencyContainer?.Get<Box>()?.style = isAffordable ? "button-violet" : "button-grey";
        _otherCurrencyContainer?.Get<Box>()?.style = isAffordable ? "button-gold" : "button-grey";
    }
}
