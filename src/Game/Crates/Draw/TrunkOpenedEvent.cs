namespace Gildenrow;

/// <summary>Reports what a trunk gave.</summary>
public class TrunkOpenedEvent(string? source, string? subSource, string? itemType, string? itemName, double cashReward,
    IEnumerable<CrateItemDataBase> rewards)
    : ZRWVantryEvent("trunkOpened",
        ("source", FormatString(source, TextSize)),
        ("subsource", FormatString(subSource, TextSize)),
        ("item_name", FormatString(itemName, TextSize)),
        ("item_type", FormatString(itemType, TextSize)),
        ("reward", FormatString(GenerateRewardString(cashReward, rewards), RewardsSize)))
{
    const int TextSize = 64;
    const int RewardsSize = 256;
}
