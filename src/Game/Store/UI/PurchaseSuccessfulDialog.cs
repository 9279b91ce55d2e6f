namespace Gildenrow;

/// <summary>Thanks for a purchase, and sends what was bought to the HUD when it closes.</summary>
public sealed class PurchaseSuccessfulDialog : DialogBase
{
    Text _titleText = null!, _contentText = null!, _rewardQuantity = null!;
    Text? _yesButtonText;
    Image _currencyImage = null!;

    IStoreCurrencyCardData? _cardData;
    int _currencyOffsetGroupId = CurrencyOffset.NO_GROUP_ID;

    /// <param name="currencyOffsetGroupId">What the HUD holds back until then.</param>
    public void Setup(IStoreCurrencyCardData card, UserData.Content content, int currencyOffsetGroupId)
    {
        (_cardData, _currencyOffsetGroupId) = (card, currencyOffsetGroupId);
        var texts = UILocalizationSettings.main;
        var currency = DataManager.instance.coreConfigurationData.GetCurrencyNameFromCurrency(card.rewardCurrency);
        _titleText.text = texts.purchaseSuccessful;
        _contentText.text = texts.purchaseSuccessfulMessage.FormatLocalized(UppercaseFirstLetter(currency));
        _yesButtonText?.text = texts.allRight;
        _currencyImage.sprite = card.GetDisplaySprite(content);
        _rewardQuantity.text = StorePacks.Quantity(card.rewardQuantity);
    }

    public static string UppercaseFirstLetter(string? word) =>
        string.IsNullOrEmpty(word) ? "" : word[..1].ToUpperInvariant() + word[1..].ToLowerInvariant();

    // However it closes: what was held back must show.
    public override void OnClosed(DialogBase dialog)
    {
        if (_cardData is { } card)
            StorePacks.Fly(card.rewardCurrency, card.rewardQuantity, placement, _currencyOffsetGroupId);
        _cardData = null;
        base.OnClosed(dialog);
    }
}
