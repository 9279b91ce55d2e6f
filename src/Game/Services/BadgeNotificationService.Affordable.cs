/*
 * Computes flags for affordable upgrades, unlocks, store cards and trunks, which screens read as
 * properties. CheckNotifications refreshes them all; card, shard, crate and timer events refresh
 * just the group they concern. The flags are snapshots, so they hold only as of their last update.
 * CardsChanged raises OnAffordableItemChanged, whereas the trunk and store updates raise nothing
 * themselves.
 */
namespace Gildenrow;

// Tracks what the player can afford. Cash changes too often to follow, so screens ask again when they are entered.
public sealed partial class BadgeNotificationService
{
    /// <summary>
    /// Held so that the pending check can be cancelled when the service is destroyed.
    /// </summary>
    TimerService.TimerEventRequest? _timerTrunk;

    public bool hasAffordableCharacterUpgrades { get; private set; }
    public bool hasAffordableRepeaterUpgrades { get; private set; }
    public bool hasAffordableCostumeUpgrades { get; private set; }
    public bool hasAffordableBusinessUpgrades { get; private set; }
    public bool hasAffordableCharacterUnlock { get; private set; }
    public bool hasAffordableStoreCards { get; private set; }
    public bool hasTimedTrunks { get; private set; }
    public bool hasAffordableNonTimedTrunks { get; private set; }
    public bool hasAffordableTrunks => hasTimedTrunks || hasAffordableNonTimedTrunks;

    static ShardService? shardService => ServiceLocator.instance.GetService<ShardService>();
    static SeasonData? season => SeasonService.current?.currentSeasonData;

    /// <summary>
    /// CardsChanged comes last because it raises the event: listeners then find the trunk and store
    /// flags already updated.
    /// </summary>
    public void CheckNotifications()
    {
        UpdateTrunkStatus();
        UpdateStoreCardNotification();
        CardsChanged();
    }

    void HandleCurrencyChanged(UserData user, double value, double oldValue) => CheckNotifications();
    void HandleCrateOpened(CrateType crateType) => UpdateTrunkStatus();

    void CardsChanged()
    {
        var player = UserData.current!;
        // Comparing with true turns a missing list into false; the same goes for the three flags
        // below.
        hasAffordableCharacterUpgrades = player.characters?.Any(player.CanAffordUpgrade) == true;
        hasAffordableRepeaterUpgrades = player.repeaters?.Any(player.CanAffordUpgrade) == true;
        hasAffordableCostumeUpgrades = player.costumes?.Any(player.CanAffordUpgrade) == true;
        // A business counts only if it is purchased and active in the season. Without a season the
        // comparison with false still holds, so no business is ruled out then.
        hasAffordableBusinessUpgrades = player.businesses?.Any(business =>
            business.purchased && season?.IsBusinessActive(business.businessData) != false && player.CanAffordUpgrade(business)) == true;
        UpdateUnlock();
        OnAffordableItemChanged?.Invoke();
    }

    /// <summary>
    /// True if at least one shard kind the player holds unlocks a character of the current content
    /// and the service allows that unlock. Without a shard service it is false.
    /// </summary>
    void UpdateUnlock() => hasAffordableCharacterUnlock = shardService is { } service
        && service.shards.Select(static shard => shard.shardData).OfType<IAbstractCharacterUnlockShardData>()
            .Any(data => IsShownHere(data) && service.CanUnlockAbstractCharacter(data));

    void UpdateTrunkStatus()
    {
        hasAffordableNonTimedTrunks = season?.HasAffordableCrates() == true;
        hasTimedTrunks = false;
        // The timed flag was cleared above, so a season without timed crates, or no season at all,
        // leaves it false and arms no timer.
        if (season?.HasTimedCrates() != true)
            return;
        var remaining = UserDataService.instance.timeUntilFreeCrate;
        // Zero or a negative rest means the free crate is due. With ten minutes left the flag
        // stays false and this method runs again in ten minutes.
        hasTimedTrunks = remaining <= TimeSpan.Zero;
        if (!hasTimedTrunks)
            CheckAgainIn(remaining);
    }

    void CheckAgainIn(TimeSpan time) =>
        TimerService.instance!.Arm(ref _timerTrunk, "TRUNK TIMER", TimerService.instance.now + time, UpdateTrunkStatus);

    /// <summary>
    /// One affordable card among the three slots is enough; without a store state the flag is
    /// false.
    /// </summary>
    public void UpdateStoreCardNotification() =>
        hasAffordableStoreCards = UserDataService.instance.storeState is { } shelf
            && new[] { shelf.slot1CardData, shelf.slot2CardData, shelf.slot3CardData }.Any(CanAffordStoreCard);

    /// <summary>
    /// Each step must succeed: there is data, a player, an owned item for that data, and a price
    /// list. Currency and cost both come from the owned item, so a card whose item the player lacks
    /// is never affordable here.
    /// </summary>
    public bool CanAffordStoreCard(IProgressData? data) =>
        data != null
        && UserData.current is { } player
        && player.GetUpgradeableFromData(data) is { } owned
        && DataManager.instance.storeConfigurationData is { } prices
        && player.CanAfford(prices.GetCurrencyForCardRarity(owned.GetRarity()), prices.GetCostForUpgradeable(owned));
}
