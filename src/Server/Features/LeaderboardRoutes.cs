/*
 * Serves the boards of a fair, from joining a crew to its final scores. Live finds the player's
 * crew or seats them in one, and Update stores their figures on that seat. Ended freezes the
 * crew's scores when first asked after the counting time; from then on Live shows the frozen ones
 * and Update keeps nothing, unless the run is open again by the server's clock. Rewards only lists
 * what each tier gives.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>The fair's crews and their ranks. The server pays no tier: the game does, once, by a flag of its save.</summary>
static class LeaderboardRoutes
{
    const string NoSeat = "NO_LAST_LEADERBOARD";

    // Results wait this long after the close, so that every game's clock has passed it.
    static readonly TimeSpan Counting = TimeSpan.FromSeconds(60);

    public static Feature feature => new()
    {
        routes =
        [
            new("leaderboard", Caller.Player, Live),
            new("leaderboard/update", Caller.Player, Update),
            new("leaderboard/ended", Caller.Player, Ended),
            new("event/rewards", Caller.Anybody, Rewards),
        ],
        tables = Crew.Tables + CrewResults.Tables,
        personalTables = ["seats"],
    };

    static JsonObject Live(Call call)
    {
        var calendar = FairCalendar.Of(call);
        // Between fairs the last closed one is shown.
        var run = calendar.Running(call.now) ?? calendar.LastClosed(call.now);
        // Only an open run hands out a new seat; a player who had none by the close is refused.
        if ((Crew.Find(call, run) ?? (run.IsOpenAt(call.now) ? Crew.Seat(call, run) : null)) is not { } crew)
            return Call.Refuse(NoSeat);
        // Between the close and the freeze no results exist, so the current members are shown.
        var members = run.IsOpenAt(call.now) ? crew.Members() : CrewResults.Find(call, crew)?.ToArray() ?? crew.Members();
        return Reply(crew, members);
    }

    static JsonObject Update(Call call)
    {
        if (FairCalendar.Of(call).Find(call["eventId"]) is not { } run || Figures.Sent(call) is not { } figures)
            return Call.Refuse("MISSING_PARAMETERS");
        // Frozen by a date that ran ahead.
        if (run.IsOpenAt(call.now))
            CrewResults.Forget(call, run);
        // Figures.Sent has already cut a time in the future down to now. With a close at 12:00:00
        // and a call at 12:00:40, figures of 11:59:50 are kept until the crew is frozen, while
        // those dated 13:00 count as 12:00:40 and are dropped.
        if (figures.updated < run.closes && AreResultsOpen(call, run))
            Crew.Keep(call, run, figures);
        // Dropped figures get the same answer as stored ones.
        return [];
    }

    // A game that was closed right after the last tickets reports them at its next start.
    static bool AreResultsOpen(Call call, FairRun run) => Crew.Find(call, run) is { } crew && CrewResults.Find(call, crew) == null;

    static JsonObject Ended(Call call)
    {
        if (FairCalendar.Of(call).Find(call["eventId"]) is not { } run || Crew.Find(call, run) is not { } crew)
            return Call.Refuse(NoSeat);
        // With a close at 12:00:00, the first accepted call is at 12:01:00. Freezing sooner would
        // shut out last figures still on their way.
        if (call.now < run.closes + Counting)
            return Call.Refuse("EVENT_NOT_ENDED");
        // Freeze inserts one row for each seat and would fail on rows that exist, so Find has to
        // come first.
        return Reply(crew, CrewResults.Find(call, crew) ?? CrewResults.Freeze(call, crew));
    }

    /// <summary>
    /// Members come in the order of their seats, not by rank.
    /// </summary>
    static JsonObject Reply(Crew crew, IEnumerable<CrewMember> members) => new()
    {
        ["bucketId"] = crew.number,
        ["maxBucketSize"] = Crew.Size,
        ["eventId"] = crew.run.id,
        ["eventStartDate"] = Dates.Ticks(crew.run.opens),
        ["eventEndDate"] = Dates.Ticks(crew.run.closes),
        ["bucketData"] = new JsonArray([.. members.Select(member => member.ToJson())]),
    };

    static JsonObject Rewards(Call call)
    {
        if (FairCalendar.Of(call).Find(call["eventId"]) is not { } run)
            return Call.Refuse("MISSING_PARAMETERS");
        // At least one tier is needed, as the first also supplies the featured rewards.
        var tiers = call.authored["leaderboard"]["tiers"]!.AsArray();
        var reply = EventRoutes.Milestones(call);
        reply["leaderboardRewards"] = new JsonObject
        {
            ["tiersAndRewards"] = new JsonArray([.. tiers.Select(tier =>
                new JsonObject { ["threshold"] = (int)tier!["threshold"]!, ["rewards"] = Items(tier, run) })]),
            ["fallbackRewards"] = new JsonArray(),
            ["featuredRewards"] = Items(tiers[0]!, run),
        };
        return reply;
    }

    static JsonArray Items(JsonNode tier, FairRun run)
    {
        var items = tier["rewards"]!.AsArray().Select(static reward => EventRoutes.Item(reward!));
        // The avatar depends on the run's number and goes before the tier's other rewards.
        if (tier["avatars"] is JsonArray { Count: > 0 } avatars)
            items = items.Prepend(EventRoutes.AvatarInTurn(avatars, run.number));
        return new JsonArray([.. items]);
    }
}
