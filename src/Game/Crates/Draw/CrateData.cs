/*
 * Describes a trunk and draws its contents in two stages. GetCrateWeightedContents picks entries
 * by weight from the valid ones, and GetRewardItems then turns items into definite rewards with
 * quantities. GetCrateContents is the unweighted counterpart that takes the first valid entries.
 * Cash has its own range and comes on top of _numberOfRewards. Rolls aren't stored here, so a
 * caller must hold on to the list it got. An opening that can't be filled logs an error and
 * returns an empty list.
 */
namespace Gildenrow;

/// <summary>A trunk: what may be in it, and the rules of one opening. Drawing grants nothing and changes nothing here.</summary>
public partial class CrateData : DataAsset, ICrateDisplayDataType, ICrate
{
    LocalizableString _obsoleteDisplayName = new();
    CrateType _crateType;
    CrateDisplayDataType _crateDisplayDataType = CrateDisplayDataType.None;
    public IntWeightedItemDropRate[] weightedItemDropOdds = [];
    List<WeightedCrateContents> _contents = [];
    EconomyEquation? _minimumIdleCurrencyReward;
    EconomyEquation? _maximumIdleCurrencyReward;
    int _numberOfRewards;
    ItemRarity _guaranteedRarity;
    /// <summary>
    /// Counted within _numberOfRewards, not on top of it.
    /// </summary>
    int _numberOfGuaranteedRarityRewards;

    public LocalizableString localizedDisplayName => _obsoleteDisplayName;
    public string displayName => crateDisplayData?.displayName ?? "";
    public virtual CrateType crateType => _crateType;
    public virtual List<WeightedCrateContents> contents => _contents;
    public EconomyEquation? minimumIdleCurrencyReward => _minimumIdleCurrencyReward;
    public EconomyEquation? maximumIdleCurrencyReward => _maximumIdleCurrencyReward;
    public virtual int numberOfRewards => _numberOfRewards;
    public virtual ItemRarity guaranteedRarity => _guaranteedRarity;
    public virtual int numberOfGuaranteedRarityRewards => _numberOfGuaranteedRarityRewards;

    public virtual CrateDisplayDataType crateDisplayDataType
    {
        get => _crateDisplayDataType;
        set => _crateDisplayDataType = value;
    }

    public virtual CrateDisplayData? crateDisplayData =>
        ArtConfigurationData.GetCrateDisplayDataFromCrateDisplayType(crateDisplayDataType);

    string ICrate.name => name;
    double ICrate.minimumIdleCurrencyReward => _minimumIdleCurrencyReward?.Evaluate() ?? 0;
    double ICrate.maximumIdleCurrencyReward => _maximumIdleCurrencyReward?.Evaluate() ?? 0;
    /// <summary>
    /// Generates the rewards at each read, so two reads can differ; read it once and keep the
    /// array.
    /// </summary>
    CrateItemDataBase[] ICrateContent.contents => [.. GetRewardItems(GetCrateContents(false))];
    /// <summary>
    /// A new array, so callers can't add to or remove from the authored list; the elements are
    /// those of the list.
    /// </summary>
    WeightedCrateContents[] IWeightedCrateContent.contents => [.. _contents];

    public virtual CrateWeightedDropItem[] crateContents => GetWeightedItems();
    /// <summary>
    /// An entry without a weight is kept, with a weight of 0.
    /// </summary>
    public CrateWeightedDropItem[] GetWeightedItems() =>
        [.. _contents.Select(entry => new CrateWeightedDropItem((float)(entry.weight?.Evaluate() ?? 0), entry.item))];

    public static bool IsTimedCrate(ICrate crate) => crate.crateType == CrateType.Timer;

    public virtual bool CanGiveCrate(bool ignoreUnlockFiltering) => IsCrateContentsCorrect(GetValidContents(ignoreUnlockFiltering));

    /// <summary>
    /// Possible cash makes up for missing entries: 2 valid entries for 3 rewards pass if the
    /// maximum is above 0, and the draw then ends after 2. A missing maximum compares as false.
    /// </summary>
    public bool IsCrateContentsCorrect(List<WeightedCrateContents> contents) =>
        contents.Count >= _numberOfRewards || _maximumIdleCurrencyReward?.Evaluate() > 0;

    /// <summary>The cash of one opening, rolled anew by each call.</summary>
    public virtual double GetCrateRewardIdleCurrency()
    {
        // A missing end counts as 0 here, unlike in GenerateIdleCurrencyReward. With only a
        // maximum of 100 the range is 0 to 100; with only a minimum of 50 the maximum of 0 lies
        // below it, and the result is 0.
        var minimum = _minimumIdleCurrencyReward?.Evaluate() ?? 0;
        var maximum = _maximumIdleCurrencyReward?.Evaluate() ?? 0;
        return maximum < minimum ? 0 : minimum + (maximum - minimum) * Chance.Value();
    }

    /// <summary>Rolls the cash between both ends of the range; 0 when an end is missing.</summary>
    public double GenerateIdleCurrencyReward() =>
        _minimumIdleCurrencyReward?.Evaluate() is { } minimum && _maximumIdleCurrencyReward?.Evaluate() is { } maximum and not 0
            ? minimum + (maximum - minimum) * Chance.Value() : 0;

    /// <summary>The cash first, then the rest as drawn, new people and costumes last: at most one of each kind.</summary>
    public virtual List<CrateItemDataBase> GetCrateWeightedContents(bool ignoreUnlockFiltering)
    {
        // FindAll has made a new list, so the removals below leave _contents alone.
        var left = GetValidContents(ignoreUnlockFiltering);
        if (!IsCrateContentsCorrect(left))
            return Fail($"Not enough items in the crate contents. Should have at least {_numberOfRewards}");

        var drawn = new List<CrateItemDataBase>();
        if (MakeCashItem() is { } cash)
            drawn.Add(cash);
        var unlocks = new CrateItemDataBase?[3];
        for (var i = 0; i < _numberOfRewards && left.Count > 0; i++)
        {
            // Guaranteed draws come first, while the list is still full; after free draws the last
            // good entry might be gone. With 2 guaranteed of 5 rewards, they are i = 0 and 1.
            var isGuaranteed = i < _numberOfGuaranteedRarityRewards;
            var entry = isGuaranteed ? GetCrateItemDataOfRarity(left, _guaranteedRarity) : GetCrateItemData(left);
            // One failed draw gives up the whole opening, including what was drawn before. That
            // can happen with entries left, for example when none of them has a weight.
            if (entry == null)
                return Fail(isGuaranteed
                    ? $"No item of guaranteed rarity \"{_guaranteedRarity}\" or better exists in the crate contents."
                    : "No items exist in the crate contents.");

            // Drawn without putting back, so one entry can't come twice in an opening.
            left.Remove(entry);
            if (UnlockPlace(entry.item) is { } place)
            {
                // Keeps the slot from being filled twice, but can leave fewer rewards: with two
                // costumes and one card for 3 draws, only one costume and the card come out.
                left.RemoveAll(other => UnlockPlace(other.item) == place);
                unlocks[place] = entry.item;
            }
            else
                drawn.Add(entry.item);
        }
        drawn.AddRange(unlocks.OfType<CrateItemDataBase>());
        return drawn;
    }

    public virtual List<CrateItemDataBase> GetCrateContents(bool ignoreUnlockFiltering)
    {
        var valid = GetValidContents(ignoreUnlockFiltering);
        if (!IsCrateContentsCorrect(valid))
            return Fail($"Not enough items in the crate contents. Should have at least {_numberOfRewards}");
        // Takes the authored order and ignores the weights. Random cards and costumes are settled
        // on a reward here, and those that find none drop out, so the list can be shorter than
        // _numberOfRewards.
        var shown = valid.Take(_numberOfRewards)
            .Select(entry => entry.item is RandomCardCrateItemData or RandomCostumeCrateItemData ? entry.item.GenerateReward() : entry.item)
            .OfType<CrateItemDataBase>().ToList();
        // Cash stands last here, but first in GetCrateWeightedContents.
        if (MakeCashItem() is { } cash)
            shown.Add(cash);
        return shown;
    }

    public virtual List<CrateItemDataBase> GetRewardItems(List<CrateItemDataBase> crateItems)
    {
        // A random item may find nothing left to give.
        var rewards = crateItems.Select(item => item.GenerateReward()).OfType<CrateItemDataBase>().ToList();
        // The list is complete by now, so each quantity is set on the very reward that is
        // returned; a lazy query would generate new ones.
        foreach (var reward in rewards)
            reward.GenerateRewardItemQuantity();
        return rewards;
    }

    /// <summary>
    /// Entries without a weight are left out first, which the ! relies on. Callers must expect null
    /// when nothing could be picked.
    /// </summary>
    public WeightedCrateContents? GetCrateItemData(List<WeightedCrateContents> list) =>
        WeightedPick.From(list.FindAll(entry => entry.weight != null), entry => entry.weight!.Evaluate());

    public WeightedCrateContents? GetCrateItemDataOfRarity(List<WeightedCrateContents> list, ItemRarity rarity) =>
        GetCrateItemData(list.FindAll(entry => entry.item.IsRarityEqualOrBetter(rarity)));

    public WeightedCrateContents? GetCrateItemDataOfType(List<WeightedCrateContents> list, CrateContentType contentType) =>
        GetCrateItemData(list.FindAll(entry => entry.item.GetCrateContentType() == contentType));

    IdleCurrencyCrateItemData? MakeCashItem()
    {
        // This roll only decides whether there is cash. Its amount isn't passed on; the item
        // carries both equations instead.
        if (GetCrateRewardIdleCurrency() <= 0)
            return null;
        var cash = new IdleCurrencyCrateItemData();
        cash.SetRewardQuantityEquations(_minimumIdleCurrencyReward, _maximumIdleCurrencyReward);
        return cash;
    }

    // The order in which a result ends: costume, repeater, character.
    static int? UnlockPlace(CrateItemDataBase item) => item.GetCrateContentType() switch
    {
        CrateContentType.Costume => 0,
        CrateContentType.Repeater => 1,
        CrateContentType.Character => 2,
        _ => null,
    };

    /// <summary>
    /// Returns an empty list rather than null or an exception, so callers can walk the result
    /// without a check.
    /// </summary>
    static List<CrateItemDataBase> Fail(string message)
    {
        Log.Error(message);
        return [];
    }
}
