/*
 * Turns game events into calls of ScheduleNotification and CancelNotification. FollowTheGame
 * attaches the handlers at the end of Initialize, and LeaveTheGame detaches them when the service
 * is destroyed. Repeaters and login rewards are announced from the time they still need; the away
 * notice is set when the player leaves or changes streets, and withdrawn on return.
 */
using System.Globalization;

namespace Gildenrow;

// The notifications that the service schedules itself: repeaters, the next login reward, and away earnings.
public sealed partial class LocalNotificationService
{
    public const string LOGIN_REWARDS_READY_NOTIFICATION_NAME = "LoginRewardsReady";

    /// <summary>
    /// IsPastTheFair holds these back if the fair ends first: with 600 seconds left, a notice due
    /// in 600 is dropped and one due in 599 is kept.
    /// </summary>
    static readonly string[] OfTheFair = ["EventTimerTrunk", "EventCashGoalReady", "WelcomeBackVideoAdEvent"];

    /// <summary>
    /// Both are remembered so that LeaveTheGame detaches from the very objects that FollowTheGame
    /// attached to. They stay null if Initialize never ran.
    /// </summary>
    UserDataService? _player;
    LoginRewardService? _loginRewards;

    void FollowTheGame()
    {
        (_player, _loginRewards) = (UserDataService.instance, LoginRewardService.current);
        RepeaterUtilities.onRepeaterStarted += AnnounceRepeater;
        RepeaterUtilities.onRepeaterTimeUpdated += AnnounceRepeater;
        _loginRewards?.onGiveReward += AnnounceNextPresent;
        _player.onContentChanged += HandleContentChanged;
        _player.absence.onLeft += ScheduleNotificationForWelcomeBackOnClosed;
        _player.absence.onReturned += WithdrawTills;
        TimerService.instance?.onWaitsMoved += RemindAgain;
    }

    /// <summary>
    /// Has to mirror FollowTheGame line by line. The repeater events belong to no instance, so a
    /// handler left there would go on calling a destroyed service.
    /// </summary>
    void LeaveTheGame()
    {
        RepeaterUtilities.onRepeaterStarted -= AnnounceRepeater;
        RepeaterUtilities.onRepeaterTimeUpdated -= AnnounceRepeater;
        _loginRewards?.onGiveReward -= AnnounceNextPresent;
        _player?.onContentChanged -= HandleContentChanged;
        _player?.absence.onLeft -= ScheduleNotificationForWelcomeBackOnClosed;
        _player?.absence.onReturned -= WithdrawTills;
        TimerService.instance?.onWaitsMoved -= RemindAgain;
    }

    /// <summary>
    /// The name is built per repeater, so each has its own notice, and a changed time replaces the
    /// earlier one. The invariant culture keeps that name the same on every system.
    /// </summary>
    void AnnounceRepeater(RepeaterData repeater) => ScheduleNotification(
        string.Format(CultureInfo.InvariantCulture, settings.collectorReadyKeyFormat, repeater.GetDataName()),
        RepeaterUtilities.GetRepeaterRemainingTime(repeater, UserData.Content.Permanent).TotalSeconds);

    void AnnounceNextPresent(LoginRewards rewards, ContentReward reward)
    {
        // Added to the wait: a reward due in 3600 seconds with an offset of 60 is announced after
        // 3660.
        var offset = DataManager.instance.coreConfigurationData.loginRewardsLocalNotificationOffsetSeconds;
        if (rewards.CanCollect())
            ScheduleNotification(LOGIN_REWARDS_READY_NOTIFICATION_NAME,
                (rewards.nextCollectTimeUtc - TimerService.instance!.utcNow).TotalSeconds + offset);
    }

    public void ScheduleNotificationForWelcomeBackOnClosed() => AnnounceTills(UserDataService.instance.contentMode);

    // Whoever crosses over leaves one street, whose tills fill from now on, and comes back to the other.
    void HandleContentChanged(UserData.Content entered, UserData.Content left)
    {
        WithdrawTills();
        AnnounceTills(left);
    }

    void WithdrawTills() => CancelNotification(WelcomeOf(UserDataService.instance.contentMode));

    void AnnounceTills(UserData.Content left)
    {
        var features = FeatureSettings.instance;
        // Any other content also lands in the event branch here, but the check below turns it
        // away.
        var (feature, ad) = left == UserData.Content.Permanent
            ? (FeatureSettings.Feature.MainReturnAdEnabled, features.mainReturnAdSettings)
            : (FeatureSettings.Feature.EventReturnAdEnabled, features.eventReturnAdSettings);
        if (state is not { permissionRequested: true } || left is not (UserData.Content.Permanent or UserData.Content.TimeLimitedEvent)
            || !features.GetFeature(feature))
            return;
        // Comes before the check of the shops, so an old notice goes even if no new one follows.
        CancelNotification(WelcomeOf(left));
        // Missing progress gives null, which also differs from true and ends here like a street
        // without automatic collection.
        if (UserData.current!.GetUserProgressDataFromContent(left)?.businesses.Any(static shop => shop.hasAutoCollect) != true)
            return;
        // Without a limit on the time away, the notification's default delay is used.
        ScheduleNotification(WelcomeOf(left), ad.maximumTime > 0 ? ad.maximumTime : settings.GetDefaultNotificationTime(WelcomeOf(left)));
    }

    // Nothing of the fair is ready any more when it has closed.
    static bool IsPastTheFair(string notificationName, double seconds) =>
        OfTheFair.Contains(notificationName)
        && EventService.current?.GetTimeRemaining(true) is { } left && left != TimeSpan.MinValue && left.TotalSeconds <= seconds;

    static string WelcomeOf(UserData.Content content) =>
        content == UserData.Content.Permanent ? "WelcomeBackVideoAd" : "WelcomeBackVideoAdEvent";
}
