namespace Gildenrow;

/// <summary>A step that may have to wait. Its story can give it another limit than the usual one, or none.</summary>
public abstract class WaitingAction : PlotPointAction
{
    float? _patience;

    protected static ScreenManager screens => ScreenManager.instance;

    protected IEnumerator Await(IPlotPointDelegate plotPoint, Func<bool> condition, float usualPatience = PlotPointWaits.Patience) =>
        plotPoint.For(condition, _patience ?? usualPatience);

    /// <inheritdoc cref="PlotPointWaits.ForPlayer"/>
    protected IEnumerator AwaitPlayer(IPlotPointDelegate plotPoint, Func<bool> hasHappened, ScreenID place = ScreenID.None) =>
        plotPoint.ForPlayer(hasHappened, place, _patience ?? PlotPointWaits.PlayersPatience);
}
