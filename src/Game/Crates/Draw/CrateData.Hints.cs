/*
 * Answers questions about a trunk without opening it: how much it can bring at most, and which
 * characters or businesses. The figures and the lists from random items start from possible, which
 * leaves out entries without a positive weight; the lists of named characters by rarity start from
 * _contents and keep those. The static methods at the end work on a list of reward items instead,
 * and count or merge those that grant the same.
 */
namespace Gildenrow;

/// <summary>What store cards and goals say about a trunk. All of it is about the authored contents, not the valid ones.</summary>
public partial class CrateData
{
    /// <summary>
    /// Evaluates the weights anew at each enumeration; a missing weight counts as 0 and drops out.
    /// </summary>
    IEnumerable<(CrateItemDataBase item, double weight)> possible =>
        _contents.Select(entry => (entry.item, weight: entry.weight?.Evaluate() ?? 0)).Where(entry => entry.weight > 0);

    public virtual double GetMaximumCardRewardCount() => GetMaximumItemRewardCount(item => item
        is CardCrateItemData or CharacterCrateItemData or CostumeCrateItemData
        or RandomCardCrateItemData or RandomCharacterCrateItemData or RandomCostumeCrateItemData);

    public double GetMaximumSoftCurrencyRewardCount() => GetMaximumItemRewardCount(item => item is SoftCurrencyCrateItemData);
    public double GetMaximumHardCurrencyRewardCount() => GetMaximumItemRewardCount(item => item is HardCurrencyCrateItemData);

    /// <summary>
    /// A timed reward counts with its displayed maximum instead of its reward quantity.
    /// </summary>
    public int GetMaxSoftCurrency() => SumOfSmallest(CrateContentType.Liquors,
        item => item is SoftCurrencyTimedCrateItemData timed ? timed.GetDisplayedMax() : item.GetMaxRewardQuantity());

    /// <summary>
    /// With maxima of 5, 2 and 9 and two rewards per opening this gives 2 + 5 = 7. Halves round up,
    /// so a maximum of 2.5 counts as 3.
    /// </summary>
    public int GetMaxCards() => SumOfSmallest(CrateContentType.Card, item => item.GetMaxRewardQuantity());

    /// <summary>
    /// Adds up all matching entries, even if one opening can't draw that many: maxima of 5, 2 and 9
    /// give 16.
    /// </summary>
    double GetMaximumItemRewardCount(Func<CrateItemDataBase, bool> isKind) =>
        possible.Where(entry => isKind(entry.item)).Sum(entry => entry.item.GetMaxRewardQuantity());

    // A cautious "up to" figure: the sum of the smallest maxima, over as many entries as one opening draws.
    int SumOfSmallest(CrateContentType type, Func<CrateItemDataBase, double> maximumOf) =>
        possible.Where(entry => entry.item.GetCrateContentType() == type)
            .Select(entry => (int)(maximumOf(entry.item) + 0.5)).Order().Take(_numberOfRewards).Sum();

    // This list and the four after it begin with the likeliest candidate.
    public List<CharacterData> GetCharacterUnlocksByRarity(ItemRarity rarity) =>
        CharactersByRarity(rarity, character => !character.IsUnlocked());

    public List<CharacterData> GetCharacterCardsByRarity(ItemRarity rarity, bool ignoreIsUnlocked = false) =>
        CharactersByRarity(rarity, character => ignoreIsUnlocked || character.IsUnlocked());

    /// <summary>
    /// Each pair holds the full weight of its entry, not a share: an entry of weight 4 with three
    /// candidates gives three pairs of 4. A character offered by two entries appears twice.
    /// </summary>
    public List<KeyValuePair<CharacterData, double>> GetRandomCharacterUnlocksByRarity(ItemRarity rarity) =>
        FromRandomItems<RandomCharacterCrateItemData, CharacterData>(rarity,
            item => item.GetAvailableUnlocks(rarity).Where(character => !character.IsUnlocked()));

    public List<KeyValuePair<CharacterData, double>> GetRandomCharacterCardsByRarity(ItemRarity rarity, bool ignoreIsUnlocked = false) =>
        FromRandomItems<RandomCharacterCrateItemData, CharacterData>(rarity,
            item => item.GetAvailableCards(rarity).Where(character => ignoreIsUnlocked || character.IsUnlocked()));

    public List<KeyValuePair<IProgressData, double>> GetRandomBusinessByRarity(ItemRarity rarity)
    {
        // Without a user there are no businesses; those not purchased or without data can't be
        // candidates.
        var purchased = (UserData.current?.businesses ?? []).Where(business => business.purchased && business.businessData != null)
            .ToList();
        return FromRandomItems<RandomCardCrateItemData, IProgressData>(rarity,
            item => item.GetAvailableCards(rarity, purchased).Select(candidate => candidate.Key));
    }

    /// <summary>
    /// True if the trunk names a character who is still locked for the player, in spite of the
    /// method's name.
    /// </summary>
    public bool ContainsUnlockedCharacter() => GetUnlockedCharacterData() != null;

    /// <summary>The first character whom the crate names and the player lacks.</summary>
    public CharacterData? GetUnlockedCharacterData() => GetNamedCharacters().FirstOrDefault(character => !character.IsUnlocked());

    /// <summary>
    /// OfType drops the nulls that other kinds of items leave behind.
    /// </summary>
    IEnumerable<CharacterData> GetNamedCharacters() =>
        possible.Select(entry => (entry.item as CharacterCrateItemData)?.characterData).OfType<CharacterData>();

    /// <summary>
    /// Starts from _contents, so a character with a missing or zero weight stays in, after those
    /// with a positive one. Equal weights keep their authored order.
    /// </summary>
    List<CharacterData> CharactersByRarity(ItemRarity rarity, Func<CharacterData, bool> isWanted) => _contents
        .OrderByDescending(entry => entry.weight?.Evaluate() ?? 0)
        .Select(entry => (entry.item as CharacterCrateItemData)?.characterData).OfType<CharacterData>()
        .Where(character => character.rarity == rarity && isWanted(character)).ToList();

    List<KeyValuePair<TData, double>> FromRandomItems<TItem, TData>(ItemRarity rarity, Func<TItem, IEnumerable<TData>> candidatesOf)
        where TItem : CrateItemDataBase =>
        possible.Where(entry => entry.item is TItem && entry.item.GetRarity() == rarity)
            .SelectMany(entry => candidatesOf((TItem)entry.item).Select(data => KeyValuePair.Create(data, entry.weight)))
            .OrderByDescending(candidate => candidate.Value).ToList();

    /// <summary>
    /// Type and id must both match, so equal ids of different types stay apart.
    /// </summary>
    static bool GrantTheSame(CrateItemDataBase a, CrateItemDataBase b) =>
        a.GetCrateContentType() == b.GetCrateContentType() && a.GetRewardId() == b.GetRewardId();

    /// <summary>
    /// Cards and whole currencies come in units; the quantities of other rewards may keep
    /// fractions.
    /// </summary>
    static bool IsCounted(CrateItemDataBase item) =>
        item.GetCrateContentType() == CrateContentType.Card || CurrencyKind.Find(item.GetCurrencyType()) is { isWhole: true };

    /// <summary>
    /// Includes refItem itself if it is in the list. Each quantity is cut to a whole number before
    /// the sum: 2.9 and 1.5 give 3. A reward that isn't counted in units gives 0.
    /// </summary>
    public static int GetRemainingDuplicateCount(List<CrateItemDataBase> items, CrateItemDataBase refItem) =>
        items.Where(item => IsCounted(item) && GrantTheSame(item, refItem)).Sum(item => (int)item.generatedQuantity);

    /// <summary>
    /// Changes the list and its items in place. The first of several equal rewards keeps its
    /// position and takes over the quantities of the later ones.
    /// </summary>
    public static void CombineDuplicateRewardItems(List<CrateItemDataBase> items)
    {
        for (var i = 0; i < items.Count; i++)
            for (var j = i + 1; j < items.Count;)
            {
                var (kept, other) = (items[i], items[j]);
                if (!GrantTheSame(kept, other))
                {
                    j++;
                    continue;
                }
                // Cuts each part before adding: 1.7 and 1.7 cards make 2, not 3. An item without a
                // duplicate keeps its fraction.
                kept.generatedQuantity = IsCounted(kept)
                    ? Math.Truncate(kept.generatedQuantity) + Math.Truncate(other.generatedQuantity)
                    : kept.generatedQuantity + other.generatedQuantity;
                // j stays as it is, since the next item has just moved to this position.
                items.RemoveAt(j);
            }
    }
}
