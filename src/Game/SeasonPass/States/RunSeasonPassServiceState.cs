namespace Gildenrow;

public sealed class RunSeasonPassServiceState(bool isNewSeasonPass) : SeasonPassServiceStateBase
{
    const float SecondsBetweenLooks = 5, SecondsBetweenRenewals = 3600;

    double _nextRenewal;

    protected override IEnumerator Run()
    {
        var settings = service.GetSettings()!;
        if (isNewSeasonPass)
            UserData.current!.permanentUserDataProgress!.BeginPass(settings.ChallengeID);
        SeasonPassController.instance.Initialize(settings);
        do
        {
            // Also at the very end: from then on the button reads "FINISHED", and a tap on it must find the presents.
            var left = (float)service.GetTimeLeftInSeason().TotalSeconds;
            yield return new WaitSeconds(Math.Clamp(left, 0, SecondsBetweenLooks));
            RenewDecision();
        }
        while (IsSeasonPassSettingsValid());
    }

    // Renews the cached feature flag every hour while online: its day of offline validity must count from the last connection.
    void RenewDecision()
    {
        var (now, flags) = (Clock.monotonicSeconds, FeatureSettings.instance);
        if (now < _nextRenewal || !ConnectionTester.isConnected || !flags.hasFetchedSettings)
            return;
        _nextRenewal = now + SecondsBetweenRenewals;
        ActivateSeasonPassServiceState.Remember(flags.GetFeature(FeatureSettings.Feature.seasonPassEnabled));
    }

    protected override SeasonPassServiceStateBase LeaveState() => new FinishSeasonPassServiceState();
}
