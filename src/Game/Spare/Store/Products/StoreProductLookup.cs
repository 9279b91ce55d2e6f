/*
 * Keeps two dictionaries over the same products, one for each key, which adding, removing and
 * clearing change together.
 */
namespace Gildenrow;

/// <summary>Finds products by their id and by their name; neither may come twice.</summary>
public sealed class StoreProductLookup
{
    readonly Dictionary<string, IStoreProduct> _byId = [], _byName = [];

    public void AddProduct(IStoreProduct product)
    {
        // Both checks come before the first write, so a refused product leaves both dictionaries
        // as they were.
        if (ContainsProductById(product.productId))
            throw new ArgumentException($"productId '{product.productId}' already added to lookup.");
        if (ContainsProductByName(product.productReferenceName))
            throw new ArgumentException($"productReferenceName '{product.productReferenceName}' already added to lookup.");
        _byId[product.productId] = _byName[product.productReferenceName] = product;
    }

    /// <summary>
    /// Goes by the two keys and not by the instance: another product with the same keys removes the
    /// stored one, and unknown keys do nothing.
    /// </summary>
    public void RemoveProduct(IStoreProduct product)
    {
        _byId.Remove(product.productId);
        _byName.Remove(product.productReferenceName);
    }

    public void ClearProducts()
    {
        _byId.Clear();
        _byName.Clear();
    }

    public bool ContainsProductById(string id) => _byId.ContainsKey(id);
    public bool ContainsProductByName(string name) => _byName.ContainsKey(name);
    /// <summary>
    /// An unknown id gives false and a null product.
    /// </summary>
    public bool TryGetProductById(string id, out IStoreProduct? product) => _byId.TryGetValue(id, out product);
    public bool TryGetProductByName(string name, out IStoreProduct? product) => _byName.TryGetValue(name, out product);
}
