using System;
using System.Linq;

namespace Gildenrow.Server;

/// <summary>The figures by which a player tells two stored streets apart.</summary>
sealed record SaveSummary(DateTime lastPlayed, int season, int hardCurrency, int softCurrency)
{
    // A date that was once ahead stays in the save's stamp, which only grows, but not in its last active moment.
    const string LastActive = """
        MAX(IFNULL(progress ->> '$.progress.lastActiveTime.~dateTicks', 0), IFNULL(event ->> '$.event.lastActiveTime.~dateTicks', 0))
        """;

    /// <summary>None when the street has no save that can be read.</summary>
    public static SaveSummary? Of(Database database, Player street) => database.Read($"""
        SELECT MIN(modified, IFNULL(NULLIF({LastActive}, 0), modified)), season,
            TOTAL(user ->> '$.user.userData.dazeVodaz'), TOTAL(progress ->> '$.progress.liquors')
        FROM saves WHERE uid = $uid AND json_valid(user) AND json_valid(progress) AND json_valid(event) GROUP BY uid
        """,
        static row => new SaveSummary(new(row.GetInt64(0)), row.GetInt32(1), (int)row.GetDouble(2), (int)row.GetDouble(3)),
        ("$uid", street.uid)).SingleOrDefault();
}
