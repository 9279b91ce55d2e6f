/*
 * Shows interstitials where InterstitialAdsController allows them, and keeps the next one coming.
 * FollowInterstitials asks for a new ad after each close or failed display, and after a failed
 * load once a growing wait is over. The placement is kept from the request, because the start
 * event reports it later.
 */
namespace Gildenrow;

// Ads without a reward. Their provider keeps one loaded.
public sealed partial class AdMediation
{
    const int MostInterstitialDoublings = 6;

    string _currentInterstitialPlacement = "";
    int _interstitialAdsRetryAttempt;

    public void ShowInterstitialAds(string interstitialPlacement)
    {
        if (!InterstitialAdsController.instance.IsInterstitialAdsEnable())
            return;
        _currentInterstitialPlacement = interstitialPlacement;
        _adProvider?.ShowInterstitialAds();
    }

    /// <summary>
    /// Call it once per provider: these lambdas can't be unsubscribed, and a second set would
    /// double each reload.
    /// </summary>
    void FollowInterstitials(IAdProvider provider)
    {
        provider.OnInterstitialLoadedEvent += (_, info) =>
        {
            LeaveBreadCrumb("HandleInterstitialAdLoadedEvent", info);
            _interstitialAdsRetryAttempt = 0;
        };
        provider.OnInterstitialLoadFailedEvent += (_, error) =>
        {
            LeaveBreadCrumb("HandleInterstitialLoadFailedEvent", null, error);
            // Waits 2, 4, 8 seconds and so on, up to 64 from the sixth failure in a row; a
            // successful load starts again at 2.
            this.AfterSeconds(1 << Math.Min(MostInterstitialDoublings, ++_interstitialAdsRetryAttempt), provider.LoadInterstitialAd);
        };
        provider.OnInterstitialDisplayedEvent += (_, info) =>
        {
            LeaveBreadCrumb("HandleInterstitialAdStartEvent", info);
            Vantry.Instance.SendEvent(new ZRWActionEvent("Video Interstitial Ad Start", _currentInterstitialPlacement));
        };
        provider.OnInterstitialAdFailedToDisplayEvent += (_, info, error) =>
        {
            LeaveBreadCrumb("HandleInterstitialAdFailedToDisplayEvent", info, error);
            provider.LoadInterstitialAd();
        };
        provider.OnInterstitialClickedEvent += (_, info) => LeaveBreadCrumb("HandleInterstitialAdClicked", info);
        provider.OnInterstitialHiddenEvent += (_, info) =>
        {
            LeaveBreadCrumb("HandleInterstitialAdClosed", info);
            provider.LoadInterstitialAd();
        };
    }
}
