namespace Gildenrow;

/// <summary>What the play till sells, for how much, and in which words. Made from till.csv and play-till.json.</summary>
public sealed class TillPriceList : DataAsset
{
    public List<Entry> entries = [];
    public string title = "", note = "", buy = "", cancel = "", close = "";

    /// <summary>By the name of the <see cref="PurchaseFailureReason"/>.</summary>
    public Dictionary<string, string> failures = [];

    public sealed class Entry
    {
        public string id = "", goods = "", isoCurrencyCode = "", priceText = "";
        public double price;
    }
}
