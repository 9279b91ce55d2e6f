namespace Gildenrow;

/// <summary>What every card of daze coins shows: name and picture.</summary>
public abstract class StoreHardCurrencyDisplay : Component
{
    Box _cardBackingImage = null!;
    Text _nameText = null!;
    Image _iconImage = null!;

    /// <summary>None while the card shows its sample data.</summary>
    protected HardCurrencyCardData? cardData { get; private set; }

    public void Setup(HardCurrencyCardData cardData, string background)
    {
        this.cardData = cardData;
        _cardBackingImage.style = background;
        _nameText.text = cardData.displayName.ToUpperInvariant();
        _iconImage.sprite = cardData.GetDisplaySprite(UserDataService.instance.contentMode);
        OnSetup(cardData);
    }

    public abstract void OnScreenEnter();
    public abstract void OnCardPressed();
    protected abstract void OnSetup(HardCurrencyCardData cardData);
}
