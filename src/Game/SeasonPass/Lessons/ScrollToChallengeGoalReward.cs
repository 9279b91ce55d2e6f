/*
 * Scrolls the open pass dialog to a milestone and waits for the scroll to finish. Without a
 * dialog, or when it returns no scroll, the step ends at once.
 */
namespace Gildenrow;

public sealed class ScrollToChallengeGoalReward : PlotPointAction
{
    int _index = 0;
    bool _lastReward = false, _toFeaturedReward = false;

    /// <summary>Seconds for the whole way.</summary>
    float _scrollSpeed = 2;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        var dialog = ScreenManager.instance.GetDialog<SeasonPassDialog>();
        if (dialog?.ScrollToMilestone(_index, _scrollSpeed, _lastReward, _toFeaturedReward) is { } scroll)
            yield return scroll;
    }
}
