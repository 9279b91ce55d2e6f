/*
 * Decides what is shown after loading and in which order. OnGameBootstrap sets up the HUD and
 * screens, then queues the presentations of either a first start or a return, with CompleteStartUp
 * behind them. Each presentation gets an end action and must call it or hand it on along every
 * path, or what waits behind it is held up. Beside the queue, a game that loaded offline watches
 * for the connection and may offer a restart.
 */
namespace Gildenrow;

// What the player sees between the loading screen and free play. Each one ends by its end action.
public sealed partial class GameController
{
    ZRWViewControllerManager? _zrwViewControllerManager;

    static ScreenManager screens => ScreenManager.instance;
    static UserData player => UserData.current!;
    static CoreConfigurationData core => DataManager.instance.coreConfigurationData;
    /// <summary>
    /// Lies between two starts, so it doesn't grow while the presentations run.
    /// </summary>
    static TimeSpan timeAway => player.startTime - player.lastStartTime;
    static bool isFighting => UserDataService.instance.finaleBossState is { secondsRemaining: > 0 };

    void StartBootstrap()
    {
        // Unsubscribes first, so that a later onInitialized doesn't run the bootstrap again
        // through this subscription.
        onInitialized -= StartBootstrap;
        StartRoutine(OnGameBootstrap());
    }

    IEnumerator OnGameBootstrap()
    {
        NotificationManager.current?.Initialize();
        HudManager.instance.Initialize();
        BadgeNotificationService.instance.Setup();
        _zrwViewControllerManager = new ZRWViewControllerManager();
        _zrwViewControllerManager.Initialize();

        // Read once, so that the set-up here and the choice of queue below agree even though the
        // screens initialize in between.
        var isFirstStart = player.isFirstStart;
        if (isFirstStart)
        {
            // A returning player's season and goals are updated in ResumeGame instead, when its
            // turn comes.
            SeasonService.instance.UpdateSeason();
            UserDataService.instance.UpdateStartingCashOnSeasonChanged();
            GoalService.instance.UpdateGoals(true);
        }
        yield return screens.Initialize();

        if (isFirstStart)
            QueueFirstStart();
        else
            QueueReturn();
        Queue(CompleteStartUp);
        if (GenericStore.instance.blockRemoteDataSave)
            FollowOfflineLoad();
    }

    static void Queue(SequenceStartCallback presentation) => SequenceService.instance.QueueSequence(presentation);

    // For what asks the server first: the answer may bring a dialog, which then waits in the queue itself.
    static void QueueLending(SequenceStartCallback presentation) => Queue(end =>
    {
        SequenceService.instance.LendTurn();
        presentation(end);
    });

    void QueueFirstStart()
    {
        Queue(ShowNewSeason);
        Queue(PlayIntro);
        Queue(PlayFirstSeason);
        QueueDailyLoginReward();
    }

    void QueueReturn()
    {
        // Queued ahead of ResumeGame, so the terms are dealt with before the start screen opens.
        if (player.ShouldViewTos(core.tosVersion))
            Queue(ShowTos);
        Queue(ResumeGame);
        QueueDailyLoginReward();
        QueueLending(NewsService.instance.GetNewsAndShowForced);
        QueueShardConversionDialogs();
        ShardUtilities.QueueTimeSkipShardConversionDialog();
    }

    static void ShowNewSeason(Action end)
    {
        HudManager.instance.HideHud();
        screens.ShowDialogThen<NewSeasonDialog>("NewSeasonDialog",
            static dialog => dialog.Show(SeasonService.instance.currentSeasonData!), end, showOverlay: false, atOnce: true);
    }

    void PlayIntro(Action end)
    {
        // Stays up after this presentation ends, even when the intro is skipped. ShowStartScreen
        // takes it down in PlayFirstSeason.
        screens.ShowOverlay(Colour.Black, 1);
        if (UserDataService.instance.contentMode != UserData.Content.Permanent)
            end();
        else
            PlotPointDialog.ShowPlotPointSequence(intro, onComplete: end, isFullScreen: true);
    }

    void PlayFirstSeason(Action end)
    {
        // A season without a story goes straight to play, and the tutorial event isn't logged.
        if (SeasonService.instance.currentSeasonData?.introPlotPointSequenceData is not { } story)
        {
            ShowStartScreen();
            BeginPlay(end);
            return;
        }
        PlotPointDialog.ShowOverlaySequence(story, ShowStartScreen, () =>
        {
            BeginPlay(end);
            FirebaseAnalytics.LogEvent(FirebaseAnalytics.EventTutorialBegin);
        });
    }

    void ShowStartScreen()
    {
        screens.ShowScreen(_startScreen);
        HudManager.instance.ShowHud();
        screens.HideOverlay();
    }

    static void BeginPlay(Action end)
    {
        TradeService.instance.QueueForTrade(false);
        // Cleared only after the stories, so a save written while they play still counts as a
        // first start.
        player.isFirstStart = false;
        Vantry.Instance.SendEvent(new ZRWActionEvent("firstStart", "main"));
        end();
    }

    void ShowTos(Action end) => screens.ShowDialogThen<TOSDialog>("TOSDialog", dialog =>
    {
        // Handlers run in the order they were added, so the accepted version is stored before the
        // dialog closes and the queue moves on.
        dialog.onAccept += () => player.UpdateTosVersionViewed(core.tosVersion);
        dialog.onAccept += dialog.Close;
        // The last argument is a function because the intro may end while the dialog is open.
        dialog.Setup(core.tosDialogCharacter1, core.tosDialogCharacter2, () => !introSequenceActive);
    }, end, showOverlay: false, isFullScreen: true, atOnce: true);

    void ResumeGame(Action end)
    {
        SeasonService.instance.UpdateSeason();
        // Adding delegates runs them left to right: the new season is reported first, then the
        // turn ends. This holds for both ways out below.
        if (SeasonService.instance.TryLeaveFinishedSeason())
            end = SeasonService.instance.ReportNewSeason + end;
        if (player.permanentSeasonNumber == core.loginRewardsUnlockSeason)
            LoginRewardService.instance.SetFTUEComplete();
        GoalService.instance.UpdateGoals(true);
        screens.ShowScreen(_startScreen);
        TellLostGameServices();
        // During a boss fight the welcome and the game services login are both left out, so the
        // turn ends here.
        if (isFighting)
        {
            SeasonService.instance.ResumeBossFight();
            end();
            return;
        }
        StartRoutine(WelcomeOnStreet(end));
    }

    IEnumerator WelcomeOnStreet(Action end)
    {
        // The loading screen still fades over the street.
        using (PrepareWelcome())
        {
            while (Preloader.current != null)
                yield return null;
        }
        // Waits for the welcome to call back, so that the login can't open over it. The login then
        // receives end and finishes the turn.
        if (ScreenManager.IsWorthAWelcome(timeAway))
            yield return Until.Called(done => screens.CheckWelcomeBack(timeAway, _ => done()));
        yield return screens.LoginToGameServicesIfNeeded(end);
    }

    /// <summary>
    /// Null after a short absence, which the using block accepts. Otherwise the result is disposed
    /// once the loading screen is gone, before the welcome is shown.
    /// </summary>
    static AwayEarnings? PrepareWelcome()
    {
        if (!ScreenManager.IsWorthAWelcome(timeAway))
            return null;
        // So that the film which doubles the earnings is there in time.
        AdMediation.current?.Initialize();
        return ScreenManager.HoldBackEarnings();
    }

    /// <summary>The game asked for its account's street, and the server answered with the device's own.</summary>
    public bool hasLostGameServices { get; private set; }

    void TellLostGameServices()
    {
        if (!hasLostGameServices)
            return;
        // Lowered before the message is queued, so one loss is told once.
        hasLostGameServices = false;
        PlatformSyncService.instance.SetConnectionStatus(false);
        // Queued directly, not through Queue, because this message has a condition of its own: it
        // waits until the screens are free for a dialog.
        SequenceService.instance.QueueSequence(static end => ShowMessage(
            static texts => (texts.gameServicesDisconnectedTitle, texts.gameServicesDisconnectedContent, texts.okButton), onClosed: end),
            screens.IsFreeForDialog);
        PlatformSyncService.instance.Authenticator.SignOut(null);
    }

    /// <summary>
    /// The words are fetched while the dialog is being set up, so a message that waits in the queue
    /// doesn't fix them early.
    /// </summary>
    static void ShowMessage(Func<UILocalizationSettings, (string title, string content, string button)> write,
        bool hideCancel = false, Action? onClosed = null) =>
        screens.ShowDialogThen<BasicDialog>("BasicDialog", dialog =>
        {
            var (title, content, button) = write(UILocalizationSettings.main);
            dialog.Initialize(title, content, button, hideCancel: hideCancel);
        }, onClosed);

    static void QueueShardConversionDialogs()
    {
        // Without the service the loop runs over an empty list, which is why service can't be null
        // inside it. Shards are converted right here; only the dialogs wait for their turn.
        var service = ServiceLocator.instance.GetService<ShardService>();
        foreach (var shard in service?.GetShardsRequiringConversion() ?? [])
            if (service!.ConvertShardToFallback(shard) is { } result)
                Queue(end => screens.ShowConversionDialog(result, _ => end()));
    }

    static void QueueDailyLoginReward()
    {
        // The connection is tested when queuing, not when the turn comes. Offline, the reward
        // isn't queued at all.
        if (ConnectionTester.isConnected)
            QueueLending(static end => LoginRewardService.instance.loginRewardFlowController.BeginFlowIfLoginRewardsAvailable(
                null, null, end, rewards => rewards.CanCollect(), true));
    }

    void CompleteStartUp(Action end)
    {
        isStartUpSeqenceComplete = true;
        InvokeOnStartUpSequencesComplete();
        // An idle lesson must not keep the rest of the game from starting, so the stories come last.
        OwedStories.TellAll();
        SeasonService.instance.QueueLessons();
        // Runs beside the queue, so its one-second wait doesn't delay end.
        StartRoutine(StartAds());
        end();
    }

    static IEnumerator StartAds()
    {
        yield return new WaitRealSeconds(1);
        // May be the second call in a start, since PrepareWelcome initializes the ads early after
        // a long absence.
        AdMediation.current?.Initialize();
    }

    // The account may have a save that couldn't be fetched offline, so the game watches for the connection to return.
    void FollowOfflineLoad()
    {
        Vantry.Instance.SendEvent(new ZRWActionEvent("loadedOffline"));
        // A save that is loaded by the device's own uid has no account save to wait for.
        if (GenericStore.instance is { loadDataUsingGameServiceID: false, uid.Length: > 0 })
            return;
        // When the connection is already back, no change may be announced, so the handler is
        // called directly. Removing a handler that was never added does nothing.
        if (ConnectionTester.isConnected)
            HandleConnectionStatusUpdate(true);
        else
            ConnectionTester.OnConnectionStatusUpdate += HandleConnectionStatusUpdate;
    }

    void HandleConnectionStatusUpdate(bool isConnected)
    {
        if (!isConnected)
            return;
        // Only the first return of the connection counts; later changes must not offer another
        // restart.
        ConnectionTester.OnConnectionStatusUpdate -= HandleConnectionStatusUpdate;
        if (GenericStore.instance.loadDataUsingGameServiceID)
            OfferRestartWhenFree();
        else
            StartRoutine(MeetServer());
    }

    static IEnumerator MeetServer()
    {
        // Asks again after each pause until an answer sets hasMet. An answer with isNew ends the
        // loop without offering a restart.
        for (var hasMet = false; !hasMet;)
        {
            GenericStore.instance.MeetServer(isNew =>
            {
                hasMet = true;
                if (!isNew)
                    OfferRestartWhenFree();
            });
            yield return new WaitSeconds(Inquiry.SecondsAfterFailure);
        }
    }
}
