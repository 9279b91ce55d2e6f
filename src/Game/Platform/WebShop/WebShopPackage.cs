namespace Gildenrow;

/// <summary>A package of the web shop, and the first thing in it.</summary>
public sealed record WebShopPackage(string sku, string name, string description, string[] attributes, int quantity, string contentName)
{
    public string imageUrl { get; init; } = "";
}
