namespace Gildenrow;

/// <summary>Projects an absent player's earnings from the last figures that are known.</summary>
public static class EventSummaryUtils
{
    // idleCurrencyPerSecond includes the ad bonus, so it is divided by the bonus for the time after that has ended.
    public static double CalculateIdleCurrency(DateTime targetDate, DateTime updatedAt, DateTime adBonusEndTime,
        double lifeTimeIdleCurrencyEarned, double idleCurrencyPerSecond, double adBonusValue)
    {
        GetMissedSecondsInfo(targetDate - updatedAt, adBonusEndTime, targetDate, updatedAt, out var withBonus, out var without);
        return adBonusValue > 0 && withBonus >= 1
            ? withBonus * idleCurrencyPerSecond + lifeTimeIdleCurrencyEarned + idleCurrencyPerSecond / adBonusValue * without
            : without * idleCurrencyPerSecond + lifeTimeIdleCurrencyEarned;
    }

    public static void GetMissedSecondsInfo(TimeSpan awayDuration, DateTime adBonusEndTime, DateTime eventEndTime, DateTime updatedAt,
        out int secondsWithBonus, out int secondsWithoutBonus)
    {
        var away = WholeSeconds(awayDuration);
        var bonusEnd = eventEndTime < adBonusEndTime ? eventEndTime : adBonusEndTime;
        secondsWithBonus = adBonusEndTime == DateTime.MinValue ? 0 : Math.Min(WholeSeconds(bonusEnd - updatedAt), away);
        secondsWithoutBonus = away - secondsWithBonus;
    }

    static int WholeSeconds(TimeSpan span) => (int)Math.Clamp(span.TotalSeconds, 0, int.MaxValue);
}
