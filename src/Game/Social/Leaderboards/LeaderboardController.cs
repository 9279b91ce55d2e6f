namespace Gildenrow;

/// <summary>Keeps the tiers of the current event and opens the leaderboards' dialogs.</summary>
public sealed class LeaderboardController
{
    bool _showLeaderboardOnRefresh, _isOpening, _isTeaching;

    public LeaderboardRewardResponseData currentEventRewards { get; private set; }
    public LbRewardsCollector collector { get; } = new();

    /// <summary>The best of what the ranks win, for the invitation.</summary>
    public ICrateContent? featuredRewardCrate => currentEventRewards.FeaturedRewardCrate;

    /// <summary>The live board answers only after its lesson, and that plays only in an event with authored tiers.</summary>
    public static bool isLessonDue => !UserData.current!.hasSeenRewardedLeaderboardFTUE && summary.HasLeaderboardRewards();

    static ScreenManager screens => ScreenManager.instance;
    static EventSummaryState summary => UserData.current!.eventSummaryState;
    static string eventID => DataManager.instance.scheduledEventData?.eventID ?? "";

    public void AddListeners()
    {
        LTE_Events.OnLeaderboardHudButtonClicked += HandleLeaderboardButtonClick;
        LTE_Events.OnLeaderboardRewardDialogRequested += RequestLeaderboardRewardsDialog;
        LTE_Events.OnFacebookFriendsDialogRequested += ShowFacebookFriendsDialog;
        if (!PlatformUtility.isProd)
            EventRewardsTool.OnDebugRewardsRequested += LbRewardsCollector.GiveDebugRewards;
    }

    public void RemoveListeners()
    {
        LTE_Events.OnLeaderboardHudButtonClicked -= HandleLeaderboardButtonClick;
        LTE_Events.OnLeaderboardRewardDialogRequested -= RequestLeaderboardRewardsDialog;
        LTE_Events.OnFacebookFriendsDialogRequested -= ShowFacebookFriendsDialog;
        EventRewardsTool.OnDebugRewardsRequested -= LbRewardsCollector.GiveDebugRewards;
        ConnectionTester.OnConnectionStatusUpdate -= WhenConnected;
    }

    /// <summary>The tiers change from week to week, and the last week's promise nothing any more.</summary>
    public void HandleRunChanged()
    {
        currentEventRewards = default;
        GlobalLeaderboardService.current?.ClearCachedData();
        LoadCurrentEventRewards();
    }

    public void LoadCurrentEventRewards()
    {
        ConnectionTester.OnConnectionStatusUpdate -= WhenConnected;
        var run = eventID;
        if (ConnectionTester.isConnected)
            LTERewardsService.FetchLTERewards(run, (rewards, wereFound) =>
            {
                // An answer about a run that is over by now is followed by that about the new one.
                if (run == eventID)
                    HandleCurrentEventResults(rewards, wereFound);
            });
        else
            ConnectionTester.OnConnectionStatusUpdate += WhenConnected;
    }

    void WhenConnected(bool isConnected)
    {
        if (isConnected)
            LoadCurrentEventRewards();
    }

    void HandleCurrentEventResults(LeaderboardRewardResponseData responseData, bool foundRewards)
    {
        currentEventRewards = responseData;
        if (!_showLeaderboardOnRefresh)
            return;
        _showLeaderboardOnRefresh = false;
        // After a failed refresh the dialog stays closed; the rewards are fetched once more for the next press.
        if (!foundRewards)
            LoadCurrentEventRewards();
        else if (UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent)
            ShowLeaderboardDialog();
    }

    public void HandleLeaderboardButtonClick()
    {
        summary.hasViewedLeaderboard = true;
        _showLeaderboardOnRefresh = !currentEventRewards.IsEvent(eventID)
            || currentEventRewards.ShouldRefresh(DataManager.instance.coreConfigurationData.leaderboardRewardsRefreshTime);
        if (_showLeaderboardOnRefresh)
            LoadCurrentEventRewards();
        else
            ShowLeaderboardDialog();
    }

    void ShowLeaderboardDialog() => ShowOnce<EventLeaderboardDialog>(dialog =>
    {
        dialog.SetLeaderboardRewards(currentEventRewards);
        dialog.Setup();
        HandleFTUE();
    });

    void ShowFacebookFriendsDialog() => ShowOnce<FacebookFriendsDialog>(dialog => dialog.Setup(currentEventRewards));

    void ShowOnce<T>(Action<T> setUp) where T : DialogBase
    {
        if (_isOpening || screens.IsSpecificDialogOpen<T>())
            return;
        _isOpening = true;
        screens.ShowDialogAsync<T>(typeof(T).Name, false, false, dialog =>
        {
            _isOpening = false;
            setUp(dialog);
        }, onNotShown: () => _isOpening = false);
    }

    void HandleFTUE()
    {
        if (!isLessonDue || _isTeaching)
            return;
        _isTeaching = true;
        PlotPointDialog.ShowPlotPointSequence(DataManager.instance.leaderboardConfigurationData.rewardedLeaderboardFTUEData,
            onComplete: () => _isTeaching = false, showOverlay: false,
            onTold: static () => UserData.current!.hasSeenRewardedLeaderboardFTUE = true);
    }

    // The live results stay with this dialog: the event service would take them for the final ones, and pay by them.
    public void RequestLeaderboardRewardsDialog(int scrollToTierPlacement) =>
        GlobalLeaderboardService.Instance.RequestLeaderboardEntries((_, results) =>
        {
            if (screens.IsSpecificDialogOpen<LeaderboardRewardsDialog>())
                return;
            screens.ShowDialogSync<LeaderboardRewardsDialog>(nameof(LeaderboardRewardsDialog), true, true,
                dialog => dialog.Setup(results, currentEventRewards, scrollToTierPlacement));
        }, static error => LeaderboardUtils.ShowError(error), LeaderboardDateTargets.UtcNow);

    /// <summary>
    /// Ends after one of the callbacks. A player without a name has no bucket, so then it ends at once and calls neither.
    /// </summary>
    public static IEnumerator RequestFinalResults(Action<LeaderboardResults> onResults, Action<string, BackendError?> onError)
    {
        if (!UserData.current!.hasSeenPlayerProfileFTUE)
            yield break;
        var request = new Awaited<LeaderboardResults, LeaderboardServiceError>(static (done, failed) => GlobalResultsLeaderboardService
            .instance.RequestLeaderboardEntries((_, results) => done(results), failed, LeaderboardDateTargets.EventEndTime));
        yield return request.Wait();
        if (request.error is { } error)
            onError(error.message, error.backendError);
        else
            onResults(request.value);
    }

    public static void ClearFinalResults()
    {
        GlobalResultsLeaderboardService.current?.cacheRegistry.Clear();
        GlobalResultsLeaderboardService.current?.ClearCachedData();
    }

    /// <summary>The player's rank, and the placement of the tier that it wins, from 1.</summary>
    public static (int rank, int placement)? FindStanding(LeaderboardResults results, RewardsTiersData? tiers) =>
        results.HasResults() && tiers != null
            ? (results.activeEntry.rank, tiers.GetReward(results.maxBucketSize, results.activeEntry.rank).rewardTier.tierPlacement) : null;

    /// <summary>The authored rewards for that rank.</summary>
    public static IEnumerable<CrateItemDataBase> RewardsOf(RewardsTiersData tiers, int totalPlayers, int rank) =>
        tiers.GetReward(totalPlayers, rank).rewardTier.rewardTier?.GetRewards() ?? [];
}
