using System;
using System.Globalization;
using Gildenrow.Engine;

namespace Gildenrow.Desktop;

/// <summary>
/// Plays the first season in one sitting, then five minutes at a time, four times a day, and prints what was bought when.
/// </summary>
sealed class SimulationRun(Options options)
{
    const double SecondsPerTap = 2, Sitting = 300, Day = 86400;
    static readonly double[] Hours = [8, 13, 18, 22];

    static readonly DateTime Morning = new(2027, 1, 4, 8, 0, 0);

    double _played;

    public int Play()
    {
        var end = Duration(options.simulate!);
        Content.Open();
        var game = new BareGame(new ManualClock(options.now ?? Morning));
        var player = new GreedyPlayer(Tell);
        while (_played < end && UserData.current!.seasonIndex == 0)
            Sit(game, player, Sitting, end);
        while (_played < end)
        {
            var away = Math.Min(end, NextSitting()) - _played;
            game.Leave(away);
            _played += away;
            Sit(game, player, Sitting, end);
        }
        Tell($"{UserData.current!.idleCurrency.ToString("G4", CultureInfo.InvariantCulture)} in the purse");
        return 0;
    }

    void Sit(BareGame game, GreedyPlayer player, double seconds, double end)
    {
        for (var until = Math.Min(end, _played + seconds); _played < until; _played += SecondsPerTap)
        {
            game.Play(SecondsPerTap);
            player.Tap();
            if (player.hasWonSeason)
                player.StartNextSeason();
        }
    }

    // The game began with the first sitting of a day.
    double NextSitting()
    {
        var midnight = Math.Floor((_played + Hours[0] * 3600) / Day) * Day - Hours[0] * 3600;
        foreach (var hour in Hours)
            if (midnight + hour * 3600 > _played)
                return midnight + hour * 3600;
        return midnight + Day + Hours[0] * 3600;
    }

    void Tell(string what) => Console.WriteLine(
        string.Create(CultureInfo.InvariantCulture, $"{TimeSpan.FromSeconds(_played):d\\.hh\\:mm\\:ss}  {what}"));

    static double Duration(string text)
    {
        var unit = text.Length == 0 ? 0 : text[^1] switch { 'd' => Day, 'h' => 3600, 'm' => 60, 's' => 1, _ => 0.0 };
        if (unit == 0 || !double.TryParse(text[..^1], NumberStyles.Float, CultureInfo.InvariantCulture, out var count) || !(count > 0))
            throw new FormatException("--simulate wants a time such as 3d, 8h or 90m");
        return count * unit;
    }
}
