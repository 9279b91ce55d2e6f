/*
 * Shows a trade button while the character it belongs to is the trader of the current offer.
 * OnStarted looks up a slot or a map figure to learn who that is, and TradeWatch then calls
 * RefreshTrade whenever the offer may have changed. A slot adds a second condition, whether its
 * HUD is shown. Showing and hiding raise RefreshNotification, so that listeners ask
 * ShouldShowNotification again.
 */
namespace Gildenrow;

/// <summary>The bubble over the character beside the street that offers the current trade.</summary>
public sealed class TradeBubble : Component, IMapCharacterNotifier
{
    Button? _tradeButton;
    MapCharacterSlot? _characterSlot;
    MapTradeCharacter? _figure;
    /// <summary>
    /// The first stays true while the bubble is hidden only for a time, so that ShowTrade(true) can
    /// bring it back. The second starts as true because without a slot nothing would ever set it.
    /// </summary>
    bool _tradeBubbleActive, _isHudShown = true;
    UserData? _player;
    TradeWatch? _tradeWatch;

    public event Action? RefreshNotification;

    AbstractCharacterData? character => _characterSlot?.abstractCharacterData ?? _figure?.abstractCharacterData;

    protected override void OnStarted()
    {
        HideTrade();
        (_characterSlot, _figure) = (Get<MapCharacterSlot>(), Get<MapTradeCharacter>());
        _tradeWatch = new TradeWatch(RefreshTrade);
        _player = UserData.current;
        if (_player != null)
            _player.onCharacterAdded += HandleCharacterAdded;
        RefreshTrade();
        if (_characterSlot == null)
            return;
        _characterSlot.OnSetup += OnSetup;
        // The slot may have been set up before this component started, and its event would then be
        // missed.
        if (_characterSlot.abstractCharacterData != null)
            OnSetup();
    }

    void OnSetup()
    {
        _characterSlot!.RegisterMapNotifier(this);
        // Setup can be reported more than once; removing the handler first keeps it attached a
        // single time.
        _characterSlot.OnShowHudUI -= OnShowHudUi;
        _characterSlot.OnShowHudUI += OnShowHudUi;
        OnShowHudUi(true);
    }

    void OnShowHudUi(bool show)
    {
        _isHudShown = show;
        RefreshTrade();
    }

    public bool ShouldShowNotification() => TradeWatch.IsTrader(character);

    public void RefreshTrade()
    {
        if (_isHudShown && ShouldShowNotification())
            ShowTrade(false);
        else
            HideTrade();
    }

    /// <param name="showOnlyActive">Shows the bubble only if it was active before it was hidden.</param>
    public void ShowTrade(bool showOnlyActive)
    {
        if (_tradeButton == null || showOnlyActive && !_tradeBubbleActive)
            return;
        _tradeButton.sceneObject.SetActive(true);
        _tradeBubbleActive = true;
        // Each refresh comes through here again, and without clearing, one click would open
        // several dialogs.
        _tradeButton.onClick.Clear();
        _tradeButton.onClick.Add(TradingDialog.Open);
        RefreshNotification?.Invoke();
    }

    public void HideTrade() => HideTrade(true);

    public void HideTrade(bool clearTradeData)
    {
        _tradeButton?.sceneObject.SetActive(false);
        // A hiding for a time keeps the flag and the click handler and tells no listener.
        if (!clearTradeData)
            return;
        _tradeBubbleActive = false;
        _tradeButton?.onClick.Clear();
        RefreshNotification?.Invoke();
    }

    void HandleCharacterAdded(Character added) => RefreshNotification?.Invoke();

    protected override void OnDestroyed()
    {
        _tradeWatch?.Dispose();
        if (_player != null)
            _player.onCharacterAdded -= HandleCharacterAdded;
        if (_characterSlot == null)
            return;
        _characterSlot.UnregisterMapNotifier(this);
        _characterSlot.OnSetup -= OnSetup;
        _characterSlot.OnShowHudUI -= OnShowHudUi;
    }
}
