/*
 * Holds the sequence until the fight is complete or its dialog is gone, since null doesn't match
 * the pattern either.
 */
namespace Gildenrow;

public sealed class BossFightWaitForFightEnd : BossFightAction
{
    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        while (fight is { bossFightComplete: false })
            yield return null;
    }
}
