/*
 * Steps that teach the player on the live game. Each LessonAction names a LessonTarget, and Reach
 * waits for it, finds it, brings it into view and hands it to the step. A usual lesson runs Dim,
 * which darkens the rest, then ShowFinger, then Highlight, which waits for the press and clears
 * both away. The steps hand nothing to each other directly: what they share is the one DimScreen
 * and the one FloatingFinger. When the thing can't be found, Dim and Highlight abandon the plot
 * point, while ShowFinger just shows nothing.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>
/// The last two names are second names for 0 and 1, so BusinessScreenButton and
/// BusinessUpgradeScreenButton are the same value in every switch.
/// </summary>
public enum BottomHudButtons { BusinessUpgradeScreenButton, CharacterUpgradeScreenButton, StoreScreenButton, BusinessScreenButton = 0, CharacterScreenButton = 1 }

/// <summary>
/// The first three values are indexes into the array in LessonTarget.FindPurses, so they must keep
/// the order of that array, and All must stay outside it.
/// </summary>
public enum CurrencyBars { IdleCurrencyBar, SoftCurrencyBar, HardCurrencyBar, All }

public enum MapButtons { AddCustomerButton, BuyBusinessButton, AutomateBusinessButton, CollectBubble }

/// <summary>
/// LessonTarget.FindConfirmButton tells only UpgradeBusinessAutomation apart from the others.
/// </summary>
public enum ActionableConfirmDialogs { AutomateBusiness, StoreLiquorBuy, StoreTrunkBuy, UpgradeBusinessAutomation, StoreTimeSkipBuy }

public enum ActionableEventDialogs { ReturnToMainGame }

public enum ActionableDialogButtons { Confirm, Cancel, Close }

public enum ActionableCloseButtonScreens { BusinessUpgradeScreen, StoreScreen, CharacterScreen }

public enum StoreCardType { Trunks, Liquor, DazeVodaz, TimeSkip }

public enum TapTarget { TapCardToEquip, TapDetailsButton }

public enum RewardSettingType { Free, Paid, Bonus }

/// <summary>A step that speaks of something on the live game: what, and the particulars that this kind of thing needs.</summary>
public abstract class LessonAction : PlotPointAction
{
    /// <summary>
    /// A key of the table in LessonTarget. A name that isn't there throws when target is read.
    /// </summary>
    string _target = "";
    /// <summary>
    /// Which of these settings count depends on the target: BusinessCard reads the business,
    /// StoreCard the card type with a crate or an index. The others can stay at their defaults.
    /// </summary>
    AssetReferenceBusinessData _business = new();
    AssetReferenceAbstractCharacterData _abstractCharacter = new(), _repeater = new();
    AssetReferenceCostumeData _costume = new();
    AssetReferenceGoalTargetData _goalTarget = new();
    AssetReferenceCrateData _crate = new();
    int _index = 0;
    BottomHudButtons _bottomHudButton = 0;
    CurrencyBars _currencyBar = 0;
    MapButtons _mapButton = 0;
    ActionableConfirmDialogs _confirmDialog = 0;
    ActionableEventDialogs _eventDialog = 0;
    ActionableDialogButtons _eventDialogButton = 0;
    ActionableCloseButtonScreens _screenID = 0;
    StoreCardType _storeCardType = 0;
    TapTarget _tapTarget = 0;
    RewardSettingType _rewardSettingType = 0;
    bool _onDetailsButton = false;

    public BusinessData? business => _business.asset;
    /// <summary>
    /// The repeater counts only when no abstract character is set, so targets can ask for one
    /// character and needn't know which field it came from.
    /// </summary>
    public AbstractCharacterData? character => _abstractCharacter.asset ?? _repeater.asset;
    public CostumeData? costume => _costume.asset;
    public GoalTargetData? goal => _goalTarget.asset;
    public CrateData? crate => _crate.asset;
    public int index => _index;
    public BottomHudButtons bottomHudButton => _bottomHudButton;
    public CurrencyBars currencyBar => _currencyBar;
    public MapButtons mapButton => _mapButton;
    public ActionableConfirmDialogs confirmDialog => _confirmDialog;
    public ActionableEventDialogs eventDialog => _eventDialog;
    public ActionableDialogButtons eventDialogButton => _eventDialogButton;
    public ActionableCloseButtonScreens screenID => _screenID;
    public StoreCardType storeCardType => _storeCardType;
    public TapTarget tapTarget => _tapTarget;
    public RewardSettingType rewardSettingType => _rewardSettingType;
    public bool onDetailsButton => _onDetailsButton;

    protected LessonTarget target => LessonTarget.Get(_target);

    /// <summary>Waits for what can be expected to come, and finds nothing where it doesn't.</summary>
    protected IEnumerator Reach(IPlotPointDelegate plotPoint, Action<SceneObject> found)
    {
        var target = this.target;
        // A target without a screen is never elsewhere. For BusinessCard, a player on the map
        // keeps the step waiting while nothing is dimmed. If a dim is active there, the wait ends
        // at once and the step leaves without finding anything.
        bool IsElsewhere() => target.screen != ScreenID.None && ScreenManager.instance.currentScreenID != target.screen;
        // Who left the lit screen isn't kept in the dark on another one.
        yield return plotPoint.Meanwhile(PlotPointWaits.For(() => IsElsewhere() ? DimScreen.IsActive() : target.isReady(this)));
        // A list that has just opened doesn't know its places yet.
        if (target.screen != ScreenID.None)
            yield return new WaitForEndOfFrame();
        // Checked again because the player may have changed screens during the waits, and the
        // thing may be missing or destroyed. Then found is never called, which is how the caller
        // learns of it.
        if (IsElsewhere() || target.find(this) is not { isAlive: true } thing)
            yield break;
        // A thing the dim has already lifted isn't scrolled to again.
        if (target.approach != null && !IsLifted(thing))
            yield return target.approach(thing);
        found(thing);
    }

    /// <summary>
    /// Without a dim screen the comparison is null == true, so nothing counts as lifted.
    /// </summary>
    protected static bool IsLifted(SceneObject thing) => DimScreen.GetDimScreen()?.IsLifted(thing) == true;
}

/// <summary>Darkens everything else.</summary>
public sealed class Dim : LessonAction
{
    bool _disableButton = false;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        SceneObject? found = null;
        yield return Reach(plotPoint, thing => found = thing);
        // What isn't there can't be taught, and the next steps would only wait for it again.
        if (found == null)
            plotPoint.Abandon();
        // Abandon doesn't end this routine, so a missing thing has to leave here, as does a
        // missing dim screen.
        if (found == null || DimScreen.GetOrCreateDimScreen() is not { } dim)
            yield break;
        // The target's own list goes before the found thing alone. OfType drops the nulls: three
        // currency bars of which one is missing give two to lift.
        var lifted = (target.lifted?.Invoke(this) ?? [found]).OfType<SceneObject>().ToArray();
        // Told before the dim makes its duplicates, so what the target changes here is already in
        // place when they are made.
        target.onLifted?.Invoke(true);
        yield return dim.createDuplicatesAndSetDim(lifted, target.isForShow || _disableButton);
        foreach (var thing in lifted)
            dim.Glow(thing);
    }
}

/// <summary>Points at it.</summary>
public sealed class ShowFinger : LessonAction
{
    FloatingFingerState _fingerState = 0;
    float _x = 0, _y = 0;
    bool _flip = false;

    /// <summary>
    /// Where Reach finds nothing, no finger is set up and the sequence goes on.
    /// </summary>
    public override IEnumerator Perform(IPlotPointDelegate plotPoint) =>
        Reach(plotPoint, thing => FloatingFinger.GetOrCreateFloatingFinger()?.Setup(thing, new Vector2(_x, _y), _fingerState, _flip));
}

/// <summary>Waits until the player has pressed it. The press does what it always does; then dim and finger go.</summary>
public sealed class Highlight : LessonAction
{
    /// <summary>
    /// How long, in the units of FrameTime, the player may be without a pressable button before the
    /// step gives up.
    /// </summary>
    const float VainPatience = 0.5f;

    bool _forceState = false;
    MultiBuyState _stateToSet = 0;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        if (_forceState && MultiBuyService.instance.multiBuyState != _stateToSet)
            MultiBuyService.instance.Next();
        // Below, && binds before ||: the step is given up when the thing is missing, or when a dim
        // is active that hasn't lifted it. Without a dim, whatever was found will do.
        SceneObject? found = null;
        yield return Reach(plotPoint, thing => found = thing);
        // Nobody can press what isn't there or lies in the dark, and what follows builds on the press.
        if (found == null || DimScreen.IsActive() && !IsLifted(found))
            plotPoint.Abandon();
        else
            yield return target.isForShow ? WaitForTap(plotPoint, found) : WaitForPress(plotPoint, found);
        // Also reached after Abandon, so a given-up lesson doesn't leave its dim or finger behind.
        End();
    }

    /// <summary>
    /// Runs twice when a step succeeds, at the tap or press and again at the end of Perform, so
    /// both calls must bear repeating.
    /// </summary>
    static void End()
    {
        DimScreen.GetDimScreen()?.removeDim();
        FloatingFinger.Remove();
    }

    IEnumerator WaitForTap(IPlotPointDelegate plotPoint, SceneObject thing)
    {
        // Kept in a local so that the handler is taken off the same dim it was added to.
        var dim = DimScreen.GetDimScreen();
        Glow(thing, true);
        dim?.OnPlayerTap += plotPoint.HandlePlayerTap;
        try
        {
            // However the wait ends, the finally clause removes the handler, stops the glow and
            // tells the target that its lesson is over.
            yield return plotPoint.WaitForInput();
        }
        finally
        {
            dim?.OnPlayerTap -= plotPoint.HandlePlayerTap;
            Glow(thing, false);
            target.onLifted?.Invoke(false);
        }
        // The tap stands for a press of its button, where it has one.
        End();
        // Clicked after End, so what it opens comes up without the old dim. EventTracker clicks
        // its info button this way, while CurrencyBar has none and clicks nothing.
        target.button?.Invoke(this)?.Click();
    }

    IEnumerator WaitForPress(IPlotPointDelegate plotPoint, SceneObject thing)
    {
        // The target's own button is preferred, because other buttons in the thing might do
        // something else. Otherwise all of them count, even inactive ones, which may become active
        // during the wait.
        Button[] buttons = target.button?.Invoke(this) is { } one ? [one] : [.. thing.GetAllInChildren<Button>(includeInactive: true)];
        var isPressed = false;
        // Starts at now, so the patience is counted from the beginning of the wait.
        var couldBePressed = FrameTime.now;
        ScreenManager.instance.mapScreen?.AddPlotPointButton(thing);
        DimScreen.GetDimScreen()?.LetTouch(thing);
        Glow(thing, true);
        foreach (var button in buttons)
            button.onClick.Add(HandlePress);
        try
        {
            // Ends on a press or when waiting is in vain, and only isPressed tells the two apart.
            yield return plotPoint.ForPlayer(() => isPressed || IsVain());
            if (!isPressed)
                plotPoint.Abandon();
        }
        finally
        {
            // The listeners must go even when the wait is cut short, or a later press would end
            // some other lesson's dim.
            foreach (var button in buttons)
                button.onClick.Remove(HandlePress);
            Glow(thing, false);
            ScreenManager.instance?.mapScreen?.RemovePlotPointButton(thing);
        }

        // What can't be paid for any more would keep the player in the dark.
        bool IsVain()
        {
            // Each moment with a live, interactable button starts the count again. With a patience
            // of 0.5, a gap of 0.4 is forgiven and one of 0.6 gives the lesson up.
            if (buttons.Any(static button => button is { isAlive: true, interactable: true }))
                couldBePressed = FrameTime.now;
            return FrameTime.now - couldBePressed > VainPatience;
        }

        // At once: what the press began may want a dim of its own.
        void HandlePress()
        {
            // This only sets the flag, and the waiting routine sees it at its next check. The dim
            // and finger go here, inside the click, before onPressed runs.
            isPressed = true;
            End();
            target.onPressed?.Invoke();
        }
    }

    static void Glow(SceneObject thing, bool isOn)
    {
        // The press may have destroyed the thing, for example by closing its dialog, and then
        // there is nothing to set back.
        if (!thing.isAlive || thing.GetInChildren<Animator>() is not { } animator)
            return;
        // The opposite trigger is reset first, since an animator keeps a trigger until a
        // transition uses it, and a leftover one could undo this change later.
        animator.ResetTrigger(isOn ? "Normal" : "Glowing");
        animator.SetTrigger(isOn ? "Glowing" : "Normal");
    }
}

/// <summary>
/// Ends the dark without a press, and does nothing when there is no dim screen.
/// </summary>
public sealed class RemoveDim : PlotPointAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => DimScreen.GetDimScreen()?.removeDim();
}

public sealed class SetDimColour : PlotPointAction
{
    Colour _colour = DimScreen.DIM_SCREEN_DEFAULT_COLOUR;

    public override void PreviewPerform(IPlotPointDelegate plotPoint) => DimScreen.SetDimColour(_colour);
}

public sealed class ResetDimColour : PlotPointAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => DimScreen.ResetDimColour();
}

public sealed class HideFloatingFinger : PlotPointAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => FloatingFinger.Remove();
}
