using System.Numerics;

namespace Gildenrow;

/// <summary>A card on a label that tells how many there are, or that it is new.</summary>
public sealed class CardStack : Component
{
    Text _stackDisplayText = null!;
    SceneObject _stackContainer = null!, _cardContainer = null!;

    Vector2? _customLayoutSize;

    public event Action<CardDisplayBase>? onClick;

    public CardDisplayBase? CardDisplay { get; private set; }

    protected override void OnCreated() => HideStackCount();

    public void InsertCard(CardDisplayBase? cardDisplay)
    {
        foreach (var card in _cardContainer.children.ToArray())
            card.SetParent(null);
        if (cardDisplay == null)
        {
            Log.Warning("Attempting to inset a 'null' card display into CardStack. Please review data and factories for validation.");
            return;
        }
        CardPlace.Put(cardDisplay.sceneObject, _cardContainer);
        CardDisplay?.onClick -= OnCardClick;
        CardDisplay = cardDisplay;
        CardDisplay.onClick += OnCardClick;
    }

    void OnCardClick(CardDisplayBase card) => onClick?.Invoke(card);

    protected override void OnDestroyed() => CardDisplay?.onClick -= OnCardClick;

    /// <summary>Shows the label for items without a card count: a currency's amount, or the word for an unlock.</summary>
    public void RenderStackIfHidden(CrateItemDataBase item)
    {
        if (_stackContainer.activeSelf || CardDisplay == null)
            return;
        if (item is CurrencyCrateItemData)
        {
            RenderStackMessage("x" + FormattingUtilities.GetFormattedNumber(item.generatedQuantity));
            (CardDisplay as CurrencyPileCardDisplay)?.HideQuantityOnCard();
        }
        else if (item.isSingle)
            RenderStackMessage(UILocalizationSettings.main.promoUnlockCard);
    }

    public void SetCustomLayoutStatus(bool isCustom) => _customLayoutSize = isCustom ? placement.size : null;

    /// <summary>In a custom layout the stack fills its slot, with card and label in their proportions.</summary>
    public void SetFillAnchor()
    {
        if (_customLayoutSize is not { } size || sceneObject.parent?.placement.size is not { } room)
            return;
        placement.anchorMin = placement.anchorMax = new(0.5f);
        (placement.sizeDelta, placement.scale) = (size, new(Math.Min(room.X / size.X, room.Y / size.Y)));
    }

    public void RenderStackCount(int count) => RenderStackMessage($"x{count}");

    public void RenderStackMessage(string text)
    {
        _stackDisplayText.text = text;
        _stackContainer.SetActive(true);
    }

    public void HideStackCount() => _stackContainer.SetActive(false);
}

static class CardPlace
{
    /// <summary>Upright, unscaled and in the middle, whatever it was before.</summary>
    public static void Put(SceneObject card, SceneObject place)
    {
        card.SetParent(place);
        var placement = card.placement;
        placement.anchorMin = placement.anchorMax = new(0.5f);
        (placement.rotation, placement.position, placement.scale) = (0, Vector2.Zero, Vector2.One);
    }
}
