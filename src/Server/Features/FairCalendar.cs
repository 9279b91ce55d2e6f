using System;
using System.Globalization;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>When the fair is open: a rule that lists no dates and stores nothing. All times are UTC.</summary>
sealed class FairCalendar(JsonObject rule)
{
    const string Day = "yyyyMMdd";

    readonly string _prefix = (string?)rule["event"] + "-";
    readonly DateTime _firstOpening = DateTimeOffset.Parse((string)rule["firstOpening"]!, CultureInfo.InvariantCulture).UtcDateTime;
    readonly TimeSpan _every = Hours(rule, "everyHours"), _open = Hours(rule, "openHours"), _announced = Hours(rule, "announcedHours");

    public static FairCalendar Of(Call call) => new(call.authored["events"]);

    public FairRun Run(int number)
    {
        var opens = _firstOpening.AddTicks(_every.Ticks * number);
        return new(_prefix + opens.ToString(Day, CultureInfo.InvariantCulture), number, opens, opens + _open);
    }

    /// <summary>The run that the game is told of: from its announcement until that of the next.</summary>
    public FairRun Current(DateTime now) => LastOpened(now + _announced);

    /// <summary>None between two fairs.</summary>
    public FairRun? Running(DateTime now) => LastOpened(now) is var run && run.IsOpenAt(now) ? run : null;

    public FairRun LastClosed(DateTime now) => LastOpened(now - _open);

    /// <summary>None for an id that is no run's.</summary>
    public FairRun? Find(string id)
    {
        if (!id.StartsWith(_prefix, StringComparison.Ordinal)
            || !DateTime.TryParseExact(id[_prefix.Length..], Day, CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
            || day.Year is 1 or 9999)
            return null;
        return LastOpened(day + _firstOpening.TimeOfDay) is var run && run.id == id ? run : null;
    }

    FairRun LastOpened(DateTime time)
    {
        var (runs, rest) = Math.DivRem((time - _firstOpening).Ticks, _every.Ticks);
        return Run((int)(rest < 0 ? runs - 1 : runs));
    }

    static TimeSpan Hours(JsonObject rule, string key) => TimeSpan.FromHours((double)rule[key]!);
}
