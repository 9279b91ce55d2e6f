/*
 * Shows one upgradeable card with its current price, and can sell it repeatedly without closing.
 * Setup subscribes to the player's cards and to the shelf; their changes run Refresh, which
 * compares price and purse anew, and a reset of the store timer closes the dialog. OnClosed ends
 * the subscriptions.
 */
namespace Gildenrow;

/// <summary>Sells a card of the day, one after the other, as long as it lies on the shelf.</summary>
public sealed class StoreCardDialog : DialogBase, ISalesDialog
{
    Text _titleText = null!;
    StoreScreenTemplateFactory storeScreenTemplateFactory = null!;
    SceneObject _cardContainer = null!;
    Box _stage = null!;
    StoreTrunkBuyButtonDisplay _price = null!;
    Button _buyButton = null!;
    // An invisible button over the disabled one, which tells the player what is missing.
    SceneObject _tooDear = null!;
    LocalizableString _emptyPocketsText = new();

    IUpgradeable _cardUpgradeable = null!;
    Cards? _cards;
    StoreState? _shelf;

    /// <summary>
    /// Looked up at each use, so that the next purchase is checked against the price of that
    /// moment.
    /// </summary>
    PurchasePrice price => DataManager.instance.storeConfigurationData.GetPriceForUpgradeable(_cardUpgradeable);

    public void Setup(IUpgradeable cardUpgradeable)
    {
        UISounds.Play(sounds => sounds.openMenu);
        _cardUpgradeable = cardUpgradeable;
        _titleText.text = cardUpgradeable.GetDisplayName() ?? "";
        _stage.style = RarityStyle.Picture(cardUpgradeable.GetRarity());
        storeScreenTemplateFactory.isInteractable = false;
        storeScreenTemplateFactory.GenerateCard(cardUpgradeable.GetDataAsset()!, _cardContainer);

        (_cards, _shelf) = (UserDataService.instance.cards!, UserDataService.instance.storeState!);
        _cards.onCardsChanged += Refresh;
        _shelf.onCardsUpdated += Refresh;
        _shelf.onStoreTimerReset += Close;
        Refresh();
    }

    public void Refresh()
    {
        _price.Setup(price, UserDataService.instance.contentMode);
        _buyButton.interactable = CanAfford(price);
        _tooDear.SetActive(!_buyButton.interactable);
        _price.ShowAffordable(_buyButton.interactable);
    }

    /// <summary>
    /// Having exactly the cost is enough: 50 coins buy a card for 50.
    /// </summary>
    static bool CanAfford(PurchasePrice price) => UserData.current!.GetCurrencyQuantity(price.currency) >= price.cost;

    public void HandleBuyButtonPressed()
    {
        // A player who is short gets the message instead of a purchase, whatever state the button
        // was left in.
        if (!CanAfford(price))
        {
            TellEmptyPockets();
            return;
        }
        UISounds.Play(sounds => sounds.purchase);
        // The dialog stays open; the next price shows once one of the followed events calls
        // Refresh.
        UserDataService.instance.TryPurchaseStoreCard(_cardUpgradeable);
    }

    void TellEmptyPockets()
    {
        UISounds.Play(sounds => sounds.automatePopupGreyout);
        var texts = UILocalizationSettings.main;
        var text = _emptyPocketsText.FormatLocalized(price.cost,
            DataManager.instance.coreConfigurationData.GetCurrencyNameFromCurrency(price.currency).ToLowerInvariant());
        ScreenManager.instance.ShowDialogAsync<BasicDialog>("BasicDialog", true, false,
            dialog => dialog.Initialize(texts.emptyPocketsTitle, text, texts.okButton));
    }

    /// <summary>
    /// Unsubscribes from the very objects that Setup stored, or they would go on calling a closed
    /// dialog. Both are null if Setup didn't run, and then nothing is removed.
    /// </summary>
    public override void OnClosed(DialogBase dialog)
    {
        _cards?.onCardsChanged -= Refresh;
        _shelf?.onCardsUpdated -= Refresh;
        _shelf?.onStoreTimerReset -= Close;
        (_cards, _shelf) = (null, null);
        base.OnClosed(dialog);
    }
}
