/*
 * Builds the "trunkOpened" analytics event: the base constructor gets pairs of name and value,
 * each value passed through FormatString with its size constant. GenerateRewardString turns the
 * cash amount and the rewards into one string.
 */
namespace Gildenrow;

/// <summary>Reports what a trunk gave.</summary>
public class TrunkOpenedEvent(string? source, string? subSource, string? itemType, string? itemName, double cashReward,
    IEnumerable<CrateItemDataBase> rewards)
    : ZRWVantryEvent("trunkOpened",
        ("source", FormatString(source, SOURCE_SIZE)),
        ("subsource", FormatString(subSource, SUBSOURCE_SIZE)),
        ("item_name", FormatString(itemName, ITEM_NAME_SIZE)),
        ("item_type", FormatString(itemType, ITEM_TYPE_SIZE)),
        ("reward", FormatString(GenerateRewardString(cashReward, rewards), REWARDS_SIZE)))
{
    /// <summary>
    /// The base call's arguments can't read instance members, so the sizes are constants.
    /// </summary>
    public const int SOURCE_SIZE = 64, SUBSOURCE_SIZE = 64, ITEM_TYPE_SIZE = 64, ITEM_NAME_SIZE = 64, REWARDS_SIZE = 256;

    public TrunkOpenedEvent(CrateDialogVantryData data) : this(data.sourceForVantry, data.subSourceForVantry, data.itemTypeForVantry,
        data.itemNameForVantry, data.idleCurrencyReward, data.rewards)
    {
    }
}
