namespace Gildenrow;

/// <summary>Decides whether a pass runs, starts it and ends it, month after month. The steps are its states.</summary>
public sealed class SeasonPassService : ServiceBase, IResettable
{
    /// <summary>The first season with a pass, counted from 0.</summary>
    public const int SeasonPassStartIndex = 6;

    /// <param name="owed">The ids of the rewards that the ended pass still owes.</param>
    public delegate void SeasonPassFinishedDelegate(SeasonPassChallengeSettings old, List<string> owed);

    readonly SeasonPassChallengeSettingsDataManager _challengeSettingsDataManager = new(OnFeatureKilled);
    bool _forceStateChange;

    public static SeasonPassService? instance => ServiceLocator.instance.GetService<SeasonPassService>();

    public SeasonPassServiceStateBase? state { get; private set; }

    /// <summary>Forced by a developer, in place of the server's.</summary>
    public SeasonPassChallengeSettings? SpecificSettings { get; private set; }

    protected override void OnCreated()
    {
        if (instance is { isAlive: true })
            Destroy();
        else
            ServiceLocator.instance.SetService(this);
    }

    public override void Initialize()
    {
        if (isInitialized)
            return;
        InitLogBreadCrumb(nameof(SeasonPassService));
        this.RegisterForReset();
        SetState(new ActivateSeasonPassServiceState());
        base.Initialize();
    }

    /// <summary>Stops the pass where it stands. The save keeps all of it.</summary>
    public void Reset()
    {
        state?.Reset();
        _challengeSettingsDataManager.Reset();
        _challengeSettingsDataManager.ResetSettings();
        SeasonPassController.instance.Dispose();
    }

    protected override void OnDestroyed()
    {
        state?.Reset();
        state = null;
    }

    public SeasonPassChallengeSettings? GetSettings() => _challengeSettingsDataManager.GetSettings();
    public SeasonPassChallengeSettingsDataManager GetSettingsDataManager() => _challengeSettingsDataManager;
    public static SeasonPassStatusRepo GetProgressRepository() => UserData.current!.permanentUserDataProgress!.seasonPassStatus;
    public static ChallengeType GetChallengeType() => ChallengeType.SeasonPass;
    public static DateTime GetServerTime() => UnixTimerService.SafeNow(forceUtc: true);

    /// <summary>Not supported: <see cref="SeasonPassController.PlaySeasonPassFtue"/> introduces the pass.</summary>
    public static void DisplayFTUE() => throw new NotImplementedException();

    public static void OnFeatureKilled() => FeatureSettings.instance.SetFeature(FeatureSettings.Feature.seasonPassEnabled, false);

    /// <summary>Judges by the pass's dates alone.</summary>
    public bool IsSeasonPassActive() => GetSettings()?.HoldsAt(GetServerTime()) == true;

    /// <summary>May be negative between the pass's end and the service's next check of the clock.</summary>
    public TimeSpan GetTimeLeftInSeason() =>
        GetSettings() is { } settings && state is not FinishSeasonPassServiceState
        && GetProgressRepository().challengeId == settings.ChallengeID ? settings.endTime - GetServerTime() : TimeSpan.Zero;

    public void SetState(SeasonPassServiceStateBase next)
    {
        if (!_forceStateChange)
            Enter(next);
    }

    public void ForceState(SeasonPassServiceStateBase next)
    {
        _forceStateChange = true;
        state?.Reset();
        Enter(next);
        _forceStateChange = false;
    }

    void Enter(SeasonPassServiceStateBase next)
    {
        state = next;
        next.Initialize(this, _challengeSettingsDataManager);
    }

    public void ForceRestartSeasonPass() => ForceState(new ActivateSeasonPassServiceState());
    public void ForceEndSeasonPass() => ForceState(new FinishSeasonPassServiceState());

    /// <summary>Runs these settings from an hour ago until this time tomorrow.</summary>
    public void ForceStartNewSeasonPass(SeasonPassChallengeSettings settings)
    {
        var now = new DateTimeOffset(Clock.utcNow, TimeSpan.Zero);
        settings.OverrideDates(now.AddHours(-1).ToUnixTimeMilliseconds(), now.AddHours(24).ToUnixTimeMilliseconds());
        SpecificSettings = settings;
        ForceRestartSeasonPass();
    }

    public RoutineHandle LoadSettingsByIdAndApply(string id, Action<SeasonPassLookup>? onAnswer = null) =>
        StartRoutine(_challengeSettingsDataManager.LoadDataByIdAndApply(id, onAnswer));

    /// <summary>Leaves the pass's dialog for the store's shelf of that currency, and opens it again on the way back to the map.</summary>
    public void ToggleStoreScreenFromSeasonPass(RewardType rewardType)
    {
        var screens = ScreenManager.instance;
        if (!DataManager.instance.coreConfigurationData.CanHudButtonBeEnabled(ScreenID.Store) || screens.isLoadingAsyncDialog
            || screens.GetScreenFromScreenID(ScreenID.Store) is not StoreScreen store)
            return;
        store.OnStoreScreenOpened += HandleOpened;
        screens.ShowScreen(ScreenID.Store);
        store.OnStoreScreenClosed += HandleClosed;

        void HandleOpened()
        {
            store.OnStoreScreenOpened -= HandleOpened;
            Vantry.Instance.SendEvent(new ZRWActionEvent("Initialize Purchase", "Top Hud Add Season PassDaze Coin Button"));
            store.StartRoutine(rewardType == RewardType.HardCurrency ? store.ScrollToDazeVodazSection() : store.ScrollToLiquorSection());
            screens.CloseDialogType<SeasonPassDialog>();
        }

        void HandleClosed()
        {
            store.OnStoreScreenClosed -= HandleClosed;
            if (screens.upcomingScreenID == ScreenID.Map)
                SeasonPassUIController.instance.OpenSeasonPass(null);
        }
    }
}
