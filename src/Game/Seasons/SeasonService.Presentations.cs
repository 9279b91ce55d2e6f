namespace Gildenrow;

public sealed partial class SeasonService
{
    /// <summary>Tells the story that begins the season or the fair. One that was cut short is owed, and comes again.</summary>
    public void ShowCurrentSeasonIntroPlotPoint(bool isFullScreen, Action? onComplete = null)
    {
        var progression = UserData.current!.currentUserDataProgress!;
        var story = UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent
            ? DataManager.instance.GetEventIntroPlotpoint() : currentSeasonData?.introPlotPointSequenceData;
        progression.owesIntroduction = story != null;
        if (story == null)
        {
            onComplete?.Invoke();
            return;
        }
        // An event's story waits until the loading dialog has closed.
        if (ScreenManager.current?.GetDialog<EventLoadingDialog>() is { } tram)
            tram.onClosed += _ => Tell();
        else
            Tell();

        void Tell() => PlotPointDialog.ShowPlotPointSequence(story, null, HandleToldToItsEnd, true, isFullScreen, true);

        void HandleToldToItsEnd()
        {
            progression.owesIntroduction = false;
            onComplete?.Invoke();
        }
    }

    internal void ShowNewSeasonDialogAndPlotPoint(SeasonData season, Action? onComplete = null) =>
        ShowNewSeasonDialog(season, () =>
        {
            ScreenManager.instance.HideOverlay();
            ShowCurrentSeasonIntroPlotPoint(false, onComplete);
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
