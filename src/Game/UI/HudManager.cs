/*
 * Gives callers the HUD's bars, buttons and two panel groups. The top and bottom groups are shown
 * and hidden through one helper, which sets opacity and interaction together. Glows and placements
 * start from the three screen buttons, found by an upgrade's type or a shard's interface. Whether
 * the buttons may be used is kept as a flag here, while each ScreenButton has an interactable
 * state of its own.
 */
namespace Gildenrow;

/// <summary>What stays over every screen: the three amounts above, the screen buttons below.</summary>
public sealed class HudManager : Component
{
    OpacityGroup? _topHudGroup, _bottomHudGroup;
    ScreenButton? _businessScreenButton, _characterScreenButton, _storeScreenButton;

    public static HudManager instance => InScene<HudManager>.instance;

    public IdleCurrencyBar? idleCurrencyBar { get; private set; }
    public SoftCurrencyBar? softCurrencyBar { get; private set; }
    public HardCurrencyBar? hardCurrencyBar { get; private set; }
    public SceneObject? effectsContainer { get; private set; }
    public VideoAdButton? videoAdsButton { get; private set; }
    /// <summary>
    /// The buttons are held as components but given out as their objects, from which Glow takes the
    /// Animator and the look-ups take the placement. Null when the button is not assigned.
    /// </summary>
    public SceneObject? businessScreenButton => _businessScreenButton?.sceneObject;
    public SceneObject? characterScreenButton => _characterScreenButton?.sceneObject;
    public SceneObject? storeScreenButton => _storeScreenButton?.sceneObject;
    /// <summary>
    /// A flag for callers to read; setting it does not reach into the ScreenButton objects.
    /// </summary>
    public bool canUseScreenButtons { get; private set; } = true;

    [Seam("shows nothing")]
    public void Initialize() { }

    [Seam("shows nothing")]
    public void UpdateHud() { }

    /// <summary>
    /// Passes false twice, so a hidden group is not interactable either. Showing it again sets
    /// interaction from the argument, which is true by default.
    /// </summary>
    public void HideTopHud() => Show(_topHudGroup, false, false);
    public void HideBottomHud() => Show(_bottomHudGroup, false, false);
    public void ShowTopHud(bool allowInteraction = true) => Show(_topHudGroup, true, allowInteraction);
    public void ShowBottomHud(bool allowInteraction = true) => Show(_bottomHudGroup, true, allowInteraction);

    /// <summary>
    /// Opacity jumps straight to 1 or 0. Interaction is a separate argument, so ShowTopHud(false)
    /// gives a group that is visible but does not react. A group that is not assigned is ignored.
    /// </summary>
    static void Show(OpacityGroup? group, bool isShown, bool isInteractable)
    {
        if (group == null)
            return;
        group.alpha = isShown ? 1 : 0;
        group.interactable = isInteractable;
    }

    /// <summary>
    /// Leaves the opacity alone, and lasts until the next show or hide of this group writes
    /// interactable again.
    /// </summary>
    public void SetTopHudInteractable(bool isInteractable) => _topHudGroup?.interactable = isInteractable;
    public void SetBottomHudInteractable(bool isInteractable) => _bottomHudGroup?.interactable = isInteractable;

    [Seam("only remembers that they may be used")]
    public void ConditionalEnableScreenButtons() => canUseScreenButtons = true;

    [Seam("only remembers that they may not be used")]
    public void DisableScreenButtons() => canUseScreenButtons = false;

    [Seam("leaves the buttons")]
    public void EnableScreenNavigation() { }

    [Seam("leaves the buttons")]
    public void DisableScreenNavigation() { }

    public void PlayBusinessButtonGlow() => Glow(businessScreenButton);
    public void PlayCharacterButtonGlow() => Glow(characterScreenButton);
    public void PlayStoreButtonGlow() => Glow(storeScreenButton);

    [Seam("nothing glows")]
    public void PlayPlayerProfileButtonGlow() { }

    /// <summary>
    /// A missing button or Animator is passed over silently, so callers need not check before
    /// asking for a glow.
    /// </summary>
    static void Glow(SceneObject? button) => button?.Get<Animator>()?.SetTrigger("GlowOnce");

    public void RefreshVideoAdButton() => videoAdsButton?.UpdateState();

    /// <summary>
    /// Three of the types lead to the character button. A type without an arm throws, so a new one
    /// must be given its button here.
    /// </summary>
    public Placement? GetScreenButtonTransfromForUpgradeableType(UpgradeableType upgradeableType) => upgradeableType switch
    {
        UpgradeableType.Business => businessScreenButton?.placement,
        UpgradeableType.Character or UpgradeableType.Costume or UpgradeableType.Repeater => characterScreenButton?.placement,
        _ => throw new NotImplementedException(),
    };

    /// <summary>
    /// A shard of neither kind throws, while a known kind whose button is not assigned gives null,
    /// so the two cases reach the caller differently.
    /// </summary>
    public Placement? GetScreenButtonTransformForShard(IShardData shardData) => shardData switch
    {
        IAbstractCharacterUnlockShardData => characterScreenButton?.placement,
        ITimeSkipShardData => storeScreenButton?.placement,
        _ => throw new NotImplementedException(),
    };

    /// <summary>
    /// Returns the method itself, to be run when the caller chooses. Its arms must name the same
    /// buttons as GetScreenButtonTransformForShard, or the glow would appear away from the
    /// placement given there.
    /// </summary>
    public Action GetScreenButtonGlowActionForShard(IShardData shardData) => shardData switch
    {
        IAbstractCharacterUnlockShardData => PlayCharacterButtonGlow,
        ITimeSkipShardData => PlayStoreButtonGlow,
        _ => throw new NotImplementedException(),
    };
}

/// <summary>Opens a screen from the HUD.</summary>
public sealed class ScreenButton : Component
{
    public ScreenID screen { get; private set; }
    /// <summary>
    /// True from the start, so a button counts as usable until UnconditionalDisable is called.
    /// </summary>
    public bool interactable { get; private set; } = true;

    [Seam("stays as it is")]
    public void ConditionalEnable() => interactable = true;

    [Seam("stays as it is")]
    public void UnconditionalDisable() => interactable = false;
}
