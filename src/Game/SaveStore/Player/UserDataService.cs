/*
 * Holds the shared state of the player service: its instance, the events other features listen to,
 * the timer crate intervals and access to the active progression. Initialize reads the intervals
 * from the store configuration, and PostServicesInitialization then binds both progressions to
 * their design data. Activate and Deactivate are a pair around the businesses' unlock actions and
 * the task that counts the seconds since the last timer crate. They are separate from activating a
 * content, which happens when contentMode changes.
 */
namespace Gildenrow;

public delegate void UserCurrencyOffsetChangedHandler<T>(UserData.Currency currency, UserData.Content content);

/// <summary>Changes the player's currencies, and answers what depends on the active content.</summary>
public sealed partial class UserDataService : ServiceBase, IResettable
{
    public delegate void SkipTimeHandler(double hours);
    public delegate void SoftCurrencyPurchasedHandler(StoreSoftCurrencyCardData softCurrencyCardData);
    public delegate void StoreCratePurchasedHandler(SeasonCrateData seasonCrate);

    static UserDataService? _instance;

    /// <summary>
    /// Both intervals start from the same configured value and part only when timerCrateInSeconds
    /// is assigned.
    /// </summary>
    float _eventTimerCrateInSeconds;
    float _mainTimerCrateInSeconds;
    TaskManager.TaskState? _timerTrunkUpdateTask;

    public event SoftCurrencyPurchasedHandler? onSoftCurrencyPurchased;
    public event StoreCratePurchasedHandler? onStoreCratePurchased;
    public event Action? onGlobalBonusChanged;
    public event Action<UserData.Content, UserData.Content>? onContentChanged;
    public event Action? onAscensionStarted;
    public event Action? onAscensionFinished;
    public event Action<CrateType>? onCrateOpened;
    public event Action<CrateType>? onCrateClosed;
    public event Action? OnActivateCurrentContent;
    public event Action? OnDeactivateCurrentContent;
    public event SkipTimeHandler? onSkipTime;
    public event Action<BusinessData>? onBusinessAutomated;
    /// <summary>A season has ended, and no business is built any more.</summary>
    public event Action? onBusinessesReset;
    public event Action<string>? onEventFirstStart;
    public event Action<int>? onEventMilestoneCompleted;
    public event Action<TimeSkipPurchase>? onTimeSkipPurchased;
    public event Action<IUpgradeable, double>? onStoreCardPurchased;
    public event UserCurrencyOffsetChangedHandler<double>? onCurrencyOffsetChanged;

    /// <summary>Made with the first scene; nothing of the game runs before.</summary>
    public static UserDataService? current => _instance;
    public static UserDataService instance => _instance ?? throw new MissingInstanceException(typeof(UserDataService));

    /// <summary>
    /// Looked up at each use, so a UserData that is replaced is picked up at once. It must exist
    /// before a member that uses it is called.
    /// </summary>
    static UserData user => UserData.current!;
    internal static string eventID => DataManager.instance.scheduledEventData?.eventID ?? "";

    protected override void OnCreated() => _instance = this;

    /// <summary>
    /// Needs the store configuration to be loaded already.
    /// </summary>
    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(UserDataService));
        base.Initialize();
        this.RegisterForReset();
        _eventTimerCrateInSeconds = _mainTimerCrateInSeconds = DataManager.instance.storeConfigurationData!.timerTrunkIntervalSeconds;
    }

    /// <summary>
    /// Sets the field directly, so nothing is deactivated and no listener is told. The next content
    /// assigned then counts as a change, even if it is the one that was active before.
    /// </summary>
    public void Reset() => _contentMode = UserData.Content.None;

    /// <summary>
    /// Reading falls back to the progression of contentMode, and gives null without a user. Writing
    /// has no fallback and needs a current progression.
    /// </summary>
    public StoreState? storeState { get => progress?.storeState; set => user.currentUserDataProgress!.storeState = value!; }
    public TradeState? tradeState { get => progress?.tradeState; set => user.currentUserDataProgress!.tradeState = value!; }
    public FinaleBossState? finaleBossState
    {
        get => progress?.finaleBossState;
        set => user.currentUserDataProgress!.finaleBossState = value!;
    }
    public Cards? cards { get => progress?.cards; set => user.currentUserDataProgress!.cards = value!; }

    // Before the first switch nothing is active yet, but the progressions are there.
    UserProgressData? progress =>
        UserData.current?.currentUserDataProgress ?? UserData.current?.GetUserProgressDataFromContent(contentMode);

    /// <summary>
    /// While no content is active, the event's interval is used.
    /// </summary>
    public float timerCrateInSeconds
    {
        get => contentMode == UserData.Content.Permanent ? _mainTimerCrateInSeconds : _eventTimerCrateInSeconds;
        set
        {
            if (contentMode == UserData.Content.Permanent)
                _mainTimerCrateInSeconds = value;
            else
                _eventTimerCrateInSeconds = value;
        }
    }

    /// <summary>
    /// Never negative. With an interval of 3600 seconds and a crate taken at 12:00, it gives 15
    /// minutes at 12:45 and zero from 13:00 on. Fractions of a second in the interval are dropped.
    /// </summary>
    public TimeSpan timeUntilFreeCrate
    {
        get
        {
            var remaining = user.lastCrateCollectTime.AddSeconds((int)timerCrateInSeconds) - TimerService.instance!.now;
            return remaining > TimeSpan.Zero ? remaining : TimeSpan.Zero;
        }
    }

    public string GetContentID() => contentMode == UserData.Content.TimeLimitedEvent ? eventID : "main-game";

    public void PostServicesInitialization()
    {
        InitializeContent(UserData.Content.Permanent);
        InitializeContent(UserData.Content.TimeLimitedEvent);
        // Does nothing while no content is active; the first assignment of contentMode then does
        // the activating.
        ActivateCurrentContent();
    }

    /// <summary>Binds a progression to its design data. To be called again after every reset of it.</summary>
    public void InitializeContent(UserData.Content content)
    {
        var data = DataManager.instance;
        IEnumerable<IProgressData?> assets = content switch
        {
            UserData.Content.Permanent =>
                [.. data.allPermanentBusinessesData, .. data.allPermanentCharactersData, .. data.allPermanentCostumesData],
            UserData.Content.TimeLimitedEvent =>
                [.. data.allEventBusinessesData, .. data.allEventCharactersData, .. data.allEventCostumesData],
            _ => throw new ArgumentOutOfRangeException(nameof(content)),
        };

        var progression = user.GetUserProgressDataFromContent(content)!;
        progression.contentMode = content;
        progression.InitializeLookupSystem();
        progression.InitializeSavedUpgradeables();
        progression.PopulateLookupSystem();
        progression.UnlockDefaults(assets);
    }

    /// <summary>
    /// Keeps no record of having run: a second call without Deactivate between them would perform
    /// the unlock actions again. The businesses must be there.
    /// </summary>
    public void Activate()
    {
        foreach (var action in user.businesses!.SelectMany(UserData.UnlockActionsOf))
            action.Perform();

        UpdateAdBonus();
        // Stops an earlier task first, so that two loops don't run side by side.
        _timerTrunkUpdateTask?.Stop();
        _timerTrunkUpdateTask = TaskManager.CreateTask(UpdateSecondsSinceTimerTrunk());
        _timerTrunkUpdateTask.Start();
    }

    /// <summary>
    /// The actions are gathered afresh from the businesses, so call this before their state
    /// changes. Unlike Activate, it accepts that there are no businesses yet.
    /// </summary>
    public void Deactivate()
    {
        foreach (var action in user.businesses?.SelectMany(UserData.UnlockActionsOf) ?? [])
            action.Undo();

        _timerTrunkUpdateTask?.Stop();
        _timerTrunkUpdateTask = null;
    }

    /// <summary>
    /// Compares the end time only when called and doesn't watch for the bonus to run out. A bonus
    /// that ends exactly now is already over.
    /// </summary>
    public void UpdateAdBonus()
    {
        if (user.adBonusEndTimeUtc > TimerService.instance!.utcNow)
            DataManager.instance.adBonusData?.ActivateAdBonus();
        else
            DataManager.instance.adBonusData?.DeactivateAdBonus();
    }

    public void HandleGlobalBonusChanged() => onGlobalBonusChanged?.Invoke();

    /// <summary>
    /// Runs until the task is stopped. Each tick works out the whole difference again, so a late or
    /// skipped tick causes no drift, and a newly collected crate shows at the next one.
    /// </summary>
    IEnumerator UpdateSecondsSinceTimerTrunk()
    {
        while (true)
        {
            if (TimerService.instance is { } clock)
                user.secondsSinceLastTimerTrunk = (clock.now - user.lastCrateCollectTime).TotalSeconds;
            yield return new WaitSeconds(1);
        }
    }
}
