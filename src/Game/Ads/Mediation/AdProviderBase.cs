namespace Gildenrow;

public abstract class AdProviderBase
{
    // Empty until the SDK has started.
    protected string _rewardedAdUnit = "", _bannerAdUnit = "", _interstitialAdUnit = "";
}
