/*
 * Gathers products, fulfillment handlers and country codes in the order they are added, for the
 * store to read at its start. Products are kept unique by id, handlers and country codes are not.
 */
namespace Gildenrow;

/// <summary>What the store starts with: products, the chain of those who grant them, and countries with prices of their own.</summary>
public sealed class StoreServiceConfig
{
    readonly List<IProduct> _products = [];
    readonly List<IPurchaseFulfillmentHandler> _fulfillmentHandlers = [];
    readonly List<string> _activeInternationalCountryCodes = [];

    public IReadOnlyList<IProduct> products => _products;
    public IReadOnlyList<IPurchaseFulfillmentHandler> fulfillmentHandlers => _fulfillmentHandlers;
    public bool hasCatalogue { get; private set; }
    /// <summary>
    /// Builds a new array on each read, so changing the result leaves the config as it was.
    /// </summary>
    public string[] activeInternationalCountryCodes => [.. _activeInternationalCountryCodes];

    /// <summary>
    /// The first product under an id wins and later ones are dropped silently, which makes the
    /// order of calls decide between sources.
    /// </summary>
    public void AddProduct(IProduct product)
    {
        if (!_products.Exists(known => known.productId == product.productId))
            _products.Add(product);
    }

    /// <summary>The server's: what its offers sell.</summary>
    public void AddCatalogue(RemoteStoreConfig catalogue)
    {
        foreach (var product in catalogue.products)
            AddProduct(product);
        AddInternationalCountryCodes(catalogue.internationalCountryCodes);
        // Set even when the catalogue held no products; the initializer reads it to decide whether
        // a catalogue must still be added later.
        hasCatalogue = true;
    }

    public void AddFulfillmentHandler(IPurchaseFulfillmentHandler handler) => _fulfillmentHandlers.Add(handler);
    public void AddInternationalCountryCode(string code) => _activeInternationalCountryCodes.Add(code);
    public void AddInternationalCountryCodes(IEnumerable<string> codes) => _activeInternationalCountryCodes.AddRange(codes);
    public bool ContainsInternationalCountryCode(string code) => _activeInternationalCountryCodes.Contains(code);
}
