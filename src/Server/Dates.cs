using System;
using System.Globalization;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>The forms in which replies carry a date. Every date of the server is UTC, also one that was read from the database.</summary>
static class Dates
{
    public static string Text(DateTime date) => date.ToString("dd/MM/yyyy HH:mm:ss", CultureInfo.InvariantCulture);
    public static JsonObject Ticks(DateTime date) => new() { ["~dateTicks"] = date.Ticks };
    public static long UnixSeconds(DateTime date) => InUtc(date).ToUnixTimeSeconds();
    public static long UnixMilliseconds(DateTime date) => InUtc(date).ToUnixTimeMilliseconds();

    /// <summary>The 1st, 00:00, when passes and presents begin anew.</summary>
    public static DateTime StartOfMonth(DateTime date) => new(date.Year, date.Month, 1);

    static DateTimeOffset InUtc(DateTime date) => new(date.Ticks, TimeSpan.Zero);
}
