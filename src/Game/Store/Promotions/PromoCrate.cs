/*
 * Offers the goods of a promo response through the crate interfaces. The contents are parsed once,
 * for the content mode at construction, and cut to the first mainItemCount items; counts and item
 * lists are then drawn from that list. Members for which a promo has no use answer zero or empty.
 */
namespace Gildenrow;

/// <summary>An offer's goods as a crate without chance: the first of its items that the player can still get.</summary>
public sealed class PromoCrate(string name, ItemRarity guaranteedRarity, PromoResponse response) : ICrate
{
    /// <summary>
    /// With five parsed items and a mainItemCount of 2, the first two stay and numberOfRewards is
    /// 2. The interface wants weighted entries, so each gets the same weight of 1.
    /// </summary>
    public List<WeightedCrateContents> contents { get; } =
    [
        .. RewardParserUtility.ParseCrateData(response.contentsList, UserDataService.instance.contentMode, null, 0).contents
            .Take(response.mainItemCount).Select(item => new WeightedCrateContents(EconomyEquation.Create("Weight", "1"), item)),
    ];

    public string name { get; } = name;
    public ItemRarity guaranteedRarity { get; } = guaranteedRarity;
    public CrateWeightedDropItem[] crateContents => [];
    public int numberOfRewards => contents.Count;
    public int numberOfGuaranteedRarityRewards => 0;
    public double maximumIdleCurrencyReward => 0;
    public double minimumIdleCurrencyReward => 0;
    public CrateType crateType => CrateType.Promo;
    public CrateDisplayData? crateDisplayData =>
        DataManager.instance.coreConfigurationData.artConfigurationData.defaultPromoCrateDisplayData;

    CrateItemDataBase[] ICrateContent.contents => [.. GetCrateContents(false)];
    WeightedCrateContents[] IWeightedCrateContent.contents => [.. contents];

    public bool CanGiveCrate(bool ignoreUnlockFiltering) => true;
    /// <summary>
    /// The flag changes nothing here: the items are those chosen at construction.
    /// </summary>
    public List<CrateItemDataBase> GetCrateContents(bool ignoreUnlockFiltering) => contents.ConvertAll(entry => entry.item);
    public List<CrateItemDataBase> GetCrateWeightedContents(bool ignoreUnlockFiltering) => GetCrateContents(ignoreUnlockFiltering);
    public double GetMaximumCardRewardCount() => contents.Sum(entry => entry.item.GetMaxRewardQuantity());
    public double GetCrateRewardIdleCurrency() => 0;

    /// <summary>
    /// An item whose GenerateReward gives null is dropped, so the result can be shorter than the
    /// input.
    /// </summary>
    public List<CrateItemDataBase> GetRewardItems(List<CrateItemDataBase> crateItems) =>
        [.. crateItems.Select(item => item.GenerateReward()).OfType<CrateItemDataBase>()];
}
