/*
 * Keeps the HUD button in step with content mode, connection and PlayerProfileFTUEHandler, and
 * decides what a press opens. OnStarted subscribes to all three and then draws once, as no event
 * need come before the first view. HandlePress checks the lock first, then the connection, then
 * the content mode, so a locked button gives its reason even when offline.
 */
namespace Gildenrow;

/// <summary>The HUD's way to the event's boards, and in town to the friends.</summary>
public sealed class LeaderboardButton : Component
{
    SceneObject _notification = null!;
    Sprite _onlineStateSprite = null!, _offlineStateSprite = null!;
    Image _image = null!;

    /// <summary>
    /// False also when there is no current user data, and the button then acts as in town.
    /// </summary>
    static bool isInEvent => UserDataService.current is { contentMode: UserData.Content.TimeLimitedEvent };

    protected override void OnStarted()
    {
        subscriptions.Add(UserDataService.current,
            it => it.onContentChanged += HandleContentChanged, it => it.onContentChanged -= HandleContentChanged);
        subscriptions.Add(() => ConnectionTester.OnConnectionStatusUpdate += HandleConnectionChanged,
            () => ConnectionTester.OnConnectionStatusUpdate -= HandleConnectionChanged);
        subscriptions.Add(() => PlayerProfileFTUEHandler.onFTUECompleted += RefreshView,
            () => PlayerProfileFTUEHandler.onFTUECompleted -= RefreshView);
        RefreshView();
    }

    // Refreshes a frame later: a new run's summary is made by a later listener of the same change.
    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) =>
        TaskManager.CreateTask(RefreshInNextFrame()).Start();

    void HandleConnectionChanged(bool isConnected) => RefreshView();

    IEnumerator RefreshInNextFrame()
    {
        yield return null;
        // The button may have gone during the frame of waiting.
        if (isAlive)
            RefreshView();
    }

    public void RefreshView()
    {
        var isOnline = ConnectionTester.isConnected;
        // Shown only in an event, and there unless the player is online and has viewed the board:
        // offline it shows even after a viewing. The order of the tests means that
        // UserData.current is read only in an event and online.
        _notification.SetActive(isInEvent && !(isOnline && UserData.current!.eventSummaryState.hasViewedLeaderboard));
        _image.sprite = isOnline ? _onlineStateSprite : _offlineStateSprite;
        // This only dims the button, also when there is no user data; a press is held back by
        // whyLocked in HandlePress.
        Get<OpacityGroup>()!.alpha = UserData.current is { hasSeenPlayerProfileFTUE: true } ? 1 : 0.6f;
    }

    public void HandlePress()
    {
        // A locked press ends here, before the menu sound.
        if (PlayerProfileFTUEHandler.whyLocked is { } reason)
        {
            HudTip.current?.Show(sceneObject, reason);
            return;
        }
        if (!ConnectionTester.isConnected)
            ShowOfflineMessage();
        else if (isInEvent)
        {
            RefreshView();
            LTE_Events.HudButtonClicked();
        }
        else
            LTE_Events.FacebookFriendsDialog();
        UISounds.Play(sounds => sounds.openMenu);
    }

    static void ShowOfflineMessage()
    {
        var (boards, friends) = (LeaderboardConfigurationData.main, FacebookFriendsConfigurationData.main);
        // The texts follow what the press would have opened: the boards in an event, the friends
        // elsewhere.
        var (title, body) = isInEvent
            ? (boards.noInternetConnectionTitle, boards.noInternetConnectionBody) : (friends.noConnectionTitle, friends.noConnectionBody);
        ScreenManager.instance.ShowDialogAsync<BasicDialog>(nameof(BasicDialog), true, false,
            dialog => dialog.Initialize(title, body, UILocalizationSettings.main.okButton, hideCancel: true));
    }
}
