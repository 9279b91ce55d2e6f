namespace Gildenrow;

/// <summary>Meanwhile the free trunk opens whatever its clock says.</summary>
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
