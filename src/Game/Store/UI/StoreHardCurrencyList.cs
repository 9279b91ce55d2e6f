/*
 * Builds the shelf of daze coin bundles with the offerwall banner at its end. Setup clears the
 * shelf, takes the bundles in the order that InOrder chooses, makes a card for those that are to
 * be shown, and hides the whole list if nothing results.
 */
namespace Gildenrow;

/// <summary>The bundles of daze coins.</summary>
public sealed class StoreHardCurrencyList : Component
{
    StoreShelf _hardCurrencyCardContainer = null!;
    Template? _offerwallBannerTemplate;

    readonly List<StoreHardCurrencyDisplay> _cards = [];

    public IReadOnlyList<StoreHardCurrencyDisplay> cards => _cards;

    /// <summary>Stands on the shelf after the last bundle.</summary>
    public OfferwallBanner? offerwallBanner { get; private set; }

    public void Setup()
    {
        Clear();
        // The test below compares the exact class, so bundles of derived classes are left out.
        foreach (var bundle in InOrder(DataManager.instance.storeConfigurationData.hardCurrencyCardList))
            if (bundle.GetType() == typeof(StoreHardCurrencyCardData)
                && ((StoreHardCurrencyCardData)bundle).GetDazeVodazStoreCardAbResource().showCard)
                AddCard(bundle);
        offerwallBanner = _offerwallBannerTemplate == null ? null : Stage.Create<OfferwallBanner>(_offerwallBannerTemplate);
        // OfType drops the null of a missing banner, so two bundles without a banner make two
        // wares.
        var wares = _cards.Select(card => card.sceneObject).Append(offerwallBanner?.sceneObject).OfType<SceneObject>().ToArray();
        _hardCurrencyCardContainer.Fill(wares);
        sceneObject.SetActive(wares.Length > 0);
    }

    public void Clear()
    {
        _hardCurrencyCardContainer.Clear();
        _cards.Clear();
    }

    public void OnScreenEnter()
    {
        foreach (var card in _cards)
            card.OnScreenEnter();
    }

    static List<HardCurrencyCardData> InOrder(List<HardCurrencyCardData> bundles)
    {
        // Without settings the configured order stays, and no test event is sent.
        if (DataManager.instance.storeIAPSettings is not { } settings)
            return bundles;
        Vantry.Instance.SendEvent(new ABTestEvent(settings.name, settings.abTestGroupName is { Length: > 0 } group ? group : "Control"));
        // Sorting builds a new list and leaves the configured one as it was; equal quantities keep
        // their order. Ascending turns 500, 100, 250 into 100, 250, 500.
        return settings._listOrder switch
        {
            StoreIAPSettings.ListOrders.Ascending => [.. bundles.OrderBy(bundle => bundle.rewardQuantity)],
            StoreIAPSettings.ListOrders.Descending => [.. bundles.OrderByDescending(bundle => bundle.rewardQuantity)],
            _ => bundles,
        };
    }

    void AddCard(HardCurrencyCardData bundle)
    {
        if (DataManager.instance.storeConfigurationData.GetHardCurrencyCardTemplateForType(bundle.GetType()) is not { } template)
        {
            Log.Warning($"The store has no template for a card of the class {bundle.GetType().Name}.");
            return;
        }
        var card = Stage.Create<StoreHardCurrencyDisplay>(template);
        card.sceneObject.name = bundle.name;
        // Daze coins are the same everywhere, and the cards outlast a visit to an event.
        card.Setup(bundle, StorePacks.Background(_cards.Count, UserData.Content.Permanent));
        // Added after Setup, so the first card has background number 0, and skipped bundles use up
        // no number.
        _cards.Add(card);
    }
}
