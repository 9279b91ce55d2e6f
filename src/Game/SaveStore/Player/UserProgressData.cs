/*
 * Holds the values and sub-states of one progression, most of them as properties read from and
 * written to a keyed store inherited from ObservedObject. Each getter passes the default for a
 * missing key, and the text key is also what change notifications carry. Cash and liquors raise
 * typed events with old and new value on top of that, and cashPerSecond lives in a plain field.
 * Two accessors do more than store: lastCrateCollectTime updates the elapsed seconds, and reading
 * adBonusEndTimeUtc converts an old save.
 */
namespace Gildenrow;

/// <summary>
/// The new value comes before the old one: cash rising from 100 to 150 arrives as value 150,
/// oldValue 100.
/// </summary>
public delegate void UserProgressDataValueChangedHandler<T>(UserProgressData user, T value, T oldValue);

/// <summary>Everything that belongs to one content: the permanent game and the event have one each.</summary>
public sealed partial class UserProgressData : ObservedObject
{
    /// <summary>
    /// These constants are both the key of the value and the name in its change notification, so
    /// listeners should compare with them rather than with their own text.
    /// </summary>
    public const string CASH_PROPERTY = "cash";
    public const string LIQUOR_PROPERTY = "liquors";
    public const string CASH_PER_SECOND_PROPERTY = "cashPerSecond";

    /// <summary>
    /// Two keys for the same moment: the local one is only read to convert old saves and then
    /// emptied, while the setter writes the UTC one.
    /// </summary>
    const string AdBonusEndLocal = "adBonusEndTime";
    const string AdBonusEndUtc = "adBonusEndTimeUtc";

    /// <summary>
    /// Starts at 0 with each new instance and has to be worked out again, since it bypasses the
    /// property store.
    /// </summary>
    double _cashPerSecond;

    public event UserProgressDataValueChangedHandler<double>? onCashChanged;
    public event UserProgressDataValueChangedHandler<double>? onLiquorsChanged;

    /// <summary>
    /// An ordinary property outside the keyed store. The owned lists use it to find design data by
    /// name, so it has to be set before their entries are resolved; ResetToDefaultValues puts it
    /// back to None.
    /// </summary>
    public UserData.Content contentMode { get; set; } = UserData.Content.None;
    public DateTime lastStartTime { get; set; }
    public DateTime startTime { get; set; }

    public string contentName { get => GetProperty("", "contentName"); set => SetProperty(value, "contentName"); }
    public bool isFirstStart { get => GetProperty(true, "isFirstStart"); set => SetProperty(value, "isFirstStart"); }
    /// <summary>
    /// Stored and announced as "season", not "seasonIndex"; a listener waiting for the property's
    /// own name would hear nothing.
    /// </summary>
    public int seasonIndex { get => GetProperty(0, "season"); set => SetPropertyAndNotify(value, "season"); }
    public bool isLastSeason { get => GetProperty(false, "isLastSeason"); set => SetPropertyAndNotify(value, "isLastSeason"); }
    /// <summary>
    /// Levels start at 1 here, and ResetToDefaultValues writes the same number, so a missing key
    /// and a reset progression read alike.
    /// </summary>
    public int cashCrateLevel { get => GetProperty(1, "cashCrateLevel"); set => SetPropertyAndNotify(value, "cashCrateLevel"); }
    /// <summary>
    /// A stored snapshot, not a running clock: it is computed when lastCrateCollectTime is set and
    /// doesn't grow by itself between writes.
    /// </summary>
    public double secondsSinceLastTimerTrunk
    {
        get => GetProperty(0.0, "secondsSinceLastTimerTrunk");
        set => SetPropertyAndNotify(value, "secondsSinceLastTimerTrunk");
    }
    public DateTime floatingAdAvailableTime
    {
        get => GetProperty(DateTime.MinValue, "floatingAdAvailableTime");
        set => SetPropertyAndNotify(value, "floatingAdAvailableTime");
    }
    public bool didPurchaseFirstTimeBuyerPack
    {
        get => GetProperty(false, "didPurchaseFirstTimeBuyerPack");
        set => SetProperty(value, "didPurchaseFirstTimeBuyerPack");
    }
    public double cashEarnedSinceAscension
    {
        get => GetProperty(0.0, "cashEarnedSinceAscension");
        set => SetPropertyAndNotify(value, "cashEarnedSinceAscension");
    }
    public double lifeTimeCashEarned
    {
        get => GetProperty(0.0, "lifeTimeCashEarned");
        set => SetPropertyAndNotify(value, "lifeTimeCashEarned");
    }
    public int lastEventRewardThreshold
    {
        get => GetProperty(0, "lastEventRewardThreshold");
        set => SetPropertyAndNotify(value, "lastEventRewardThreshold");
    }
    public double lastSeenEventGoalProgress
    {
        get => GetProperty(0.0, "lastSeenEventGoalProgress");
        set => SetPropertyAndNotify(value, "lastSeenEventGoalProgress");
    }
    public DateTime liquorAdAvailableTime
    {
        get => GetProperty(DateTime.MinValue, "liquorAdAvailableTime");
        set => SetProperty(value, "liquorAdAvailableTime");
    }
    public double cashWhileAway { get => GetProperty(0.0, "cashWhileAway"); set => SetPropertyAndNotify(value, "cashWhileAway"); }
    public DateTime lastActiveTime { get => GetProperty(DateTime.MinValue, "lastActiveTime"); set => SetProperty(value, "lastActiveTime"); }
    /// <summary>
    /// Defaults to 1, while highestBusinessLevel defaults to 0; ResetToDefaultValues repeats both
    /// numbers, so change them together.
    /// </summary>
    public int highestCharacterLevel
    {
        get => GetProperty(1, "highestCharacterLevel");
        set => SetPropertyAndNotify(value, "highestCharacterLevel");
    }
    public int highestBusinessLevel
    {
        get => GetProperty(0, "highestBusinessLevel");
        set => SetPropertyAndNotify(value, "highestBusinessLevel");
    }
    public int highestCostumeLevel
    {
        get => GetProperty(1, "highestCostumeLevel");
        set => SetPropertyAndNotify(value, "highestCostumeLevel");
    }

    public GoalState easyGoalState { get => State<GoalState>("easyGoalState"); set => SetPropertyAndNotify(value, "easyGoalState"); }
    public GoalState mediumGoalState { get => State<GoalState>("mediumGoalState"); set => SetPropertyAndNotify(value, "mediumGoalState"); }
    public GoalState hardGoalState { get => State<GoalState>("hardGoalState"); set => SetPropertyAndNotify(value, "hardGoalState"); }
    public TradeState tradeState { get => State<TradeState>("tradeState"); set => SetPropertyAndNotify(value, "tradeState"); }
    public FinaleBossState finaleBossState
    {
        get => State<FinaleBossState>("finaleBossState");
        set => SetPropertyAndNotify(value, "finaleBossState");
    }
    public StoreState storeState { get => State<StoreState>("storeState"); set => SetPropertyAndNotify(value, "storeState"); }
    public NotificationState notificationState
    {
        get => State<NotificationState>("notificationState");
        set => SetPropertyAndNotify(value, "notificationState");
    }
    public PromoStatusRepository userPromoStatus
    {
        get => State<PromoStatusRepository>("userPromoStatus");
        set => SetPropertyAndNotify(value, "userPromoStatus");
    }
    public PromoStatusRepository globalPromoStatus
    {
        get => State<PromoStatusRepository>("globalPromoStatus");
        set => SetPropertyAndNotify(value, "globalPromoStatus");
    }
    public GlobalPromoCampaignStatus globalPromoCampaignStatus
    {
        get => State<GlobalPromoCampaignStatus>("globalPromoCampaignStatus");
        set => SetPropertyAndNotify(value, "globalPromoCampaignStatus");
    }
    public AvatarStatusRepository avatarStatus
    {
        get => State<AvatarStatusRepository>("avatarStatus");
        set => SetPropertyAndNotify(value, "avatarStatus");
    }
    public SeasonPassStatusRepo seasonPassStatus
    {
        get => State<SeasonPassStatusRepo>("seasonPassStatus");
        set => SetPropertyAndNotify(value, "seasonPassStatus");
    }
    public Cards cards { get => State<Cards>("cards"); set => SetPropertyAndNotify(value, "cards"); }

    /// <summary>
    /// Builds a new array on each read, in the order easy, medium, hard. The states in it are the
    /// stored ones, so Reset on an element takes effect, but replacing an element changes only the
    /// array.
    /// </summary>
    public GoalState[] goalStates => [easyGoalState, mediumGoalState, hardGoalState];
    /// <summary>
    /// Adds up the three lanes, so 3 easy, 2 medium and 1 hard goal complete give 6. It is computed
    /// on each read and raises no notification of its own.
    /// </summary>
    public int goal => goalStates.Sum(state => state.numGoalsComplete);

    /// <summary>
    /// Reads true whatever is assigned, because the setter discards its value.
    /// </summary>
    public bool goalsOpen { get => true; set { } }

    public double cash
    {
        get => GetProperty(0.0, CASH_PROPERTY);
        set
        {
            // Has to be read before the write, or the event would report the new value twice.
            var old = cash;
            // The typed event depends on the result of SetPropertyAndNotify: when that returns
            // false, onCashChanged stays silent. Code that must hear each write can't rely on it.
            if (SetPropertyAndNotify(value, CASH_PROPERTY))
                onCashChanged?.Invoke(this, value, old);
        }
    }

    public double liquors
    {
        get => GetProperty(0.0, LIQUOR_PROPERTY);
        set
        {
            // Same pattern as cash: the old amount is kept first, and the event follows only a
            // write that SetPropertyAndNotify confirms.
            var old = liquors;
            if (SetPropertyAndNotify(value, LIQUOR_PROPERTY))
                onLiquorsChanged?.Invoke(this, value, old);
        }
    }

    /// <summary>Not saved. Every write raises a property change.</summary>
    public double cashPerSecond
    {
        get => _cashPerSecond;
        set
        {
            _cashPerSecond = value;
            // Raised without comparing old and new, so setting the same rate again still notifies
            // listeners.
            InvokePropertyChanged(CASH_PER_SECOND_PROPERTY);
        }
    }

    public DateTime lastCrateCollectTime
    {
        get => GetProperty(DateTime.MinValue, "lastCrateCollectTime");
        set
        {
            SetPropertyAndNotify(value, "lastCrateCollectTime");
            // Without a timer service the time is stored but the elapsed seconds keep their former
            // value. With the clock 30 seconds past the given time the result is 30; a time ahead
            // of the clock gives a negative number.
            if (TimerService.instance is { } clock)
                secondsSinceLastTimerTrunk = (clock.now - value).TotalSeconds;
        }
    }

    public DateTime adBonusEndTimeUtc
    {
        // This getter can write to the store: the first read of an old save converts its value.
        get
        {
            // Older saves kept the local time of the device.
            var local = GetProperty(DateTime.MinValue, AdBonusEndLocal);
            // DateTime.MinValue stands for "no local time stored", both for a missing key and
            // after conversion.
            if (local != DateTime.MinValue)
            {
                SetProperty(UnixTimerService.ConvertTime(local, false), AdBonusEndUtc);
                // Emptying the local key makes the conversion happen once. Otherwise each read
                // would convert again and overwrite whatever the setter had stored since.
                SetProperty(DateTime.MinValue, AdBonusEndLocal);
            }
            // Read after the conversion, so the first read of an old save already returns the
            // converted time; with neither key set it returns DateTime.MinValue.
            return GetProperty(DateTime.MinValue, AdBonusEndUtc);
        }
        set => SetProperty(value, AdBonusEndUtc);
    }
}
