namespace Gildenrow;

/// <summary>One product as the till knows it. Only the till changes it.</summary>
public sealed class TillProduct(ProductDefinition definition)
{
    public string id => definition.id;
    public IAPProductType type => definition.type;

    public string localizedTitle { get; init; } = "";
    public string localizedPriceString { get; init; } = "";
    public decimal localizedPrice { get; init; }
    public string isoCurrencyCode { get; init; } = "";
    public bool availableToPurchase { get; init; }

    /// <summary>It is paid for. A consumable has its receipt only until the purchase is confirmed.</summary>
    public bool hasReceipt { get; set; }
}
