namespace Gildenrow;

/// <summary>The server's catalogue: more products, and the countries that have prices of their own.</summary>
public sealed class RemoteStoreConfig(RemoteStoreProduct[] products, string[] internationalCountryCodes) : IEnumerable<RemoteStoreProduct>
{
    public RemoteStoreProduct[] products { get; } = products;
    public string[] internationalCountryCodes { get; } = internationalCountryCodes;

    public int count => products.Length;
    public RemoteStoreProduct this[int index] => products[index];

    public IEnumerator<RemoteStoreProduct> GetEnumerator() => products.AsEnumerable().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
