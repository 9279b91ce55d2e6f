namespace Gildenrow;

/// <summary>A product with the price that the till asks of this player.</summary>
public interface IPlatformProduct : IProduct
{
    TillProduct? product { get; }
    string localizedPriceString { get; }
    decimal localizedPrice { get; }
    string isoCurrencyCode { get; }
    bool availableToPurchase { get; }
}
