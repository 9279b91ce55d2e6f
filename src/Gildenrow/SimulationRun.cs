/*
 * Runs the simulation that the options ask for and returns 0 or a failure code. The outer Play
 * points the machine at a throwaway data folder, listens to the log and opens the content;
 * ReadOrder then checks the options, and the inner Play runs the order, directly or through the
 * simulator's scene. Errors logged meanwhile are counted in _errors and turn the result into a
 * failure.
 */
using System;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Desktop;

/// <summary>Hands the options to the simulator's scene and prints the pacing. Its data folder is a temporary one.</summary>
sealed class SimulationRun(Options options)
{
    const string Restless = "restless", DefaultAtTheFair = "steady", DefaultReports = "artifacts/simulations", Fair = "fair";

    /// <summary>
    /// Inclusive. Duration checks it before TimeSpan.FromSeconds, whose OverflowException for a
    /// huge number Play wouldn't catch.
    /// </summary>
    static readonly TimeSpan Longest = TimeSpan.FromDays(3650);

    int _errors;

    public int Play()
    {
        var folder = Directory.CreateTempSubdirectory("gildenrow-simulator-");
        Machine.dataFolder = folder.FullName;
        Log.onMessage += TellError;
        try
        {
            // Must come before ReadOrder, which for the fair reads the calendar file below this
            // folder.
            Machine.contentFolder = Content.Find();
            Content.Open();
            return Play(ReadOrder());
        }
        catch (Exception failure)
            when (failure is InvalidOperationException or IOException or FormatException or ContentException or TimeoutException)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
        finally
        {
            Log.onMessage -= TellError;
            folder.Delete(recursive: true);
        }
    }

    int Play(SimulationOrder order)
    {
        Directory.CreateDirectory(order.reports!);
        // The runs below aren't handed the order, so it is set before they start.
        SimulationOrder.current = order;
        var result = 0;
        if (options.scene != GameScenes.Simulator)
            order.Play();
        else
            result = options.headless ? new HeadlessRun(options, server: null).Play() : new WindowRun(options, null, null).Play();
        Console.WriteLine(Simulator.instance.pacing);
        Console.WriteLine($"Seed {((HeadlessGameController)BaseGameController.instance).randomSeed}; "
            + $"reports in {ReportBuilder.instance.outputFolder}");
        // One logged error is enough for 1, even when the run itself returned 0.
        return _errors > 0 ? 1 : result;
    }

    /// <summary>
    /// Outside the fair, restless and no player at all both become null. At the fair a missing
    /// player becomes steady, and the name must pass Habit. A simulated time without a number of
    /// runs means 1 run. A named reports folder must exist already; the default one is created
    /// later.
    /// </summary>
    SimulationOrder ReadOrder() => new()
    {
        duration = options.simulate is { } time ? Duration(time) : null,
        isEvent = options.simulate == Fair,
        runs = options.runs ?? (options.simulate == null ? null : 1),
        seed = options.seed,
        startUtc = options.now,
        player = options.simulate == Fair ? Habit(options.player ?? DefaultAtTheFair)
            : options.player is null or Restless ? null
            : Habit(options.player),
        reports = options.reports is { } folder && !Directory.Exists(folder)
            ? throw new IOException($"There is no folder \"{folder}\" for the reports.")
            : options.reports ?? DefaultReports,
    };

    static PlayerHabit Habit(string name) => PlayerHabits.Find(name) ?? throw new FormatException(
        $"There is no player \"{name}\" here, only {string.Join(", ", PlayerHabits.all.Select(static row => row.name))}, "
        + $"and in town {Restless}.");

    static TimeSpan Duration(string text)
    {
        if (text == Fair)
            return FairDuration();
        // "90m" gives 90 * 60 = 5400 seconds. "30.00:00" ends in no unit, so ParseSpan reads it,
        // as it does when a sign, as in "-5m", keeps the number from parsing.
        var unit = text.LastOrDefault() switch { 'd' => 86400, 'h' => 3600, 'm' => 60, 's' => 1, _ => 0 };
        var seconds = unit > 0 && double.TryParse(text[..^1], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var count)
            ? count * unit
            : SimulatorSettings.ParseSpan(text).TotalSeconds;
        return seconds > 0 && seconds <= Longest.TotalSeconds
            ? TimeSpan.FromSeconds(seconds)
            : throw new FormatException($"\"{text}\" is no time like 30d, 8h, 90m or 30.00:00, and not \"{Fair}\".");
    }

    // Read from the server's calendar file, so that simulated events last as long as real ones.
    static TimeSpan FairDuration()
    {
        var rule = File.ReadAllText(Path.Combine(Machine.contentFolder, "server", "events.json"));
        return TimeSpan.FromHours((double)JsonNode.Parse(rule, null, new() { CommentHandling = JsonCommentHandling.Skip })!["openHours"]!);
    }

    void TellError(LogLevel level, string text, Exception? exception)
    {
        if (level < LogLevel.Error)
            return;
        _errors++;
        Console.Error.WriteLine(exception?.ToString() ?? text);
    }
}
