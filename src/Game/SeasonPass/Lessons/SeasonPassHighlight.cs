namespace Gildenrow;

/// <summary>A highlight of the season pass. It waits for the effect of a press, not for the press.</summary>
public abstract class SeasonPassHighlight : LessonAction
{
    public override LessonVerbs verb => LessonVerbs.Highlight;

    protected static SeasonPassDialog? pass => screens.GetDialog<SeasonPassDialog>();

    /// <summary>Lets the player use the object until the condition holds or the object is destroyed.</summary>
    protected IEnumerator Offer(IPlotPointDelegate plotPoint, SceneObject thing, Func<bool> hasHappened) =>
        AwaitPlayer(plotPoint, () => hasHappened() || !thing.isAlive);
}
