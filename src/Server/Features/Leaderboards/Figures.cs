using System;
using System.Globalization;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>A member's score and rate at their last update. The rate includes the ad bonus while that runs.</summary>
readonly record struct Figures(double score, double rate, DateTime updated, DateTime bonusEnd = default, double bonusValue = 0)
{
    /// <summary>None when one of them is negative, infinite or no number.</summary>
    public static Figures? Sent(Call call) =>
        Read(call["lifeTimeCashEarned"], call["cashPerSecond"], call["updatedAt"], call["adBonusEndTime"], call["adBonusValue"], call.now);

    /// <summary>From a save's event summary, where what was never written is missing.</summary>
    public static Figures? Saved(JsonNode summary, DateTime now) => Read(Text(summary["progress"]), Text(summary["cashPerSecond"]),
        Text(summary["updatedAt"]), Text(summary["adBonusEndTime"]), Text(summary["adBonusValue"]), now);

    /// <summary>The score at that time, by the same rule as the game's EventSummaryUtils.</summary>
    public double ScoreAt(DateTime time)
    {
        var away = WholeSeconds(time - updated);
        var inBonus = Math.Min(away, WholeSeconds(bonusEnd - updated));
        var earned = bonusValue > 0 && inBonus >= 1 ? inBonus * rate + rate / bonusValue * (away - inBonus) : (away - inBonus) * rate;
        return Math.Min(score + earned, double.MaxValue);
    }

    static double WholeSeconds(TimeSpan span) => Math.Max(0, Math.Floor(span.TotalSeconds));

    static string Text(JsonNode? value) => (value is JsonObject date ? date["~dateTicks"] : value)?.ToString() ?? "0";

    static Figures? Read(string score, string rate, string updated, string bonusEnd, string bonusValue, DateTime now) =>
        (Amount(score), Amount(rate), Time(updated), Time(bonusEnd), Amount(bonusValue))
            is ({ } earned, { } speed, { } at, { } end, { } bonus)
            ? new(earned, speed, at < now ? at : now, end, bonus) : null;

    static double? Amount(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var amount) && double.IsFinite(amount) && amount >= 0
            ? amount : null;

    static DateTime? Time(string text) =>
        decimal.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var ticks) && ticks >= 0
            && ticks <= DateTime.MaxValue.Ticks
            ? new((long)ticks, DateTimeKind.Utc) : null;
}
