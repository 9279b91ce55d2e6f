/*
 * Keeps the purses and screen buttons in step with the player's data and the screen shown.
 * OnCreated gathers the buttons and Initialize sets up the bars and subscribes, so creation must
 * come first. From then on account, offset and content events redraw the amounts, and screen
 * transitions shrink and grow the buttons. Visibility runs through two opacity groups, apart from
 * the buttons' own locks and the canUseScreenButtons flag.
 */
using PropertyChangedEventArgs = System.ComponentModel.PropertyChangedEventArgs;

namespace Gildenrow;

/// <summary>What stays over every screen: the three amounts above, the screen buttons below.</summary>
public sealed partial class HudManager : Component
{
    ItemPresentationController? presentationController;
    OpacityGroup? topHudGroup, bottomHudGroup;
    ScreenButton[] _screenButtons = [];
    List<CurrencyBar>? _bars;

    public static HudManager instance => InScene<HudManager>.instance;
    public static HudManager? current => InScene<HudManager>.current;

    public IdleCurrencyBar? idleCurrencyBar { get; private set; }
    public SoftCurrencyBar? softCurrencyBar { get; private set; }
    public HardCurrencyBar? hardCurrencyBar { get; private set; }
    public SceneObject? effectsContainer { get; private set; }
    public VideoAdButton? videoAdsButton { get; private set; }
    public SceneObject? businessScreenButton { get; private set; }
    public SceneObject? characterScreenButton { get; private set; }
    public SceneObject? storeScreenButton { get; private set; }
    public float topHudAlpha => topHudGroup?.alpha ?? 0;
    public bool canUseScreenButtons { get; private set; } = true;

    /// <summary>
    /// Searched on first use and then kept, so a bar that joins the children later is not found.
    /// Inactive bars are included, so a hidden purse is initialized and updated too.
    /// </summary>
    List<CurrencyBar> bars => _bars ??= GetAllInChildren<CurrencyBar>(includeInactive: true);

    protected override void OnCreated()
    {
        // Only the instance that InScene reports as current stays. Any other destroys its own
        // object and returns before it collects buttons.
        if (current != this)
        {
            sceneObject.Destroy();
            return;
        }
        // Objects that are missing or carry no ScreenButton drop out here, so the loops over this
        // array need no null checks.
        _screenButtons =
        [
            .. new[] { characterScreenButton, businessScreenButton, storeScreenButton }.Select(button => button?.Get<ScreenButton>())
            .OfType<ScreenButton>()
        ];
    }

    public void Initialize()
    {
        presentationController?.sceneObject.SetActive(true);
        presentationController?.Initialize();
        foreach (var bar in bars)
            bar.Initialize();
        AddEventListeners();
        videoAdsButton?.Initialize();
        // The events report only later changes, so the amounts that hold now are drawn once here.
        UpdateHud();
    }

    /// <summary>
    /// Null when no bar has this currency; if several had it, the first would be returned.
    /// </summary>
    public CurrencyBar? PurseOf(UserData.Currency currency) => bars.Find(bar => bar.currency == currency);

    public void UpdateHud()
    {
        foreach (var bar in bars)
            bar.UpdateHud();
    }

    void AddEventListeners()
    {
        // Ending the former subscriptions first lets Initialize run again without each handler
        // being called twice for one event.
        subscriptions.EndAll();
        subscriptions.Add(UserData.current, it => it.PropertyChanged += HandleAccountChanged,
            it => it.PropertyChanged -= HandleAccountChanged);
        subscriptions.Add(UserDataService.instance, it => it.onCurrencyOffsetChanged += HandleCurrencyOffsetChanged,
            it => it.onCurrencyOffsetChanged -= HandleCurrencyOffsetChanged);
        subscriptions.Add(UserDataService.instance, it => it.onContentChanged += OnContentChangedHandler,
            it => it.onContentChanged -= OnContentChangedHandler);
        subscriptions.Add(ScreenManager.current, it => it.onScreenTransitionStarted += OnScreenTransitionStarted,
            it => it.onScreenTransitionStarted -= OnScreenTransitionStarted);
        subscriptions.Add(ScreenManager.current, it => it.onScreenTransitionFinished += OnScreenTransitionFinished,
            it => it.onScreenTransitionFinished -= OnScreenTransitionFinished);
        // A button adds and drops its own badge listener, so it hands over a pair of methods
        // instead of an event.
        foreach (var button in _screenButtons)
            subscriptions.Add(button.Subscribe, button.Unsubscribe);
    }

    void HandleAccountChanged(object? account, PropertyChangedEventArgs change)
    {
        // Other account properties change too; only a name under which some currency is saved
        // redraws the bars.
        if (Array.Exists(CurrencyKind.All, kind => kind.savedAs == change.PropertyName))
            UpdateHud();
    }

    /// <summary>
    /// Redraws all bars, whichever currency and content the offset belongs to.
    /// </summary>
    void HandleCurrencyOffsetChanged(UserData.Currency currencyType, UserData.Content contentMode) => UpdateHud();

    void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        // An exception is logged here because, thrown on, it would reach the service that raised
        // the event and keep its remaining listeners from being called.
        try
        {
            UpdateHud();
            // Asks each button for its lock again under the new content. It also sets
            // canUseScreenButtons, so it ends an earlier DisableScreenButtons.
            ConditionalEnableScreenButtons();
        }
        catch (Exception exception)
        {
            Log.Error("HudManager.OnContentChangedHandler: " + exception);
        }
    }

    void OnScreenTransitionStarted(ScreenID previousScreenID, ScreenID currentScreenID)
    {
        // Each button compares the ID with its own screen. Going from Store to Character, the
        // store button shrinks here and the character button grows once the transition has
        // finished.
        foreach (var button in _screenButtons)
            button.Shrink(previousScreenID);
    }

    void OnScreenTransitionFinished(ScreenID previousScreenID, ScreenID currentScreenID)
    {
        foreach (var button in _screenButtons)
            button.Grow(currentScreenID);
    }

    public void ShowHud(bool allowInteraction = true)
    {
        ShowTopHud(allowInteraction);
        ShowBottomHud(allowInteraction);
    }

    public void HideHud()
    {
        HideTopHud();
        HideBottomHud();
    }

    public void HideTopHud() => Show(topHudGroup, false, false);
    public void HideBottomHud() => Show(bottomHudGroup, false, false);
    public void ShowTopHud(bool allowInteraction = true) => Show(topHudGroup, true, allowInteraction);
    public void ShowBottomHud(bool allowInteraction = true) => Show(bottomHudGroup, true, allowInteraction);

    /// <summary>
    /// Shared by both groups; a group that is not assigned is ignored.
    /// </summary>
    static void Show(OpacityGroup? group, bool isShown, bool isInteractable)
    {
        if (group == null)
            return;
        // A fade still running would go on raising alpha after a hide, so it is stopped before
        // alpha is read or set.
        Tween.Stop(group);
        // Hiding takes effect at once. Showing fades on from the present alpha, so a group stopped
        // at 0.4 continues from 0.4, and one already at 1 starts no tween.
        if (!isShown)
            group.alpha = 0;
        else if (group.alpha < 1)
            // As fast as the dim goes that lay over the street.
            Tween.Fade(group, 1, ScreenManager.ClosingSeconds).Unscaled();
        group.interactable = isInteractable;
        // A hidden HUD must not catch taps that are meant for what lies below it.
        group.takesTaps = isShown;
    }

    /// <summary>
    /// Leaves alpha and takesTaps alone, and holds only until the next show or hide of the group
    /// writes interactable again.
    /// </summary>
    public void SetTopHudInteractable(bool isInteractable) => topHudGroup?.interactable = isInteractable;
    public void SetBottomHudInteractable(bool isInteractable) => bottomHudGroup?.interactable = isInteractable;

    /// <summary>
    /// Each button decides by its own unlock state, so a locked one stays disabled although
    /// canUseScreenButtons becomes true.
    /// </summary>
    public void ConditionalEnableScreenButtons()
    {
        videoAdsButton?.canTriggerVideoAd = true;
        foreach (var button in _screenButtons)
            button.ConditionalEnable();
        canUseScreenButtons = true;
    }

    /// <summary>
    /// Turns the buttons off whatever the player's progress. ConditionalEnableScreenButtons is the
    /// counterpart and brings back those that are unlocked.
    /// </summary>
    public void DisableScreenButtons()
    {
        canUseScreenButtons = false;
        videoAdsButton?.canTriggerVideoAd = false;
        foreach (var button in _screenButtons)
            button.UnconditionalDisable();
    }

    public void EnableScreenNavigation() => SetNavigationActive(true);
    public void DisableScreenNavigation() => SetNavigationActive(false);

    /// <summary>
    /// Switches the button objects themselves on or off; their interactable state and
    /// canUseScreenButtons stay as they are.
    /// </summary>
    void SetNavigationActive(bool isActive)
    {
        foreach (var button in _screenButtons)
            button.sceneObject.SetActive(isActive);
    }

    public void ActivateNotificationOnScreenButton(ScreenID currentScreenID)
    {
        foreach (var button in _screenButtons)
            button.ActivateNotification(currentScreenID);
    }

    public void DeactivateNotificationOnScreenButton(ScreenID currentScreenID)
    {
        foreach (var button in _screenButtons)
            button.DeactivateNotification(currentScreenID);
    }

    public void RefreshVideoAdButton() => videoAdsButton?.UpdateState();

    public void PlayBusinessButtonGlow() => Glow(businessScreenButton);
    public void PlayCharacterButtonGlow() => Glow(characterScreenButton);
    public void PlayStoreButtonGlow() => Glow(storeScreenButton);

    static void Glow(SceneObject? button) => button?.Get<Animator>()?.SetTrigger("GlowOnce");

    /// <summary>
    /// Characters, costumes and repeaters share the character button. A type without an arm throws,
    /// so a new one must be added here; an unassigned button gives null.
    /// </summary>
    public Placement? GetScreenButtonTransfromForUpgradeableType(UpgradeableType upgradeableType) => upgradeableType switch
    {
        UpgradeableType.Business => businessScreenButton?.placement,
        UpgradeableType.Character or UpgradeableType.Costume or UpgradeableType.Repeater => characterScreenButton?.placement,
        _ => throw new NotImplementedException(),
    };

    public Placement? GetScreenButtonTransformForShard(IShardData shardData) => shardData switch
    {
        IAbstractCharacterUnlockShardData => characterScreenButton?.placement,
        ITimeSkipShardData => storeScreenButton?.placement,
        _ => throw new NotImplementedException(),
    };

    /// <summary>
    /// Hands back the method without running it, so the caller picks the moment. The pairs must
    /// match those in GetScreenButtonTransformForShard, or the placement and the glow would belong
    /// to different buttons.
    /// </summary>
    public Action GetScreenButtonGlowActionForShard(IShardData shardData) => shardData switch
    {
        IAbstractCharacterUnlockShardData => PlayCharacterButtonGlow,
        ITimeSkipShardData => PlayStoreButtonGlow,
        _ => throw new NotImplementedException(),
    };
}
