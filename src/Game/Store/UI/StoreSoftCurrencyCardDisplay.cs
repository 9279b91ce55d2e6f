/*
 * Setup fills the card from one pack's data and keeps that data for the press. OnCardPressed buys
 * nothing itself: it opens a dialog and hands the pack on, so Setup must have run before the card
 * can be pressed.
 */
namespace Gildenrow;

/// <summary>A pack of soft currency. It asks before it is bought.</summary>
public sealed class StoreSoftCurrencyCardDisplay : Component
{
    Box _cardBackingImage = null!;
    Text _nameText = null!, _quantityText = null!;
    Image _iconImage = null!;
    StoreTrunkBuyButtonDisplay _price = null!;
    StoreSoftCurrencyCardData? _cardData;

    public void Setup(StoreSoftCurrencyCardData cardData, string background)
    {
        var content = UserDataService.instance.contentMode;
        _cardData = cardData;
        _cardBackingImage.style = background;
        _nameText.text = cardData.displayName.ToUpperInvariant();
        _iconImage.sprite = cardData.GetDisplaySprite(content);
        _quantityText.text = StorePacks.Quantity(cardData.softCurrencyRewardQuantity);
        _price.Setup(new(cardData.purchaseCurrency, cardData.purchasePrice), content);
    }

    public void OnCardPressed()
    {
        UISounds.Play(sounds => sounds.openMenu);
        // The pack is read when the dialog is set up, not at the press, so a Setup in between
        // would change what it shows.
        ScreenManager.instance.ShowDialogAsync<SmallCardDialog>("SmallCardDialog", true, false,
            dialog => dialog.Setup(_cardData!), DialogBase.ROOT_DIALOG_LAYER);
    }
}
