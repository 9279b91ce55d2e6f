namespace Gildenrow;

/// <summary>What packs of all currencies do alike.</summary>
static class StorePacks
{
    static readonly ItemRarity[] Backgrounds = [ItemRarity.Common, ItemRarity.Rare, ItemRarity.Epic, ItemRarity.Legendary];

    /// <summary>The larger the pack, the finer its background.</summary>
    public static string Background(int place) => RarityStyle.Picture(Backgrounds[Math.Min(place, Backgrounds.Length - 1)]);

    public static string Quantity(double amount) => "x" + amount.ToString(System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>Sends what the player has just got from there to the HUD, which has held it back until now.</summary>
    public static void Fly(UserData.Currency currency, double amount, Placement from, int currencyOffsetGroupId)
    {
        var (centre, loot) = (from.ToWorld(from.rect.center), currency switch
        {
            UserData.Currency.DazeVodaz => LootType.dazevodaz,
            UserData.Currency.Cash => LootType.cash,
            _ => LootType.liquor,
        });
        LootExplosion.Explode(loot, amount, new(centre.X, centre.Y, 0, "Products"), new(false, "", ""), new(true, currencyOffsetGroupId),
            onAllItemsCollected: () => UserDataService.instance?.ClearCurrencyOffset(currencyOffsetGroupId));
    }
}
