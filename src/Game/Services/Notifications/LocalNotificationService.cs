using System.Globalization;

namespace Gildenrow;

/// <summary>Tells the player outside the game that something is ready, if the player wants that.</summary>
public sealed class LocalNotificationService : ServiceBase
{
    const int FirstSeasonToAsk = 2;

    UserDataService? _player;
    LoginRewardService? _loginRewards;

    public static LocalNotificationService instance => InScene<LocalNotificationService>.instance;

    static NotificationState? state => UserData.current?.notificationState;
    static NotificationConfigurationData settings => DataManager.instance.notificationConfigurationData;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(LocalNotificationService));
        (_player, _loginRewards) = (UserDataService.instance, LoginRewardService.instance);
        RepeaterUtilities.onRepeaterStarted += AnnounceRepeater;
        RepeaterUtilities.onRepeaterTimeUpdated += AnnounceRepeater;
        _loginRewards?.onGiveReward += AnnounceNextPresent;
        _player.onContentChanged += HandleContentChanged;
        _player.onCrateClosed += HandleCrateClosed;
        base.Initialize();
        RemindAgain();
    }

    protected override void OnDestroyed()
    {
        Notices.Clear();
        RepeaterUtilities.onRepeaterStarted -= AnnounceRepeater;
        RepeaterUtilities.onRepeaterTimeUpdated -= AnnounceRepeater;
        _loginRewards?.onGiveReward -= AnnounceNextPresent;
        _player?.onContentChanged -= HandleContentChanged;
        _player?.onCrateClosed -= HandleCrateClosed;
    }

    // The window forgets when it closes. What became due meanwhile the player sees now.
    static void RemindAgain()
    {
        foreach (var stored in state?.storedNotifications ?? [])
        {
            if (stored.notificationFireTime > Clock.now && settings.GetNotification(stored.notificationName) is { } known)
                Notices.Schedule(stored.notificationName, known.text, stored.notificationFireTime);
            else
                state!.RemoveStoredNotification(stored.notificationName);
        }
    }

    public void ScheduleNotification(string notificationName, double seconds)
    {
        CancelNotification(notificationName);
        if (state is not { permissionRequested: true } || settings.GetNotification(notificationName) is not { } notification)
            return;
        var time = Clock.now.AddSeconds(Math.Max(1, Math.Round(seconds)));
        Notices.Schedule(notificationName, notification.text, time);
        state.AddStoredNotification(notificationName, time);
    }

    public void CancelNotification(string notificationName)
    {
        Notices.Cancel(notificationName);
        state?.RemoveStoredNotification(notificationName);
    }

    // What is announced

    void AnnounceRepeater(RepeaterData repeater) => ScheduleNotification(
        string.Format(CultureInfo.InvariantCulture, settings.collectorReadyKeyFormat, repeater.GetDataName()),
        RepeaterUtilities.GetRepeaterRemainingTime(repeater, UserData.Content.Permanent).TotalSeconds);

    void AnnounceNextPresent(LoginRewards rewards, ContentReward reward) => ScheduleNotification("LoginRewardsReady",
        (rewards.nextCollectTimeUtc - TimerService.instance!.utcNow).TotalSeconds + DataManager.instance.coreConfigurationData.loginRewardsLocalNotificationOffsetSeconds);

    public void ScheduleNotificationForWelcomeBackOnClosed() => AnnounceFullTills(UserDataService.instance.contentMode, UserDataService.instance.contentMode);

    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) => AnnounceFullTills(newContent, oldContent);

    // The tills of the street that is left fill up from now on; nobody needs to hear of the other's.
    void AnnounceFullTills(UserData.Content filling, UserData.Content left)
    {
        var features = FeatureSettings.instance;
        if (left is not (UserData.Content.Permanent or UserData.Content.TimeLimitedEvent)
            || !features.GetFeature(left == UserData.Content.Permanent ? FeatureSettings.Feature.MainReturnAdEnabled : FeatureSettings.Feature.EventReturnAdEnabled))
            return;
        CancelNotification(NameFor(left));
        var secondsUntilFull = (filling == UserData.Content.Permanent ? features.mainReturnAdSettings : features.eventReturnAdSettings).maximumTime;
        // Without a limit they never are.
        if (secondsUntilFull > 0 && UserData.current?.GetUserProgressDataFromContent(filling)?.businesses.Any(business => business.hasAutoCollect) == true)
            ScheduleNotification(NameFor(filling), secondsUntilFull);
    }

    static string NameFor(UserData.Content content) => content == UserData.Content.Permanent ? "WelcomeBackVideoAd" : "WelcomeBackVideoAdEvent";

    // Asking first

    public void RequestNotificationPermission()
    {
        state!.permissionRequested = true;
        PushNotificationService.instance?.SendRequestPermissionsEvent();
    }

    // Once, when there is something to wait for: the next free trunk.
    void HandleCrateClosed(CrateType crateType)
    {
        if (crateType != CrateType.Timer || state is not { permissionRequested: false, NotificationDialogAfterFTUEDisplayed: false } asked
            || UserData.current!.permanentSeasonNumber < FirstSeasonToAsk)
            return;
        asked.NotificationDialogAfterFTUEDisplayed = true;
        SafeForDialogSequenceService.instance.QueueSequence(new(UserData.Content.Permanent, ScreenID.Map, static end =>
            ScreenManager.instance.ShowDialogAsync<NotificationPermissionsDialog>("NotificationPermissionsDialog", true, false, dialog =>
            {
                dialog.Initialize(UILocalizationSettings.main.notificationDialogContent);
                dialog.onClosed += _ => end();
            }, onNotShown: end)));
    }
}
