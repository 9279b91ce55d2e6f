namespace Gildenrow;

/// <summary>The bubble over a character beside the street who offers the present trade.</summary>
public sealed class TradeBubble : Component, IMapCharacterNotifier
{
    Button? _tradeButton;
    MapCharacterSlot? _characterSlot;
    bool _tradeBubbleActive;
    UserData? _player;
    TradeService? _trades;

    public event Action? RefreshNotification;

    protected override void OnStarted()
    {
        HideTrade();
        _characterSlot = Get<MapCharacterSlot>();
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
        UserDataService.instance.tradeState?.currentTradeData?.tradeCharacter is { } trader && trader == _characterSlot?.abstractCharacterData;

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

    void HandleTradeAvailable(AbstractCharacterData character)
    {
        if (character == _characterSlot?.abstractCharacterData)
            ShowTrade(false);
        RefreshNotification?.Invoke();
    }

    void HandleCharacterAdded(Character character) => RefreshNotification?.Invoke();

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
