namespace Gildenrow;

/// <summary>Picks what a store card shows as the likeliest find: somebody new before cards, people before shops.</summary>
static class CrateHint
{
    static readonly ItemRarity[] People = [ItemRarity.Rare, ItemRarity.Epic, ItemRarity.Common];
    static readonly ItemRarity[] Shops = [ItemRarity.Epic, ItemRarity.Rare, ItemRarity.Common];

    public static IProgressData? Find(CrateData crate, int index, bool skipLocked) =>
        Steps(crate, skipLocked).Select(candidates => candidates.ElementAtOrDefault(index)).FirstOrDefault(found => found != null);

    static IEnumerable<IEnumerable<IProgressData>> Steps(CrateData crate, bool skipLocked)
    {
        if (!skipLocked)
        {
            yield return crate.GetCharacterUnlocksByRarity(ItemRarity.Rare);
            yield return Keys(crate.GetRandomCharacterUnlocksByRarity(ItemRarity.Rare));
            yield return crate.GetCharacterUnlocksByRarity(ItemRarity.Epic);
            yield return crate.GetCharacterUnlocksByRarity(ItemRarity.Common);
            yield return Keys(crate.GetRandomCharacterUnlocksByRarity(ItemRarity.Epic));
            yield return Keys(crate.GetRandomCharacterUnlocksByRarity(ItemRarity.Common));
        }
        foreach (var rarity in People)
            yield return crate.GetCharacterCardsByRarity(rarity);
        foreach (var rarity in People)
            yield return Keys(crate.GetRandomCharacterCardsByRarity(rarity));
        foreach (var rarity in Shops)
            yield return Keys(crate.GetRandomBusinessByRarity(rarity)).OfType<BusinessData>();
    }

    static IEnumerable<IProgressData> Keys<T>(List<KeyValuePair<T, double>> pairs) where T : IProgressData =>
        pairs.Select(pair => (IProgressData)pair.Key);
}
