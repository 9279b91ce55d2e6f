/*
 * Keeps three card slots, the time they were filled and the purchase counts as saved properties.
 * UpdateCards empties the shelf, then draws from the season's cards and falls back on cards the
 * player owns, and at last tells the listeners. The timer half of the class decides when that
 * happens and reads lastStoreResetTime to do so, where DateTime.MinValue stands for a shelf that
 * was never filled or was left empty.
 */
namespace Gildenrow;

/// <summary>The shelf of single cards: what lies on it, since when, and how often each card was bought.</summary>
public sealed partial class StoreState : ObservedObject
{
    public delegate void CardPurchaseEvent(IProgressData cardData);

    const string Purchases = "cardPurchases";

    public event Action? onCardsUpdated;
    public event CardPurchaseEvent? onCardPurchased;

    public IProgressData? slot1CardData { get => Card("slot1CardData"); set => SetCard(value, "slot1CardData"); }
    public IProgressData? slot2CardData { get => Card("slot2CardData"); set => SetCard(value, "slot2CardData"); }
    public IProgressData? slot3CardData { get => Card("slot3CardData"); set => SetCard(value, "slot3CardData"); }

    public DateTime lastStoreResetTime
    {
        get => GetProperty(DateTime.MinValue, "lastStoreResetTime");
        set => SetPropertyAndNotify(value, "lastStoreResetTime");
    }

    /// <summary>
    /// Empty slots are left out, so this can yield fewer than three cards.
    /// </summary>
    public IEnumerable<IProgressData> cards => new[] { slot1CardData, slot2CardData, slot3CardData }.OfType<IProgressData>();

    /// <summary>True until the player has seen the current cards.</summary>
    public bool hasNewCards { get; set; }

    /// <summary>
    /// A slot saves just the card's type string, and each read looks the card up again. The empty
    /// string stands for an empty slot and gives null.
    /// </summary>
    IProgressData? Card(string key) =>
        GetProperty("", key) is { Length: > 0 } cardType ? DataManager.instance.GetDataFromCardType(cardType) : null;
    void SetCard(IProgressData? data, string key) => SetPropertyAndNotify(data?.GetLegacyCardType() ?? "", key);

    public void Reset()
    {
        lastStoreResetTime = DateTime.MinValue;
        slot1CardData = slot2CardData = slot3CardData = null;
    }

    /// <summary>Lays out three new cards at their first price.</summary>
    public void UpdateCards()
    {
        // Comes before the check below, so an inactive shelf is left at DateTime.MinValue, which
        // makes OnContentChangedHandler fill it on entry. It also frees the old cards to be drawn
        // again.
        Reset();
        // Only the active content's shelf can be filled, as it needs that content's season; the other is filled when it is entered.
        if (UserDataService.instance?.storeState != this)
            return;
        lastStoreResetTime = now;
        var season = SeasonService.instance?.currentSeasonData;
        var progress = UserData.current!.currentUserDataProgress;
        // Distinct keeps a card that is listed twice out of two slots. Without a season the list
        // is empty and the draws go straight to the player's own cards.
        var offered = season?.storeAssets.Distinct().Where(card => card.CanAwardCard(progress)).ToList() ?? [];
        // Each slot must be set before the next draw, since the fallback in Draw skips cards that
        // already lie in a slot. With two cards offered, slots 1 and 2 take them and slot 3 is
        // drawn from the owned ones.
        slot1CardData = Draw(offered, season);
        slot2CardData = Draw(offered, season);
        slot3CardData = Draw(offered, season);
        ClearListProperty(Purchases);
        hasNewCards = true;
        onCardsUpdated?.Invoke();
    }

    IProgressData? Draw(List<IProgressData> offered, SeasonData? season)
    {
        // This replaces only the local list, so the caller's stays empty and the next draw gathers
        // the owned cards anew.
        if (offered.Count == 0)
            offered = [.. UserData.current!.GetUpgradeables(owned => IsValidAsRandomCard(owned, season))!
                .Select(owned => owned.GetDataAsset()!)];
        if (offered.Count == 0)
            return null;
        var card = offered[Chance.Below(offered.Count)];
        // Taken out of the caller's list, so the following draws can't pick it again.
        offered.Remove(card);
        return card;
    }

    /// <summary>
    /// Refuses costumes, repeaters, epics if the season filters them, and cards already on the
    /// shelf. A business must also be purchased and active in the season, so without a season no
    /// business passes.
    /// </summary>
    bool IsValidAsRandomCard(IUpgradeable owned, SeasonData? season) =>
        owned is not (Costume or Repeater)
        && owned.GetDataAsset() is { } card
        && !(season is { shouldFilterEpicsOutFromStore: true } && card.GetRarity() == ItemRarity.Epic)
        && !IsCardAvailableForPurchase(card)
        && (owned is not Business business || business.purchased && season?.IsBusinessActive(business.businessData) == true);

    public bool IsCardAvailableForPurchase(IProgressData? cardData) => cardData != null && cards.Contains(cardData);

    public void AddCardPurchase(IProgressData dataAsset)
    {
        // The count belongs to the card's type string, not to its slot, and lasts until
        // UpdateCards clears the list.
        if (FindPurchase(dataAsset) is { } purchase)
            purchase.amount++;
        else
            AddItemToListProperty(new CardPurchaseData(dataAsset.GetLegacyCardType(), 1), Purchases);
        onCardPurchased?.Invoke(dataAsset);
    }

    public int GetCardPurchases(IProgressData dataAsset) => FindPurchase(dataAsset)?.amount ?? 0;

    CardPurchaseData? FindPurchase(IProgressData dataAsset) =>
        GetEnumerableForListProperty<CardPurchaseData>(Purchases)
            .FirstOrDefault(purchase => purchase.cardType == dataAsset.GetLegacyCardType());

    public sealed class CardPurchaseData : GSObject
    {
        public CardPurchaseData() { }

        public CardPurchaseData(string cardType, int amount) => (this.cardType, this.amount) = (cardType, amount);

        public string cardType { get => GetProperty("", "cardType"); set => SetProperty(value, "cardType"); }
        public int amount { get => GetProperty(0, "amount"); set => SetProperty(value, "amount"); }
    }
}
