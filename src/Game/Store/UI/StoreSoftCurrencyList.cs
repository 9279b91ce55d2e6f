namespace Gildenrow;

/// <summary>The packs of cider, or of what an event drinks instead.</summary>
public sealed class StoreSoftCurrencyList : Component
{
    Template _smallCardTemplate = null!;
    StoreShelf _softCurrencyCardContainer = null!;

    readonly List<StoreSoftCurrencyCardDisplay> _cards = [];

    public IReadOnlyList<StoreSoftCurrencyCardDisplay> cards => _cards;

    public void Setup()
    {
        _cards.Clear();
        foreach (var pack in DataManager.instance.storeConfigurationData.softCurrencyCardList)
            if (pack.GetSoftCurrencyResource().shouldDisplay)
            {
                var card = Stage.Create<StoreSoftCurrencyCardDisplay>(_smallCardTemplate);
                card.sceneObject.name = pack.name;
                card.Setup(pack, StorePacks.Background(_cards.Count));
                _cards.Add(card);
            }
        _softCurrencyCardContainer.Fill(_cards.Select(card => card.sceneObject));
    }
}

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
        ScreenManager.instance.ShowDialogAsync<SmallCardDialog>("SmallCardDialog", true, false, dialog => dialog.Setup(_cardData!), DialogBase.ROOT_DIALOG_LAYER);
    }
}
