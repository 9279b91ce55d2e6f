namespace Gildenrow;

public interface IWeightedCrateContent
{
    WeightedCrateContents[] contents { get; }
}

/// <summary>What openers and store cards ask of a trunk, be it authored or put together for a promotion.</summary>
public interface ICrate : ICrateContent, IWeightedCrateContent
{
    new List<WeightedCrateContents> contents { get; }
    CrateWeightedDropItem[] crateContents { get; }
    int numberOfRewards { get; }
    ItemRarity guaranteedRarity { get; }
    int numberOfGuaranteedRarityRewards { get; }
    double maximumIdleCurrencyReward { get; }
    double minimumIdleCurrencyReward { get; }
    string name { get; }
    CrateType crateType { get; }
    CrateDisplayData? crateDisplayData { get; }

    bool CanGiveCrate(bool ignoreUnlockFiltering);

    /// <summary>Resolves drawn items; grants nothing.</summary>
    List<CrateItemDataBase> GetRewardItems(List<CrateItemDataBase> crateItems);

    /// <summary>What may be shown before opening; draws nothing.</summary>
    List<CrateItemDataBase> GetCrateContents(bool ignoreUnlockFiltering);
    double GetMaximumCardRewardCount();

    /// <summary>Draws the items of one opening.</summary>
    List<CrateItemDataBase> GetCrateWeightedContents(bool ignoreUnlockFiltering);
    double GetCrateRewardIdleCurrency();
}
