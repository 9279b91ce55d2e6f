namespace Gildenrow;

/// <summary>What packs of all currencies do alike.</summary>
static class StorePacks
{
    const string PRICE_NOT_AVAILABLE = "N/A";

    static readonly ItemRarity[] Backgrounds = [ItemRarity.Common, ItemRarity.Rare, ItemRarity.Epic, ItemRarity.Epic, ItemRarity.Legendary];

    /// <summary>The larger the pack, the finer its background.</summary>
    /// <param name="content">Whose currency it is; none means the active one's.</param>
    public static string Background(int place, UserData.Content content = UserData.Content.None) =>
        RarityStyle.Picture(Backgrounds[Math.Min(place, Backgrounds.Length - 1)], content);

    public static string Quantity(double amount) => "x" + amount.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public static string Price(IPlatformProduct? product, Text label) =>
        product is { availableToPurchase: true } ? StoreCurrencyFormatter.Format(product, label) : PRICE_NOT_AVAILABLE;

    public static string CurrencyName(UserData.Currency currency, UserData.Content content) =>
        content == UserData.Content.TimeLimitedEvent
        && DataManager.instance.limitedTimeContent?.themeSettings?.GetLocalizedAltCurrencyName(currency) is { Length: > 0 } name
            ? name : DataManager.instance.coreConfigurationData.GetCurrencyNameFromCurrency(currency);

    /// <summary>Flies currency that is granted already from that place to the HUD, which counts it as it lands.</summary>
    /// <param name="onLanded">Called at once for a currency that doesn't fly.</param>
    public static void Fly(UserData.Currency currency, double amount, Placement from, int currencyOffsetGroupId, Action? onLanded)
    {
        var centre = from.ToWorld(from.rect.center);
        LootExplosion.Explode(CurrencyKind.Find(currency)?.loot(), amount, new(centre.X, centre.Y, 0, "Products"),
            new(false, "", ""), new(true, currencyOffsetGroupId), onAllItemsCollected: onLanded);
    }
}
