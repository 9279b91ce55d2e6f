/*
 * Names the lanes, rewards and requirement kinds that the goal code chooses between. Since
 * GoalState saves a GoalType by name, members may be reordered, but renaming one makes older saves
 * read as None.
 */
namespace Gildenrow;

/// <summary>The three lanes, and the three lists of a season. Their names are saved.</summary>
public enum GoalType { None, Easy, Medium, Hard }

public enum GoalRewardType { None, Character, Crate, Cards, Currency }

public enum GoalTargetType
{
    None, CollectCards, CollectDynamicIdleCurrency, CollectFromBusiness, CollectFromRepeater, CollectFromRepeaters, CollectIdleCurrency,
    CollectSoftCurrency, DoTrades, HaveBusinessAtCustomerLevel, HaveBusinessesAtCustomerLevel, HaveCustomers, HaveIdleCurrency, OpenCrates,
    OwnBusiness, PurchaseAutoCollectForBusiness, PurchaseCustomers, SpendHardCurrency, SpendSoftCurrency, UpgradeBusiness,
    UpgradeBusinesses, UpgradeBusinessesToLevel, UpgradeCharacter, UpgradeCharacters, UpgradeCharactersToLevel,
}
