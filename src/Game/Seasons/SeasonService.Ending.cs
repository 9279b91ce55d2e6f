namespace Gildenrow;

// The season's last act: its story, the boss, the finale's trunk, and the way into the next season.
public sealed partial class SeasonService
{
    public event Action? OnResetAfterAscension;

    static FinaleBossState fight => UserDataService.instance.finaleBossState!;

    static IEnumerable<Business> builtBusinesses => UserData.current!.businesses!.Where(business => business.isBuilt);

    public void EndSeason()
    {
        if (endSeasonSequencePending || currentSeasonData is not { } season || UserData.current!.goal < season.goalsUntilComplete)
            return;
        bossFightPending = true;
        foreach (var business in builtBusinesses)
            business.DeactivateBusiness();
        StartRoutine(EndSeasonSequence(season, season.endSeasonPlotPointSequenceData));
    }

    /// <summary>The fight was interrupted: it begins again, without the story and while the businesses run on.</summary>
    public void ResumeBossFight()
    {
        if (currentSeasonData is not { } season)
            fight.Reset();
        else if (!endSeasonSequencePending)
            StartRoutine(EndSeasonSequence(season, null));
    }

    IEnumerator EndSeasonSequence(SeasonData season, PlotPointSequenceData? story)
    {
        endSeasonSequencePending = true;
        try
        {
            if (story != null)
                yield return Until.Called(done => PlotPointDialog.ShowOverlaySequence(story, null, () =>
                {
                    CoverStreet();
                    done();
                }));
            yield return BossCrateAndPromoSequence(season);
        }
        finally
        {
            bossFightPending = endSeasonSequencePending = false;
        }
    }

    IEnumerator BossCrateAndPromoSequence(SeasonData season)
    {
        var settings = BaseGameController.instance.settings;
        try
        {
            // Saving is blocked until the boss's crate is paid out, so a player who leaves before that comes back to this save.
            GenericStore.instance.SaveSync(StoreServiceType.Local);
            settings.BlockSaving(this);
            fight.InitializeBossFight();
            if (season.finaleBossData is { } boss)
            {
                var wasFought = false;
                yield return BossFightSequence(boss, () => wasFought = true);
                if (!wasFought)
                {
                    ReturnToSeason();
                    yield break;
                }
                yield return BossFightCrateSequence(boss);
            }
            while (!CanAdvanceToAscension())
                yield return null;
            ScreenManager.instance.ShowOverlay(Colour.Black, 1);
            Ascend(season);
            settings.ReleaseSaving(this);

            yield return ScreenManager.instance.LoginToGameServicesIfNeeded(null);
            ReportNewSeason();
            if (currentSeasonData != null)
            {
                SequenceService.instance.QueueSequence(PresentSeason);
                QueueLessons();
            }
            else
                ScreenManager.instance.ReleaseOverlay();
        }
        finally
        {
            if (isAlive)
                settings.ReleaseSaving(this);
        }
    }

    /// <summary>
    /// For the start of a game that ended between the boss's crate and the next season: that begins now. It is presented like any whose
    /// introduction is owed.
    /// </summary>
    public bool TryLeaveFinishedSeason()
    {
        if (!fight.isOver || currentSeasonData is not { } season)
            return false;
        Ascend(season);
        return true;
    }

    /// <summary>Comes after the offer to sign in: without an account there is no achievement.</summary>
    public void ReportNewSeason()
    {
        GenericStore.instance.SaveAsync(null, StoreServiceType.Remote);
        if (currentSeasonData is { } reached)
            AchievementService.current?.TryAwardSeasonCompleteAchievement(reached);
    }

    /// <param name="onFought">Not called when the dialog can't be loaded or fails.</param>
    IEnumerator BossFightSequence(FinaleBossData boss, Action onFought) => Until.Called(done =>
    {
        map?.HideAllMapPanelHudElements(true, false);
        ScreenManager.instance.ShowDialogThen<FinaleBossFightDialog>("FinaleBossFightDialog", dialog =>
        {
            CoverStreet();
            dialog.Setup(boss);
            bossFightPending = false;
        }, closed =>
        {
            if (closed is { hasFailed: false })
                onFought();
            done();
        });
        CoverStreet();
    });

    // Between the story and the fight the street would only flash up. A dialog that loads or arrives merely dims it.
    static void CoverStreet() => ScreenManager.instance.ShowOverlay(ScreenManager.Night, 1, atOnce: true);

    static void ReturnToSeason()
    {
        Log.Error("The boss fight failed. The season goes on, and the boss can be challenged again.");
        fight.Reset();
        foreach (var business in builtBusinesses)
        {
            business.ActivateBusiness();
            business.StartProduction();
        }
        map?.HideAllMapPanelHudElements(false, false);
        ScreenManager.instance.ReleaseOverlay();
    }

    static MapScreen? map => ScreenManager.instance.GetMapScreen();

    /// <summary>Gives the crate of the last bar that was filled, or the first crate if none was.</summary>
    IEnumerator BossFightCrateSequence(FinaleBossData boss)
    {
        if (boss.rewardBars.ElementAtOrDefault(Math.Max(0, fight.barIndex - 1))?.rewardCrate is not { } crate)
            yield break;
        yield return Until.Called(done =>
        {
            ScreenManager.instance.RewardAndShowFinaleCrateDialog(crate, "Finale Boss Fight", "", "", "", "", false, _ => done());
            KeepVictory();
            ScreenManager.instance.ShowOverlay(Colour.Black, 1);
        });
    }

    // The crate's content is the player's by now. However the game ends before the next season, its next start goes on there.
    void KeepVictory()
    {
        fight.isOver = true;
        BaseGameController.instance.settings.ReleaseSaving(this);
        GenericStore.instance.SaveSync(StoreServiceType.Local);
    }

    /// <summary>A character that came out of the finale's crate is revealed first.</summary>
    public bool CanAdvanceToAscension() => ScreenManager.current is not
        ({ inCharacterRevealSequence: true } or { inCharacterPlotPoint: true } or { inOffSeasonDialog: true }
            or { inNewCharacterPresentation: true });

    void Ascend(SeasonData season)
    {
        season.UnloadAllAssetReferences();
        UserDataService.instance.ResetOnAscension(1);
        if (introduction is { } story)
            UserData.current!.currentUserDataProgress!.Owe(story.name);
        OnResetAfterAscension?.Invoke();
    }
}
