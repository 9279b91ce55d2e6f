/*
 * Decides when the player is told what came in while away, and shows it. FollowPlayer subscribes
 * to the return from a pause and to a change of content; both can lead to QueueWelcome, whose task
 * waits until nothing else is going on and then calls CheckWelcomeBack. That picks the dialog with
 * or without an ad, and Welcome opens it. An AwayEarnings holds the money back meanwhile: one for
 * the waiting task, then another that the dialog takes over.
 */
namespace Gildenrow;

// What happens when the player goes, comes back, or crosses over between the street and the event.
public sealed partial class ScreenManager
{
    WelcomeBackDialog? welcomeBackDialog;
    WelcomeBackDialogWithAd? welcomeBackDialogWithAd;
    TaskManager.TaskState? _delayedWelcomeBack;

    public bool shouldDelayContentChangeWelcomeback { get; set; }

    /// <summary>False from a pause until the time away is known and paid.</summary>
    public bool DidCalculatedTimeAway => UserDataService.current is not { absence.isOpen: true };

    bool isWelcomeWaiting => _delayedWelcomeBack is { Running: true };

    // The event's invitation alone gives way to a welcome.
    bool mustWelcomeWait => shouldDelayContentChangeWelcomeback || !DidCalculatedTimeAway
        || dialogs.Exists(static dialog => dialog is not EventStartDialog) || isLoadingAsyncDialog
        || isRevealing || isPlotPointRunning || isBusyBetweenDialogs;

    void FollowPlayer()
    {
        // Leaving first keeps a second call from subscribing twice, which would handle each return
        // twice. It also stops a welcome that still waits.
        LeavePlayer();
        if (UserDataService.current is { } service)
        {
            service.onContentChanged += HandleContentChanged;
            service.absence.onReturned += HandleReturn;
        }
    }

    void LeavePlayer()
    {
        if (UserDataService.current is { } service)
        {
            service.onContentChanged -= HandleContentChanged;
            service.absence.onReturned -= HandleReturn;
        }
        _delayedWelcomeBack?.Stop();
    }

    void HandleReturn()
    {
        // MinValue stands for no earlier start; the difference would come to some two thousand
        // years.
        if (UserData.current is { } player && player.lastStartTime != DateTime.MinValue)
            WelcomeAfterPause(player.startTime - player.lastStartTime);
    }

    // Whoever slept again over an open welcome gets another one after it, for what came since.
    void WelcomeAfterPause(TimeSpan timeAway)
    {
        // An open welcome makes ShouldShowWelcomeBack false, hence the first half of the "or". The
        // least time is the smaller of two settings: with 300 and 120 seconds, 121 seconds away
        // are worth a welcome, 120 aren't.
        if (IsWorthAWelcome(timeAway) && !IsContentModeChanging() && (isWelcomeBackDialogOpen || ShouldShowWelcomeBack(timeAway)))
            QueueWelcome(timeAway);
    }

    /// <summary>After a shorter sleep or a quick restart the earnings are paid without a word.</summary>
    public static bool IsWorthAWelcome(TimeSpan timeAway) =>
        timeAway.TotalSeconds > Math.Min(DataManager.instance.coreConfigurationData.minWelcomeBackTime, returnAd.minimumTime);

    static ReturnAdSettings returnAd => content == UserData.Content.Permanent
        ? FeatureSettings.instance.mainReturnAdSettings
        : FeatureSettings.instance.eventReturnAdSettings;

    void HoldRewardTracker(bool isHeld) => mapScreen?.goalDisplay?.rewardTracker?.isWaitingForWelcomeBack = isHeld;

    public void DelayContentWelcomeBack(bool shouldDelay) => shouldDelayContentChangeWelcomeback = shouldDelay;

    public void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        try
        {
            if (oldContent == UserData.Content.TimeLimitedEvent)
                LoginRewardService.current?.InvokeTryLoginRewardsFlow();
            // Unlike after a pause, IsWorthAWelcome isn't asked here, so even a short time away
            // can bring a welcome if something was earned.
            QueueWelcome(UserData.current!.startTime - UserData.current.lastStartTime);
        }
        catch (Exception exception)
        {
            Log.Error("ScreenManager.HandleContentChanged:\n" + exception);
        }
    }

    void QueueWelcome(TimeSpan awayTime)
    {
        UserDataService.instance.absence.isUntold = true;
        // The older task goes, so that one welcome waits at a time and tells of the latest span.
        _delayedWelcomeBack?.Stop();
        _delayedWelcomeBack = TaskManager.CreateTask(WelcomeWhenReady(awayTime));
        _delayedWelcomeBack.Start();
    }

    /// <summary>Until a welcome can tell of it.</summary>
    public static AwayEarnings HoldBackEarnings() => new(UserData.current!.idleCurrencyWhileAway);

    IEnumerator WelcomeWhenReady(TimeSpan awayTime)
    {
        using (HoldBackEarnings())
        {
            while (mustWelcomeWait)
            {
                // Lessons give way while a welcome is really due; when nothing was earned, for
                // instance, they aren't put off.
                if (ShouldShowWelcomeBack(awayTime))
                    PlotPointDialog.PutOffLessons();
                yield return null;
            }
        }
        // Who slept through the event's close is welcomed in town.
        if (EventService.isInClosedEvent)
            yield break;
        // CheckWelcomeBack calls back with a dialog or without one, so the tracker is let go in
        // both cases.
        HoldRewardTracker(true);
        CheckWelcomeBack(awayTime, _ => HoldRewardTracker(false));
    }

    public bool ShouldShowWelcomeBack(TimeSpan awayTime) =>
        UserData.current is { currentUserDataProgress: not null, isFirstStart: false, idleCurrencyWhileAway: > 0 }
        && awayTime > TimeSpan.Zero
        && !(content == UserData.Content.Permanent && isBossCountdownRunning)
        && !isWelcomeBackDialogOpen;

    /// <summary>True when a welcome is due. The caller goes on when its dialog is closed, or at once when none is shown.</summary>
    public bool CheckWelcomeBack(TimeSpan awayTime, Action<DialogBase?>? onFinished)
    {
        UserDataService.instance.absence.isUntold = false;
        if (!ShouldShowWelcomeBack(awayTime))
        {
            onFinished?.Invoke(null);
            return false;
        }
        var (settings, feature) = content switch
        {
            UserData.Content.Permanent => (FeatureSettings.instance.mainReturnAdSettings, FeatureSettings.Feature.MainReturnAdEnabled),
            UserData.Content.TimeLimitedEvent =>
                (FeatureSettings.instance.eventReturnAdSettings, FeatureSettings.Feature.EventReturnAdEnabled),
            _ => (new ReturnAdSettings { minimumTime = 0, multiplier = 1 }, (FeatureSettings.Feature?)null),
        };
        // A maximum of 0 means no limit. With 7200, an absence of 10000 seconds is shown as 7200
        // and isTimeSpanMax is true, while awayCash isn't cut.
        var longest = TimeSpan.FromSeconds(settings.maximumTime);
        var isTimeSpanMax = longest != TimeSpan.Zero && awayTime >= longest;
        if (isTimeSpanMax)
            awayTime = longest;

        var awayCash = UserData.current!.idleCurrencyWhileAway;
        // Where feature is null the pattern fails, and the plain dialog comes. awayTime may be cut
        // already, so the minimum is compared with the cut span.
        if (ConnectionTester.isConnected && feature is { } ad
            && FeatureSettings.instance.GetFeature(ad) && awayTime.TotalSeconds > settings.minimumTime)
            Welcome("WelcomeBackDialogWithAd", welcomeBackDialogWithAd, onFinished, dialog =>
            {
                welcomeBackDialogWithAd = dialog;
                dialog.Show(awayTime, awayCash, settings.multiplier, isTimeSpanMax);
            });
        else
            Welcome("WelcomeBackDialog", welcomeBackDialog, onFinished, dialog =>
            {
                welcomeBackDialog = dialog;
                dialog.Show(awayTime, awayCash);
            });
        return true;
    }

    void Welcome<T>(string key, T? last, Action<DialogBase?>? onFinished, Action<T> show) where T : AwayEarningsDialog
    {
        // The last welcome of this kind is still there, so no second one opens. onFinished is
        // called all the same, or the caller would go on waiting.
        if (last.Exists())
        {
            onFinished?.Invoke(null);
            return;
        }
        // mustWelcomeWait doesn't wait for this dialog, so it may still be open here.
        CloseDialogType<EventStartDialog>();
        var earnings = HoldBackEarnings();
        ShowDialogThen<T>(key, dialog =>
        {
            dialog.earnings = earnings;
            show(dialog);
        }, closed =>
        {
            // With null there is no dialog to own the earnings, so they are released here;
            // otherwise that is left to the dialog, which got them before show.
            if (closed == null)
                earnings.Dispose();
            onFinished?.Invoke(closed);
        });
    }
}
