namespace Gildenrow;

/// <summary>The free trunk hops on the street while it waits to be opened, and shows the way to the store.</summary>
public sealed class TimerTrunkAttract : Component
{
    SceneObject _container = null!;
    float _storeScrollDelay = 0.1f;
    TimerService.TimerEventRequest? _crateReadyTrigger;
    UserData? _player;

    static UserDataService service => UserDataService.instance;
    static ScreenManager screens => ScreenManager.instance;

    protected override void OnStarted()
    {
        if (!screens.Exists())
            return;
        _player = UserData.current;
        screens.onScreenTransitionFinished += HandleTransition;
        _player?.onFreeCrateCollected += HandleCollected;
        service.onContentChanged += HandleContentChanged;
        GameController.onSimulateTime += HandleTimeSimulated;
        TryToActivate(screens.currentScreenID);
    }

    protected override void OnDestroyed()
    {
        ForgetTrigger();
        screens?.onScreenTransitionFinished -= HandleTransition;
        _player?.onFreeCrateCollected -= HandleCollected;
        service?.onContentChanged -= HandleContentChanged;
        GameController.onSimulateTime -= HandleTimeSimulated;
    }

    // A new player learns of the free trunk from a lesson first.
    void TryToActivate(ScreenID screen)
    {
        var isWelcome = screen == ScreenID.Map
            && (service.contentMode != UserData.Content.Permanent || UserData.current?.lastCrateCollectTime > DateTime.MinValue);
        _container.SetActive(isWelcome && service.timeUntilFreeCrate <= TimeSpan.Zero);
        if (isWelcome && !_container.activeSelf && _crateReadyTrigger == null)
            WaitForCrate();
    }

    void WaitForCrate()
    {
        ForgetTrigger();
        var now = TimerService.instance!.now;
        _crateReadyTrigger = TimerService.instance.CreateTrigger(now, now + service.timeUntilFreeCrate, HandleReady);
        _crateReadyTrigger.id = "TRUNK ATTRACT CRATE READY";
    }

    void ForgetTrigger()
    {
        TimerService.instance?.CancelTrigger(ref _crateReadyTrigger);
        _crateReadyTrigger = null;
    }

    void HandleReady()
    {
        _crateReadyTrigger = null;
        TryToActivate(screens.currentScreenID);
    }

    void HandleCollected()
    {
        _container.SetActive(false);
        WaitForCrate();
    }

    void HandleTransition(ScreenID from, ScreenID to) => TryToActivate(to);
    void HandleTimeSimulated(TimeSpan span) => TryToActivate(screens.currentScreenID);

    // The listeners after this one must hear of the change too.
    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        try
        {
            // The other content has a wait of its own.
            ForgetTrigger();
            TryToActivate(screens.currentScreenID);
        }
        catch (Exception exception)
        {
            Debug.LogError("TimerTrunkAttract.OnContentChangedHandler:\n" + exception);
        }
    }

    public void OnButtonClicked()
    {
        if (screens.isLoadingAsyncDialog)
            return;
        UISounds.Play(sounds => sounds.openMenu);
        screens.ShowScreen(ScreenID.Store);
        screens.storeScreen?.ScrollToTrunkList(_storeScrollDelay, CrateType.Timer);
    }
}
