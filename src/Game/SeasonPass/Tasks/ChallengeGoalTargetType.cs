/*
 * Lists the targets by which the factory finds a task's watcher; a target without one gives no
 * task.
 */
namespace Gildenrow;

/// <summary>What a task measures. The server may name it by its number.</summary>
public enum ChallengeGoalTargetType
{
    /// <summary>
    /// Numbers follow the position, from None = 0 and CollectCards = 1, so a target put in between
    /// would shift those after it and change what a number from the server means.
    /// </summary>
    None, CollectCards, CollectDynamicIdleCurrency, CollectFromBusiness, CollectFromRepeater, CollectFromRepeaters, CollectIdleCurrency,
    CollectSoftCurrency, DoTrades, HaveBusinessAtCustomerLevel, HaveBusinessesAtCustomerLevel, HaveCustomers, HaveIdleCurrency,
    OpenCrates, OwnBusiness, PurchaseAutoCollectForBusiness, PurchaseCustomers, SpendHardCurrency, SpendSoftCurrency, UpgradeBusiness,
    UpgradeBusinesses, UpgradeBusinessesToLevel, UpgradeCharacter, UpgradeCharacters, UpgradeCharactersToLevel, CompleteGoals,
    CompleteChapter, LeaderboardPercentPosition, ClaimEventRewards, PurchaseTimeSkip, CompleteMilestones, PurchaseSoftCurrency,
    UseTimeSkip, PurchaseCardsFromStore, WatchRewardAds, OpenCrate, ReachMilestone, PurchaseAutoCollectForBusinesses, HaveCostume,
    UpgradeCostumeToLevel,
}
