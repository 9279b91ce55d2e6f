/*
 * Leads from the tap through the confirm dialog to a rewarded video, with this controller as the
 * delegate that the ad reports to. A reward pays the currency, sends the crew away and starts the
 * next wait. A failed video only shows a message, so the crew stays where it is.
 */
namespace Gildenrow;

// From the tap on the crew to the reward.
public sealed partial class SoftCurrencyAdController : IAdMediationDelegate
{
    /// <param name="forced">A link starts the ad without asking.</param>
    public void OnCameraCrewPressed(bool forced) => ScreenManager.instance.ShowDialogAsync<SoftCurrencyAdConfirmDialog>(
        "SoftCurrencyAdConfirmDialog", true, false, dialog => dialog.Initialize(OnStartAd, SendCrewAway, null, forced));

    public string Source() => $"ZRW_{UserData.Currency.Liquor}_Ad";

    public AdRewardType GetAdRewardType() => AdRewardType.SoftCurrency;

    public void GiveVideoReward(bool hasError)
    {
        // An error changes only the label of the booking; the amount is the same.
        UserDataService.instance.AddCurrency(UserData.Currency.Liquor, info.softCurrencyVideoAdReward,
            new(hasError ? "Offer Error" : "Offer", "IronSource"));
        SendCrewAway();
        ScreenManager.instance.ShowDialogAsync<SoftCurrencyAdSuccessfulDialog>(
            "SoftCurrencyAdSuccessfulDialog", true, false, dialog => dialog.Initialize());
    }

    public void HandleVideoRewardFailed(string error) => AdMessages.ShowVideoError();

    void OnStartAd() =>
        AdMediation.instance.ShowRewardedVideoAd(DataManager.instance.adMediationConfigurationData.GetAdPlacementName("LiquorAd"), this);

    /// <summary>
    /// The next wait counts from this moment, not from when the crew appeared.
    /// </summary>
    void SendCrewAway()
    {
        RemoveCameraCrew();
        ScheduleNextCameraCrew();
    }
}
