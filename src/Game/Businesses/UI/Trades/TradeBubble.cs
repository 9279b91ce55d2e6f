namespace Gildenrow;

/// <summary>The bubble over somebody beside the street who offers the present trade.</summary>
public sealed class TradeBubble : Component, IMapCharacterNotifier
{
    Button? _tradeButton;
    MapCharacterSlot? _characterSlot;
    MapTradeCharacter? _figure;
    bool _tradeBubbleActive;
    UserData? _player;
    TradeService? _trades;

    public event Action? RefreshNotification;

    AbstractCharacterData? character => _characterSlot?.abstractCharacterData ?? _figure?.abstractCharacterData;

    protected override void OnStarted()
    {
        HideTrade();
        (_characterSlot, _figure) = (Get<MapCharacterSlot>(), Get<MapTradeCharacter>());
        _trades = TradeService.instance;
        if (_trades != null)
        {
            _trades.onTradeAvailable += HandleTradeAvailable;
            _trades.onTradeComplete += HideTrade;
            _trades.onTradeCancelled += HideTrade;
            _trades.onTradeRefresh += RefreshTrade;
        }
        _player = UserData.current;
        if (_player != null)
            _player.onCharacterAdded += HandleCharacterAdded;
        RefreshTrade();
        if (_characterSlot == null)
            return;
        _characterSlot.OnSetup += OnSetup;
        if (_characterSlot.abstractCharacterData != null)
            OnSetup();
    }

    void OnSetup()
    {
        _characterSlot!.RegisterMapNotifier(this);
        _characterSlot.OnShowHudUI -= OnShowHudUi;
        _characterSlot.OnShowHudUI += OnShowHudUi;
        OnShowHudUi(true);
    }

    void OnShowHudUi(bool show)
    {
        if (show && ShouldShowNotification())
            ShowTrade(false);
        else
            HideTrade();
    }

    public bool ShouldShowNotification() =>
        UserDataService.instance?.tradeState?.currentTradeData?.tradeCharacter is { } trader && trader == character;

    public void RefreshTrade()
    {
        if (_tradeButton != null)
            OnShowHudUi(true);
    }

    /// <param name="showOnlyActive">Brings back only what was hidden for a while.</param>
    public void ShowTrade(bool showOnlyActive)
    {
        if (_tradeButton == null || showOnlyActive && !_tradeBubbleActive)
            return;
        _tradeButton.sceneObject.SetActive(true);
        _tradeBubbleActive = true;
        _tradeButton.onClick.Clear();
        _tradeButton.onClick.Add(TradingDialog.Open);
    }

    public void HideTrade() => HideTrade(true);

    public void HideTrade(bool clearTradeData)
    {
        _tradeButton?.sceneObject.SetActive(false);
        if (!clearTradeData)
            return;
        _tradeBubbleActive = false;
        _tradeButton?.onClick.Clear();
        RefreshNotification?.Invoke();
    }

    void HandleTradeAvailable(AbstractCharacterData trader)
    {
        if (trader == character)
            ShowTrade(false);
        RefreshNotification?.Invoke();
    }

    void HandleCharacterAdded(Character added) => RefreshNotification?.Invoke();

    protected override void OnDestroyed()
    {
        if (_trades != null)
        {
            _trades.onTradeAvailable -= HandleTradeAvailable;
            _trades.onTradeComplete -= HideTrade;
            _trades.onTradeCancelled -= HideTrade;
            _trades.onTradeRefresh -= RefreshTrade;
        }
        if (_player != null)
            _player.onCharacterAdded -= HandleCharacterAdded;
        if (_characterSlot == null)
            return;
        _characterSlot.UnregisterMapNotifier(this);
        _characterSlot.OnSetup -= OnSetup;
        _characterSlot.OnShowHudUI -= OnShowHudUi;
    }
}

/// <summary>Somebody on the map, known to its settings by a key, who may offer a trade.</summary>
public sealed class MapTradeCharacter : MapCharacter
{
    TradeBubble _tradeBubble = null!;

    public override void Setup()
    {
        base.Setup();
        _tradeBubble.RefreshNotification -= RefreshNotifications;
        _tradeBubble.RefreshNotification += RefreshNotifications;
        _tradeBubble.RefreshTrade();
    }

    public override void Cleanup()
    {
        _tradeBubble.RefreshNotification -= RefreshNotifications;
        _tradeBubble.HideTrade();
        base.Cleanup();
    }

    public override bool ShouldShowNotification() => _tradeBubble.ShouldShowNotification();
}
