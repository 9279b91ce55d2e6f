namespace Gildenrow;

/// <summary>Waits until the timer crate's dialog closes. Meanwhile the crate opens even if its timer isn't over.</summary>
public sealed class WaitForTimerCrateClosed : WaitForCloseCrate
{
    protected override bool Counts(CrateType type) => type == CrateType.Timer;

    protected override Action? Listen(Action happened)
    {
        var stopListening = base.Listen(happened);
        TimerTrunkCard.showErrorDialogs = false;
        TimerTrunkCard.OnTimerTrunkCardPressed += OpenAnyway;
        return () =>
        {
            TimerTrunkCard.showErrorDialogs = true;
            TimerTrunkCard.OnTimerTrunkCardPressed -= OpenAnyway;
            stopListening?.Invoke();
        };
    }

    static void OpenAnyway(TimerTrunkCard card, TimerTrunkCard.OpenResult result)
    {
        if (result != TimerTrunkCard.OpenResult.Success)
            card.ForceOpenTrunk();
    }
}
