/*
 * Tells games about the fair from authored data and the calendar alone; nothing is stored, and the
 * answers don't depend on who asks. FairCalendar turns the time or an event id into a run. The
 * run's number then picks each milestone's reward from the authored choices, so everybody gets the
 * same offer for the same run.
 */
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>The weekly fair: when it is, and what its milestones bring.</summary>
static class EventRoutes
{
    public static Feature feature => new()
    {
        routes =
        [
            new("event/current", Caller.Anybody, Current),
            new("event/teaser", Caller.Anybody, Teaser),
            new("event/milestones", Caller.Anybody, Milestones),
        ],
    };

    static JsonObject Current(Call call)
    {
        var authored = call.authored["events"];
        // The calendar moves on when the next fair is announced, so startDate may still lie ahead.
        var run = new FairCalendar(authored).Current(call.now);
        return new JsonObject
        {
            ["eventUrls"] = new JsonObject
            {
                ["eventId"] = run.id,
                ["startDate"] = Dates.Text(run.opens),
                ["expireDate"] = Dates.Text(run.closes),
                // On the last day the camera crew comes more often.
                ["alternateAdTimerStart"] = Dates.Text(run.closes.AddDays(-1)),
                ["alternateAdTimerEnd"] = Dates.Text(run.closes),
                ["eventStartExplanation"] = (string?)authored["eventStartExplanation"],
                ["eventInfoDescription"] = (string?)authored["eventInfoDescription"],
            },
        };
    }

    static JsonObject Teaser(Call call)
    {
        var authored = call.authored["events"];
        var calendar = new FairCalendar(authored);
        // The teaser spans from one closing to the next: once run 4 has closed, from its end to
        // the end of run 5, the gap and the fair included.
        var last = calendar.LastClosed(call.now);
        return new JsonObject
        {
            ["msg"] = (string?)authored["activeTeaserMessage"],
            ["season"] = (int)authored["teaserSeason"]!,
            ["dateStart"] = Dates.Text(last.closes),
            ["dateEnd"] = Dates.Text(calendar.Run(last.number + 1).closes),
        };
    }

    public static JsonObject Milestones(Call call)
    {
        var authored = call.authored["events"];
        // The run comes from the id and not from the clock, so milestones of past and coming runs
        // can be asked for too. An empty id finds none.
        if (new FairCalendar(authored).Find(call["eventId"]) is not { } run)
            return Call.Refuse("MISSING_PARAMETERS");
        var milestones = authored["milestones"]!.AsArray().Select(milestone => Milestone(milestone!, run.number));
        return new JsonObject { ["eventMilestones"] = new JsonArray([.. milestones]) };
    }

    static JsonObject Milestone(JsonNode authored, int runNumber)
    {
        // Avatars go before rewards. Only when they are missing or empty is the rewards list read,
        // and then it must be there.
        var reward = authored["avatars"] is JsonArray { Count: > 0 } avatars
            ? AvatarInTurn(avatars, runNumber) : Item(InTurn(authored["rewards"]!.AsArray(), runNumber));
        // Values are read out and written anew, because a JsonNode can have only one parent and
        // the authored tree must keep its own.
        return new JsonObject
        {
            ["threshold"] = (string?)authored["threshold"],
            ["isFeatured"] = (bool?)authored["isFeatured"] ?? false,
            ["plotpointId"] = (string?)authored["plotpointId"],
            ["reward"] = reward,
            ["fallback"] = authored["fallback"] is { } fallback ? Item(fallback) : null,
        };
    }

    /// <summary>
    /// Wraps the bare id as an authored item, so that it gets the same fields as other rewards.
    /// </summary>
    public static JsonObject AvatarInTurn(JsonArray avatars, int runNumber) =>
        Item(new JsonObject { ["rewardType"] = "avatar", ["dataId"] = (string?)InTurn(avatars, runNumber), ["count"] = 1 });

    /// <summary>
    /// A run's number may be negative or beyond the list, so it is turned into a place among the
    /// choices first. The list must not be empty.
    /// </summary>
    static JsonNode InTurn(JsonArray choice, int runNumber) => choice[Recurrence.PlaceOf(runNumber, choice.Count)]!;

    // The fair's presents go to the town.
    public static JsonObject Item(JsonNode authored) => new()
    {
        ["rewardType"] = (string?)authored["rewardType"],
        ["cardType"] = (string?)authored["cardType"] ?? "",
        ["gameType"] = "main",
        ["dataId"] = (string?)authored["dataId"] ?? "",
        ["displayName"] = "",
        ["count"] = (int)authored["count"]!,
    };
}
