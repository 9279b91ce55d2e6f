namespace Gildenrow;

/// <summary>What the play till sells, and for how much. The content builder makes it from till.csv.</summary>
public sealed class TillPriceList : DataAsset
{
    public List<Entry> entries = [];

    public sealed class Entry
    {
        public string id = "", goods = "", isoCurrencyCode = "", priceText = "";
        public double price;
    }
}
