/*
 * Setup takes icon and requirement from the goal, then turns its current and required amounts into
 * a text and, where there is one, a progress bar.
 */
namespace Gildenrow;

/// <summary>Introduces a goal.</summary>
public sealed class NewGoalDialog : DialogBase
{
    Text _title = null!, _goalText = null!, _amountText = null!;
    Image _rewardIcon = null!;
    ProgressBar? _progressBar;

    public void Setup(Goal goal)
    {
        var texts = UILocalizationSettings.main;
        UISounds.Play(sounds => sounds.openMenu);
        _title.text = texts.newGoalDialogTitle;
        _rewardIcon.sprite = goal.GetGoalIcon(true);
        _goalText.text = goal.GetRequirementText();

        goal.GetTargetAmounts(out var current, out var required);
        // A goal to collect an amount is introduced with a progress of 0.
        if (goal.goalTargetType is GoalTargetType.CollectIdleCurrency or GoalTargetType.CollectDynamicIdleCurrency
            or GoalTargetType.CollectSoftCurrency)
            current = 0;
        // The format depends on whether the requirement is still unmet. A soft currency goal of
        // 500 with 300 at hand uses the unmet one, with 0 and 500.
        _amountText.text = (required > current ? texts.newGoalDialogAmountNotMetFormatting : texts.newGoalDialogAmountFormatting)
            .FormatLocalized(FormattingUtilities.GetFormattedNumber(current), FormattingUtilities.GetFormattedNumber(required));
        // 3 of 4 gives 0.75. A requirement of 0 counts as full, which avoids dividing by zero.
        _progressBar?.progress = required > 0 ? (float)(current / required) : 1;
        AllowBackButtonDuringPlotPoints(DEFAULT_BACKBUTTON_DELAY);
    }
}
