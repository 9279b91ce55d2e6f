namespace Gildenrow;

public enum ProductType { Promo, Store }

/// <summary>Anything that the till can be asked to sell.</summary>
public interface IProduct
{
    IAPProductType IAPProductType { get; }
    ProductType productType { get; }
    string productId { get; }
}
