/*
 * Projects its player's progress to a date and tells listeners when the figure has changed. The
 * rank is set from outside after sorting.
 */
namespace Gildenrow;

/// <summary>A player's place on a board.</summary>
public sealed class LeaderboardEntry(AbstractPlayer player)
{
    public const int Unranked = -1;

    public event Action? OnEventProgressChanged;

    public AbstractPlayer player { get; } = player;
    public int rank { get; set; } = Unranked;
    public double eventProgress { get; private set; }

    public void RecalculateEventProgress(DateTime targetDate)
    {
        var before = eventProgress;
        eventProgress = EventSummaryUtils.CalculateIdleCurrency(targetDate, player.updated, player.adBonusEndTime,
            player.lifeTimeIdleCurrencyEarned, player.idleCurrencyPerSecond, player.adBonusValue);
        // The provider recalculates before it sorts, so a listener may still see the old rank
        // here.
        if (eventProgress != before)
            OnEventProgressChanged?.Invoke();
    }
}
