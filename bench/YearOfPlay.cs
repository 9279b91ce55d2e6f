/*
 * Plays a game up to its late stage, then lets 365 days pass, each followed by a sitting, and
 * prints the size of the data folder every 73 days, which makes five lines.
 */
using System.IO;

namespace Gildenrow.Bench;

/// <summary>What the data folder, server included, weighs after a year with a sitting every day.</summary>
sealed class YearOfPlay : LivedInGame
{
    const int Days = 365, DaysBetweenLines = 73;

    public void Measure()
    {
        using (new Disposal(OpenGame()))
        {
            PlayToLateGame();
            for (var day = 1; day <= Days; day++)
            {
                // The clock moves between the two calls, so the day passes while the game is
                // paused.
                Stage.Pause(true);
                _clock.Advance(86400);
                Stage.Pause(false);
                PlayASitting();
                if (day % DaysBetweenLines == 0)
                    Console.WriteLine($"data folder, day {day,3}    {megabytes:0.0} MB (limit 100)");
            }
        }
        Directory.Delete(_folder, recursive: true);
    }

    static double megabytes =>
        new DirectoryInfo(Machine.dataFolder).EnumerateFiles("*", SearchOption.AllDirectories).Sum(static file => file.Length) / 1e6;
}
