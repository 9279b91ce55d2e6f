/*
 * Runs the store as a whole: it fills the lists of goods, keeps them current and counts down to
 * new cards. Initialize subscribes to the player's service and sets out the first goods;
 * OnScreenEnter refreshes what may have changed and starts the routines, which OnScreenExit stops.
 * ShowContent runs again when the content changes, and moves the subscription from the old shelf
 * to the new one. _shelf is the StoreState in use, shared by the countdown and the notification of
 * new cards.
 */
namespace Gildenrow;

/// <summary>Brida's store: cards of the day, trunks, time skips, cider and daze coins.</summary>
public sealed partial class StoreScreen : ScreenBase
{
    /// <summary>
    /// The countdown text and the check for a closed event run about four times a second.
    /// </summary>
    const float SecondsBetweenTicks = 0.25f;

    StoreCardList _storeCardList = null!;
    StoreTrunkList[] _storeTrunkLists = [];
    TimeSkipList _storeTimeSkipList = null!;
    StoreSoftCurrencyList _storeLiquorList = null!;
    StoreHardCurrencyList _storeDazeVodazList = null!;
    SubscriptionBannerController? _subscriptionBanner;
    ScrollView _screenScroller = null!;
    Curve _scrollCurve = null!;
    Text _cardTimerText = null!, _buySoftCurrencyPanelTitle = null!;
    Button _closeButton = null!;
    FacebookConnectButton? _connectButton;
    SceneObject _refreshCardsNotification = null!;

    UserDataService? _player;
    StoreState? _shelf;
    RoutineHandle? _cardTimerRoutine;

    /// <summary>Called after the screen was entered, and after it was left.</summary>
    public Action? OnStoreScreenOpened, OnStoreScreenClosed;

    public IReadOnlyList<StoreTrunkList> storeTrunkLists => _storeTrunkLists;
    public Button closeButton => _closeButton;

    // A store that is created ahead of a visit starts hidden, or it would cover the current screen.
    protected override void OnCreated()
    {
        if (ScreenManager.current is { isInitialized: true, currentScreenID: not ScreenID.Store })
            sceneObject.SetActive(false);
    }

    public override void Initialize()
    {
        _player = UserDataService.instance;
        _player.onAscensionStarted += HandleNewSeason;
        _player.onContentChanged += HandleContentChanged;
        // Daze coins and time skips stay outside ShowContent, so a change of content doesn't build
        // them again.
        _storeDazeVodazList.Setup();
        _storeTimeSkipList.Setup(TimeSkips());
        ShowContent();
    }

    protected override void OnDestroyed()
    {
        // The fields hold the objects subscribed to, and are null if Initialize didn't run.
        _player?.onAscensionStarted -= HandleNewSeason;
        _player?.onContentChanged -= HandleContentChanged;
        _shelf?.onCardsUpdated -= HandleCardsUpdated;
    }

    public override void OnScreenEnter()
    {
        base.OnScreenEnter();
        var mayInteract = !ScreenManager.instance.hideHudOnMap;
        HudManager.current?.ShowHud(mayInteract);
        _storeDazeVodazList.OnScreenEnter();
        _subscriptionBanner?.OnScreenEnter();
        offerwallTapjoyBanner?.Initialize();
        offerwallTapjoyBanner?.OnScreenEnter();
        StartCountDown();
        HandleCardsUpdated();
        _storeTimeSkipList.RefreshTimeSkipList(TimeSkips());
        foreach (var list in _storeTrunkLists)
            list.OnScreenEnter();
        UpdateFirstTimeBuyerPack();
        _firstTimeBuyerDisplay?.OnScreenEnter();
        UpdateFacebookOffer();
        BadgeNotificationService.current?.UpdateStoreCardNotification();
        _screenScroller.verticalPosition = 1;
        StartRoutine(ClampScrollViewNextFrame(_screenScroller));
        // Comes after the jump to the top, and starts a scroll that was asked for while the screen
        // was hidden.
        StartWishedScroll();
        OnStoreScreenOpened?.Invoke();
    }

    // A full-screen dialog hides the store, and that ends its routines.
    public override void OnUnobscured()
    {
        base.OnUnobscured();
        _subscriptionBanner?.OnScreenEnter();
        StartCountDown();
        StartWishedScroll();
        UpdateFacebookOffer();
    }

    public override void OnScreenExit()
    {
        StopAllRoutines();
        _subscriptionBanner?.OnScreenExit();
        // The cards count as seen at the exit, not at the entry, so the notification can stay
        // during the visit.
        _shelf?.hasNewCards = false;
        BadgeNotificationService.current?.ResetCardsUpdatedFlag();
        base.OnScreenExit();
        OnStoreScreenClosed?.Invoke();
    }

    public void HandleCloseButtonPressed()
    {
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        UISounds.Play(sounds => sounds.closeMenu);
    }

    public void ShowCardRefreshNotification()
    {
        UserDataService.instance.storeState?.hasNewCards = true;
        _refreshCardsNotification.SetActive(true);
    }

    void UpdateFacebookOffer() => _connectButton?.Refresh();

    // Sets out what differs between the town and an event.
    void ShowContent()
    {
        // At the first call _shelf is null and nothing is removed. Later this must precede the
        // assignment, or the old shelf would keep calling this screen.
        _shelf?.onCardsUpdated -= HandleCardsUpdated;
        _shelf = _player!.storeState;
        _shelf?.onCardsUpdated += HandleCardsUpdated;
        _storeLiquorList.Setup();
        // UpdateFirstTimeBuyerPack creates a display only when there is none, so the old content's
        // pack has to go first.
        RemoveFirstTimeBuyerPackDisplay();
        UpdateFirstTimeBuyerPack();
        var currency = StorePacks.CurrencyName(UserData.Currency.Liquor, _player.contentMode);
        _buySoftCurrencyPanelTitle.text = UILocalizationSettings.main.storeBuyCurrencyFormat.FormatLocalized(currency.ToUpperInvariant());
        HandleNewSeason();
    }

    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        // A failure is logged and goes no further, so it can't keep other subscribers from hearing
        // of the change.
        try
        {
            ShowContent();
            // ShowContent leaves out the cards of the day; at an entry OnScreenEnter sets them
            // out.
            HandleCardsUpdated();
        }
        catch (Exception exception)
        {
            Log.Error("StoreScreen.HandleContentChanged:\n" + exception);
        }
    }

    /// <summary>
    /// Sets up the trunks for a new season, and through ShowContent also at the start and at a
    /// change of content.
    /// </summary>
    void HandleNewSeason()
    {
        foreach (var list in _storeTrunkLists)
            list.Setup();
    }

    void HandleCardsUpdated()
    {
        _storeCardList.Setup();
        _refreshCardsNotification.SetActive(_shelf is { hasNewCards: true });
    }

    void StartCountDown()
    {
        // The entry and the return from a dialog both come here; a countdown that still runs is
        // kept instead of starting a second.
        if (_cardTimerRoutine is not { isRunning: true })
            _cardTimerRoutine = StartRoutine(CountDown());
    }

    IEnumerator CountDown()
    {
        while (true)
        {
            // Whatever is bought after the event's close is worth half at most, so the store closes too.
            if (EventService.isInClosedEvent && ScreenManager.instance.IsFreeForDialog())
                HandleCloseButtonPressed();
            // A shelf without a timer leaves the text as it is.
            if (_shelf is { resetTimer: { } timer } shelf)
            {
                if (shelf.IsRemainingTimeBiggerThanDefault())
                    RestartTimer(shelf);
                _cardTimerText.text = FormattingUtilities.GetFormattedFriendlyTime(timer.remainingTime);
            }
            yield return new WaitSeconds(SecondsBetweenTicks);
        }
    }

    // After the clock was set back, the wait for new cards starts again from now.
    void RestartTimer(StoreState shelf)
    {
        shelf.ResetLastStoreResetTime();
        shelf.Refresh();
        var source = _player!.contentMode == UserData.Content.TimeLimitedEvent ? UserDataService.eventID : "main";
        Vantry.Instance.SendEvent(new ZRWActionEvent("StoreTimerReset", source));
    }

    /// <summary>
    /// Pairs each configured time skip with the first shard that matches it and with what the
    /// player has of that shard. Without a ShardService the list of shards is empty. A card without
    /// a match is kept, with a null shard and an amount of 0.
    /// </summary>
    static List<TimeSkipStoreDisplayData> TimeSkips()
    {
        var shards = ServiceLocator.instance.GetService<ShardService>()?.GetShardsByShardDataType<ITimeSkipShardData>() ?? [];
        return DataManager.instance.storeConfigurationData.timeSkipList.ConvertAll(card =>
        {
            var shard = shards.Find(shard => ShardUtilities.IsShardForTimeSkip(shard.shardData, card))?.shardData as ITimeSkipShardData;
            return new TimeSkipStoreDisplayData(card, shard,
                shard == null ? new("", 0) : UserData.current!.shardCurrencies.GetShardCurrency(shard.GetShardType()));
        });
    }
}
