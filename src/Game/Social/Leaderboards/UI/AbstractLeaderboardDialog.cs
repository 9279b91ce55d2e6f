/*
 * Runs the two tabs of an event's leaderboards. Setup clears the boards' caches, attaches the
 * listeners and then selects a tab; Focus resets the board being left and loads or refreshes the
 * one entered. The crew name comes from a separate bucket request. Errors cover the dialog until
 * they are closed, and only then does it retry, switch tabs or close.
 */
namespace Gildenrow;

/// <summary>Two boards of an event behind two tabs: the player's bucket and their friends.</summary>
public abstract class AbstractLeaderboardDialog : CoverableDialog
{
    SceneObject _eventBackgroundContainer = null!;
    TabGroup _tabGroup = null!;
    LeaderboardTab _globalTab = null!, _friendsTab = null!;

    FacebookConnectService? _connect;
    ILeaderboardView? _shown;
    bool _isFirstFocus = true;

    protected abstract ILeaderboardView friendsLeaderboard { get; }
    protected abstract ILeaderboardView globalLeaderboard { get; }

    protected abstract void RequestBucketData(Action<BucketData> onComplete, Action<LeaderboardServiceError> onError);

    /// <summary>
    /// Subclasses prepare their boards first and call this last, because selecting a tab can start
    /// the loading.
    /// </summary>
    public virtual void Setup()
    {
        globalLeaderboard.ClearLeaderboardCaches();
        friendsLeaderboard.ClearLeaderboardCaches();
        // Kept in a field so that the handler is removed from the same service on destruction; it
        // stays null if Setup never ran.
        _connect = FacebookConnectService.instance;
        _connect.onLoggedOut += LeaveFriendsTab;
        friendsLeaderboard.AddErrorListener(HandleFriendsError);
        globalLeaderboard.AddErrorListener(HandleGlobalError);
        if (LeaderboardUtils.theme?.leaderboardBackground is { } background)
            Stage.Create(background, _eventBackgroundContainer);
        SetupTabs();
    }

    // The boards and tabs need no unsubscribing: they are destroyed with this dialog.
    protected override void OnDestroyed() => _connect?.onLoggedOut -= LeaveFriendsTab;

    void SetupTabs()
    {
        _tabGroup.Setup();
        _globalTab.ShowLoadingState(true);
        _globalTab.label = "";
        _friendsTab.label = LeaderboardConfigurationData.main.friendsLeaderboardTabName;
        // The focus handlers are attached before any tab is selected, so the first selection
        // reaches them.
        _globalTab.OnFocus += () => Focus(globalLeaderboard, friendsLeaderboard, "global");
        _friendsTab.OnFocus += () => Focus(friendsLeaderboard, globalLeaderboard, "social");
        AskForCrew();
        if (GlobalLeaderboardServiceUtils.isBoardShown)
        {
            _tabGroup.SelectTab(_globalTab);
            return;
        }
        // Enabled but not shown, the global board is still requested, though its entries are not
        // drawn. The dialog then opens on friends with the global tab disabled.
        if (GlobalLeaderboardServiceUtils.isBoardEnabled)
            globalLeaderboard.Load();
        _tabGroup.SelectTab(_friendsTab);
        _globalTab.Enable(false);
    }

    void AskForCrew()
    {
        if (GlobalLeaderboardServiceUtils.isBoardEnabled)
            RequestBucketData(NameGlobalTab, static error => Log.Info("Unable to request Bucket Data from service: " + error));
    }

    void NameGlobalTab(BucketData bucket)
    {
        Log.Info("#Leaderboards# Player is in bucket: " + bucket.bucketId);
        // The dialog may have been destroyed before the bucket arrived.
        if (!isAlive)
            return;
        _globalTab.ShowLoadingState(false);
        // Buckets count from 0 and crews from 1: bucket 0 is Crew #1.
        _globalTab.label = $"Crew #{bucket.bucketId + 1}";
    }

    void Focus(ILeaderboardView shown, ILeaderboardView hidden, string source)
    {
        UISounds.Play(sounds => sounds.closeMenu);
        _shown = shown;
        hidden.Reset();
        if (shown.isLoaded)
            shown.RefreshEventProgress();
        else
            shown.Load();
        // The first focus comes from opening the dialog, not from a switch, so it is not reported.
        if (!_isFirstFocus)
            Vantry.Instance.SendEvent(new ZRWActionEvent("switchLeaderboard", source));
        _isFirstFocus = false;
    }

    void HandleGlobalError(LeaderboardServiceError error)
    {
        // Without a visible global board its errors would concern nothing the player can see.
        if (!GlobalLeaderboardServiceUtils.isBoardShown)
            return;
        // The retry button only sets this flag; the closing handler reads it, so the new request
        // starts after the error is gone.
        var triesAgain = false;
        LeaderboardUtils.ShowError(error, () => triesAgain = true, dialog => CoverWhileOpen(dialog, () => LeaveError(triesAgain)));
    }

    // An empty board that waits for nothing must not stay behind.
    void LeaveError(bool triesAgain)
    {
        globalLeaderboard.Reset();
        if (triesAgain)
        {
            globalLeaderboard.Load();
            // The crew name is asked for again, as its first request may have failed too and left
            // the tab loading.
            AskForCrew();
        }
        else if (_shown == globalLeaderboard)
        {
            // Goes through the close button's handler so that a subclass's own way of closing
            // applies. If the friends board is showing, the dialog stays open.
            HandleCloseButtonPress();
        }
    }

    void HandleFriendsError(LeaderboardServiceError error) => ShowFriendsError(error, LeaveFriendsTab);

    void LeaveFriendsTab()
    {
        friendsLeaderboard.Reset();
        // With the global tab disabled there is no board left to go to.
        if (_globalTab.isEnabled)
            _tabGroup.SelectTab(_globalTab);
        else
            Close();
    }
}
