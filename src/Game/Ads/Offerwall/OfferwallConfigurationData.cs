/*
 * Holds the offerwall's texts, keys and polling intervals. OfferwallTapjoy reads an interval anew
 * before each wait, so a changed value counts from the next round.
 */
namespace Gildenrow;

/// <summary>The offerwall's authored settings. Intervals are in seconds, and none is shorter than its floor.</summary>
public sealed class OfferwallConfigurationData : DataAsset
{
    float _creditPollIntervalSeconds = 5;
    LocalizableString _creditsReceivedDialogHeader = new(), _creditsReceivedDialogContent = new(), _creditsReceivedDialogButton = new();
    float _intervalInSecondsOfTapjoyReconnectionTry = 5, _intervalToCheckInternetConnection = 10, _intervalToCheckSaleAvailability = 30;
    string _placementName = "", _iosSDKKey = "", _androidSDKKey = "";

    /// <summary>
    /// The floor is applied on reading and leaves the field alone: an authored 2 gives 5 here, and
    /// 30 stays 30.
    /// </summary>
    public float creditPollIntervalSeconds => Math.Max(5, _creditPollIntervalSeconds);
    public float intervalInSecondsOfTapjoyReconnectionTry => Math.Max(3, _intervalInSecondsOfTapjoyReconnectionTry);
    public float intervalToCheckInternetConnection => Math.Max(3, _intervalToCheckInternetConnection);
    public float intervalToCheckSaleAvailability => Math.Max(5, _intervalToCheckSaleAvailability);
    public string placementName => _placementName;
    /// <summary>
    /// OfferwallTapjoy logs a complaint when this is empty, but still tries to connect.
    /// </summary>
    public string androidSDKKey => _androidSDKKey;
}
