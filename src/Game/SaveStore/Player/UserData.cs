/*
 * Holds the account-wide part of the save: settings, lesson flags, offerwall and event state, the
 * hard currency and the shard wallet. Almost every property reads and writes the base class's data
 * under a string key, with the default given in the getter, so a key missing from a save reads as
 * that default. Setters that use SetPropertyAndNotify also tell listeners, while plain SetProperty
 * does not. A few getters do more: shardCurrencies takes over old shards, and _tosLastViewedUtc
 * repairs text it cannot parse. What belongs to one progression is forwarded to
 * currentUserDataProgress.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>
/// The new value comes before the old one; both are often of the same type, so a swap would compile
/// unnoticed.
/// </summary>
public delegate void UserDataValueChangedHandler<T>(UserData user, T value, T oldValue);

/// <summary>The player's data that holds in every content, and the access to the active progression.</summary>
public sealed partial class UserData : ObservedObject, IEconomyBindingProvider, IResettable
{
    public enum Currency { None = -1, Cash = 0, DazeVodaz = 1, Liquor = 3, USD = 4 }

    public enum Content { Both = -2, None = -1, Permanent = 0, TimeLimitedEvent = 1 }

    public const int ECONOMY_ID = -202320331;
    public const Content DEFAULT_CONTENT = Content.Permanent;
    /// <summary>
    /// The pattern here and the one in TOS_DATE_PRINT_INPUT_FORMAT must stay alike:
    /// _tosLastViewedUtc prints with that one and parses exactly with this one.
    /// </summary>
    public const string TOS_DATE_PARSE_FORMAT = "dd/MM/yyyy";
    public const string TOS_DATE_PRINT_INPUT_FORMAT = "{0:dd/MM/yyyy}";

    /// <summary>
    /// These keys are shared by the properties and by the methods that edit or test the same data.
    /// They are also the names in the save, so a changed key would make existing data read as
    /// absent.
    /// </summary>
    const string CompletedEvents = "completedEventIDs";
    const string ClaimedCredits = "claimedCreditIDs";
    const string ClaimedOfferwall = "claimedOfferwallRewards";
    const string OldShards = "shards";
    const string EventLesson = "hasSeenEventFTUE";

    public event UserDataValueChangedHandler<double>? onHardCurrencyChanged;
    public event Action<bool>? onMusicChanged;
    public event Action<bool>? onSfxChanged;

    public UserData() => this.RegisterForReset(() => TradeService.current);

    public UserData(User user) => this.user = user;

    /// <summary>None until the save is loaded.</summary>
    public static UserData? current => BaseGameController.current?.user?.userData;

    /// <summary>
    /// Null on an instance made by the parameterless constructor.
    /// </summary>
    public User? user { get; }

    public int GetEconomyID() => ECONOMY_ID;

    /// <summary>
    /// Lets go of the active progression only; the saved values stay. Afterwards members that go
    /// through active throw until a progression is set again.
    /// </summary>
    void IResettable.Reset() => currentUserDataProgress = null;

    public string clientVersion { get => GetProperty(Machine.appVersion, "clientVersion"); set => SetProperty(value, "clientVersion"); }
    public ScreenID lastScreenID
    {
        // Saved as a plain number, so renumbering ScreenID would change what existing saves mean.
        get => (ScreenID)GetProperty((int)ScreenID.Map, "lastScreenID");
        set => SetPropertyAndNotify((int)value, "lastScreenID");
    }
    public bool limitAppEventUsage { get => GetProperty(false, "limitAppEventUsage"); set => SetProperty(value, "limitAppEventUsage"); }
    public bool rateGameReminder { get => GetProperty(true, "rateGameReminder"); set => SetPropertyAndNotify(value, "rateGameReminder"); }
    public bool hasSeenCostumeFTUE
    {
        get => GetProperty(false, "hasSeenCostumeFTUE");
        set => SetPropertyAndNotify(value, "hasSeenCostumeFTUE");
    }
    public bool hasSeenShardsFTUE
    {
        get => GetProperty(false, "hasSeenShardsFTUE");
        set => SetPropertyAndNotify(value, "hasSeenShardsFTUE");
    }
    public bool hasSeenRepeatersFTUE
    {
        // The key says Collectors while the property says Repeaters. It has to stay: under another
        // key the flag would read false again for players who have seen the lesson.
        get => GetProperty(false, "hasSeenCollectorsFTUE");
        set => SetPropertyAndNotify(value, "hasSeenCollectorsFTUE");
    }
    public bool hasSeenEventFTUE { get => GetProperty(false, EventLesson); set => SetPropertyAndNotify(value, EventLesson); }
    public bool hasSeenRewardedLeaderboardFTUE
    {
        get => GetProperty(false, "hasSeenRewardedLeaderboardFTUE");
        set => SetPropertyAndNotify(value, "hasSeenRewardedLeaderboardFTUE");
    }
    public bool hasSeenLoginRewardFTUE
    {
        get => GetProperty(false, "hasSeenLoginRewardFTUE");
        set => SetPropertyAndNotify(value, "hasSeenLoginRewardFTUE");
    }
    public bool hasSeenPlayerProfileFTUE
    {
        get => GetProperty(false, "hasSeenPlayerProfileFTUE");
        set => SetPropertyAndNotify(value, "hasSeenPlayerProfileFTUE");
    }
    public bool hasClaimedFTUEFreeRename
    {
        // The spelling of the key is part of the save. Corrected, it would read false for everyone
        // and offer the free rename a second time.
        get => GetProperty(false, "hasClaimedFTUEFreeRaname");
        set => SetPropertyAndNotify(value, "hasClaimedFTUEFreeRaname");
    }
    public bool hasClaimedFreeReward
    {
        get => GetProperty(false, "hasClaimedFreeReward");
        set => SetPropertyAndNotify(value, "hasClaimedFreeReward");
    }
    public bool havePromptedForGameServiceLogin
    {
        get => GetProperty(false, "havePromptedForGameServiceLogin");
        set => SetProperty(value, "havePromptedForGameServiceLogin");
    }
    public string dazeVodazTestGroup { get => GetProperty("", "dazeVodazTestGroup"); set => SetProperty(value, "dazeVodazTestGroup"); }
    public string dazeVodazTestName { get => GetProperty("", "dazeVodazTestName"); set => SetProperty(value, "dazeVodazTestName"); }
    public DateTime nextEventStartTime
    {
        // DateTime.MinValue stands for no time set.
        get => GetProperty(DateTime.MinValue, "nextEventStartTime");
        set => SetPropertyAndNotify(value, "nextEventStartTime");
    }
    public DateTime nextEventEndTime
    {
        get => GetProperty(DateTime.MinValue, "nextEventEndTime");
        set => SetPropertyAndNotify(value, "nextEventEndTime");
    }
    public bool forceDebugEventTimes
    {
        get => GetProperty(false, "forceDebugEventTimes");
        set => SetProperty(value, "forceDebugEventTimes");
    }
    public string playerProfileName { get => GetProperty("", "playerProfileName"); set => SetProperty(value, "playerProfileName"); }
    public bool offerwallSaleHasBeenSeen
    {
        get => GetProperty(false, "offerwallSaleHasBeenSeen");
        set => SetPropertyAndNotify(value, "offerwallSaleHasBeenSeen");
    }
    public double totalOfferwallCreditsClaimed
    {
        get => GetProperty(0.0, "totalOfferwallCreditsClaimed");
        set => SetPropertyAndNotify(value, "totalOfferwallCreditsClaimed");
    }

    public UserStatsState userStatsState
    {
        get => State<UserStatsState>("userStatsState");
        set => SetPropertyAndNotify(value, "userStatsState");
    }
    public OneTimeOffersState oneTimeOffersState
    {
        get => State<OneTimeOffersState>("oneTimeOffersState");
        set => SetPropertyAndNotify(value, "oneTimeOffersState");
    }
    public FacebookConnectState facebookConnectState
    {
        get => State<FacebookConnectState>("facebookConnectState");
        set => SetPropertyAndNotify(value, "facebookConnectState");
    }
    public EventServerCache eventServerCache
    {
        get => State<EventServerCache>("eventServerCache");
        set => SetPropertyAndNotify(value, "eventServerCache");
    }
    public EventSummaryState eventSummaryState
    {
        get => State<EventSummaryState>("eventSummaryState");
        set => SetPropertyAndNotify(value, "eventSummaryState");
    }
    public NFTState nftState { get => State<NFTState>("nftState"); set => SetPropertyAndNotify(value, "nftState"); }
    /// <summary>
    /// The older form of the shards, still read by shardCurrencies when the wallet is empty.
    /// </summary>
    public Shards shards { get => State<Shards>(OldShards); set => SetProperty(value, OldShards); }
    public ShardCurrencies fallbackShardCurrencies
    {
        get => State<ShardCurrencies>("fallbackShardCurrencies");
        set => SetProperty(value, "fallbackShardCurrencies");
    }
    public SubscriptionSavedData subscriptionSavedData
    {
        get => State<SubscriptionSavedData>("subscriptionSavedData");
        set => SetProperty(value, "subscriptionSavedData");
    }
    public GSObjectDictionary<string, double> totalOfferwallCreditsClaimedDictionary
    {
        get => State<GSObjectDictionary<string, double>>("totalOfferwallCreditsClaimedDictionary");
        set => SetProperty(value, "totalOfferwallCreditsClaimedDictionary");
    }

    /// <summary>
    /// For reading. Changes go through the Add and Remove methods, which also mark the store dirty.
    /// </summary>
    public IEnumerable<string> completedEventIDs => GetEnumerableForListProperty<string>(CompletedEvents);
    public IEnumerable<string> claimedCreditIDs => GetEnumerableForListProperty<string>(ClaimedCredits);
    public IEnumerable<OfferwallReward> claimedOfferwallRewards => GetEnumerableForListProperty<OfferwallReward>(ClaimedOfferwall);

    /// <summary>Raises onMusicChanged at every write, changed or not: the music may have to start again.</summary>
    public bool musicOn
    {
        get => GetProperty(true, "musicOn");
        set
        {
            // Stored before the event is raised, so a listener that reads musicOn gets the new
            // value.
            SetProperty(value, "musicOn");
            onMusicChanged?.Invoke(value);
        }
    }

    /// <summary>
    /// Like musicOn, this raises its event at each write, even if the value is the same.
    /// </summary>
    public bool sfxOn
    {
        get => GetProperty(true, "sfxOn");
        set
        {
            SetProperty(value, "sfxOn");
            onSfxChanged?.Invoke(value);
        }
    }

    public double dazeVodaz
    {
        get => GetProperty(0.0, "dazeVodaz");
        set
        {
            // Read before the write, since afterwards the old balance is gone and the event could
            // not report it.
            var old = dazeVodaz;
            // The event depends on the result of the write, so unlike musicOn it is not raised
            // unconditionally.
            if (SetPropertyAndNotify(value, "dazeVodaz"))
                onHardCurrencyChanged?.Invoke(this, value, old);
        }
    }

    /// <summary>The shard wallet; an empty one takes over what an older save kept as a list.</summary>
    public ShardCurrencies shardCurrencies
    {
        // Reading can write: the first access with an empty wallet and an old list fills the
        // wallet.
        get
        {
            var wallet = State<ShardCurrencies>("shardCurrencies");
            // A wallet that holds shards wins over the old list, so old amounts cannot overwrite
            // newer ones. Testing for the key first keeps saves without the list from touching
            // shards.
            if (wallet.ContainsShards() || !data.ContainsKey(OldShards))
                return wallet;

            // Copies each old entry by its type; a missing type becomes an empty string. The old
            // list is left in the save.
            foreach (var entry in shards.GetEnumerableForListProperty<ShardEntry>("collection"))
                wallet.SetShardCurrency(entry.shardType ?? "", entry.amount, out _);
            return wallet;
        }
        set => SetProperty(value, "shardCurrencies");
    }

    /// <summary>
    /// The default of -1 lies below every version from 0 up, so a new player has seen none. The
    /// news mark works the same way, and ResetToS and ResetSeenNews go back to this value.
    /// </summary>
    int _tosLastVersionViewed { get => GetProperty(-1, "tosLastVersionViewed"); set => SetProperty(value, "tosLastVersionViewed"); }
    int _newsLastViewed { get => GetProperty(-1, "newsLastViewed"); set => SetProperty(value, "newsLastViewed"); }

    /// <summary>
    /// Kept as text that holds only the day: a time of 17:30 comes back as 00:00, and without the
    /// mark that it is UTC.
    /// </summary>
    DateTime _tosLastViewedUtc
    {
        get
        {
            // The default is printed by the same method, so an absent value parses like a stored
            // one and does not reach the catch.
            var text = GetProperty(PrintTosDate(DateTime.MinValue), "tosLastViewedUtc");
            try
            {
                return DateTime.ParseExact(text, TOS_DATE_PARSE_FORMAT, CultureInfo.InvariantCulture);
            }
            catch (FormatException exception)
            {
                Log.Error($"tosLastViewed ({text}) value has been corrupted. Replacing with new value.  \n {exception}");
                // The assignment also stores the replacement, so the next read parses and the
                // error is not logged each time.
                return _tosLastViewedUtc = DateTime.MinValue;
            }
        }
        set => SetProperty(PrintTosDate(value), "tosLastViewedUtc");
    }

    /// <summary>
    /// The slash in a date format stands for the culture's own separator. Without the invariant
    /// culture, a device that uses dots would write text that the exact parse rejects.
    /// </summary>
    static string PrintTosDate(DateTime date) => string.Format(CultureInfo.InvariantCulture, TOS_DATE_PRINT_INPUT_FORMAT, date);
}
