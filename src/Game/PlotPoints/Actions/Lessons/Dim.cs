namespace Gildenrow;

/// <summary>Darkens everything but its target.</summary>
public sealed class Dim : LessonAction
{
    bool _disableButton = false;

    public override LessonVerbs verb => LessonVerbs.Dim;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        yield return AwaitTarget(plotPoint);
        if (target.darkensFirst(this) && DimScreen.GetOrCreateDimScreen() != null && target.secondsBeforeLift > 0)
            yield return new WaitSeconds(target.secondsBeforeLift);
        yield return AwaitInSight(plotPoint, () => target.isReadyForDim(this));

        SceneObject? found = null;
        yield return Find(thing => found = thing);
        var lifted = (target.lifted?.Invoke(this) ?? [found]).OfType<SceneObject>().ToArray();
        if (lifted.Length == 0 || DimScreen.GetOrCreateDimScreen() is not { } dim)
            yield break;
        // Under a clear dim the dialog keeps its own overlay, or the screen behind it would be as bright as the dialog.
        if (!dim.isClear)
            PlotPointDialog.DropSharedOverlay();
        HoldUntilHighlighted(plotPoint, found);
        var lift = dim.StartRoutine(LiftAndGlow(dim, lifted));
        if (target.isLiftAwaited)
            yield return lift;
    }

    IEnumerator LiftAndGlow(DimScreen dim, SceneObject[] things)
    {
        yield return dim.createDuplicates([.. things, .. things.Select(WayOut).OfType<SceneObject>()], target.isForShow);
        if (target.isForShow)
            yield break;
        foreach (var thing in things)
            dim.Glow(thing);
    }

    // What lies in a dialog or on a screen can be left by its X, as always.
    static SceneObject? WayOut(SceneObject thing) =>
        (thing.GetInParents<DialogBase>()?.sceneObject ?? thing.GetInParents<ScreenBase>()?.sceneObject)
            ?.GetAllInChildren<Button>().Find(static button => button.name == "close")?.sceneObject;

    // The target's Highlight undoes both holds; onCutShort undoes them if the lesson ends before that.
    void HoldUntilHighlighted(IPlotPointDelegate plotPoint, SceneObject? thing)
    {
        if (target.hold is { } hold)
        {
            hold(true);
            plotPoint.onCutShort += () => hold(false);
        }
        if (_disableButton && thing?.Get<Button>() is { interactable: true } button)
        {
            button.interactable = false;
            plotPoint.onCutShort += () => button.interactable = true;
        }
    }
}
