namespace Gildenrow;

public static class RemoteStoreProductsJsonParser
{
    /// <exception cref="FormatException">One of the two lists is missing or holds what is no text.</exception>
    public static RemoteStoreConfig Parse(JsonData json) => new(
        Array.ConvertAll(Texts(json, "productIdList"), id => new RemoteStoreProduct(id, ProductType.Promo)),
        Texts(json, "enabledWappierCountries"));

    static string[] Texts(JsonData json, string key) =>
        json.ContainsKey(key) && json[key].isArray && !json[key].elements.Exists(element => element.kind == JsonKind.None)
            ? [.. json[key].elements.Select(element => element.ToString())]
            : throw new FormatException($"The store's catalogue has no readable \"{key}\".");
}
