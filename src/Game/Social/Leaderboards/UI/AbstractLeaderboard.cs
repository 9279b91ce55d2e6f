/*
 * Loads one leaderboard and shows it. Load and RefreshEventProgress both send a request through
 * the subclass's service, and Answer brings the reply back to Display or to the error listeners.
 * The subclass's board type decides how entries are built, which empty text is used and what
 * analytics reports. Rewards and date targets must be set before the request to count in it.
 */
namespace Gildenrow;

/// <summary>Asks a board's service for the ranked entries and hands them to its list.</summary>
public abstract class AbstractLeaderboard<TProvider> : Component, ILeaderboardView where TProvider : AbstractLeaderboardPlayerProvider
{
    LeaderboardScroller _leaderboardScroller = null!;

    LeaderboardRewardResponseData _rewards;
    Action<LeaderboardServiceError>? _onError;
    bool _isAsking;

    public event Action<LeaderboardResults>? onLoadComplete;

    public bool isLoaded { get; private set; }
    public LeaderboardDateTargets dateTargets { private get; set; } = LeaderboardDateTargets.UtcNow;

    protected abstract AbstractLeaderboardService<TProvider> GetLeaderboardService();
    protected abstract LeaderboardType GetLeaderboardType();

    bool isOfFriends => GetLeaderboardType().HasFlag(LeaderboardType.Friends);
    bool isOfEvent => GetLeaderboardType().HasFlag(LeaderboardType.Event);

    public void AddErrorListener(Action<LeaderboardServiceError> listener) => _onError += listener;
    public void RemoveErrorListener(Action<LeaderboardServiceError> listener) => _onError -= listener;
    /// <summary>
    /// Does not redraw; the rewards are used when the next results are displayed.
    /// </summary>
    public void SetEventRewards(LeaderboardRewardResponseData rewards) => _rewards = rewards;
    public void EnableActivePlayerPanelRewardButton(bool enable) => _leaderboardScroller.EnableActivePlayerPanelRewardButton(enable);
    public void HighlightActivePlayer() => _leaderboardScroller.ScrollToPlayer();
    public void ClearLeaderboardCaches() => GetLeaderboardService().ClearCachedData();
    public void Reset() => _leaderboardScroller.Clear();

    public void Load()
    {
        // Set before the answer comes, so it means that loading was started, even if the request
        // then fails.
        isLoaded = true;
        RefreshEventProgress();
    }

    /// <summary>One request at a time, or a failure would show its error twice.</summary>
    public void RefreshEventProgress()
    {
        if (_isAsking)
            return;
        // Set before the call: if the service answered at once, setting it afterwards would block
        // all later requests.
        _isAsking = true;
        GetLeaderboardService().RequestLeaderboardEntries((_, results) => Answer(() => Display(results)),
            error => Answer(() => _onError?.Invoke(error)), dateTargets);
    }

    void Answer(Action show)
    {
        // Cleared even when the component is gone; only the display depends on it being alive.
        _isAsking = false;
        if (isAlive)
            show();
    }

    void Display(LeaderboardResults results)
    {
        // A friends board is drawn regardless. Another board is drawn only while the global board
        // is shown, yet the event and the callback below still go out.
        if (isOfFriends || GlobalLeaderboardServiceUtils.isBoardShown)
            _leaderboardScroller.Render(LeaderboardUtils.GenerateLeaderboardEntries(results, GetLeaderboardType(), _rewards), isOfFriends
                ? FacebookFriendsConfigurationData.main.friendsListEmptyDescription
                : LeaderboardConfigurationData.main.leaderboardListEmptyDescription);
        isLoaded = true;
        var run = isOfEvent ? DataManager.instance.scheduledEventData?.eventID + " | " : "";
        // The friends board of an event at rank 4 sends the event ID, then \" | EFB-4\". Outside
        // an event the prefix is empty.
        var board = !isOfEvent ? "MFB" : isOfFriends ? "EFB" : "EG";
        Vantry.Instance.SendEvent(new ZRWActionEvent("leaderboardButton", $"{run}{board}-{results.activeEntry.rank}"));
        onLoadComplete?.Invoke(results);
    }
}
