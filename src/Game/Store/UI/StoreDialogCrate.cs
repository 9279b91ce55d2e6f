/*
 * Shows a season crate with its icon and price, and takes the payment when the button is pressed.
 * Setup stores the offer and a callback; HandleBuyButtonPressed removes the currency and then
 * passes the crate to that callback. After Cleanup there is no offer, so presses do nothing until
 * the next Setup.
 */
namespace Gildenrow;

/// <summary>A crate in a row, with a button that pays for it. Granting the crate is the caller's part.</summary>
public sealed class StoreDialogCrate : Component
{
    Image _icon = null!, _buyButtonIcon = null!;
    Button _buyButton = null!;
    Text _buyButtonText = null!;
    Sprite? _cashIconSprite, _dazeVodazIconSprite;
    SeasonCrateData? _seasonCrate;
    Action<CrateData>? _onCratePurchased;

    /// <summary>
    /// False without a crate. Holding 100 is enough for a price of 100.
    /// </summary>
    bool canAfford => _seasonCrate is { } crate && UserData.current!.GetCurrencyQuantity(crate.purchaseCurrency) >= crate.purchasePrice;

    public void Setup(SeasonCrateData seasonCrate, Action<CrateData>? onCratePurchased)
    {
        (_seasonCrate, _onCratePurchased) = (seasonCrate, onCratePurchased);
        _icon.sprite = seasonCrate.crateData?.crateDisplayData?.GetCrateIcon(true);
        _buyButtonIcon.sprite = seasonCrate.purchaseCurrency switch
        {
            UserData.Currency.DazeVodaz => _dazeVodazIconSprite,
            UserData.Currency.Cash => _cashIconSprite,
            var other => DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(other),
        };
        _buyButtonText.text = FormattingUtilities.GetFormattedNumber(seasonCrate.purchasePrice);
        _buyButton.interactable = canAfford;
    }

    public void HandleBuyButtonPressed()
    {
        if (!canAfford)
            return;
        var offer = _seasonCrate!;
        UserDataService.instance.RemoveCurrency(offer.purchaseCurrency, offer.purchasePrice, new("Store", offer.crateData!.name));
        // The payment may leave too little for another crate: 150 held at a price of 100 leaves
        // 50, and the button goes off.
        _buyButton.interactable = canAfford;
        _onCratePurchased?.Invoke(offer.crateData);
    }

    public void Cleanup() => _seasonCrate = null;
}
