/*
 * Serves as a crate whose answers are set through public fields. What "contents" returns depends
 * on the interface it is read through: ICrateContent gives the items taken from _contents,
 * IWeightedCrateContent gives the separate contents field, and ICrate gives null. Filling one of
 * the two arrays leaves the other empty.
 */
namespace Gildenrow.Tests;

/// <summary>A crate that answers with what is authored into it, and is never handed out.</summary>
public class CrateDataTestFixture : DataAsset, ICrate
{
    public WeightedCrateContents[] contents = [];
    public CrateWeightedDropItem[] _contents = [];
    public int _numberOfRewards, _numberOfGuaranteedRarityRewards;
    public ItemRarity _guaranteedRarity;
    public double _maximumIdleCurrencyReward, _minimumIdleCurrencyReward;

    public CrateWeightedDropItem[] crateContents => _contents;
    public int numberOfRewards => _numberOfRewards;
    public ItemRarity guaranteedRarity => _guaranteedRarity;
    public int numberOfGuaranteedRarityRewards => _numberOfGuaranteedRarityRewards;
    public double maximumIdleCurrencyReward => _maximumIdleCurrencyReward;
    public double minimumIdleCurrencyReward => _minimumIdleCurrencyReward;
    public CrateType crateType => CrateType.None;
    /// <summary>
    /// Looked up anew at each read, so it depends on what ArtConfigurationData holds at that
    /// moment.
    /// </summary>
    public CrateDisplayData? crateDisplayData => ArtConfigurationData.GetCrateDisplayDataFromCrateDisplayType(CrateDisplayDataType.None);

    string ICrate.name => name;
    List<WeightedCrateContents> ICrate.contents => null!;
    /// <summary>
    /// Builds a new array each time, so changes to the returned array don't reach _contents.
    /// </summary>
    CrateItemDataBase[] ICrateContent.contents => [.. _contents.Select(static entry => entry.item)];
    WeightedCrateContents[] IWeightedCrateContent.contents => contents;

    public bool CanGiveCrate(bool ignoreUnlockFiltering) => false;
    /// <summary>
    /// This and the other two list methods return null rather than an empty list, so a caller can't
    /// enumerate the result.
    /// </summary>
    public List<CrateItemDataBase> GetRewardItems(List<CrateItemDataBase> crateItems) => null!;
    public List<CrateItemDataBase> GetCrateContents(bool ignoreUnlockFiltering) => null!;
    public double GetMaximumCardRewardCount() => 0;
    public List<CrateItemDataBase> GetCrateWeightedContents(bool ignoreUnlockFiltering) => null!;
    public double GetCrateRewardIdleCurrency() => 0;
}
