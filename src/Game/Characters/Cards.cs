/*
 * Keeps the number of cards per kind in a saved list and reports changes through events. AddCards
 * and RemoveCards first choose a progress, permanent or time-limited event, and change the Cards
 * of that progress, which need not be the object they were called on. Lookups go through _byType,
 * an index built from the list when first needed. Whatever changes which entries the list holds
 * must set the index to null; changing an amount needn't, because the index holds the same entry
 * objects.
 */
namespace Gildenrow;

/// <summary>The cards that one content's progress holds.</summary>
public class Cards : GSObject
{
    const string Collection = "collection";

    Dictionary<string, CardCollection>? _byType;

    public event Action? onCardsChanged;
    public event Action<int>? onCardsAdded;

    public int GetCardAmount(string? cardType) => Find(cardType)?.amount ?? 0;

    public void Reset()
    {
        ClearListProperty(Collection);
        _byType = null;
    }

    /// <summary>
    /// Loading may have replaced the list, so an index built before it can't be kept.
    /// </summary>
    public override void AfterLoad() => _byType = null;

    /// <summary>Adds cards, and counts them towards the three goal lanes.</summary>
    public void AddCards(IProgressData dataAsset, int amount, bool sendVantryEvent, string source = "", string subsource = "",
        string itemType = "", string itemName = "", int itemAmount = 0, UserData.Content forceContentType = UserData.Content.None)
    {
        // Without a current user or a matching progress nothing happens: no cards, no analytics
        // and no events.
        if (TargetOf(forceContentType) is not { } progress)
            return;
        if (sendVantryEvent)
        {
            var cardsIn = new ZRWCurrencyEvent();
            cardsIn.AddCardsIn(amount, source, subsource, dataAsset, itemName, itemAmount, IsEvent(forceContentType));
            Vantry.Instance.SendEvent(cardsIn);
        }

        // A kind already held grows in place: 3 cards plus 5 make 8. Only a new kind adds an entry
        // to the list.
        if (progress.cards.Find(dataAsset.GetLegacyCardType()) is { } entry)
            entry.amount += amount;
        else
            progress.cards.AddKind(new CardCollection(dataAsset, amount));
        foreach (var goal in new[] { progress.easyGoalState, progress.mediumGoalState, progress.hardGoalState })
            goal.cardsCollected += amount;

        onCardsChanged?.Invoke();
        onCardsAdded?.Invoke(amount);
    }

    /// <summary>Doesn't check that the player has that many: callers do.</summary>
    public void RemoveCards(string cardType, int amount, bool sendVantryEvent, string source = "", string subsource = "",
        string itemType = "", string itemName = "", int itemAmount = 0, UserData.Content forceContentType = UserData.Content.None)
    {
        // A kind that was never collected has no entry, and then nothing is removed and no event
        // is raised.
        if (TargetOf(forceContentType)?.cards.Find(cardType) is not { } entry)
            return;
        // The analytics event needs the owned upgradeable of this card type. Without one it is
        // skipped, but the cards are still removed.
        if (sendVantryEvent && UserData.current?.GetUpgradeableFromCardType(cardType) is { } upgradeable)
        {
            var cardsOut = new ZRWCurrencyEvent();
            cardsOut.AddCardsOut(amount, source, subsource, upgradeable, itemName, itemAmount, IsEvent(forceContentType));
            Vantry.Instance.SendEvent(cardsOut);
        }
        // The entry stays in the list even at 0, so later cards of this kind reuse it.
        entry.amount -= amount;
        onCardsChanged?.Invoke();
    }

    void AddKind(CardCollection entry)
    {
        AddItemToListProperty(entry, Collection);
        // The index doesn't know the new entry, so the next Find has to rebuild it.
        _byType = null;
    }

    // Looks up by an index: every badge and price calls this, and the saved list is long.
    CardCollection? Find(string? cardType)
    {
        if (cardType == null)
            return null;
        if (_byType == null)
        {
            _byType = [];
            // TryAdd keeps the first entry if an id occurs twice, and doesn't throw as Add would.
            // A missing id is filed under the empty string because a dictionary key can't be null.
            foreach (var entry in GetEnumerableForListProperty<CardCollection>(Collection))
                _byType.TryAdd(entry.cardId ?? "", entry);
        }
        return _byType.GetValueOrDefault(cardType);
    }

    /// <summary>
    /// Anything that isn't the time-limited event counts as permanent.
    /// </summary>
    static UserProgressData? TargetOf(UserData.Content forceContentType) => UserData.current?.GetUserProgressDataFromContent(
        IsEvent(forceContentType) ? UserData.Content.TimeLimitedEvent : UserData.Content.Permanent);

    /// <summary>
    /// None stands for the content being played now, so it is replaced by contentMode before the
    /// comparison.
    /// </summary>
    static bool IsEvent(UserData.Content forceContentType) =>
        (forceContentType == UserData.Content.None ? UserDataService.instance.contentMode : forceContentType)
        == UserData.Content.TimeLimitedEvent;
}

/// <summary>The cards of one kind.</summary>
public class CardCollection : GSObject
{
    public CardCollection()
    {
    }

    public CardCollection(IProgressData data, int amount)
    {
        cardId = data.GetLegacyCardType();
        this.amount = amount;
    }

    public string? cardId
    {
        get => GetProperty<string?>("cardId");
        set => SetProperty(value, "cardId");
    }

    public int amount
    {
        get => GetProperty(0, "amount");
        set => SetProperty(value, "amount");
    }
}
