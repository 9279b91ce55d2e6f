/*
 * Show writes the season's name and description, picks the layout with or without a boss, and
 * starts a routine that reveals the go button after a delay. Until that button is active, the back
 * button is ignored, so the player can't skip past the presentation.
 */
namespace Gildenrow;

/// <summary>Presents the season that begins.</summary>
public sealed class NewSeasonDialog : DialogBase
{
    const float GoDelay = 1;

    Text _newSeasonTitleText = null!, _newSeasonContentText = null!;
    SceneObject _goButton = null!, _boss = null!, _withBoss = null!, _withoutBoss = null!;

    public void Show(SeasonData seasonData)
    {
        _goButton.SetActive(false);
        _newSeasonTitleText.text = seasonData.displayName;
        _newSeasonContentText.text = seasonData.description;
        // Without goals there is no way to a fight.
        var boss = seasonData.totalGoalsInSeason > 0 ? seasonData.finaleBossData?.GetCostumeDisplay()?.largeTemplate : null;
        CostumeDisplay.AddAndScaleTemplateToTransform(boss, _boss);
        // The layout without a boss also serves a season whose boss has no data, costume display
        // or large template.
        _withBoss.SetActive(boss != null);
        _withoutBoss.SetActive(boss == null);
        // The stinger is left out while the intro sequence is running.
        if (BaseGameController.current is not GameController { introSequenceActive: true })
            AudioController.instance.PlayStinger(AudioConfigurationData.seasonTitleStinger, 1, 0, 0, 2);
        StartRoutine(ShowGoButton());
        AllowBackButtonDuringPlotPoints(GoDelay);
        ScreenManager.instance.StayBlack();
        // The season index counts from 0, so the first season is logged as level 1.
        FirebaseAnalytics.LogEvent(FirebaseAnalytics.EventLevelStart,
            (FirebaseAnalytics.ParameterLevel, UserData.current!.seasonIndex + 1));
    }

    IEnumerator ShowGoButton()
    {
        yield return new WaitSeconds(GoDelay);
        _goButton.SetActive(true);
    }

    public override void OnClosed(DialogBase dialog)
    {
        ScreenManager.instance.StayBlack();
        base.OnClosed(dialog);
    }

    public override void HandleBackButtonPressed()
    {
        if (_goButton.activeSelf)
            base.HandleBackButtonPressed();
    }
}
