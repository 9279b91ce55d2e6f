namespace Gildenrow;

public sealed partial class SeasonService
{
    /// <summary>The story that begins the season or the fair.</summary>
    public PlotPointSequenceData? introduction => UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent
        ? DataManager.instance.GetEventIntroPlotpoint() : currentSeasonData?.introPlotPointSequenceData;

    /// <summary>Announces the season, and tells its story on the same dark stage.</summary>
    internal void PresentSeason(Action onComplete) => ShowNewSeasonDialog(() =>
    {
        var screens = ScreenManager.instance;
        screens.StayBlack();
        OwedStories.Tell(introduction, () =>
        {
            screens.ReleaseOverlay();
            onComplete();
        });
    });

    void ShowNewSeasonDialog(Action onClosed)
    {
        var screens = ScreenManager.instance;
        screens.ShowDialogThen<NewSeasonDialog>("NewSeasonDialog", dialog =>
        {
            dialog.Show(currentSeasonData!);
            map?.ShowMultiplierButton(true);
        }, onClosed);
        // As dark as the card's own backdrop: black would flash until that is there.
        screens.ShowOverlay(ScreenManager.Night, 1);
        screens.keepOverlayActive = false;
    }
}
