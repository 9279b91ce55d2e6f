namespace Gildenrow;

// What happens when the player goes, comes back, or crosses over between the street and the event.
public sealed partial class ScreenManager
{
    const float LongestWaitForServerTime = 10;

    WelcomeBackDialog? welcomeBackDialog;
    WelcomeBackDialogWithAd? welcomeBackDialogWithAd;
    TaskManager.TaskState? _delayedWelcomeBack;
    RoutineHandle? _pauseRoutine;
    TimeSpan _untoldTimeAway;

    public bool shouldDelayContentChangeWelcomeback { get; set; }

    /// <summary>False from a pause until the time away is known; automated businesses wait for it.</summary>
    public bool DidCalculatedTimeAway { get; private set; } = true;

    bool isWelcomeWaiting => _delayedWelcomeBack is { Running: true };

    // The event's invitation alone gives way to a welcome.
    bool mustWelcomeWait => shouldDelayContentChangeWelcomeback || _pauseRoutine is { isRunning: true }
        || dialogs.Exists(static dialog => dialog is not EventStartDialog) || isLoadingAsyncDialog
        || isRevealing || isPlotPointRunning || isBusyBetweenDialogs;

    void FollowPlayer()
    {
        LeavePlayer();
        if (UserDataService.current is { } service)
            service.onContentChanged += HandleContentChanged;
        if (BaseGameController.current is { } controller)
            controller.onApplicationQuit += HandleOnApplicationQuit;
    }

    void LeavePlayer()
    {
        if (UserDataService.current is { } service)
            service.onContentChanged -= HandleContentChanged;
        if (BaseGameController.current is { } controller)
            controller.onApplicationQuit -= HandleOnApplicationQuit;
        _delayedWelcomeBack?.Stop();
    }

    public new void OnPause(bool paused)
    {
        StopRoutine(_pauseRoutine);
        if (BaseGameController.current is not { isInitialized: true })
            return;
        if (!paused)
        {
            _pauseRoutine = StartRoutine(Resume());
            return;
        }
        DidCalculatedTimeAway = false;
        HandleOnApplicationQuit();
    }

    public void HandleOnApplicationQuit()
    {
        UnixTimerService.instance.SaveTimeOnPause();
        LocalNotificationService.current?.ScheduleNotificationForWelcomeBackOnClosed();
    }

    IEnumerator Resume()
    {
        var lastActive = UserData.current!.currentUserDataProgress?.lastActiveTime ?? DateTime.MinValue;
        UserDataService.instance.CacheBusinessesProductionStartingTime();
        // A welcome that is still waiting will tell of both absences.
        if (!isWelcomeWaiting)
            (UserData.current.idleCurrencyWhileAway, _untoldTimeAway) = (0, TimeSpan.Zero);

        TimeSpan? reported = null;
        var isUsingUtc = UnixTimerService.instance.isUsingUtc;
        UnixTimerService.instance.TimeAway(span => reported = span);
        var latest = FrameTime.unscaledNow + LongestWaitForServerTime;
        while (isUsingUtc && reported == null && FrameTime.unscaledNow < latest)
            yield return null;

        // Without an answer from the server, the time away is measured by the game's own clock.
        var timeAway = isUsingUtc && reported is { } known && known != TimeSpan.Zero
            ? known
            : TimerService.instance!.now - lastActive;
        DidCalculatedTimeAway = true;
        // Two frames for the businesses to pay their away earnings, whose sum the welcome shows.
        yield return null;
        yield return null;
        if (lastActive != DateTime.MinValue)
            WelcomeAfterPause(_untoldTimeAway + timeAway);
    }

    void WelcomeAfterPause(TimeSpan timeAway)
    {
        if (IsWorthAWelcome(timeAway) && !IsContentModeChanging() && ShouldShowWelcomeBack(timeAway))
            QueueWelcome(timeAway);
    }

    /// <summary>After a shorter sleep or a quick restart the earnings are paid without a word.</summary>
    public static bool IsWorthAWelcome(TimeSpan timeAway) =>
        timeAway.TotalSeconds > Math.Min(DataManager.instance.coreConfigurationData.minWelcomeBackTime, returnAd.minimumTime);

    static ReturnAdSettings returnAd => content == UserData.Content.Permanent
        ? FeatureSettings.instance.mainReturnAdSettings
        : FeatureSettings.instance.eventReturnAdSettings;

    void HoldRewardTracker()
    {
        if (mapScreen?.goalDisplay?.rewardTracker is { } tracker)
            tracker.isWaitingForWelcomeBack = true;
    }

    public void DelayContentWelcomeBack(bool shouldDelay) => shouldDelayContentChangeWelcomeback = shouldDelay;

    public void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        try
        {
            if (oldContent == UserData.Content.TimeLimitedEvent)
                LoginRewardService.current?.InvokeTryLoginRewardsFlow();
            QueueWelcome(UserData.current!.startTime - UserData.current.lastStartTime);
        }
        catch (Exception exception)
        {
            Debug.LogError("ScreenManager.HandleContentChanged:\n" + exception);
        }
    }

    void QueueWelcome(TimeSpan awayTime)
    {
        _untoldTimeAway = awayTime;
        _delayedWelcomeBack?.Stop();
        _delayedWelcomeBack = TaskManager.CreateTask(WelcomeWhenReady(awayTime));
        _delayedWelcomeBack.Start();
    }

    IEnumerator WelcomeWhenReady(TimeSpan awayTime)
    {
        while (mustWelcomeWait)
            yield return null;
        // Who slept through the event's close is welcomed in town.
        if (!EventService.isInClosedEvent && CheckWelcomeBack(awayTime, null))
            HoldRewardTracker();
    }

    public bool ShouldShowWelcomeBack(TimeSpan awayTime) =>
        UserData.current is { currentUserDataProgress: not null, isFirstStart: false, idleCurrencyWhileAway: > 0 }
        && awayTime > TimeSpan.Zero
        && !(content == UserData.Content.Permanent && isBossCountdownRunning)
        && !isWelcomeBackDialogOpen;

    /// <summary>True when a welcome is due. The caller goes on when its dialog is closed, or at once when none is shown.</summary>
    public bool CheckWelcomeBack(TimeSpan awayTime, Action<DialogBase?>? onFinished)
    {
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
        var longest = TimeSpan.FromSeconds(settings.maximumTime);
        var isTimeSpanMax = longest != TimeSpan.Zero && awayTime >= longest;
        if (isTimeSpanMax)
            awayTime = longest;

        var awayCash = UserData.current!.idleCurrencyWhileAway;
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

    void Welcome<T>(string key, T? last, Action<DialogBase?>? onFinished, Action<T> show) where T : DialogBase
    {
        if (last.Exists())
        {
            onFinished?.Invoke(null);
            return;
        }
        CloseDialogType<EventStartDialog>();
        ShowDialogThen(key, show, onFinished);
    }

    /// <summary>Shows a dialog and goes on when it has closed, or at once with none when it can't be shown.</summary>
    void ShowDialogThen<T>(string key, Action<T> show, Action<T?>? goOn, bool showOverlay = true) where T : DialogBase =>
        ShowDialogAsync<T>(key, showOverlay, false, dialog =>
        {
            dialog.onClosed += _ => goOn?.Invoke(dialog);
            try
            {
                show(dialog);
            }
            catch (Exception exception)
            {
                // A half-filled dialog may have no working button, and a goal claim or a season's end waits for its close.
                Debug.LogException(exception);
                dialog.Close();
            }
        }, onNotShown: () => goOn?.Invoke(null));
}
