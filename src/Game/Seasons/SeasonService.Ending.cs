namespace Gildenrow;

// The season's last act: its story, the boss, the finale's trunk, and the way into the next season.
public sealed partial class SeasonService
{
    public event Action? OnResetAfterAscension;

    static FinaleBossState fight => UserDataService.instance.finaleBossState!;

    public void EndSeason()
    {
        if (currentSeasonData is not { } season || UserData.current!.goal < season.goalsUntilComplete)
            return;
        bossFightPending = true;
        foreach (var business in UserData.current.businesses!)
            if (business.isBuilt)
                business.DeactivateBusiness();
        StartRoutine(EndSeasonSequence(season));
    }

    /// <summary>The fight was interrupted: it begins again.</summary>
    public void ResumeBossFight() => StartRoutine(BossCrateAndPromoSequence());

    IEnumerator EndSeasonSequence(SeasonData season)
    {
        endSeasonSequencePending = true;
        try
        {
            if (season.endSeasonPlotPointSequenceData is { } story)
                yield return Until.Called(done => PlotPointDialog.ShowOverlaySequence(story, null, done));
            yield return BossCrateAndPromoSequence();
        }
        finally
        {
            bossFightPending = endSeasonSequencePending = false;
        }
    }

    IEnumerator BossCrateAndPromoSequence()
    {
        var settings = BaseGameController.instance.settings;
        try
        {
            // Who leaves from here on finds the season as it is now.
            GenericStore.instance.SaveSync(StoreServiceType.Local);
            settings.BlockSaving(this);
            var season = currentSeasonData!;
            fight.InitializeBossFight();
            if (season.finaleBossData is { } boss)
            {
                yield return BossFightSequence(boss);
                yield return BossFightCrateSequence(boss);
            }
            while (!CanAdvanceToAscension())
                yield return null;
            Ascend(season);
            settings.ReleaseSaving(this);

            yield return ScreenManager.instance.LoginToGameServicesIfNeeded(null);
            GenericStore.instance.SaveAsync(null, StoreServiceType.Remote);
            if (currentSeasonData is { } next)
                yield return Welcome(next);
        }
        finally
        {
            if (isAlive)
                settings.ReleaseSaving(this);
        }
    }

    IEnumerator BossFightSequence(FinaleBossData boss) => Until.Called(done =>
    {
        ScreenManager.instance.ShowDialogAsync<FinaleBossFightDialog>("FinaleBossFightDialog", true, false, dialog =>
        {
            dialog.onClosed += _ => done();
            dialog.Setup(boss);
            bossFightPending = false;
        }, onNotShown: done);
        map?.HideAllMapPanelHudElements(true, false);
    });

    static MapScreen? map => ScreenManager.instance.GetMapScreen();

    /// <summary>The trunk of the last bar reached; of the first when none was.</summary>
    static IEnumerator BossFightCrateSequence(FinaleBossData boss)
    {
        if (boss.rewardBars.ElementAtOrDefault(Math.Max(0, fight.barIndex - 1))?.rewardCrate is not { } crate)
            yield break;
        yield return Until.Called(done =>
        {
            ScreenManager.instance.RewardAndShowFinaleCrateDialog(crate, "Finale Boss Fight", "", "", "", "", false, _ => done());
            ScreenManager.instance.ShowOverlay(Colour.Black, 1);
        });
    }

    /// <summary>Somebody who came out of the finale's trunk is introduced first.</summary>
    public bool CanAdvanceToAscension() => ScreenManager.instance is not
        ({ inCharacterRevealSequence: true } or { inCharacterPlotPoint: true } or { inOffSeasonDialog: true } or { inNewCharacterPresentation: true });

    void Ascend(SeasonData season)
    {
        season.UnloadAllAssetReferences();
        ScreenManager.instance.ShowOverlay(Colour.Black, 1);
        UserDataService.instance.ResetOnAscension(1);
        OnResetAfterAscension?.Invoke();
    }

    IEnumerator Welcome(SeasonData season)
    {
        yield return Until.Called(done => ShowNewSeasonDialog(season, done));
        AchievementService.instance?.TryAwardSeasonCompleteAchievement(season);

        var screens = ScreenManager.instance;
        if (season.introPlotPointSequenceData is not { } story)
        {
            screens.HideOverlay();
            yield break;
        }
        screens.ShowOverlay(Colour.Black, 1);
        screens.keepOverlayActive = true;
        var queue = SequenceService.instance;
        queue.QueueSequence(end => PlotPointDialog.ShowOverlaySequence(story, null, () =>
        {
            screens.HideOverlay();
            end();
        }));
        queue.QueueSequence(TryRunCostumeFTUE);
        queue.QueueSequence(TryRunRepeatersFTUE);
    }
}
