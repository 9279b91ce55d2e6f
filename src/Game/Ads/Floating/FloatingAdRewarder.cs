/*
 * Settles what one catch of the floating ad pays, then hands it to the callback given to
 * DetermineReward. A catch without an offer, a refusal or an offer that can't be shown pays at
 * once; an accepted offer goes to AdMediation, which answers through GiveVideoReward,
 * HandleVideoRewardFailed or its video events. These paths all end in DeliverReward, where
 * _rewardDelivered lets only the first one through.
 */
namespace Gildenrow;

/// <summary>Delivers the reward of one catch of the floating ad, exactly once: multiplied after an ad, else plain.</summary>
public sealed class FloatingAdRewarder(RewardSettings settings) : IAdMediationDelegate
{
    Action<FloatingAdReward>? _onRewardAvailable;
    FloatingAdReward? _reward;
    bool _rewardDelivered;

    static AdMediation ads => AdMediation.instance;

    public void DetermineReward(Action<FloatingAdReward> onRewardAvailable)
    {
        (_rewardDelivered, _onRewardAvailable, _reward) = (false, onRewardAvailable, new FloatingAdReward(settings));
        // adChance is a percentage: at 25 a roll of 20 offers the ad and a roll of 30 doesn't.
        _reward.adOffered = AdMediation.current is { isAdAvailable: true } && Chance.Range(0f, 100f) <= _reward.adChance;
        if (!_reward.adOffered)
        {
            DeliverReward();
            return;
        }
        // The catch is the player's, also when the game is closed during the offer or its ad.
        BaseGameController.instance.onApplicationQuit += DeliverReward;
        ScreenManager.instance.ShowDialogAsync<FloatingAdRewardDialog>("FloatingAdRewardDialog", true, false,
            dialog => dialog.Setup(_reward, HandleOfferDeclined, HandleOfferAccepted), onNotShown: DeliverReward);
    }

    public string Source()
    {
        var tag = _reward == null ? "no_curr" : CurrencyKind.Of(_reward.currency).words.ad;
        return $"UFO_{tag},{AdSources.place}";
    }

    public AdRewardType GetAdRewardType() => AdRewardType.FloatingAd;

    public void GiveVideoReward(bool hasError)
    {
        _reward!.adWatched = true;
        DeliverReward();
    }

    // The player agreed to watch, so a failed ad still earns the multiplier.
    public void HandleVideoRewardFailed(string error)
    {
        // The error message may stay open for a while, and the video events must not deliver in
        // the meantime.
        StopListening();
        _reward!.adWatched = true;
        AdMessages.ShowVideoError(DeliverReward);
    }

    void HandleOfferDeclined()
    {
        Vantry.Instance.SendEvent(new ActionEvent("Video Ad Declined", Source(), ""));
        DeliverReward();
    }

    void HandleOfferAccepted()
    {
        Vantry.Instance.SendEvent(new ActionEvent("Video Ad Accepted", Source(), ""));
        ads.onVideoStarted += HandleVideoStarted;
        ads.ShowRewardedVideoAd(DataManager.instance.adMediationConfigurationData.GetAdPlacementName("FloatingAd"), this);
    }

    void HandleVideoStarted()
    {
        ads.onVideoStarted -= HandleVideoStarted;
        // From the start on, a close without a reward pays out too, with adWatched left unset.
        ads.onVideoClosed += DeliverReward;
    }

    void StopListening()
    {
        AdMediation.current?.onVideoStarted -= HandleVideoStarted;
        AdMediation.current?.onVideoClosed -= DeliverReward;
    }

    void DeliverReward()
    {
        StopListening();
        BaseGameController.current?.onApplicationQuit -= DeliverReward;
        if (_rewardDelivered)
            return;
        // Set before the callback, so that a call back into this object from there can't deliver
        // the same catch twice.
        _rewardDelivered = true;
        _onRewardAvailable!(_reward!);
    }
}
