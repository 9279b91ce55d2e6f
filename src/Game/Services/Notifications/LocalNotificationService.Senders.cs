using System.Globalization;

namespace Gildenrow;

// The notifications that the service schedules itself: repeaters, the next login reward, and away earnings.
public sealed partial class LocalNotificationService
{
    public const string LOGIN_REWARDS_READY_NOTIFICATION_NAME = "LoginRewardsReady";

    UserDataService? _player;
    LoginRewardService? _loginRewards;

    void FollowTheGame()
    {
        (_player, _loginRewards) = (UserDataService.instance, LoginRewardService.current);
        RepeaterUtilities.onRepeaterStarted += AnnounceRepeater;
        RepeaterUtilities.onRepeaterTimeUpdated += AnnounceRepeater;
        _loginRewards?.onGiveReward += AnnounceNextPresent;
        _player.onContentChanged += AnnounceTills;
        _player.absence.onLeft += ScheduleNotificationForWelcomeBackOnClosed;
        TimerService.instance?.onSetBack += RemindAgain;
    }

    void LeaveTheGame()
    {
        RepeaterUtilities.onRepeaterStarted -= AnnounceRepeater;
        RepeaterUtilities.onRepeaterTimeUpdated -= AnnounceRepeater;
        _loginRewards?.onGiveReward -= AnnounceNextPresent;
        _player?.onContentChanged -= AnnounceTills;
        _player?.absence.onLeft -= ScheduleNotificationForWelcomeBackOnClosed;
        TimerService.instance?.onSetBack -= RemindAgain;
    }

    void AnnounceRepeater(RepeaterData repeater) => ScheduleNotification(
        string.Format(CultureInfo.InvariantCulture, settings.collectorReadyKeyFormat, repeater.GetDataName()),
        RepeaterUtilities.GetRepeaterRemainingTime(repeater, UserData.Content.Permanent).TotalSeconds);

    void AnnounceNextPresent(LoginRewards rewards, ContentReward reward)
    {
        var offset = DataManager.instance.coreConfigurationData.loginRewardsLocalNotificationOffsetSeconds;
        if (rewards.CanCollect())
            ScheduleNotification(LOGIN_REWARDS_READY_NOTIFICATION_NAME,
                (rewards.nextCollectTimeUtc - TimerService.instance!.utcNow).TotalSeconds + offset);
    }

    public void ScheduleNotificationForWelcomeBackOnClosed() =>
        AnnounceTills(UserDataService.instance.contentMode, UserDataService.instance.contentMode);

    void AnnounceTills(UserData.Content filling, UserData.Content left)
    {
        var features = FeatureSettings.instance;
        var feature = left == UserData.Content.Permanent
            ? FeatureSettings.Feature.MainReturnAdEnabled : FeatureSettings.Feature.EventReturnAdEnabled;
        if (state is not { permissionRequested: true } || left is not (UserData.Content.Permanent or UserData.Content.TimeLimitedEvent)
            || !features.GetFeature(feature))
            return;
        CancelNotification(WelcomeOf(left));
        if (UserData.current!.GetUserProgressDataFromContent(filling)?.businesses.Any(static shop => shop.hasAutoCollect) != true)
            return;
        var limit = (filling == UserData.Content.Permanent ? features.mainReturnAdSettings : features.eventReturnAdSettings).maximumTime;
        // Without a limit on the time away, the notification's default delay is used.
        ScheduleNotification(WelcomeOf(filling), limit > 0 ? limit : settings.GetDefaultNotificationTime(WelcomeOf(filling)));
    }

    static string WelcomeOf(UserData.Content content) =>
        content == UserData.Content.Permanent ? "WelcomeBackVideoAd" : "WelcomeBackVideoAdEvent";
}
