/*
 * Keeps the player's login calendar up to date and opens it when a present can be taken. Calendars
 * come from the server through GetLoginRewardsWithoutCache, Take and Read, and end up in
 * _loginRewards. EvaluateState derives the state from that field and the clock, so it has to run
 * after the field changes. OnFrame polls while the state is NextRewardAvailable, and ChangeState
 * opens the calendar on reaching CurrentRewardAvailable. _cache holds the raw list and its
 * signature, while _loginRewards holds the rewards made from it for this player.
 */
namespace Gildenrow;

/// <summary>A present for every day of the month. The server alone knows the calendar and who has taken what.</summary>
public sealed partial class LoginRewardService : StateMachineService<LoginRewardState>, IResettable
{
    LoginRewardServiceCache _cache = new();
    /// <summary>
    /// Null means that nothing is known, which EvaluateState treats as a reason to ask the server.
    /// </summary>
    LoginRewards? _loginRewards;
    /// <summary>
    /// Measured on the monotonic clock, so changes to the device's time don't move it.
    /// </summary>
    double _nextPoll;
    bool _isPolling;

    public static LoginRewardService instance => InScene<LoginRewardService>.instance;
    public static LoginRewardService? current => InScene<LoginRewardService>.current;

    public event Action? onCanCollectLoginReward;

    public LoginRewardFlowController loginRewardFlowController { get; }

    public LoginRewardService() => loginRewardFlowController = new(this);

    // An answer that comes after a reset is dropped.
    bool isOver => !isAlive || currentState == LoginRewardState.Resetting;

    static CoreConfigurationData settings => DataManager.instance.coreConfigurationData;
    static DateTime utcNow => TimerService.instance!.utcNow;
    static bool isSwitchedOn => FeatureSettings.instance.GetFeature(FeatureSettings.Feature.dailyLoginRewardMonthlyListEnabled);

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(LoginRewardService));
        // Collect learns through this handler whether the server has answered for the token, so it
        // must be registered before a reward is collected.
        BackendServiceCallManager.instance.AddAuxiliaryDataHandler(BACKEND_TOKEN_CONSUME_STATUS_KEY, HandleTokenConsumeStatusReceived);
        _cache = LoginRewardServiceCacheManager.LoadCache();
        this.RegisterForReset();
        TimerService.instance!.onWaitsMoved += TurnBack;
        base.Initialize();
    }

    protected override void OnDestroyed() => TimerService.instance?.onWaitsMoved -= TurnBack;

    public void Reset() => SetState(LoginRewardState.Resetting);

    /// <summary>
    /// LoadCache deletes the file and returns an empty calendar, so the next request goes out with
    /// the NO_VERSION signature.
    /// </summary>
    public void ClearCache()
    {
        _cache = LoginRewardServiceCacheManager.LoadCache();
        Forget();
    }

    public void SetFTUEComplete() => UserData.current!.hasSeenLoginRewardFTUE = true;

    /// <summary>
    /// With an unlock season of 3, a player in season 4 passes, one in season 3 passes only after
    /// SetFTUEComplete, and one in season 2 doesn't.
    /// </summary>
    public bool IsLoginRewardFeatureAccessible() => UserData.current is { } player
        && (player.permanentSeasonNumber > settings.loginRewardsUnlockSeason
            || player.permanentSeasonNumber == settings.loginRewardsUnlockSeason && player.hasSeenLoginRewardFTUE)
        && ConnectionTester.isConnected && isSwitchedOn && !GenericStore.instance.blockRemoteDataSave;

    public bool IsLoginRewardFlowAccessible() =>
        UserDataService.instance.contentMode == UserData.Content.Permanent && IsLoginRewardFeatureAccessible();

    public void InvokeTryLoginRewardsFlow()
    {
        if (IsLoginRewardFlowAccessible())
            loginRewardFlowController.ShowIfCollectable();
    }

    public void InvokeViewLoginRewards()
    {
        if (IsLoginRewardFlowAccessible())
            loginRewardFlowController.Show();
    }

    /// <summary>
    /// With a calendar at hand the callback runs before this method returns; otherwise it waits for
    /// the server.
    /// </summary>
    public void GetLoginRewards(Action<LoginRewards>? onComplete, Action<LoginRewardServiceError>? onError)
    {
        if (_loginRewards != null)
            onComplete?.Invoke(_loginRewards);
        else
            GetLoginRewardsWithoutCache(onComplete, onError);
    }

    public void GetLoginRewardsWithoutCache(Action<LoginRewards>? onComplete, Action<LoginRewardServiceError>? onError)
    {
        if (!isSwitchedOn)
        {
            onError?.Invoke(LoginRewardServiceError.FeatureDisabled);
            return;
        }
        BackendServiceCallManager.instance.GetUserLoginRewardList(_cache.signature, reply => Take(reply, onComplete, onError), _ =>
        {
            if (isOver)
                return;
            // Forgotten before the error is reported, so the callback doesn't find an old
            // calendar.
            Forget();
            onError?.Invoke(LoginRewardServiceError.FailedDownload);
        });
    }

    void Take(JsonData reply, Action<LoginRewards>? onComplete, Action<LoginRewardServiceError>? onError)
    {
        if (isOver)
            return;
        try
        {
            _loginRewards = Read(reply);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            _loginRewards = null;
            onError?.Invoke(LoginRewardServiceError.FailedParsingJson);
            return;
        }
        // Outside the try, so an exception in the callback isn't taken for a parsing error. It
        // runs before EvaluateState, which may open the calendar itself.
        onComplete?.Invoke(_loginRewards);
        EvaluateState();
    }

    /// <summary>
    /// Throws on an index out of range, which Take turns into FailedParsingJson. For 30 presents
    /// the index may be 0 to 29 with a token and 0 to 30 without one.
    /// </summary>
    LoginRewards Read(JsonData reply)
    {
        var data = LoginRewardsData.Parse(reply);
        // With an equal signature the cached list stays in use and the one in the reply is
        // ignored. The cache is replaced before the index check because that check counts the
        // cached presents.
        if (data.listSignature != _cache.signature)
            LoginRewardServiceCacheManager.SaveCache(_cache = new() { rewards = data.loginRewardList, signature = data.listSignature });
        // The index may be one past the last day when all rewards are taken, and then there is no token.
        if (data.currentIndex < 0 || data.currentIndex > _cache.rewards.Count - (data.token == null ? 0 : 1))
            throw new FormatException($"There is no present {data.currentIndex}.");
        return new(data.listName, MakeRewards(), data.currentIndex, data.token, data.nextCollectTimeUtc, data.listResetTimeUtc);
    }

    List<ContentReward> MakeRewards()
    {
        var generator = new CrateItemGenerator();
        return [.. _cache.rewards.Select(reward =>
            new ContentReward(OrFallback(generator.GenerateItem(reward), reward.contentMode), reward.contentMode))];
    }

    // A reward that the player owns by now is replaced by its fallback.
    static CrateItemDataBase OrFallback(CrateItemDataBase? item, UserData.Content contentMode) =>
        settings.loginRewardsCrateItemFallbackGenerator
            .GenerateFallback(item, UserData.current!.GetUserProgressDataFromContent(contentMode)!)
        ?? throw new InvalidOperationException("There is nothing to give in place of a present.");

    /// <summary>Builds the rewards again: an unlock since the last time may have turned one into its fallback.</summary>
    public void RefreshRewards() => _loginRewards = _loginRewards == null ? null : _loginRewards with { contentRewards = MakeRewards() };

    // Another day has another present.
    void TurnBack()
    {
        // The old calendar goes first, so that nothing reacting to the closing can be handed
        // yesterday's rewards.
        Forget();
        loginRewardFlowController.CloseOutdated();
    }

    void Forget()
    {
        _loginRewards = null;
        EvaluateState();
    }

    protected override void OnFrame()
    {
        if (!isInitialized)
            return;
        // No event marks the moment when the next present falls due, so the time is compared on
        // each frame in this state.
        if (currentState == LoginRewardState.NoRewardAvailable)
            EvaluateState();
        if (currentState == LoginRewardState.NextRewardAvailable && BaseGameController.current is { isStartUpSeqenceComplete: true }
            && !_isPolling && Clock.monotonicSeconds >= _nextPoll && IsLoginRewardFeatureAccessible())
            Poll();
    }

    void Poll()
    {
        _isPolling = true;
        // Counted from the start of the request, not from its answer. _isPolling holds back
        // another poll until one of the callbacks has run.
        _nextPoll = Clock.monotonicSeconds + settings.secondsUntilPollForLoginRewards;
        GetLoginRewardsWithoutCache(_ => _isPolling = false, _ => _isPolling = false);
    }

    /// <summary>
    /// A token wins over the time. Without one, and with the next present due at 00:00, the state
    /// is NoRewardAvailable at 23:59 and NextRewardAvailable from 00:00 on.
    /// </summary>
    void EvaluateState() => SetState(
        _loginRewards is { token: not null } ? LoginRewardState.CurrentRewardAvailable
        : _loginRewards == null || utcNow >= _loginRewards.nextCollectTimeUtc ? LoginRewardState.NextRewardAvailable
        : LoginRewardState.NoRewardAvailable);

    protected override void ChangeState(LoginRewardState oldState, LoginRewardState newState)
    {
        base.ChangeState(oldState, newState);
        // Zero lies in the past for the clock, so OnFrame may poll as soon as its other conditions
        // hold.
        if (newState == LoginRewardState.NextRewardAvailable)
            _nextPoll = default;
        if (newState != LoginRewardState.CurrentRewardAvailable)
            return;
        onCanCollectLoginReward?.Invoke();
        // During start-up only the event above is raised, and the calendar isn't opened from here.
        if (BaseGameController.current is { isStartUpSeqenceComplete: true })
            loginRewardFlowController.ShowIfCollectable();
    }
}
