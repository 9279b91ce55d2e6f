/*
 * Collects unseen items in a list and combines them with the affordability flags into badges for
 * the screens. Setup subscribes to the player, the shards and the user data service, then follows
 * the cards and store of the current content. Added items enter the list through the handlers and
 * leave it through the Reset methods or, for characters, at a content switch. Changes are
 * announced through OnAffordableItemChanged, after which listeners query the properties again.
 */
namespace Gildenrow;

/// <summary>Decides the badges for what is new and what is affordable. Nothing of it is saved.</summary>
public sealed partial class BadgeNotificationService : ServiceBase
{
    // Unseen characters, costumes and kinds of shard. An item that was added twice must be marked seen twice.
    readonly List<object> _new = [];

    UserData? _player;
    UserDataService? _service;
    /// <summary>
    /// The progress of the content being followed; Follow replaces it at a switch, and it is null
    /// after the service is destroyed.
    /// </summary>
    UserProgressData? _progress;
    /// <summary>
    /// Kept apart from the general subscriptions, so that a content switch can end these alone
    /// while those to the player and the service go on.
    /// </summary>
    readonly EventSubscriptions _ofProgress = new();

    public static BadgeNotificationService instance => InScene<BadgeNotificationService>.instance;
    public static BadgeNotificationService? current => InScene<BadgeNotificationService>.current;

    /// <summary>
    /// Despite its name it is also raised when an item becomes new or seen and when the store badge
    /// changes.
    /// </summary>
    public event Action? OnAffordableItemChanged;

    /// <summary>
    /// Set at the end of Setup; content switches before that are ignored.
    /// </summary>
    public bool isSetup { get; private set; }
    public bool hasBreakpoints => false;

    /// <summary>The cards of the day have changed since the player was last in the store.</summary>
    public bool storeCardsRefreshed { get; private set; }

    public bool isNotificationRegisteredForBusinessUpgradeScreen => hasAffordableBusinessUpgrades;
    public bool isNotificationRegisteredForStore => storeCardsRefreshed;
    /// <summary>
    /// New items count only if they belong to the current content, but the affordability flags are
    /// taken as they are.
    /// </summary>
    public bool isNotificationRegisteredForCharacterScreen => _new.Exists(IsShownHere)
        || hasAffordableCharacterUpgrades || hasAffordableCostumeUpgrades || hasAffordableRepeaterUpgrades || hasAffordableCharacterUnlock;

    public void Setup()
    {
        Log.Info("BadgeNotificationService: Setup.");
        InitLogBreadCrumb("BadgeNotificationService");
        (_player, _service) = (UserData.current!, UserDataService.instance);
        subscriptions.Add(_player, it => it.onCharacterAdded += HandleCharacterAdded, it => it.onCharacterAdded -= HandleCharacterAdded);
        subscriptions.Add(_player, it => it.onRepeaterAdded += HandleRepeaterAdded, it => it.onRepeaterAdded -= HandleRepeaterAdded);
        subscriptions.Add(_player, it => it.onCostumeAdded += HandleCostumeAdded, it => it.onCostumeAdded -= HandleCostumeAdded);
        subscriptions.Add(_player.shardCurrencies, it => it.onShardCurrencyAdded += HandleShardsAdded,
            it => it.onShardCurrencyAdded -= HandleShardsAdded);
        subscriptions.Add(_player.shardCurrencies, it => it.onShardCurrencyRemoved += HandleShardsRemoved,
            it => it.onShardCurrencyRemoved -= HandleShardsRemoved);
        subscriptions.Add(_player, it => it.onSoftCurrencyChanged += HandleCurrencyChanged,
            it => it.onSoftCurrencyChanged -= HandleCurrencyChanged);
        subscriptions.Add(_player, it => it.onHardCurrencyChanged += HandleCurrencyChanged,
            it => it.onHardCurrencyChanged -= HandleCurrencyChanged);
        subscriptions.Add(_service, it => it.onAscensionStarted += CheckNotifications, it => it.onAscensionStarted -= CheckNotifications);
        subscriptions.Add(_service, it => it.onCrateOpened += HandleCrateOpened, it => it.onCrateOpened -= HandleCrateOpened);
        // Must come before CheckCardsRefreshed, which reads the store state of the progress set
        // here.
        Follow(_player.currentUserDataProgress);
        CheckNotifications();
        CheckCardsRefreshed();
        isSetup = true;
    }

    /// <summary>
    /// Ends the subscriptions to the progress and cancels the trunk timer, which would otherwise
    /// call back into a destroyed service.
    /// </summary>
    protected override void OnDestroyed()
    {
        Follow(null);
        TimerService.instance?.CancelTrigger(_timerTrunk);
    }

    void Follow(UserProgressData? progress)
    {
        // The old subscriptions end first, so cards and store of the previous content no longer
        // change the flags. Passing null ends them and follows nothing new.
        _ofProgress.EndAll();
        _progress = progress;
        _ofProgress.Add(progress?.cards, it => it.onCardsChanged += CardsChanged, it => it.onCardsChanged -= CardsChanged);
        _ofProgress.Add(progress?.storeState,
            it => it.onCardsUpdated += HandleStoreCardsUpdated, it => it.onCardsUpdated -= HandleStoreCardsUpdated);
    }

    /// <summary>New characters belong to one content, so their badges are cleared at a switch. Those of costumes and shards stay.</summary>
    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        if (!isSetup)
            return;
        // The copy is needed because MarkSeen removes from the list being searched. Each removal
        // takes out one entry, so a character who was added twice appears twice in the copy and is
        // cleared completely.
        foreach (var person in _new.Where(item => item is AbstractCharacter).ToArray())
            MarkSeen(person);
        // Follow comes before the two checks, so the store check reads the new content's shelf and
        // not the old one.
        Follow(UserData.current!.GetUserProgressDataFromContent(newContent));
        CheckNotifications();
        CheckCardsRefreshed();
        Log.Info($"Content changed to {newContent}: BadgeNotificationService updated.");
    }

    public bool IsNewCharacter(Character? character) => IsNew(character);
    public bool IsNewRepeater(Repeater? repeater) => IsNew(repeater);
    public bool IsNewCostume(Costume? costume) => IsNew(costume);
    /// <summary>
    /// Shards are tracked by their type and not by the currency object, so a different object of
    /// the same type gives the same answer. A null currency is not new.
    /// </summary>
    public bool IsNewShard(ShardCurrency? shardCurrency) => IsNew(shardCurrency?.shardType);

    public void ResetNewCharacterFlag(Character character) => MarkSeen(character);
    public void ResetNewRepeaterFlag(Repeater repeater) => MarkSeen(repeater);
    public void ResetNewCostumeFlag(Costume costume) => MarkSeen(costume);
    public void ResetNewShardFlag(ShardCurrency shardCurrency) => MarkSeen(shardCurrency.shardType);

    // The fair has a page of its own: what is new in town, or can be won there, waits for the way back.
    static bool IsShownHere(object item) => item switch
    {
        string shardType => shardService?.GetShardData(shardType) is IAbstractCharacterUnlockShardData data && IsShownHere(data),
        Costume => UserDataService.instance.contentMode == UserData.Content.Permanent,
        _ => true,
    };

    /// <summary>
    /// A shard is shown only in the content its character belongs to. This serves both the badge
    /// for new shards and the check for affordable unlocks.
    /// </summary>
    static bool IsShownHere(IAbstractCharacterUnlockShardData data) =>
        data.unlockAbstractCharacterDataContentMode == UserDataService.instance.contentMode;

    bool IsNew(object? item) => item != null && _new.Contains(item);

    void MarkSeen(object item)
    {
        // Takes out at most one entry. The event follows even if the item wasn't in the list.
        _new.Remove(item);
        OnAffordableItemChanged?.Invoke();
    }

    void HandleCharacterAdded(Character character) => HandlePersonAdded(character);
    void HandleRepeaterAdded(Repeater repeater) => HandlePersonAdded(repeater);

    /// <summary>
    /// Shared by characters and repeaters. Someone without data, or owned by default, gets no
    /// badge.
    /// </summary>
    void HandlePersonAdded(AbstractCharacter person)
    {
        if (person.abstractCharacterData is not { ownedByDefault: false } data)
            return;
        _new.Add(person);
        // Owning a character may change which shard unlocks are still possible, so the flag is
        // refreshed before listeners are told. People without shards have no such unlock.
        if (data.shardData != null)
            UpdateUnlock();
        OnAffordableItemChanged?.Invoke();
    }

    void HandleCostumeAdded(Costume costume)
    {
        // Costumes without data and default costumes get no badge. The service field is filled
        // before Setup subscribes this handler.
        if (costume.costumeData is not { } data || _service!.IsCostumeDefault(data))
            return;
        _new.Add(costume);
        OnAffordableItemChanged?.Invoke();
    }

    void HandleShardsAdded(ShardCurrency currency, int amount, bool isNew)
    {
        // Only a kind of shard reported as new, and one that unlocks a character, gets a badge.
        // More shards of a known kind merely update the unlock flag, since the larger amount may
        // now suffice.
        if (isNew && shardService?.GetShardData(currency) is IAbstractCharacterUnlockShardData)
            _new.Add(currency.shardType);
        UpdateUnlock();
        OnAffordableItemChanged?.Invoke();
    }

    /// <summary>
    /// Spending shards can make an unlock unaffordable. The badge for a new kind of shard is left
    /// alone and goes only when it is marked seen.
    /// </summary>
    void HandleShardsRemoved(ShardCurrency currency, int amount, bool isNew)
    {
        UpdateUnlock();
        OnAffordableItemChanged?.Invoke();
    }

    /// <summary>
    /// Clears the store badge, which otherwise stays on through content switches.
    /// </summary>
    public void ResetCardsUpdatedFlag()
    {
        storeCardsRefreshed = false;
        OnAffordableItemChanged?.Invoke();
    }

    void HandleStoreCardsUpdated()
    {
        storeCardsRefreshed = true;
        OnAffordableItemChanged?.Invoke();
    }

    // Store cards that were refreshed during the content switch raised no event, so their flag is checked here.
    void CheckCardsRefreshed()
    {
        if (_progress?.storeState is not { cardsRefreshed: true } shelf)
            return;
        // The shelf's flag is reset before the badge is set, so the same refresh isn't reported
        // again at the next check.
        shelf.ResetCardsFlag();
        HandleStoreCardsUpdated();
    }
}
