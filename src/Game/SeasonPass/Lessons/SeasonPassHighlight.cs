namespace Gildenrow;

/// <summary>A highlight of the pass. It waits for what a press brings, not for the press.</summary>
public abstract class SeasonPassHighlight : LessonAction
{
    protected static ScreenManager screens => ScreenManager.instance;
    protected static SeasonPassDialog? pass => screens.GetDialog<SeasonPassDialog>();

    /// <summary>Lets the player use the thing until it has happened.</summary>
    protected static IEnumerator Offer(IPlotPointDelegate plotPoint, SceneObject thing, Func<bool> hasHappened)
    {
        DimScreen.GetDimScreen()?.LetTouch(thing);
        return plotPoint.ForPlayer(() => hasHappened() || !thing.isAlive);
    }

    protected static void End()
    {
        DimScreen.GetDimScreen()?.removeDim();
        FloatingFinger.Remove();
    }
}
