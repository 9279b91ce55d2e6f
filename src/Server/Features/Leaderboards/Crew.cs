using System;
using System.Collections.Generic;
using System.Linq;

namespace Gildenrow.Server;

/// <summary>A hundred seats of one run. Townsfolk sit on every one that no player has.</summary>
sealed class Crew(Call call, FairRun run, int number)
{
    public const int Size = 100;

    public const string Tables = """
        CREATE TABLE IF NOT EXISTS seats (
            run TEXT NOT NULL, crew INTEGER NOT NULL, seat INTEGER NOT NULL, uid INTEGER NOT NULL REFERENCES players,
            score REAL NOT NULL DEFAULT 0, rate REAL NOT NULL DEFAULT 0, updated INTEGER NOT NULL DEFAULT 0,
            bonusEnd INTEGER NOT NULL DEFAULT 0, bonusValue REAL NOT NULL DEFAULT 0,
            PRIMARY KEY (run, crew, seat), UNIQUE (uid, run)) WITHOUT ROWID;
        """;

    public FairRun run { get; } = run;
    public int number { get; } = number;

    /// <summary>The caller's crew.</summary>
    public static Crew? Find(Call call, FairRun run) => call.database.Read("SELECT crew FROM seats WHERE uid = $uid AND run = $run",
        row => new Crew(call, run, row.GetInt32(0)), ("$uid", call.player!.uid), ("$run", run.id)).SingleOrDefault();

    /// <summary>Seats the player in the oldest crew that still has townsfolk, in place of the weakest one (the lowest seat).</summary>
    public static Crew Seat(Call call, FairRun run)
    {
        var (database, uid) = (call.database, call.player!.uid);
        var crew = FirstMissing("SELECT crew FROM seats WHERE run = $run GROUP BY crew HAVING count(*) = $number ORDER BY crew", Size);
        var seat = FirstMissing("SELECT seat FROM seats WHERE run = $run AND crew = $number ORDER BY seat", crew);
        database.Run("INSERT INTO seats (run, crew, seat, uid) VALUES ($run, $crew, $seat, $uid)",
            ("$run", run.id), ("$crew", crew), ("$seat", seat), ("$uid", uid));
        if (StoredSummary.Of(database, uid)?.eventSummary is { } summary && summary["eventID"]?.ToString() == run.id
            && Figures.Saved(summary, call.now) is { } figures)
            Keep(call, run, figures);
        return new(call, run, crew);

        int FirstMissing(string sql, int number) => database.Read(sql, static row => row.GetInt32(0), ("$run", run.id), ("$number", number))
            .TakeWhile(static (taken, index) => taken == index).Count();
    }

    /// <summary>
    /// Figures that are older or lower than the stored ones arrived out of order and are ignored. Stored ones from the hours to come
    /// were sent while the clock ran ahead.
    /// </summary>
    public static void Keep(Call call, FairRun run, Figures figures) => call.database.Run("""
        UPDATE seats SET score = $score, rate = $rate, updated = $updated, bonusEnd = $bonusEnd, bonusValue = $bonusValue
        WHERE uid = $uid AND run = $run AND (updated <= $updated OR updated > $soon) AND score <= $score
        """, ("$soon", call.now.AddHours(1).Ticks), ("$uid", call.player!.uid), ("$run", run.id), ("$score", figures.score), ("$rate", figures.rate),
        ("$updated", figures.updated.Ticks), ("$bonusEnd", figures.bonusEnd.Ticks), ("$bonusValue", figures.bonusValue));

    /// <summary>The members in the order of their seats.</summary>
    public CrewMember[] Members()
    {
        var players = call.database.Read("""
            SELECT seat, uid, score, rate, updated, bonusEnd, bonusValue FROM seats JOIN players USING (uid)
            WHERE run = $run AND crew = $crew AND NOT isBanned
            """, static row => (seat: row.GetInt32(0), uid: row.GetInt64(1), figures: new Figures(row.GetDouble(2), row.GetDouble(3),
                new DateTime(row.GetInt64(4)), new DateTime(row.GetInt64(5)), row.GetDouble(6))), ("$run", run.id), ("$crew", number));
        var seated = players.Zip(Persona.OfPlayers(call.database, players.Select(static player => player.uid)))
            .ToDictionary(static pair => pair.First.seat, static pair => new CrewMember(pair.Second, pair.First.figures));
        var townsfolk = new Townsfolk(call.authored["leaderboard"], $"{run.id}-{number}");
        return [.. Enumerable.Range(0, Size).Select(seat => seated.GetValueOrDefault(seat)
            ?? new CrewMember(townsfolk.PersonaOf(seat), townsfolk.FiguresOf(seat, Size, run, call.now)))];
    }
}
