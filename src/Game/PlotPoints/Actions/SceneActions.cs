/*
 * Builds and plays a scene through the plot point delegate: a template is set as the stage, slots
 * are filled, then lines, shots and animations follow. Steps that take effect at once override
 * PreviewPerform, while those that may take time return an iterator from Perform. Group actions do
 * no work of their own here but hand out their parts through subActions. Animations find their
 * object through a PlotPointObjectReference, which is resolved against the delegate when it is
 * needed.
 */
namespace Gildenrow;

// The steps of a scene.

/// <summary>A line, until the reader goes on.</summary>
public sealed class Dialogue : PlotPointAction
{
    string _character = "";
    LocalizableString _text = new();
    OffscreenBubbleType _offscreenBubbleType;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        // Sharing is allowed only while the line is up; the last statement of this method takes it
        // back.
        plotPoint.shareAllowed = true;
        plotPoint.SetDialogueText(_character, _text.GetLocalized(), _offscreenBubbleType);
        plotPoint.SetContinueButtonActive(true);
        // Taken just before the wait, in unscaled time, so the reading time doesn't depend on the
        // game's time scale.
        var shown = FrameTime.unscaledNow;
        yield return plotPoint.WaitForInput();

        // The view is reported only when the sequence has data, since name, index and total come
        // from there. The bubble is hidden either way.
        if (plotPoint.plotPointSequenceData is { } story)
            Vantry.Instance.SendEvent(new PlotPointDialogViewedEvent(story.name, 0, story.GetDialogActionIndex(this), story.GetTotalDialogActions(), FrameTime.unscaledNow - shown));
        plotPoint.SetContinueButtonActive(false);
        plotPoint.ShowCharacterBubble(_character, false, _offscreenBubbleType);
        plotPoint.shareAllowed = false;
    }
}

/// <summary>Tells that a line has been read, and for how long.</summary>
public sealed class PlotPointDialogViewedEvent(string? plotPointName, int plotPointNumber, int dialogScreenNumber, int totalDialogScreens, float duration)
    : ZRWVantryEvent("dialogEvent", ("name", FormatString(plotPointName, PLOT_POINT_NAME_SIZE)), ("plot_point", plotPointNumber),
        ("dialog_screen", dialogScreenNumber), ("total_dialog", totalDialogScreens), ("duration", MathF.Floor(duration)))
{
    /// <summary>
    /// Handed to FormatString together with the name. The duration is rounded down, so 3.9 is sent
    /// as 3.
    /// </summary>
    public const int PLOT_POINT_NAME_SIZE = 64;
}

public sealed class DialogueSet : PlotPointGroupAction
{
    List<Dialogue> _lines = [];

    public IReadOnlyList<Dialogue> lines => _lines;
    public override IEnumerable<PlotPointAction> subActions => _lines;
}

public sealed class SceneSetup : PlotPointGroupAction
{
    SetTemplate? _setTemplate;
    List<SetupSlot> _slotSetup = [];

    /// <summary>
    /// The template comes before the slots, because a slot can only be filled on a stage that is
    /// there. Two slots give template, first slot, second slot.
    /// </summary>
    public override IEnumerable<PlotPointAction> subActions => _slotSetup.Prepend<PlotPointAction>(_setTemplate!);
}

public sealed class SetTemplate : PlotPointAction
{
    AssetReferenceTemplate _template = new();

    public override void PreviewPerform(IPlotPointDelegate plotPoint) => plotPoint.SetTemplate(_template.asset!);
}

/// <summary>Somebody comes onto the stage: a person in the costume of their choice, or a picture.</summary>
public sealed class SetupSlot : PlotPointAction
{
    string _slotName = "", _characterName = "";
    AssetReferenceTemplate _costume = new();
    AssetReferenceAbstractCharacterData _abstractCharacter = new();
    bool _flip;

    public override void PreviewPerform(IPlotPointDelegate plotPoint)
    {
        // An authored costume wins over the one the character wears now. If neither gives a
        // template, the slot is left as it is.
        if ((_costume.asset ?? _abstractCharacter.asset?.currentCostume?.puppetTemplate) is { } puppet)
            plotPoint.SetUpSlot(_slotName, _characterName, puppet, _flip);
    }
}

public sealed class ClearSlot : PlotPointAction
{
    string _slotName = "";

    public override void PreviewPerform(IPlotPointDelegate plotPoint) => plotPoint.ClearSlot(_slotName);
}

public sealed class TransitionShot : PlotPointAction
{
    string _shot = "";
    ShotTransition _transition;
    float _transitionTime = 0.5f;
    Curve _customCurve = new();

    /// <summary>
    /// The delegate's own iterator is returned, so this step lasts as long as that one runs.
    /// </summary>
    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => plotPoint.TransitionShot(_shot, _transition, _transitionTime, _customCurve);
}

/// <summary>Plays a state of somebody on the stage, or of the stage itself, and waits for as many rounds of it.</summary>
public sealed class PlayAnimationState : PlotPointAction
{
    int _waitLoops;
    PlotPointAnimation _animation = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => _animation.WaitForAnimation(plotPoint, _waitLoops);
}

public sealed class PlotPointAnimation
{
    /// <summary>
    /// Unless another reference is authored, the animation belongs to the stage itself.
    /// </summary>
    PlotPointObjectReference _root = new PlotPointRootReference();
    string _animationState = "";
    /// <summary>
    /// Length of one loop in seconds, as authored; it isn't read from the animator.
    /// </summary>
    float _animationLength;

    /// <summary>
    /// Looks for the animator on the resolved object or below it. If object or animator is missing,
    /// nothing plays and no error is raised.
    /// </summary>
    public void Play(IPlotPointDelegate plotPoint) => _root.Resolve(plotPoint)?.GetInChildren<Animator>()?.Play(_animationState);

    public IEnumerator WaitForAnimation(IPlotPointDelegate plotPoint, int waitLoops)
    {
        Play(plotPoint);
        // Three loops of 1.5 seconds wait 4.5 seconds. With zero loops the state is started and
        // the sequence goes on without waiting. The wait is the same whether or not an animator
        // was found.
        for (var loop = 0; loop < waitLoops; loop++)
            yield return new WaitSeconds(_animationLength);
    }
}

/// <summary>Names something on the stage.</summary>
public abstract class PlotPointObjectReference : DataAsset
{
    public abstract SceneObject? Resolve(IPlotPointDelegate plotPoint);
}

public sealed class PlotPointCharacterReference : PlotPointObjectReference
{
    string _character = "";

    /// <summary>
    /// Looked up by name at each call, so the result follows whoever is on the stage then.
    /// </summary>
    public override SceneObject? Resolve(IPlotPointDelegate plotPoint) => plotPoint.LookupCharacterRoot(_character);
}

public sealed class PlotPointRootReference : PlotPointObjectReference
{
    public override SceneObject? Resolve(IPlotPointDelegate plotPoint) => plotPoint.LookupTemplateRoot();
}

/// <summary>One comes from the left, then one from the right.</summary>
public sealed class Slide : PlotPointGroupAction
{
    PlayAnimationState? _leftAnimationAction, _rightAnimationAction;

    /// <summary>
    /// OfType drops a side that is null, so a slide with only the right one set yields a single
    /// action. The order stays left, then right.
    /// </summary>
    public override IEnumerable<PlotPointAction> subActions => new[] { _leftAnimationAction, _rightAnimationAction }.OfType<PlotPointAction>();
}

/// <summary>The film crew's microphone leans into the picture.</summary>
public sealed class ShowBoomMic : PlotPointAction
{
    bool _useRightSide;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        var stage = plotPoint.LookupTemplateRoot();
        // One microphone is switched on and the other off, so that a later use with the other side
        // swaps them. A missing stage or microphone is passed over.
        stage?.Find("BoomMicRight")?.SetActive(_useRightSide);
        stage?.Find("BoomMicLeft")?.SetActive(!_useRightSide);
        yield return null;
    }
}
