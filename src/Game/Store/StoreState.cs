namespace Gildenrow;

/// <summary>The shelf of single cards: what lies on it, since when, and how often each card was bought.</summary>
public sealed class StoreState : GSObject
{
    public delegate void CardPurchaseEvent(IProgressData cardData);

    const string Purchases = "cardPurchases";
    const string Shelf = "the shelf stays empty";

#pragma warning disable CS0067 // raised when the shelf is filled
    public event Action? onCardsUpdated, onStoreTimerReset;
#pragma warning restore CS0067
    public event CardPurchaseEvent? onCardPurchased;

    public IProgressData? slot1CardData { get => Card("slot1CardData"); set => SetCard(value, "slot1CardData"); }
    public IProgressData? slot2CardData { get => Card("slot2CardData"); set => SetCard(value, "slot2CardData"); }
    public IProgressData? slot3CardData { get => Card("slot3CardData"); set => SetCard(value, "slot3CardData"); }
    public DateTime lastStoreResetTime { get => GetProperty(DateTime.MinValue, "lastStoreResetTime"); set => SetProperty(value, "lastStoreResetTime"); }

    IProgressData? Card(string key) => GetProperty("", key) is { Length: > 0 } cardType ? DataManager.instance.GetDataFromCardType(cardType) : null;
    void SetCard(IProgressData? data, string key) => SetProperty(data?.GetLegacyCardType() ?? "", key);

    [Seam(Shelf)]
    public bool cardsRefreshed => false;

    [Seam(Shelf)]
    public void ResetCardsFlag() { }

    [Seam(Shelf)]
    public void UpdateCards() { }

    public void Reset()
    {
        lastStoreResetTime = DateTime.MinValue;
        slot1CardData = slot2CardData = slot3CardData = null;
    }

    [Seam(Shelf)]
    public void Activate() => Refresh();

    [Seam(Shelf)]
    public void Refresh() { }

    [Seam(Shelf)]
    public void Deactivate() { }

    [Seam(Shelf)]
    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent) { }

    [Seam(Shelf)]
    public void SkipTime(double timeInHours) { }

    public void AddCardPurchase(IProgressData dataAsset)
    {
        if (FindPurchase(dataAsset) is { } purchase)
            purchase.amount++;
        else
            AddItemToListProperty(new CardPurchaseData(dataAsset.GetLegacyCardType(), 1), Purchases);
        onCardPurchased?.Invoke(dataAsset);
    }

    public int GetCardPurchases(IProgressData dataAsset) => FindPurchase(dataAsset)?.amount ?? 0;

    CardPurchaseData? FindPurchase(IProgressData dataAsset) =>
        GetEnumerableForListProperty<CardPurchaseData>(Purchases).FirstOrDefault(purchase => purchase.cardType == dataAsset.GetLegacyCardType());

    public sealed class CardPurchaseData : GSObject
    {
        public CardPurchaseData() { }

        public CardPurchaseData(string cardType, int amount) => (this.cardType, this.amount) = (cardType, amount);

        public string cardType { get => GetProperty("", "cardType"); set => SetProperty(value, "cardType"); }
        public int amount { get => GetProperty(0, "amount"); set => SetProperty(value, "amount"); }
    }
}
