namespace Gildenrow;

/// <summary>The result of an earlier event than the scheduled one. Its liquor is known only as converted.</summary>
public sealed class PreviousEventCompleteDialog : AbstractEventCompleteDialog
{
    Text _bonusLiquorText = null!;
    SceneObject _conversion = null!;

    protected override void UpdateUI()
    {
        var texts = UILocalizationSettings.main;
        Fill(texts.collectPreviousRewardsDialogTitle, summary.convertedSoftCurrency, summary.convertedSoftCurrency,
            texts.collectPreviousRewardsDialogButton);
        _bonusLiquorText.text = texts.collectPreviousRewardsDialogLiquorBonusTitle;
        var isAnyLeft = summary.convertedSoftCurrency > 0;
        _bonusLiquorText.sceneObject.SetActive(isAnyLeft);
        _conversion.SetActive(isAnyLeft);
    }

    protected override IEnumerable<EventMilestoneThreshold>? GetThresholds() =>
        summary.GetThresholds() ?? EventService.instance.milestoneList?.thresholds;
}
