/*
 * Presents a crate before its purchase: the most money it can give, a hint at one card, the price
 * and a way to the odds. Refresh fills all of it from the offer that the base class holds, with
 * ShowMoney and ShowHint doing their parts. The buy button either purchases the offer or opens a
 * dialog for getting the missing currency, and then closes this one.
 */
namespace Gildenrow;

/// <summary>Shows what a trunk may hold and sells it.</summary>
public sealed class TrunkConfirmDialog : TrunkPurchaseDialog
{
    Text _titleText = null!, _messageText = null!, _infoIconDescriptionText = null!;
    Text _liquorNameText = null!, _liquorAmountText = null!, _cashNameText = null!, _cashAmountText = null!;
    Image _liquorImage = null!, _cashImage = null!;
    Text _cardNameText = null!, _rarityText = null!, _cardAmountText = null!;
    Box _rarityBacking = null!, _cashBacking = null!, _liquorBacking = null!;
    TrunkHint _card = null!;
    StoreTrunkBuyButtonDisplay _storeCrateBuyButtonDisplay = null!;

    public override void Refresh()
    {
        base.Refresh();
        var (offer, texts) = (seasonCrate!, UILocalizationSettings.main);
        _titleText.text = crate.displayName;
        _messageText.text = texts.crateConfirmDialogMessage;
        _infoIconDescriptionText.text = texts.dropInfo;
        _storeCrateBuyButtonDisplay.Setup(new(offer.purchaseCurrency, offer.purchasePrice), UserDataService.instance.contentMode);
        ShowMoney(texts);
        // Asks for the same candidate as the first hint of a TrunkCard.
        ShowHint(offer.GetHintCharacterOrBusiness(0, false), texts);
    }

    void ShowMoney(UILocalizationSettings texts)
    {
        var cider = crate.GetMaxSoftCurrency();
        _liquorNameText.text = texts.GetCurrencyString(UserData.Currency.Liquor);
        // A maximum below 1 shows the text for no soft currency instead of an amount.
        _liquorAmountText.text = cider < 1 ? texts.crateNoSoftCurrencyGivenText : texts.crateConfirmLiquorAmount.FormatLocalized(cider);
        // A crate without a cash equation counts as 0, and the amount is still shown.
        var cash = crate.maximumIdleCurrencyReward?.Evaluate() ?? 0;
        _cashNameText.text = texts.GetCurrencyString(UserData.Currency.Cash);
        // Number and symbol go in separately, so the localized text decides how they are put
        // together.
        _cashAmountText.text = texts.crateConfirmCashAmount.FormatLocalized(
            FormattingUtilities.GetFormattedNumber(cash, includeSymbol: false, useShortForm: false),
            FormattingUtilities.GetSymbol(cash, true));
        // These two colours are fixed for cash and liquor and don't follow the crate's rarity.
        _cashBacking.style = RarityStyle.Picture(ItemRarity.Common);
        _liquorBacking.style = RarityStyle.Picture(ItemRarity.Legendary);
        // Only a time-limited event with a theme replaces the two pictures; otherwise the images
        // keep the sprites they have.
        if (UserDataService.instance.contentMode != UserData.Content.TimeLimitedEvent
            || DataManager.instance.limitedTimeContent?.themeSettings is not { } theme)
            return;
        _liquorImage.sprite = theme.GetCrateCurrencySpriteFromCurrency(UserData.Currency.Liquor);
        _cashImage.sprite = theme.GetCrateCurrencySpriteFromCurrency(UserData.Currency.Cash);
    }

    void ShowHint(IProgressData? hint, UILocalizationSettings texts)
    {
        // The card is told of a missing hint too, while the texts below need one and are skipped.
        _card.Show(hint);
        if (hint == null)
            return;
        var isPerson = hint is AbstractCharacterData;
        _cardNameText.text = hint.GetDisplayName();
        _cardAmountText.text = texts.crateConfirmCardAmount.FormatLocalized(crate.GetMaximumCardRewardCount());
        // A locked character is unlocked by the crate, so no card amount is shown for it.
        _cardAmountText.sceneObject.SetActive(!isPerson || hint.IsUnlocked());
        // Rarity is shown for characters only; for other hints the tag is still filled in but
        // stays hidden.
        _rarityBacking.sceneObject.SetActive(isPerson);
        RarityStyle.ShowTag(_rarityBacking, hint.GetRarity());
        _rarityText.text = new CardModel(hint, UserDataService.instance.contentMode).rarityName;
    }

    public void OnBuyButtonPressed()
    {
        var offer = seasonCrate!;
        var currency = offer.purchaseCurrency;
        // Three outcomes: enough balance buys, too little liquor leads to a dialog for this same
        // offer, and any other shortage leads to the hard currency upsell.
        if (UserDataService.CanPayRounded(currency, offer.purchasePrice))
        {
            UISounds.Play(sounds => sounds.purchase);
            UserDataService.instance.TryPurchaseStoreCrate(offer);
        }
        else if (currency == UserData.Currency.Liquor)
            ScreenManager.instance.ShowDialogAsync<BuySoftCurrencyCrateDialog>("BuySoftCurrencyCrateDialog", true, false,
                dialog => dialog.Setup(offer));
        else
            HardCurrencyUpsellDialog.Open();
        // Reached from every branch, so the player comes back to the store and not to this dialog.
        Close();
    }

    /// <summary>
    /// Opens the odds without closing this dialog, so the purchase can go on afterwards.
    /// </summary>
    public void HandleInfoButtonPressed()
    {
        UISounds.Play(sounds => sounds.popupOpen);
        ScreenManager.instance.ShowDialogAsync<GachaOddsDialog>("GachaOddsDialog", true, false, dialog => dialog.Setup(crate));
    }
}
