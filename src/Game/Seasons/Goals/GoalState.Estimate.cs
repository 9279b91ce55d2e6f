/*
 * Turns what a cash goal still lacks into a waiting time, using the summed income of the active
 * businesses that collect by themselves. GetTimeUntilGoalIsComplete finds the missing amount, then
 * either divides it by the present rate or, while an ad bonus runs, splits the wait at the bonus's
 * end. Seconds stay a double until TimeSpanFromSeconds, where double.MaxValue, the mark for "no
 * income", becomes TimeSpan.MaxValue.
 */
namespace Gildenrow;

/// <summary>When the automated shops will have earned what a cash goal asks for.</summary>
public partial class GoalState
{
    /// <summary>TimeSpan.MaxValue when no estimate is possible.</summary>
    public TimeSpan GetTimeUntilGoalIsComplete()
    {
        if (GetTrackedGoal() is not { } goal)
            return TimeSpan.MaxValue;
        var required = goal.idleCurrencyCollectRequired;
        // The equation only decides whether a dynamic amount applies. The amount itself is the one
        // SetCurrentGoal stored, so the target stays put while the equation's value moves.
        if (required <= 0 && goal.dynamicIdleCurrencyCollectRequired?.Evaluate() > 0)
            required = currentDynamicCashCollectRequired;
        if (required <= 0)
            return TimeSpan.MaxValue;
        var remaining = required - cashCollected;
        return DataManager.instance.adBonusData is { } bonus && bonus.IsBonusActive()
            ? CalculateGoalTimeWithBonus(bonus, remaining)
            : TimeSpanFromSeconds(CalculateSecondsToCompleteGoal(remaining));
    }

    public static double CalculateCurrentCashPerSecond(double multiplier = 1) =>
        (SeasonService.instance.currentSeasonData?.activeBusinesses ?? [])
        .Select(active => UserData.current?.GetUpgradeableFromData(UpgradeableType.Business, active.businessData) as Business)
        .Where(business => business is { hasAutoCollect: true })
        .Sum(business => business!.GetCurrentIdleCurrencyPerSecond() * multiplier);

    public static double CalculateSecondsToCompleteGoal(double targetCash) =>
        CalculateSecondsToCompleteGoal(targetCash, CalculateCurrentCashPerSecond());

    public static double CalculateSecondsToCompleteGoal(double targetCash, double cashPerSecond) =>
        cashPerSecond > 0 ? targetCash / cashPerSecond : double.MaxValue;

    public static double CalculateCashOverTime(TimeSpan span) => CalculateCashOverTime(span, CalculateCurrentCashPerSecond());
    public static double CalculateCashOverTime(TimeSpan span, double cashPerSecond) => cashPerSecond * span.TotalSeconds;

    public static TimeSpan CalculateGoalTimeWithBonus(AdBonusData adBonus, double targetCash)
    {
        var bonusSeconds = adBonus.GetRemainingTime().TotalSeconds;
        var cashPerSecond = CalculateCurrentCashPerSecond();
        if (targetCash < cashPerSecond * bonusSeconds || cashPerSecond <= 0)
            return TimeSpanFromSeconds(CalculateSecondsToCompleteGoal(targetCash, cashPerSecond));
        // The present rate is taken to include the bonus, so it is divided out for the rest. With
        // a bonus of 2, 20 per second, 60 seconds left and a target of 1500, the bonus time brings
        // 1200 and the other 300 come at 10 per second: 60 + 30 = 90 seconds.
        var afterBonus = CalculateCurrentCashPerSecond(1 / adBonus.GetBaseBonusValue());
        return TimeSpanFromSeconds(bonusSeconds + CalculateSecondsToCompleteGoal(targetCash - cashPerSecond * bonusSeconds, afterBonus));
    }

    /// <summary>
    /// TimeSpan.FromSeconds throws on values out of range. The comparison also fails for NaN, which
    /// therefore gives TimeSpan.MaxValue too.
    /// </summary>
    public static TimeSpan TimeSpanFromSeconds(double seconds) =>
        Math.Abs(seconds) < TimeSpan.MaxValue.TotalSeconds ? TimeSpan.FromSeconds(seconds) : TimeSpan.MaxValue;
}
