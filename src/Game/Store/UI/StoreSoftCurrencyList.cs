/*
 * Setup rebuilds the list from the store's configuration: it clears the old cards, makes one for
 * each pack whose resource may be shown, and hands them all to the shelf, which places them in
 * rows.
 */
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
        Clear();
        foreach (var pack in DataManager.instance.storeConfigurationData.softCurrencyCardList)
            if (pack.GetSoftCurrencyResource().shouldDisplay)
            {
                // The count is read before the card is added, so the first shown pack gets
                // position 1. Hidden packs take no number.
                pack.additionalAnalyticsData = new(_cards.Count + 1);
                var card = Stage.Create<StoreSoftCurrencyCardDisplay>(_smallCardTemplate);
                card.sceneObject.name = pack.name;
                card.Setup(pack, StorePacks.Background(_cards.Count));
                _cards.Add(card);
            }
        _softCurrencyCardContainer.Fill(_cards.Select(card => card.sceneObject));
    }

    public void Clear()
    {
        _softCurrencyCardContainer.Clear();
        _cards.Clear();
    }
}
