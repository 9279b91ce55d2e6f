/*
 * Presents a new season: a dialog over a black overlay, then the intro story once that dialog
 * closes. ShowNewSeasonDialogAndPlotPoint supplies the closing step as a callback to
 * ShowNewSeasonDialog. The tutorial methods run their callback directly, so a caller's flow
 * continues.
 */
namespace Gildenrow;

public sealed partial class SeasonService
{
#pragma warning disable CS0067 // raised by the tutorials to come
    public event Action? OnCostumeFTUEStarted;
    public event Action? OnCostumeFTUEComplete;
    public event Action? OnRepeaterFTUEStarted;
    public event Action? OnRepeaterFTUEComplete;
#pragma warning restore CS0067

    [Seam("the tutorial is skipped; the caller goes on")]
    public void TryRunCostumeFTUE(Action? onComplete) => onComplete?.Invoke();

    [Seam("the tutorial is skipped; the caller goes on")]
    public void TryRunRepeatersFTUE(Action? onComplete) => onComplete?.Invoke();

    public void ShowCurrentSeasonIntroPlotPoint(bool isFullScreen)
    {
        // During a timed event the event's story replaces the season's own. If the chosen one is
        // null, nothing is shown; the other is not tried.
        var story = UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent
            ? DataManager.instance.GetEventIntroPlotpoint() : currentSeasonData?.introPlotPointSequenceData;
        if (story != null)
            PlotPointDialog.ShowPlotPointSequence(story, null, null, true, isFullScreen, true);
    }

    internal void ShowNewSeasonDialogAndPlotPoint(SeasonData season) =>
        ShowNewSeasonDialog(season, () =>
        {
            ScreenManager.instance.HideOverlay();
            ShowCurrentSeasonIntroPlotPoint(false);
        });

    static void ShowNewSeasonDialog(SeasonData season, Action onClosed)
    {
        var screens = ScreenManager.instance;
        // The same callback serves closing and failing to show. Without onNotShown, a dialog that
        // never appears would leave the overlay unhidden by this flow and the story unplayed.
        screens.ShowDialogAsync<NewSeasonDialog>("NewSeasonDialog", true, false, dialog =>
        {
            dialog.Show(season);
            map?.ShowMultiplierButton(true);
            dialog.onClosed += _ => onClosed();
        }, onNotShown: onClosed);
        screens.ShowOverlay(Black, 1);
        screens.keepOverlayActive = false;
    }
}
