/*
 * Holds the ad settings in private fields with defaults and hands them out through getters. Most
 * getters return the field as it is, while the camera crew's intervals ask currentEvent first and
 * uniqueUserId asks a delegate first. AdMediation reads the user id when it starts the provider
 * and the liquor reward when the content changes. Two lookups work on authored lists: placement
 * names by trigger, and errors that are rewarded.
 */
namespace Gildenrow;

/// <summary>The authored settings of everything that ads do.</summary>
public sealed class AdMediationConfigurationData : DataAsset
{
    string _ironSourceIosAppKey = "", _ironSourceAndroidAppKey = "";
    bool _trackNetworkState, _validateIntegration;
    /// <summary>
    /// The waits in seconds are handed out as authored; no lower or upper limit is applied to them
    /// here.
    /// </summary>
    float _failsafeTimeoutMaximumSeconds = 10;
    double _maximumAdLoadDelayTimeSeconds = 60;
    /// <summary>
    /// Starts with no entries, and then no error counts as rewardable.
    /// </summary>
    AdMediationErrors _adMediationErrorsToReward = new();
    bool _shouldRewardNoAdsAvailable = true;
    float _secondsDelayTillRewardingForAds = 10;
    AdPlacement[] _adPlacements = [];
    SerializableTimeSpan _maxBonusTime, _maxBonusDisplayOffset, _bonusIncrement;
    bool _canSoftCurrencyVideoCrewAppear = true;
    SerializableTimeSpan _liquorVideoAdMaxInterval, _liquorVideoAdMinInterval;
    SerializableTimeSpan _alternateLiquorVideoAdMaxInterval, _alternateLiquorVideoAdMinInterval;
    double _liquorVideoAdReward = 20;
    int _liquorVideoAdUnlockSeason = 3;
    int _waitingPeriodForAdsAvailabilityCheck;
    /// <summary>
    /// Null until SetUserIdentifierDelegate is called, and uniqueUserId then uses the store's uid.
    /// </summary>
    Func<string>? _getUserIdentifier;
    string _maxAppKey = "";
    string _maxRewardedAdUnitAndroid = "", _maxRewardedAdUnitIOS = "";
    string _maxBannerAdUnitAndroid = "", _maxBannerAdUnitIOS = "";
    string _maxInterstitialAdUnitAndroid = "", _maxInterstitialAdUnitIOS = "";

    public string ironSourceAppKey => _ironSourceAndroidAppKey;
    public bool trackNetworkState => _trackNetworkState;
    public bool validateIntegration => _validateIntegration;
    public float failsafeTimeoutMaximumSeconds => _failsafeTimeoutMaximumSeconds;
    public double maximumAdLoadDelayTimeSeconds => _maximumAdLoadDelayTimeSeconds;
    public AdMediationErrors adMediationErrorsToReward => _adMediationErrorsToReward;
    public bool shouldRewardNoAdsAvailable => _shouldRewardNoAdsAvailable;
    public float secondsDelayTillRewardingForAds => _secondsDelayTillRewardingForAds;
    public IReadOnlyList<AdPlacement> adPlacements => _adPlacements;
    public TimeSpan maxBonusTime => _maxBonusTime;
    public TimeSpan maxBonusDisplayOffset => _maxBonusDisplayOffset;
    public TimeSpan bonusIncrement => _bonusIncrement;
    public bool canSoftCurrencyVideoCrewAppear => _canSoftCurrencyVideoCrewAppear;
    public double liquorVideoAdReward => _liquorVideoAdReward;

    /// <summary>A season's index, counted from 0.</summary>
    public int liquorVideoAdUnlockSeason => _liquorVideoAdUnlockSeason;

    public int waitingPeriodForAdsAvailabilityCheck => _waitingPeriodForAdsAvailabilityCheck;
    public string MaxAppKey => _maxAppKey;
    public string maxRewardedAdUnit => _maxRewardedAdUnitAndroid;
    public string maxBannerAdUnit => _maxBannerAdUnitAndroid;
    public string maxInterstitialAdUnit => _maxInterstitialAdUnitAndroid;
    /// <summary>
    /// The delegate is called at each read. The store's uid steps in when there is no delegate or
    /// when it returns null, but an empty string is passed on. AdMediation reads this once in its
    /// start, so a delegate set later doesn't reach that Init call.
    /// </summary>
    public string uniqueUserId => _getUserIdentifier?.Invoke() ?? GenericStore.instance.uid;

    // The camera crew's waits, in seconds. An event has its own.
    public double liquorVideoAdMaxInterval => currentEvent?.softCurrencyVideoAdMaxInterval ?? _liquorVideoAdMaxInterval.totalSeconds;
    /// <summary>
    /// The event's number is used as seconds without conversion, while the authored span is
    /// converted: 1 minute 30 becomes 90.
    /// </summary>
    public double liquorVideoAdMinInterval => currentEvent?.softCurrencyVideoAdMinInterval ?? _liquorVideoAdMinInterval.totalSeconds;

    /// <summary>
    /// The alternate pair follows the same rule as the first: the event's value if there is one,
    /// otherwise the authored span in seconds.
    /// </summary>
    public double alternateLiquorVideoAdMaxInterval =>
        currentEvent?.alternateSoftCurrencyVideoAdMaxInterval ?? _alternateLiquorVideoAdMaxInterval.totalSeconds;

    public double alternateLiquorVideoAdMinInterval =>
        currentEvent?.alternateSoftCurrencyVideoAdMinInterval ?? _alternateLiquorVideoAdMinInterval.totalSeconds;

    /// <summary>The event's balance while the player is there.</summary>
    internal static EventBalanceData? currentEvent =>
        UserDataService.current is { contentMode: UserData.Content.TimeLimitedEvent } ? DataManager.instance.eventBalance : null;

    /// <summary>The name under which an ad is shown; empty for a trigger that has none.</summary>
    public string GetAdPlacementName(string trigger) =>
        _adPlacements.FirstOrDefault(placement => placement._trigger == trigger)?._placementName ?? "";

    public bool IsErrorMessageRewardable(AdMediationError error) => _adMediationErrorsToReward.IsErrorMessageRewardable(error);

    /// <summary>
    /// Passing null goes back to the store's uid.
    /// </summary>
    public void SetUserIdentifierDelegate(Func<string>? getUserIdentifier) => _getUserIdentifier = getUserIdentifier;

    /// <summary>
    /// Links a trigger in the game to the name its ad is shown under. If two entries share a
    /// trigger, GetAdPlacementName takes the first.
    /// </summary>
    public sealed class AdPlacement
    {
        public string _trigger = "", _placementName = "";
    }
}
