namespace Gildenrow;

/// <summary>An amount of money as a card.</summary>
public sealed class CurrencyPileCardDisplay : CardDisplayBase
{
    Text _titleText = null!, _quantityText = null!, _cardBonus = null!;
    Image _currencyIconImage = null!, _cardBackingImage = null!;
    double _amount;

    string quantity => "x" + FormattingUtilities.GetFormattedNumber(_amount);

    public void Setup(UserData.Currency currency, double amount, UserData.Content contentMode)
    {
        Setup(contentMode);
        _amount = amount;
        var settings = DataManager.instance.coreConfigurationData;
        _titleText.text = UILocalizationSettings.main.GetCurrencyString(currency, contentMode).ToUpperInvariant();
        _quantityText.text = quantity;
        _cardBonus.text = "";
        _currencyIconImage.sprite = settings.GetCurrencySpriteFromCurrency(currency, contentMode);
        _cardBackingImage.sprite = settings.GetCardBackingForCurrency(currency, contentMode);
    }

    /// <summary>Two texts lie on top of each other, each with the other's part transparent, so that the bonus has its own style.</summary>
    public void RenderBonus(int bonus)
    {
        _quantityText.text = $"{quantity}<#00000000> +{bonus}</color>";
        _cardBonus.text = $"<#00000000>{quantity}</color> +{bonus}";
    }

    public void HideQuantityOnCard() => _quantityText.sceneObject.SetActive(false);
}
