namespace Gildenrow;

// Once a pass, its story introduces it as soon as the player is left alone in town.
public sealed partial class SeasonPassController
{
    bool isIntroductionDue => _settings is { IsChallengeActive: true } && !IsCurrentSeasonPassEnded() && !status.hasSeenFTUE;

    public void PlaySeasonPassFtue()
    {
        if (!isIntroductionDue)
            return;
        // By its turn another pass may have begun.
        SequenceService.instance.QueueSequence(static end => instance.Introduce(end),
            static () => UserDataService.instance.contentMode == UserData.Content.Permanent && OwedStories.isRightMoment,
            nameof(PlaySeasonPassFtue));
    }

    void Introduce(Action end)
    {
        if (!isIntroductionDue || _settings!.FTUEPlotPoint == ""
            || DataManager.instance.coreConfigurationData.GetSeasonPassPlotPointByName(_settings.FTUEPlotPoint) is not { } story)
        {
            end();
            return;
        }
        SeasonPassUtility.Report("seasonPassStart");
        PlotPointDialog.ShowOverlaySequence(story, onComplete: end, onTold: static () =>
        {
            status.hasSeenFTUE = true;
            ThreadUtility.RunOnMainThread(static () => UserService.instance.SaveData());
        }, onPutOff: _ => PlaySeasonPassFtue());
    }
}
