using System;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>
/// The made-up people of one group, such as a crew. All about them follows from the group's name, their seat and the clock:
/// nothing is stored, and nothing depends on a player. The higher the seat, the higher the final score.
/// </summary>
sealed class Townsfolk
{
    const int MostSittingsADay = 8;

    // The share of the gain until the next sitting that accrues as idle income; the rest comes at once at that sitting.
    const double IdleShare = 0.7;
    const double LatestFirstVisit = 0.3, Steepness = 4, FirstSittingSeconds = 900;

    readonly JsonNode _authored;
    readonly string _group;
    readonly int[] _names;

    public Townsfolk(JsonObject leaderboard, string group)
    {
        (_authored, _group) = (leaderboard["townsfolk"]!, group);
        _names = [.. Enumerable.Range(0, List("places").Count * List("trades").Count).OrderBy(name => Chance(group, name, "name"))];
    }

    public Persona PersonaOf(int seat)
    {
        var (trade, place) = Math.DivRem(_names[seat % _names.Length], List("places").Count);
        var avatar = List("avatars")[(int)(Chance(_group, seat, "avatar") * List("avatars").Count)];
        return new($"{Persona.TownsfolkPrefix}{_group}-{seat}", $"{List("places")[place]} {List("trades")[trade]}",
            Avatars.UrlOf((string)avatar!));
    }

    /// <summary>A seat's figures as of its last sitting before now.</summary>
    public Figures FiguresOf(int seat, int seats, FairRun run, DateTime now, bool comesAtOpening = false)
    {
        var lateness = comesAtOpening ? 0 : Math.Pow(Chance(_group, seat, "first"), 2) * LatestFirstVisit;
        var first = run.opens + (run.closes - run.opens) * lateness;
        if (now < first)
            return new(0, 0, run.opens);
        var (stay, final) = ((run.closes - first).TotalSeconds, FinalScore(seat, seats));
        var pause = TimeSpan.FromDays(1).TotalSeconds / (1 + (int)(Chance(_group, seat, "sittings") * MostSittingsADay));
        var last = Math.Floor(Math.Min((now - first).TotalSeconds, stay - 1) / pause) * pause;
        var next = Math.Min(last + pause, stay);
        var rate = (ScoreAfter(next) - ScoreAfter(last)) / (next - last) * (next < stay ? IdleShare : 1);
        return new(ScoreAfter(last), rate, first.AddSeconds(last));

        double ScoreAfter(double seconds) => final * Math.Pow((seconds + FirstSittingSeconds) / (stay + FirstSittingSeconds), Steepness);
    }

    public int SeasonOf(int seat) => 1 + (int)(Chance(_group, seat, "season") * 7);

    /// <summary>What "profile/stats" says of one of them. Only a rank that players have seen in the results can better it.</summary>
    public static JsonObject Stats(string uid, int? bestSeenRank) => new()
    {
        ["charactersOwned"] = 4 + (int)(Chance(uid, 0, "people") * 11),
        ["bestPlacement"] = Math.Min(1 + (int)(Chance(uid, 0, "rank") * 60), bestSeenRank ?? Crew.Size),
        ["seasonsPlayed"] = 2 + (int)(Chance(uid, 0, "seasons") * 7),
        ["playingSince"] = new DateTimeOffset(2024, 1, 1, 12, 0, 0, default)
            .AddDays((int)(Chance(uid, 0, "since") * 365)).ToUnixTimeSeconds(),
    };

    // "finalScores" are those of evenly spaced seats, from the weakest to the best; between two they rise evenly in logarithm.
    double FinalScore(int seat, int seats)
    {
        var marks = List("finalScores");
        var place = (seat + Chance(_group, seat, "score")) / seats * (marks.Count - 1);
        var (below, above) = ((double)marks[(int)place]!, (double)marks[(int)place + 1]!);
        return below * Math.Pow(above / below, place % 1);
    }

    JsonArray List(string name) => _authored[name]!.AsArray();

    /// <summary>From 0 to below 1, the same in every process.</summary>
    static double Chance(string group, int seat, string purpose)
    {
        var hash = 14695981039346656037;
        foreach (var letter in $"{purpose}/{seat}/{group}")
            hash = unchecked((hash ^ letter) * 1099511628211);
        hash = unchecked((hash ^ (hash >> 32)) * 0x9E3779B97F4A7C15);
        return (hash >> 11) / (double)(1L << 53);
    }
}
