namespace Gildenrow;

/// <summary>Marks what is new and what the player can afford.</summary>
public sealed class BadgeNotificationService : ServiceBase, IResettable
{
    const string NoBadges = "nothing is marked";

    public static BadgeNotificationService instance => InScene<BadgeNotificationService>.instance;

#pragma warning disable CS0067 // raised when marks change
    public event Action? OnAffordableItemChanged;
#pragma warning restore CS0067

    public bool isSetup { get; private set; }
    public bool hasBreakpoints => false;
    public bool storeCardsRefreshed { get; private set; }

    [Seam(NoBadges)]
    public bool hasAffordableBusinessUpgrades => false;

    [Seam(NoBadges)]
    public bool isNotificationRegisteredForCharacterScreen => false;

    public bool isNotificationRegisteredForBusinessUpgradeScreen => hasAffordableBusinessUpgrades;
    public bool isNotificationRegisteredForStore => storeCardsRefreshed;

    [Seam(NoBadges)]
    public void Setup() => isSetup = true;

    [Seam(NoBadges)]
    public void CheckNotifications() { }

    [Seam(NoBadges)]
    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent) { }

    [Seam(NoBadges)]
    public void UpdateStoreCardNotification() { }

    public void ResetCardsUpdatedFlag() => storeCardsRefreshed = false;

    [Seam(NoBadges)]
    public bool IsNewCharacter(Character? character) => false;

    [Seam(NoBadges)]
    public bool IsNewRepeater(Repeater? repeater) => false;

    [Seam(NoBadges)]
    public bool IsNewCostume(Costume? costume) => false;

    [Seam(NoBadges)]
    public bool IsNewShard(ShardCurrency? shardCurrency) => false;

    [Seam(NoBadges)]
    public void ResetNewCharacterFlag(Character character) { }

    [Seam(NoBadges)]
    public void ResetNewRepeaterFlag(Repeater repeater) { }

    [Seam(NoBadges)]
    public void ResetNewCostumeFlag(Costume costume) { }

    [Seam(NoBadges)]
    public void ResetNewShardFlag(ShardCurrency shardCurrency) { }

    public void Reset() => isSetup = false;
}

public sealed class AffordableBadgeDisplayComponent : ItemDisplayComponent;
