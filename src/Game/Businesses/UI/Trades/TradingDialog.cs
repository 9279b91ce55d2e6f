/*
 * Presents the current offer as two cards, what is taken and what is given, with buttons to
 * answer. Initialize fills the dialog and follows the player's currencies and cards, so that the
 * "yes" button is pressable only while the trade is affordable. "Yes" exchanges nothing itself: it
 * opens TradeCompleteDialog, which completes the trade when it closes. "No" and "wait" close with
 * their callbacks, and OnClosed ends the subscriptions and settles isTradeDialogOpen.
 */
namespace Gildenrow;

/// <summary>Offers a trade: the player takes it, declines it or leaves it for later.</summary>
public sealed class TradingDialog : DialogBase
{
    // In a head's own units, and as a part of its picture's height.
    const float FaceToChin = 45, LowestChin = 0.9f;

    SceneObject _characterHead = null!, _takenItemContainer = null!, _givenItemContainer = null!;
    Text _offerText = null!, _gotItLabel = null!, _needItLabel = null!, _yesButtonText = null!, _noButtonText = null!, _waitButtonText = null!;
    Template _tradeItemTemplate = null!;
    Button _yesButton = null!;

    readonly List<AmountCard> _cardDisplays = [];
    TradeData? _currentTradeData;
    Action? _yesCallback, _noCallback, _cancelCallback;
    UserData? _player;
    Cards? _cards;
    /// <summary>
    /// Set by "yes" and read in OnClosed, where it decides whether the trade still counts as being
    /// in a dialog.
    /// </summary>
    bool _isAccepted;

    /// <summary>Opens the dialog for the current trade; answering "no" cancels that trade.</summary>
    public static void Open() => ScreenManager.instance.ShowDialogAsync<TradingDialog>("TradingDialog", true, false,
        static dialog =>
            dialog.Initialize(UserDataService.instance.tradeState?.currentTradeData, null, TradeService.instance.CancelTrade, null));

    public void Initialize(TradeData? trade, Action? yesCallback, Action? noCallback, Action? cancelCallback)
    {
        // The offer may have gone while the dialog was loading.
        if (trade == null)
        {
            Close();
            return;
        }
        UISounds.Play(sounds => sounds.lunchBag);
        (_currentTradeData, _yesCallback, _noCallback, _cancelCallback) = (trade, yesCallback, noCallback, cancelCallback);
        if (TradeService.current is { } service)
            service.isTradeDialogOpen = true;
        if (trade.tradeCharacter?.defaultCostume is { } costume)
            ShowHead(DataManager.instance.GetSkin(costume).display?.headTemplate);
        _offerText.text = trade.description;
        ShowTexts();
        // A side with an asset shows that asset; its currency is used only when the asset is null.
        AddTradeItem(_takenItemContainer, trade.takesAsset ?? new CurrencyData(trade.takesCurrency), trade.takesQuantity);
        AddTradeItem(_givenItemContainer, trade.givesAsset ?? new CurrencyData(trade.givesCurrency), trade.givesQuantity);
        Follow();
        // The events only report changes, so the button gets its first state here.
        UpdateButtonStates();
    }

    // A tall hat pushes the face down in its picture, and the title would cover the mouth.
    void ShowHead(Template? head)
    {
        var shown = CostumeDisplay.AddAndScaleTemplateToTransform(head, _characterHead);
        // FirstOrDefault gives a default layer when none matches, so the name is tested again.
        // Without a picture or such a layer the head stays where it was placed.
        if (shown?.GetInChildren<Image>()?.sprite is not { } picture
            || picture.layers.FirstOrDefault(layer => layer.name == "head") is not { name: "head" } face)
            return;
        // Where the chin lies as a part of the picture's height. With TransY 75, ScaleY 1 and a
        // height of 125 it is (75 + 45) / 125 = 0.96. That is 0.06 beyond the limit, so in a
        // container 200 high the head moves by 12.
        var chin = (face.home.TransY + FaceToChin * face.home.ScaleY) / picture.size.Y;
        // Max leaves a head alone whose chin is within the limit, instead of moving it the other
        // way.
        shown.placement.position += new System.Numerics.Vector2(0, Math.Max(0, chin - LowestChin) * _characterHead.placement.size.Y);
    }

    void ShowTexts()
    {
        var texts = UILocalizationSettings.main;
        _gotItLabel.text = texts.tradeDialogGotItText;
        _needItLabel.text = texts.tradeDialogNeedItText;
        _yesButtonText.text = texts.tradeDialogYesButtonText;
        _noButtonText.text = texts.tradeDialogNoButtonText;
        _waitButtonText.text = texts.tradeDialogWaitButtonText;
    }

    void AddTradeItem(SceneObject container, IProgressData data, double quantity)
    {
        var card = Stage.Create<AmountCard>(_tradeItemTemplate, container);
        card.Setup(data);
        card.SetQuantity(quantity);
        _cardDisplays.Add(card);
    }

    void Follow()
    {
        (_player, _cards) = (UserData.current!, UserDataService.instance.cards!);
        _player.onIdleCurrencyChanged += HandleCurrencyChanged;
        _player.onSoftCurrencyChanged += HandleCurrencyChanged;
        _player.onHardCurrencyChanged += HandleCurrencyChanged;
        _cards.onCardsChanged += UpdateButtonStates;
    }

    /// <summary>
    /// Runs on closing and again on destruction. The player and cards are set and dropped together,
    /// so a null player means there is nothing left to undo.
    /// </summary>
    void StopFollowing()
    {
        if (_player == null)
            return;
        _player.onIdleCurrencyChanged -= HandleCurrencyChanged;
        _player.onSoftCurrencyChanged -= HandleCurrencyChanged;
        _player.onHardCurrencyChanged -= HandleCurrencyChanged;
        _cards!.onCardsChanged -= UpdateButtonStates;
        (_player, _cards) = (null, null);
    }

    void HandleCurrencyChanged(UserData user, double value, double oldValue) => UpdateButtonStates();

    public void UpdateButtonStates() =>
        _yesButton.SetPressable(_currentTradeData is { } trade && UserDataService.instance.CanAffordTrade(trade));

    public void HandleYesButtonPress()
    {
        // Kept in a local because OnClosed clears the field, possibly before the next dialog has
        // loaded and asks for the trade.
        var trade = _currentTradeData!;
        // Must be set before Close, since OnClosed reads it.
        _isAccepted = true;
        _yesCallback?.Invoke();
        // If the reward can't be shown, the trade is completed at once, so that the player's "yes"
        // still counts.
        ScreenManager.instance.ShowDialogAsync<TradeCompleteDialog>("TradeCompleteDialog", true, false, dialog => dialog.Show(trade),
            onNotShown: () => TradeCompleteDialog.Complete(trade));
        Close();
    }

    public void HandleNoButtonPress() => CloseWith(_noCallback);
    public void HandleCancelButtonPress() => CloseWith(_cancelCallback);
    /// <summary>
    /// Closing means "later", not "no". With the callbacks that Open passes, only "no" cancels the
    /// trade.
    /// </summary>
    public override void HandleCloseButtonPress() => HandleCancelButtonPress();

    public override void OnClosed(DialogBase dialog)
    {
        base.OnClosed(dialog);
        StopFollowing();
        // The cards have their own subscriptions to the same player and would go on refreshing
        // without this.
        foreach (var card in _cardDisplays)
            card.Cleanup();
        // An accepted trade must stay until its reward has been seen.
        TradeService.current?.isTradeDialogOpen = _isAccepted;
        (_currentTradeData, _yesCallback, _noCallback) = (null, null, null);
    }

    protected override void OnDestroyed() => StopFollowing();
}
