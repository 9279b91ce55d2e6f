namespace Gildenrow;

public partial class SeasonService
{
    const string NotYetEnding = "the season goes on";

#pragma warning disable CS0067 // raised by the season's end and the tutorials to come
    public event Action? OnResetAfterAscension;
    public event Action? OnCostumeFTUEStarted;
    public event Action? OnCostumeFTUEComplete;
    public event Action? OnRepeaterFTUEStarted;
    public event Action? OnRepeaterFTUEComplete;
#pragma warning restore CS0067

    [Seam(NotYetEnding)]
    public void EndSeason() { }

    [Seam(NotYetEnding)]
    public void ResumeBossFight() { }

    [Seam("the tutorial is skipped; the caller goes on")]
    public void TryRunCostumeFTUE(Action? onComplete) => onComplete?.Invoke();

    [Seam("the tutorial is skipped; the caller goes on")]
    public void TryRunRepeatersFTUE(Action? onComplete) => onComplete?.Invoke();

    public bool CanAdvanceToAscension() => ScreenManager.instance is not
        ({ inCharacterRevealSequence: true } or { inCharacterPlotPoint: true } or { inOffSeasonDialog: true } or { inNewCharacterPresentation: true });

    public void ShowCurrentSeasonIntroPlotPoint(bool isFullScreen)
    {
        if (currentSeasonData is not { } season)
            return;
        var story = UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent
            ? DataManager.instance.GetEventIntroPlotpoint() : season.introPlotPointSequenceData;
        if (story != null)
            PlotPointDialog.ShowPlotPointSequence(story, null, null, true, isFullScreen, true);
    }

    void ShowNewSeasonDialogAndPlotPoint(SeasonData season)
    {
        var screens = ScreenManager.instance;
        screens.ShowDialogAsync<NewSeasonDialog>("NewSeasonDialog", true, false, dialog =>
        {
            dialog.Show(season);
            (screens.mapScreen ?? screens.GetScreenFromScreenID(ScreenID.Map) as MapScreen)?.ShowMultiplierButton(true);
            dialog.onClosed += _ => ShowCurrentSeasonIntroPlotPoint(false);
        });
        screens.ShowOverlay(new Colour(0, 0, 0), 1);
        screens.keepOverlayActive = false;
    }
}
