/*
 * Works out how much soft currency the player lacks for a crate and what that costs in hard
 * currency, then sells the crate for both. Setup must run first, as it fixes the offer and the two
 * amounts that the purchase uses. HandlePurchaseButtonPressed checks the hard currency and passes
 * TakePrice to CrateOpener.TrySell, which takes the payment as part of the sale. The dialog closes
 * whatever the outcome.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Sells a crate to a player who is short of soft currency: hard currency pays for what is missing.</summary>
public sealed class BuySoftCurrencyCrateDialog : MainButtonDialog, ISalesDialog
{
    Button _purchaseButton = null!;
    Text _priceText = null!, _noButtonText = null!, _titleText = null!, _missingText = null!, _softCurrencyRequiredText = null!;
    Image _softCurrencyImage = null!, _trunkImage = null!;

    SeasonCrateData? _seasonCrateData;
    double _requiredSoftCurrency;
    int _hardCurrencyPrice;

    public Button purchaseButton => _purchaseButton;
    protected override Button mainButton => _purchaseButton;

    static UserDataService player => UserDataService.instance;

    public void Setup(SeasonCrateData seasonCrate)
    {
        var (texts, settings) = (UILocalizationSettings.main, DataManager.instance.coreConfigurationData);
        _seasonCrateData = seasonCrate;
        // Rounded up so that the top-up covers the whole gap: at a price of 1000 and a balance of
        // 249.5, 750.5 are missing and 751 are bought. The player must be short of the price, or
        // this isn't positive.
        _requiredSoftCurrency = Math.Ceiling(seasonCrate.purchasePrice - UserData.current!.softCurrency);
        _hardCurrencyPrice = UserData.CastDazecoinCurrencyToInt(settings.GetHardCurrencyCostForMissingSoftCurrency(_requiredSoftCurrency));
        _titleText.text = texts.crateNotEnough.FormatLocalized(settings.GetCurrencyNameFromCurrency(UserData.Currency.Liquor));
        _missingText.text = texts.renovationPurchaseMissing;
        _noButtonText.text = texts.renovationPurchaseNoWay;
        _trunkImage.sprite = seasonCrate.crateData!.crateDisplayData?.GetCrateIcon(true);
        _softCurrencyImage.sprite = settings.GetCurrencySpriteFromCurrency(UserData.Currency.Liquor);
        _softCurrencyRequiredText.text = _requiredSoftCurrency.ToString("0", CultureInfo.InvariantCulture);
        _priceText.text = _hardCurrencyPrice.ToString(CultureInfo.InvariantCulture);
    }

    public void HandlePurchaseButtonPressed()
    {
        UISounds.Play(sounds => sounds.purchase);
        // The cast drops fractions, so 4.9 doesn't pay a price of 5. A player who can't pay is
        // sent to the hard currency offer, and nothing is taken.
        if ((int)UserData.current!.dazeVodaz < _hardCurrencyPrice)
            HardCurrencyUpsellDialog.Open();
        else if (CrateOpener.TrySell(_seasonCrateData!.crateData!, TakePrice))
            UserDataService.SavePurchase();
        Close();
    }

    /// <summary>
    /// The missing soft currency is credited before the full crate price is taken, so the balance
    /// covers it. For a crate priced in Liquor, 249.5 + 751 - 1000 leaves 0.5. The amounts are
    /// those from Setup, so the player pays what the dialog showed.
    /// </summary>
    void TakePrice()
    {
        var (offer, crate) = (_seasonCrateData!, _seasonCrateData!.crateData!);
        player.RemoveCurrency(UserData.Currency.DazeVodaz, _hardCurrencyPrice,
            new("Purchase Crate", itemType: "crate", itemName: crate.name));
        player.AddCurrency(UserData.Currency.Liquor, _requiredSoftCurrency, new("Purchase Crate", itemType: "crate", itemName: crate.name));
        player.RemoveCurrency(offer.purchaseCurrency, offer.purchasePrice, new("Store", crate.name));
    }
}
