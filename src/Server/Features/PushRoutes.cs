/*
 * Builds the list of pushes for the coming days by crossing fair runs with authored rules. List
 * takes the player's season number from Saves, and ComingRuns yields the runs that open after now
 * and within LookAhead. Each pair whose rule admits that season becomes one entry.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>The pushes of the coming days, computed from the rules at each call; nothing is stored.</summary>
static class PushRoutes
{
    static readonly TimeSpan LookAhead = TimeSpan.FromDays(8);

    public static Feature feature => new() { routes = [new("pushes", Caller.Player, List)] };

    static JsonObject List(Call call)
    {
        var season = Saves.SeasonNumber(call.database, call.player);
        var pushes =
            from run in ComingRuns(call)
            from rule in call.authored["pushes"]["atFairOpening"]!.AsArray()
            where season >= (int)rule!["fromSeason"]!
            select new JsonObject
            {
                // Joins rule and run, because one rule gives an entry for each coming run.
                ["id"] = $"{(string?)rule!["name"]}-{run.id}",
                ["time"] = run.opens.Ticks,
                ["title"] = (string?)rule["title"],
                ["body"] = (string?)rule["body"],
                ["payload"] = rule["payload"]?.DeepClone() ?? new JsonObject(),
            };
        return new JsonObject { ["pushes"] = new JsonArray([.. pushes]) };
    }

    static IEnumerable<FairRun> ComingRuns(Call call)
    {
        var calendar = FairCalendar.Of(call);
        // The sequence has no end, so TakeWhile must stop it, which needs opening times that rise
        // with the number. On day 10, a run opening on day 10 is skipped and one opening on day 18
        // is still kept.
        return Enumerable.InfiniteSequence(calendar.LastClosed(call.now).number, 1).Select(calendar.Run)
            .SkipWhile(run => run.opens <= call.now).TakeWhile(run => run.opens <= call.now + LookAhead);
    }
}
