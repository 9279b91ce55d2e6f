namespace Gildenrow;

/// <summary>A highlight of the season pass. It waits for the effect of a press, not for the press.</summary>
public abstract class SeasonPassHighlight : LessonAction
{
    public override LessonVerbs verb => LessonVerbs.Highlight;

    protected static SeasonPassDialog? pass => screens.GetDialog<SeasonPassDialog>();

    public sealed override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        var wasIgnoringTaps = plotPoint.ignoreTaps;
        yield return Watch(plotPoint);
        plotPoint.ignoreTaps = wasIgnoringTaps;
    }

    protected abstract IEnumerator Watch(IPlotPointDelegate plotPoint);

    /// <summary>Lets the player use the object until the condition holds or the object is destroyed.</summary>
    protected IEnumerator Offer(IPlotPointDelegate plotPoint, SceneObject thing, Func<bool> hasHappened) =>
        AwaitPlayer(plotPoint, () => hasHappened() || !thing.isAlive);
}
