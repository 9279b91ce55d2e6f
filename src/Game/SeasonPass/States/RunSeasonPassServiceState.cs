namespace Gildenrow;

public sealed class RunSeasonPassServiceState(bool isNewSeasonPass) : SeasonPassServiceStateBase
{
    const float SecondsBetweenLooks = 5;

    protected override IEnumerator Run()
    {
        var settings = service.GetSettings()!;
        if (isNewSeasonPass)
            status.challengeId = settings.ChallengeID;
        SeasonPassController.instance.Initialize(settings);
        do
            yield return new WaitSeconds(SecondsBetweenLooks);
        while (IsSeasonPassSettingsValid());
    }

    protected override SeasonPassServiceStateBase LeaveState() => new FinishSeasonPassServiceState();
}
