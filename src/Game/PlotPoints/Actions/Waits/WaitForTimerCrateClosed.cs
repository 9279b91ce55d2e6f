namespace Gildenrow;

/// <summary>Waits until the timer crate's dialog closes. Meanwhile the crate opens even if its timer isn't over.</summary>
public sealed class WaitForTimerCrateClosed : WaitForCloseCrate, IGift
{
    protected override bool Counts(CrateType type) => type == CrateType.Timer;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        TimerTrunkCard.showErrorDialogs = false;
        TimerTrunkCard.OnTimerTrunkCardPressed += OpenAnyway;
        try
        {
            yield return base.Perform(plotPoint);
        }
        finally
        {
            TimerTrunkCard.showErrorDialogs = true;
            TimerTrunkCard.OnTimerTrunkCardPressed -= OpenAnyway;
        }

        static void OpenAnyway(TimerTrunkCard card, TimerTrunkCard.OpenResult result)
        {
            if (result != TimerTrunkCard.OpenResult.Success)
                card.ForceOpenTrunk();
        }
    }
}
