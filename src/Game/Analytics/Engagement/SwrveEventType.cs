namespace Gildenrow;

/// <summary>The name of each is the base of an engagement event's names.</summary>
public enum SwrveEventType
{
    RequestNotificationPermissions,
    StoreCardPurchased,
    StoreCratePurchased,
    OpenTimerTrunk,
    LiquorPackPurchased,
    TimeSkipPurchased,
    PromoPurchased,
    UpgradePurchased,
    EventStart,
    CollectLeaderboardRewards,
    CollectMilestoneRewards,
    WatchAd,
}
