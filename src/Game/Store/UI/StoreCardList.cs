/*
 * Fills the shelf with those of the store's current cards that the player owns, and refreshes them
 * when the player's cards change. Setup clears the list first, so it can be called again; Clear
 * also runs at destruction.
 */
namespace Gildenrow;

/// <summary>The cards of the day.</summary>
public sealed class StoreCardList : Component
{
    StoreShelf _cardContainer = null!;
    StoreScreenTemplateFactory storeScreenTemplateFactory = null!;

    readonly List<IStoreCardDisplay> _items = [];
    /// <summary>
    /// The object subscribed to, kept so that Clear unsubscribes from the same one even if the
    /// service has another by then.
    /// </summary>
    Cards? _followed;

    /// <summary>A card for something that the player doesn't own is left out.</summary>
    public void Setup()
    {
        Clear();
        foreach (var card in UserDataService.instance.storeState!.cards)
            if (UserData.current!.GetUpgradeableFromData(card) is { } owned)
                AddCard(owned);
        _cardContainer.Fill(_items.Select(item => item.sceneObject));
        _followed = UserDataService.instance.cards;
        _followed!.onCardsChanged += HandleCardsChanged;
    }

    void AddCard(IUpgradeable upgradeable)
    {
        storeScreenTemplateFactory.isInteractable = true;
        // A card for which the factory yields no display is skipped.
        if (storeScreenTemplateFactory.GenerateCard<IStoreCardDisplay>(upgradeable.GetDataAsset()!) is { } display)
            _items.Add(display);
    }

    public void Clear()
    {
        _followed?.onCardsChanged -= HandleCardsChanged;
        _followed = null;
        _cardContainer.Clear();
        _items.Clear();
    }

    protected override void OnDestroyed() => Clear();

    void HandleCardsChanged()
    {
        foreach (var item in _items)
            item.Refresh();
    }
}
