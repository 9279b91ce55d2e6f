/*
 * Turns the command line into fields that the rest of the program reads. Read walks through the
 * arguments and gives each name to Take, which sets a field and fetches a value, if the option has
 * one, through the function it is handed. The small parsers below throw a FormatException for
 * unfit text; Read catches it and keeps its message in problem. After that Read checks which
 * options go together. Callers must look at problem before they use the rest, since reading stops
 * at the first unfit argument.
 */
using System;
using System.Globalization;

namespace Gildenrow.Desktop;

/// <summary>What the command line asks for.</summary>
sealed class Options
{
    /// <summary>
    /// Written by hand beside the cases of Take: an option added there has to be entered here as
    /// well, because the message for an unknown option sends people to this list.
    /// </summary>
    public const string Help = """
        Gildenrow [options]
          --data-dir DIR            saves, settings and caches lie there
          --debug                   the key left of 1 opens the debug screen; plays in debug/ inside
                                    the data folder, unless --data-dir is given
          --link URI                follow a link like gildenrow://open?screen=Store, also in a game that is open
          --headless                no window; the clock goes as fast as the machine
          --seconds N               play that many game seconds, then end
          --now TIME                without a window: start at this time, UTC, as 2027-01-06T11:59:00
          --size WxH                size of the window or picture, 540x960 or what fits the screen
          --screenshot FILE         draw the last moment into a PNG
          --window-screenshot FILE  the same, read back from the real window
          --opengl                  draw by OpenGL even where the processor plays it: slow, but what most players see
          --scene NAME              start with this scene
          --template NAME           show one template with its sample data
          --script FILE             play the steps of a file, "-" for those that come in
          --seed N                  chance that can be repeated
          --server URL              another game server than the built-in one; copy its
                                    server/settings.json into this data folder, or it keeps no save
          --simulate TIME           play newcomers for 30d, 8h or 30.00:00, or through a "fair", and print their pacing
          --runs N                  that many of them, one after the other
          --player NAME             a row of content/balance/players.json; if not given restless, at the fair steady
          --reports DIR             where their reports go, artifacts/simulations if not given
          --no-sound                silence
          --sound-file FILE         without a window: write what would be heard as WAV, 10 MB a minute
        """;

    public bool headless, silent, help, debug, openGl;
    /// <summary>
    /// Null means that the option wasn't given, which differs from a given 0: HeadlessRun puts its
    /// own limit in place of null only.
    /// </summary>
    public float? seconds;
    public (int width, int height)? size;
    public string? screenshot, windowScreenshot, scene, template, script, soundFile, dataDir, server, link;
    public string? simulate, player, reports;
    public int? seed, runs;
    public DateTime? now;
    /// <summary>
    /// The first thing found wrong, or null. Program prints it and ends with code 2 before any
    /// folder is touched.
    /// </summary>
    public string? problem;

    /// <summary>A start by a person, who may see no console.</summary>
    public bool isForPlay => !headless && script == null && seconds == null && !isSimulation;
    /// <summary>
    /// The simulator's scene counts too, so simulate may be null in a simulation.
    /// </summary>
    public bool isSimulation => simulate != null || scene == GameScenes.Simulator;

    /// <summary>
    /// Unfit arguments don't throw out of here; they come back in problem.
    /// </summary>
    public static Options Read(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length && options.problem == null; i++)
        {
            var name = arguments[i];
            // Moves i on to the value, so that the loop doesn't take it for an option: in
            // "--seconds 5 --debug" i goes from 0 to 1 here, and the loop continues at 2. A
            // missing or empty value is refused.
            string Next() => i + 1 < arguments.Length && arguments[i + 1] != "" ? arguments[++i] : throw new FormatException($"{name} needs a value");
            try
            {
                options.Take(name, Next);
            }
            catch (FormatException unfit)
            {
                options.problem = unfit.Message;
            }
        }
        // These checks run even after a failed argument; ??= keeps the earlier message. A
        // simulation may set --now without --headless.
        if (options is { now: not null, headless: false, isSimulation: false })
            options.problem ??= "--now needs --headless: a window lives in the real time";
        // Unlike --now, this one is refused in a simulation too, unless --headless is given.
        if (options is { soundFile: not null, headless: false })
            options.problem ??= "--sound-file needs --headless: a window plays on the loudspeakers";
        if (!options.isSimulation && (options.runs != null || options.player != null || options.reports != null))
            options.problem ??= "--runs, --player and --reports need --simulate";
        return options;
    }

    /// <summary>
    /// An option given twice keeps its last value. The value is fetched only in the cases that need
    /// one, so a plain switch leaves the next argument alone.
    /// </summary>
    void Take(string name, Func<string> next)
    {
        switch (name)
        {
            case "--headless": headless = true; break;
            case "--debug": debug = true; break;
            case "--no-sound": silent = true; break;
            case "--opengl": openGl = true; break;
            case "--help" or "-h": help = true; break;
            case "--seconds": seconds = Seconds(next()); break;
            case "--now": now = Time(next()); break;
            case "--size": size = Size(next()); break;
            case "--screenshot": screenshot = next(); break;
            case "--window-screenshot": windowScreenshot = next(); break;
            case "--scene": scene = next(); break;
            case "--template": template = next(); break;
            case "--sound-file": soundFile = next(); break;
            case "--link": link = next(); break;
            case "--script": script = next(); break;
            case "--data-dir": dataDir = next(); break;
            case "--server": server = Address(next()); break;
            case "--simulate": simulate = next(); break;
            // Digits only, so "-1" is refused here while 0 passes; a seed may carry a sign.
            case "--runs": runs = Number(next(), NumberStyles.None); break;
            case "--player": player = next(); break;
            case "--reports": reports = next(); break;
            case "--seed": seed = Number(next(), NumberStyles.AllowLeadingSign); break;
            // Also reached by a bare word without dashes, as no option is known by its position.
            default: throw new FormatException($"{name} is no option; --help lists them");
        }
    }

    /// <summary>
    /// The scheme is checked because "localhost:5480" also parses as an absolute address, with
    /// "localhost" as its scheme. The text is returned as it was typed.
    /// </summary>
    static string Address(string text) => Uri.TryCreate(text, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"
        ? text
        : throw new FormatException($"\"{text}\" is no address like http://127.0.0.1:5480");

    static int Number(string text, NumberStyles style) => int.TryParse(text, style, CultureInfo.InvariantCulture, out var number)
        ? number
        : throw new FormatException($"\"{text}\" is no number like 32");

    /// <summary>
    /// The invariant culture makes "2.5" mean the same under every system language. The comparison
    /// refuses negative numbers and also NaN, for which it is false.
    /// </summary>
    static float Seconds(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) && number >= 0
        ? number
        : throw new FormatException($"\"{text}\" is no time like 2.5");

    /// <summary>
    /// Both styles are needed: the first reads the text as UTC, the second keeps it so, where
    /// otherwise it would be turned into local time. 11:59 stays 11:59, with the kind Utc.
    /// </summary>
    static DateTime Time(string text) =>
        DateTime.TryParseExact(text, "s", CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time)
            ? time
            : throw new FormatException($"\"{text}\" is no time like 2027-01-06T11:59:00");

    /// <summary>
    /// Both sides must lie from 100 to 8000, ends included: "100x8000" passes, "99x960" doesn't.
    /// "540x960x2" falls into three parts and is refused.
    /// </summary>
    static (int, int) Size(string text)
    {
        var parts = text.Split('x');
        if (parts.Length != 2 || !int.TryParse(parts[0], out var width)
            || !int.TryParse(parts[1], out var height) || width is < 100 or > 8000 || height is < 100 or > 8000)
            throw new FormatException($"\"{text}\" is no size like 540x960");
        return (width, height);
    }
}
