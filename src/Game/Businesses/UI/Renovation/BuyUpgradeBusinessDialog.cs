using System.Globalization;

namespace Gildenrow;

/// <summary>Offers to pay with daze coins for the cards and the liquor that a renovation still lacks.</summary>
public sealed class BuyUpgradeBusinessDialog : BusinessDialog, ISalesDialog
{
    const string Source = "Renovate Business";

    RenovationSummary _summary = null!;
    RenovationPrice _ownShare = null!;
    Button _purchaseButton = null!;
    Text _priceText = null!, _noButtonText = null!, _missingText = null!, _cardsRequiredText = null!, _softCurrencyRequiredText = null!;
    SceneObject _cardsContainer = null!, _softCurrencyContainer = null!, _requirementsLayout = null!;
    Image _softCurrencyImage = null!;

    Action<Business>? _onUpgradePurchased;
    int _requiredCards;
    double _requiredSoftCurrency, _softCurrencyPrice;

    public Button purchaseButton => _purchaseButton;
    protected override Button mainButton => _purchaseButton;

    static CoreConfigurationData settings => DataManager.instance.coreConfigurationData;
    static UserDataService player => UserDataService.instance;

    int price => UserData.CastDazecoinCurrencyToInt(_softCurrencyPrice);

    public void Setup(Business business, Action<Business> onUpgradePurchased)
    {
        UISounds.Play(sounds => sounds.openMenu);
        (_business, _onUpgradePurchased) = (business, onUpgradePurchased);
        _summary.Show(business, settings.GetCurrencySpriteFromCurrency(UserData.Currency.Cash));
        _noButtonText.text = UILocalizationSettings.main.renovationPurchaseNoWay;
        _missingText.text = UILocalizationSettings.main.renovationPurchaseMissing;
        ShowMissing(business.GetUpgradeCosts()!);
    }

    void ShowMissing(UpgradeCosts costs)
    {
        _requiredCards = Math.Max(0, costs.cards - _business!.GetNumberOfOwnedCards());
        _requiredSoftCurrency = Math.Max(0, Math.Ceiling(costs.softCurrency - UserData.current!.softCurrency));
        _cardsContainer.SetActive(_requiredCards > 0);
        _cardsRequiredText.text = _requiredCards.ToString(CultureInfo.InvariantCulture);
        _softCurrencyContainer.SetActive(_requiredSoftCurrency > 0);
        _softCurrencyRequiredText.text = _requiredSoftCurrency.ToString("0", CultureInfo.InvariantCulture);
        _softCurrencyImage.sprite = settings.GetCurrencySpriteFromCurrency(UserData.Currency.Liquor);
        _requirementsLayout.placement.LayoutNow();
        _ownShare.Show(UILocalizationSettings.main.renovationAlsoTakes,
            costs.cards - _requiredCards, costs.softCurrency - _requiredSoftCurrency);
        _softCurrencyPrice = settings.GetMissingBusinessCardHardCurrencyCost(_requiredCards)
            + settings.GetHardCurrencyCostForMissingSoftCurrency(_requiredSoftCurrency);
        _priceText.text = price.ToString(CultureInfo.InvariantCulture);
    }

    public void OnPurchaseButtonPressed()
    {
        UISounds.Play(sounds => sounds.purchase);
        if (Math.Truncate(UserData.current!.dazeVodaz) < price)
            HardCurrencyUpsellDialog.Open();
        else if (_business is { } business && _onUpgradePurchased is { } renovate
            && UpgradeOffer.Completes(business, _requiredCards, _requiredSoftCurrency))
        {
            BuyMissing(business);
            renovate(business);
        }
        Close();
    }

    void BuyMissing(Business business)
    {
        var (content, name, level) = (player.contentMode, business.GetDisplayName() ?? "", business.GetUpgradeLevel() + 1);
        player.RemoveCurrency(UserData.Currency.DazeVodaz, _softCurrencyPrice,
            new(Source, itemType: "business", itemName: name, itemCount: level));
        if (_requiredCards > 0)
            player.cards!.AddCards(business.GetDataAsset()!, _requiredCards, true,
                Source, itemName: name, itemAmount: level, forceContentType: content);
        if (_requiredSoftCurrency > 0)
            player.AddCurrency(UserData.Currency.Liquor, _requiredSoftCurrency,
                new(Source, itemType: "business", itemName: name, itemCount: level), content);
    }

    public override void OnClosed(DialogBase dialog)
    {
        _onUpgradePurchased = null;
        base.OnClosed(dialog);
    }
}
