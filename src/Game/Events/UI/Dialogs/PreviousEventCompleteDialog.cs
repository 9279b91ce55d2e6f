namespace Gildenrow;

/// <summary>The result of an earlier event than the scheduled one. Its liquor is known only as converted.</summary>
public sealed class PreviousEventCompleteDialog : AbstractEventCompleteDialog
{
    Text _bonusLiquorText = null!;

    protected override void UpdateUI()
    {
        var texts = UILocalizationSettings.main;
        Fill(texts.collectPreviousRewardsDialogTitle, summary.convertedSoftCurrency, summary.convertedSoftCurrency,
            texts.collectPreviousRewardsDialogButton);
        _bonusLiquorText.text = texts.collectPreviousRewardsDialogLiquorBonusTitle;
    }

    protected override IEnumerable<EventMilestoneThreshold>? GetThresholds() =>
        summary.GetThresholds() ?? EventService.instance.milestoneList?.thresholds;
}
