using System.Collections.Generic;
using System.Linq;

namespace Gildenrow.Server;

/// <summary>The final scores of a crew, frozen at the first question after the close. Nothing but a clock set back undoes that.</summary>
static class CrewResults
{
    // Of a player only the uid is kept: whoever asks to be forgotten leaves a score without a name.
    public const string Tables = """
        CREATE TABLE IF NOT EXISTS results (
            run TEXT NOT NULL, crew INTEGER NOT NULL, seat INTEGER NOT NULL, member TEXT NOT NULL, name TEXT NOT NULL,
            avatarUrl TEXT NOT NULL, score REAL NOT NULL, rank INTEGER NOT NULL, PRIMARY KEY (run, crew, seat)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS resultsByMember ON results (member, rank);
        """;

    public static List<CrewMember>? Find(Call call, Crew crew)
    {
        var rows = call.database.Read("""
            SELECT member, name, avatarUrl, score, uid FROM results LEFT JOIN players ON uid = CAST(member AS INTEGER) AND NOT isBanned
            WHERE run = $run AND crew = $crew ORDER BY seat
            """, static row => (kept: new Persona(row.GetString(0), row.GetString(1), row.GetString(2)), score: row.GetDouble(3),
                uid: row.IsDBNull(4) ? (long?)null : row.GetInt64(4)), ("$run", crew.run.id), ("$crew", crew.number));
        return rows.Count == 0 ? null : rows.ConvertAll(row => new CrewMember(
            row.kept.isTownsfolk ? row.kept
                : row.uid is { } uid ? Persona.OfPlayer(call.database, uid) : Persona.MovedAway(call.authored["leaderboard"]),
            new(row.score, 0, crew.run.closes)));
    }

    public static List<CrewMember> Freeze(Call call, Crew crew)
    {
        var members = crew.Members();
        var scores = members.Select(member => member.figures.ScoreAt(crew.run.closes)).ToArray();
        foreach (var (seat, (persona, _)) in members.Index())
            call.database.Run("INSERT INTO results VALUES ($run, $crew, $seat, $member, $name, $avatarUrl, $score, $rank)",
                ("$run", crew.run.id), ("$crew", crew.number), ("$seat", seat), ("$member", persona.uid),
                ("$name", persona.isTownsfolk ? persona.name : ""), ("$avatarUrl", persona.isTownsfolk ? persona.avatarUrl : ""),
                ("$score", scores[seat]), ("$rank", 1 + scores.Count(other => other > scores[seat])));
        return Find(call, crew)!;
    }

    public static void Forget(Call call, FairRun run) => call.database.Run("DELETE FROM results WHERE run = $run", ("$run", run.id));

    /// <summary>None until the results of one of the member's fairs exist.</summary>
    public static int? BestRank(Database database, string uid) => database.Read("SELECT min(rank) FROM results WHERE member = $uid",
        static row => row.IsDBNull(0) ? (int?)null : row.GetInt32(0), ("$uid", uid))[0];
}
