using System;
using System.Globalization;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>When the fair is open: a rule that lists no dates and stores nothing. All times are UTC.</summary>
sealed class FairCalendar(JsonObject rule)
{
    const string Day = "yyyyMMdd";

    readonly string _prefix = (string?)rule["event"] + "-";
    readonly TimeSpan _announced = Hours(rule, "announcedHours");
    readonly Recurrence _runs = new(DateTimeOffset.Parse((string)rule["firstOpening"]!, CultureInfo.InvariantCulture).UtcDateTime,
        Hours(rule, "everyHours"), Hours(rule, "openHours"));

    public static FairCalendar Of(Call call) => new(call.authored["events"]);

    public FairRun Run(int number) => Named(_runs[number]);

    /// <summary>The run that the game is told of: from its announcement until that of the next.</summary>
    public FairRun Current(DateTime now) => LastOpened(now + _announced);

    /// <summary>None between two fairs.</summary>
    public FairRun? Running(DateTime now) => _runs.Running(now) is { } turn ? Named(turn) : null;

    public FairRun LastClosed(DateTime now) => LastOpened(now - _runs.lasts);

    /// <summary>None for an id that is no run's.</summary>
    public FairRun? Find(string id)
    {
        if (!id.StartsWith(_prefix, StringComparison.Ordinal)
            || !DateTime.TryParseExact(id[_prefix.Length..], Day, CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
            || day.Year is 1 or 9999)
            return null;
        return LastOpened(day + _runs.first.TimeOfDay) is var run && run.id == id ? run : null;
    }

    FairRun LastOpened(DateTime time) => Named(_runs.LastBegun(time));

    FairRun Named(Recurrence.Turn turn) =>
        new(_prefix + turn.start.ToString(Day, CultureInfo.InvariantCulture), turn.number, turn.start, turn.end);

    static TimeSpan Hours(JsonObject rule, string key) => TimeSpan.FromHours((double)rule[key]!);
}
