namespace Gildenrow;

// Once a pass, its story introduces it as soon as the player is left alone in town.
public sealed partial class SeasonPassController
{
    Task? _ftueRoutine;

    public bool IsFtuePlaying => _ftueRoutine is { Running: true };

    public void PlaySeasonPassFtue()
    {
        if (_settings is { IsChallengeActive: true } settings && !IsCurrentSeasonPassEnded() && !status.hasSeenFTUE && !IsFtuePlaying)
            _ftueRoutine = new Task(Introduce(settings));
    }

    static IEnumerator Introduce(SeasonPassChallengeSettings settings)
    {
        yield return new WaitUntil(static () => Preloader.current == null
            && BaseGameController.current is { isInitialized: true } && SeasonService.current is { isInitialized: true });
        if (GameController.WillFtueBeShown())
            yield return null;
        yield return new WaitUntil(static () => IsCurrentSeasonPassEnded() || IsLeftAlone());
        if (IsCurrentSeasonPassEnded() || settings.FTUEPlotPoint == ""
            || DataManager.instance.coreConfigurationData.GetSeasonPassPlotPointByName(settings.FTUEPlotPoint) is not { } story)
            yield break;
        PlotPointDialog.ShowOverlaySequence(story, static () =>
        {
            status.hasSeenFTUE = true;
            ThreadUtility.RunOnMainThread(static () => UserService.instance.SaveData());
        });
        SeasonPassUtility.Report("seasonPassStart");
    }

    static bool IsLeftAlone() => !SequenceService.instance.isSequenceActive && ScreenManager.instance.CanShowPermanentDialogOnMapScreen();
}
