/*
 * Presents the active progression's values as if they were the user's own, and raises its events
 * again from this object. Most properties go through active, which throws while no progression is
 * set; highestBusinessLevel and the lists can be used without one. The permanent and event
 * progressions come from BaseGameController and do not depend on which is active. Setting
 * currentUserDataProgress subscribes to nothing: Subscribe has to be called for the new
 * progression, and Unsubscribe before moving on to another.
 */
using System.ComponentModel;

namespace Gildenrow;

// Forwards to the active progression. While there is none, only the null-safe members may be used.
public sealed partial class UserData
{
    /// <summary>
    /// Listeners attach here and not to a progression, so they need not move when the active one
    /// changes.
    /// </summary>
    public event Action<AbstractCharacter>? onAbstractCharacterAdded;
    public event Action<AbstractCharacter?>? onAbstractCharacterUpgraded;
    public event Action<Character>? onCharacterAdded;
    public event Action<Repeater>? onRepeaterAdded;
    public event Action<Costume>? onCostumeAdded;
    public event UserDataValueChangedHandler<double>? onIdleCurrencyChanged;
    public event UserDataValueChangedHandler<double>? onSoftCurrencyChanged;

    /// <summary>
    /// Holds each subscription along with the action that takes it back, so that Unsubscribe can
    /// end them without knowing which progression or businesses they were for.
    /// </summary>
    readonly EventSubscriptions _ofProgress = new();

    /// <summary>
    /// A plain reference: a change raises no event and moves no subscriptions.
    /// </summary>
    public UserProgressData? currentUserDataProgress { get; set; }
    public UserProgressData? permanentUserDataProgress => BaseGameController.current?.permanentContentProgression;
    public UserProgressData? eventUserDataProgress => BaseGameController.current?.eventContentProgression;

    /// <summary>
    /// Only TimeLimitedEvent picks the event progression; every other value, Both and None
    /// included, gives the permanent one. Either may be null.
    /// </summary>
    public UserProgressData? GetUserProgressDataFromContent(Content contentMode) =>
        contentMode == Content.TimeLimitedEvent ? eventUserDataProgress : permanentUserDataProgress;

    /// <summary>
    /// Fails with a clear message where a null reference would otherwise surface somewhere further
    /// on. Use currentUserDataProgress where having no content is a normal state.
    /// </summary>
    UserProgressData active => currentUserDataProgress ?? throw new InvalidOperationException("No content is active.");

    public int seasonIndex { get => active.seasonIndex; set => active.seasonIndex = value; }
    public int cashCrateLevel { get => active.cashCrateLevel; set => active.cashCrateLevel = value; }
    public double secondsSinceLastTimerTrunk { get => active.secondsSinceLastTimerTrunk; set => active.secondsSinceLastTimerTrunk = value; }
    public int goal => active.goal;
    public double cashEarnedSinceAscension { get => active.cashEarnedSinceAscension; set => active.cashEarnedSinceAscension = value; }
    public double lifeTimeCashEarned { get => active.lifeTimeCashEarned; private set => active.lifeTimeCashEarned = value; }
    /// <summary>
    /// Derived by CalculateIdleCurrencyPerSecond, hence the private setter: a value written
    /// elsewhere would be lost at the next recalculation.
    /// </summary>
    public double cashPerSecond { get => active.cashPerSecond; private set => active.cashPerSecond = value; }
    /// <summary>
    /// Writes the balance alone. Income that should count towards goals and lifetime totals goes
    /// through AddIdleCurrency.
    /// </summary>
    public double idleCurrency { get => active.cash; set => active.cash = value; }
    public double softCurrency { get => active.liquors; private set => active.liquors = value; }
    /// <summary>
    /// Repeaters count as characters here: 12 characters and 3 repeaters give 15.
    /// </summary>
    public double characterCount => active.characters.Count + active.repeaters.Count;
    public int highestCharacterLevel { get => active.highestCharacterLevel; set => active.highestCharacterLevel = value; }
    public int highestCostumeLevel { get => active.highestCostumeLevel; set => active.highestCostumeLevel = value; }
    /// <summary>
    /// Without a progression this reads as 0 and a write is dropped, unlike its two neighbours
    /// above, which throw.
    /// </summary>
    public int highestBusinessLevel
    {
        get => currentUserDataProgress?.highestBusinessLevel ?? 0;
        set
        {
            if (currentUserDataProgress != null)
                currentUserDataProgress.highestBusinessLevel = value;
        }
    }

    /// <summary>
    /// Counts from 1 while seasonIndex counts from 0: index 4 is season 5. Without a permanent
    /// progression it is 1.
    /// </summary>
    public int permanentSeasonNumber => (permanentUserDataProgress?.seasonIndex ?? 0) + 1;
    public bool isFirstStart { get => active.isFirstStart; set => active.isFirstStart = value; }
    public bool isLastSeason { get => active.isLastSeason; set => active.isLastSeason = value; }
    public DateTime lastCrateCollectTime { get => active.lastCrateCollectTime; set => active.lastCrateCollectTime = value; }
    public bool didPurchaseFirstTimeBuyerPack
    {
        get => active.didPurchaseFirstTimeBuyerPack;
        set => active.didPurchaseFirstTimeBuyerPack = value;
    }
    public GoalState easyGoalState { get => active.easyGoalState; set => active.easyGoalState = value; }
    public GoalState mediumGoalState { get => active.mediumGoalState; set => active.mediumGoalState = value; }
    public GoalState hardGoalState { get => active.hardGoalState; set => active.hardGoalState = value; }
    /// <summary>
    /// A constant: goals are open at all times, and a written value is ignored.
    /// </summary>
    public bool goalsOpen { get => true; set { } }
    public DateTime adBonusEndTimeUtc { get => active.adBonusEndTimeUtc; set => active.adBonusEndTimeUtc = value; }
    public DateTime softCurrencyAdAvailableTime { get => active.liquorAdAvailableTime; set => active.liquorAdAvailableTime = value; }
    public double idleCurrencyWhileAway { get => active.cashWhileAway; set => active.cashWhileAway = value; }
    public DateTime lastStartTime { get => active.lastStartTime; set => active.lastStartTime = value; }
    public DateTime startTime { get => active.startTime; set => active.startTime = value; }
    /// <summary>
    /// Belongs to the permanent progression even while an event is active. That progression must
    /// exist, or both reading and writing throw.
    /// </summary>
    public DateTime lastPermanentProgressActiveTime
    {
        get => permanentUserDataProgress!.lastActiveTime;
        set => permanentUserDataProgress!.lastActiveTime = value;
    }
    /// <summary>
    /// Usable only while there is an event progression; check eventUserDataProgress first.
    /// </summary>
    public DateTime lastEventProgressActiveTime
    {
        get => eventUserDataProgress!.lastActiveTime;
        set => eventUserDataProgress!.lastActiveTime = value;
    }
    public NotificationState? notificationState
    {
        get => permanentUserDataProgress?.notificationState;
        set => active.notificationState = value!;
    }

    /// <summary>
    /// These four lists are null while no progression is active, so a caller can tell that from an
    /// empty list.
    /// </summary>
    public IReadOnlyList<Business>? businesses => currentUserDataProgress?.businesses;
    public IReadOnlyList<Character>? characters => currentUserDataProgress?.characters;
    public IReadOnlyList<Repeater>? repeaters => currentUserDataProgress?.repeaters;
    public IReadOnlyList<Costume>? costumes => currentUserDataProgress?.costumes;

    /// <summary>
    /// A null progression is ignored, so callers can pass on what they have without a check.
    /// </summary>
    public void Subscribe(UserProgressData? userProgressData)
    {
        if (userProgressData is not { } progress)
            return;

        // Each Add takes the object, how to attach and how to detach. Both must name the same
        // event and handler: a mismatch would leave the old progression calling into this object
        // after a switch.
        _ofProgress.Add(progress, it => it.PropertyChanged += PassOnPropertyChanged, it => it.PropertyChanged -= PassOnPropertyChanged);
        _ofProgress.Add(progress, it => it.onAbstractCharacterAdded += PassOnAbstractCharacterAdded,
            it => it.onAbstractCharacterAdded -= PassOnAbstractCharacterAdded);
        _ofProgress.Add(progress, it => it.onAbstractCharacterUpgraded += PassOnAbstractCharacterUpgraded,
            it => it.onAbstractCharacterUpgraded -= PassOnAbstractCharacterUpgraded);
        _ofProgress.Add(progress, it => it.onCharacterAdded += PassOnCharacterAdded, it => it.onCharacterAdded -= PassOnCharacterAdded);
        _ofProgress.Add(progress, it => it.onRepeaterAdded += PassOnRepeaterAdded, it => it.onRepeaterAdded -= PassOnRepeaterAdded);
        _ofProgress.Add(progress, it => it.onCostumeAdded += PassOnCostumeAdded, it => it.onCostumeAdded -= PassOnCostumeAdded);
        _ofProgress.Add(progress, it => it.onCashChanged += PassOnCashChanged, it => it.onCashChanged -= PassOnCashChanged);
        _ofProgress.Add(progress, it => it.onLiquorsChanged += PassOnLiquorsChanged, it => it.onLiquorsChanged -= PassOnLiquorsChanged);
        // Hooks up the businesses that are in the list at this call. What is listened to is
        // whatever can change the sum: being built and auto-collect decide whether a business
        // counts, the rest how much it brings in.
        foreach (var business in progress.businesses)
        {
            _ofProgress.Add(business, it => it.onBusinessBuilt += RecalculatePerSecond, it => it.onBusinessBuilt -= RecalculatePerSecond);
            _ofProgress.Add(business, it => it.onAutoCollectPurchased += RecalculatePerSecond,
                it => it.onAutoCollectPurchased -= RecalculatePerSecond);
            _ofProgress.Add(business, it => it.onUpgraded += RecalculatePerSecond, it => it.onUpgraded -= RecalculatePerSecond);
            _ofProgress.Add(business, it => it.onCustomersAdded += RecalculatePerSecond, it => it.onCustomersAdded -= RecalculatePerSecond);
            _ofProgress.Add(business, it => it.onUpgradeMultiplierUpdated += RecalculatePerSecond,
                it => it.onUpgradeMultiplierUpdated -= RecalculatePerSecond);
            _ofProgress.Add(business, it => it.onBreakpointReached += RecalculatePerSecond,
                it => it.onBreakpointReached -= RecalculatePerSecond);
        }
    }

    /// <summary>One progression at a time is subscribed to: the active one.</summary>
    public void Unsubscribe(UserProgressData? userProgressData) => _ofProgress.EndAll();

    /// <summary>
    /// The name is passed on as the progression raised it and is not translated to the names used
    /// here, such as idleCurrency for cash.
    /// </summary>
    void PassOnPropertyChanged(object? sender, PropertyChangedEventArgs args) => InvokePropertyChanged(args.PropertyName!);
    void PassOnAbstractCharacterAdded(AbstractCharacter character) => onAbstractCharacterAdded?.Invoke(character);
    void PassOnAbstractCharacterUpgraded(AbstractCharacter? character) => onAbstractCharacterUpgraded?.Invoke(character);
    void PassOnCharacterAdded(Character character) => onCharacterAdded?.Invoke(character);
    void PassOnRepeaterAdded(Repeater repeater) => onRepeaterAdded?.Invoke(repeater);
    void PassOnCostumeAdded(Costume costume) => onCostumeAdded?.Invoke(costume);
    /// <summary>
    /// The progression as sender is replaced by this object, and the order stays new value, then
    /// old.
    /// </summary>
    void PassOnCashChanged(UserProgressData progress, double value, double old) => onIdleCurrencyChanged?.Invoke(this, value, old);
    void PassOnLiquorsChanged(UserProgressData progress, double value, double old) => onSoftCurrencyChanged?.Invoke(this, value, old);

    // The events of a business differ in what they carry; the sum only needs to know that something changed.
    void RecalculatePerSecond(object _) => CalculateIdleCurrencyPerSecond();
    /// <summary>
    /// Serves the events that also carry a number; the compiler picks the overload by the event's
    /// delegate type.
    /// </summary>
    void RecalculatePerSecond(Business _, int quantity) => CalculateIdleCurrencyPerSecond();
}
