/*
 * Turns the players' JSON list into one asset for the simulator. MakePlayer checks a player's
 * hours and durations before Record copies the fields, so a bad player stops the build with a
 * ContentException.
 */
using System.Linq;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>The simulator's daily players.</summary>
sealed partial class TableAssets
{
    void MakePlayers() => Asset(nameof(PlayerHabits), PlayerHabits.ASSET_NAME, "players.json", "resources")
        .Set("players", Array(_players.Select(static row => MakePlayer(row!.AsObject()))));

    // A player who never comes, or whose taps take no time, would keep a run from ending.
    static Draft MakePlayer(JsonObject row)
    {
        var place = $"players.json, {row["name"]}";
        var hours = row.At(place, "sittingHours").AsArray().Select(static hour => (double)hour!).ToArray();
        // The empty case is tested first because the next test reads both ends. Hours 8, 13 and
        // 20.5 pass; 8, 8 isn't rising, and 8, 32 spans a full 24. Hours past midnight may go on
        // counting: 20, 26 passes.
        if (hours.Length == 0 || hours[^1] - hours[0] >= 24 || hours.Zip(hours.Skip(1)).Any(static pair => pair.First >= pair.Second))
            throw new ContentException(place, "sittingHours", "must be rising hours of one day.");
        foreach (var field in (string[])["sittingMinutes", "secondsPerTap"])
            if ((double)row.At(place, field) <= 0)
                throw new ContentException(place, field, "must be more than 0.");
        return Record(row, new Draft(nameof(PlayerHabit), place));
    }
}
