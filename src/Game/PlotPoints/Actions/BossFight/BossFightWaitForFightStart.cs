/*
 * Holds the sequence until the countdown is complete or the dialog is gone, since null doesn't
 * match the pattern either.
 */
namespace Gildenrow;

public sealed class BossFightWaitForFightStart : BossFightAction
{
    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        while (fight is { countdownComplete: false })
            yield return null;
    }
}
