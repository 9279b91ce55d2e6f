using System;
using System.Globalization;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>The monthly pass: a rule on the clock, from the 1st to the next 1st, 00:00 UTC. Nothing is stored.</summary>
static class SeasonPassRoutes
{
    const string IdFormat = "'pass-'yyyy-MM";

    public static Feature feature => new()
    {
        routes =
        [
            new("season-pass", Caller.Player, call => Pass(call, Dates.StartOfMonth(call.now))),
            new("season-pass/by-id", Caller.Player, ById),
        ],
    };

    // On this refusal the game wipes its pass progress. December 9999 is refused because its end is no valid date.
    static JsonObject ById(Call call) =>
        DateTime.TryParseExact(call["seasonPassId"], IdFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var month)
        && month is not { Year: 9999, Month: 12 } ? Pass(call, month) : Call.Refuse("MISSING_PARAMETERS");

    static JsonObject Pass(Call call, DateTime month) => new()
    {
        ["seasonPass"] = new MonthlyPass(call.authored["season-pass"], month).Write(month.ToString(IdFormat, CultureInfo.InvariantCulture)),
    };
}
