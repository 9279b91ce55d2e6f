namespace Gildenrow;

public sealed partial class SeasonService
{
    public void ShowCurrentSeasonIntroPlotPoint(bool isFullScreen)
    {
        var story = UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent
            ? DataManager.instance.GetEventIntroPlotpoint() : currentSeasonData?.introPlotPointSequenceData;
        if (story == null)
            return;
        // An event's story waits until the loading dialog has closed.
        if (ScreenManager.instance?.GetDialog<EventLoadingDialog>() is { } tram)
            tram.onClosed += _ => Tell();
        else
            Tell();

        void Tell() => PlotPointDialog.ShowPlotPointSequence(story, null, null, true, isFullScreen, true);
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
        screens.ShowDialogAsync<NewSeasonDialog>("NewSeasonDialog", true, false, dialog =>
        {
            dialog.Show(season);
            map?.ShowMultiplierButton(true);
            dialog.onClosed += _ => onClosed();
        }, onNotShown: onClosed);
        screens.ShowOverlay(Colour.Black, 1);
        screens.keepOverlayActive = false;
    }
}
