namespace Gildenrow;

/// <summary>Thanks for a purchase, and sends what was bought to the HUD when it closes.</summary>
public sealed class PurchaseSuccessfulDialog : DialogBase
{
    Text _titleText = null!, _contentText = null!, _rewardQuantity = null!;
    Text? _yesButtonText;
    Image _currencyImage = null!;

    IStoreCurrencyCardData? _cardData;
    Action? _onPurchaseFulfilled;
    bool _showExplosion = true;
    int _currencyOffsetGroupId = CurrencyOffset.NO_GROUP_ID;

    /// <summary>For a card whose currency the player has just got: the HUD holds it back until it flies in.</summary>
    /// <param name="onCollected">Clears the offset group that it is given.</param>
    public static void ThankFor(IStoreCurrencyCardData card, UserData.Content content, Action<int> onCollected)
    {
        var group = UserDataService.instance.AddCurrencyOffset(card.rewardCurrency, -card.rewardQuantity);
        SequenceService.instance.QueueSequence(end =>
            ScreenManager.instance.ShowDialogThen<PurchaseSuccessfulDialog>("PurchaseSuccessfulDialog", dialog =>
            {
                dialog.Setup(card, content, () => onCollected(group));
                dialog._currencyOffsetGroupId = group;
            }, closed =>
            {
                if (closed == null)
                    onCollected(group);
                end();
            }), IsWelcome);
    }

    // A purchase may arrive on the loading screen, during a story, or on the way from one content to the other.
    static bool IsWelcome() =>
        BaseGameController.current is { isStartUpSeqenceComplete: true } && ScreenManager.current?.IsFreeForDialog() == true;

    public void Setup(IStoreCurrencyCardData card, UserData.Content content, Action? onPurchaseFulfilled)
    {
        var currency = UppercaseFirstLetter(StorePacks.CurrencyName(card.rewardCurrency, content));
        Setup(card, content, UILocalizationSettings.main.purchaseSuccessfulMessage.FormatLocalized(currency), onPurchaseFulfilled);
    }

    /// <param name="onPurchaseFulfilled">Called when the currency has landed; if none flies, when the dialog closes.</param>
    public void Setup(IStoreCurrencyCardData card, UserData.Content content, string message, Action? onPurchaseFulfilled,
        bool showExplosion = true)
    {
        UISounds.Play(sounds => sounds.popupOpen);
        (_cardData, _onPurchaseFulfilled, _showExplosion) = (card, onPurchaseFulfilled, showExplosion);
        _titleText.text = UILocalizationSettings.main.purchaseSuccessful;
        _contentText.text = message;
        _yesButtonText?.text = UILocalizationSettings.main.allRight;
        _currencyImage.sprite = card.GetDisplaySprite(content);
        _rewardQuantity.text = StorePacks.Quantity(card.rewardQuantity);
    }

    public static string UppercaseFirstLetter(string? word) =>
        string.IsNullOrEmpty(word) ? "" : word[..1].ToUpperInvariant() + word[1..].ToLowerInvariant();

    // However the dialog closes, the currency that the HUD holds back must be released.
    public override void OnClosed(DialogBase dialog)
    {
        if (_showExplosion && _cardData is { } card)
            StorePacks.Fly(card.rewardCurrency, card.rewardQuantity, placement, _currencyOffsetGroupId, _onPurchaseFulfilled);
        else
            _onPurchaseFulfilled?.Invoke();
        (_cardData, _onPurchaseFulfilled) = (null, null);
        base.OnClosed(dialog);
    }
}
