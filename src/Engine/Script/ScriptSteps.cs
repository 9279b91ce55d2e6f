/*
 * Turns one line of a script into a RunningStep, which ScriptRunner advances once a frame until it
 * ends. Start takes the first word as the step, and RoutineOf splits the rest into words, checks
 * that there are enough and picks the routine. Steps that only look end in the frame they begin;
 * most that act on the game wait two frames more, so the next line meets their effect. An
 * exception at either stage fails the step, not the script.
 */
using System;
using System.Collections;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Gildenrow.Engine;

/// <summary>The steps of a script. Each turns its words into a routine of the driver.</summary>
sealed partial class ScriptSteps(TextWriter answers, Action<string> savePicture, ScriptActions actions)
{
    /// <summary>
    /// Both in seconds: how long wait-for and wait-gone wait when the line gives no time, and how
    /// long a `do` may run.
    /// </summary>
    const float Patience = 15, LongestAction = 30 * 60;
    /// <summary>
    /// Only the error message uses this list. A new step also needs its case in RoutineOf and, if
    /// it takes words, in WordsNeeded.
    /// </summary>
    const string All = "tap click drag scroll key type look-away look-back link wait wait-for wait-gone expect do call picture tree quit";

    public RunningStep Start(string line)
    {
        var step = line.Split(' ')[0];
        // The rest keeps its quotes and inner blanks, for steps that take it whole. An infinite
        // limit never passes, so only `do` can run out of time here.
        return new(RoutineOf(step, line[step.Length..].Trim()), step == "do" ? LongestAction : float.PositiveInfinity);
    }

    IEnumerator RoutineOf(string step, string rest)
    {
        // Quotes are dropped here but not in rest: `drag "Big Map" 0 40` gives the three words Big
        // Map, 0 and 40.
        var words = Word().Matches(rest).Select(static word => word.Groups["word"].Value).ToArray();
        if (words.Length < WordsNeeded(step))
            throw new DriverException($"{step} needs more words");
        // What stands inside Act or Look runs at the first Advance. Numbers for drag and wait are
        // read now, and `do` calls its method now; if that returns no routine, Settle gives it its
        // two frames.
        return step switch
        {
            "tap" => Act(() => Touch(rest, words)),
            "click" => Act(() => ObjDriver.Tap(ObjDriver.FindAnywhere(rest))),
            "drag" => Drag(words),
            "scroll" =>
                Act(() => Pointer.Scroll(words.Length > 1 ? ObjDriver.MiddleOf(words[0]) : Screen.size / 2, new(0, Number(words[^1])))),
            "key" => Act(() => Input.Press(Enum.Parse<Key>(words[0], ignoreCase: true))),
            "type" => Act(() => Input.Type(rest)),
            "look-away" or "look-back" => Act(() => Machine.hasFocus = step == "look-back"),
            "link" => Act(() => LinkInbox.Leave(rest)),
            "wait" => Wait(Number(words[0])),
            "wait-for" or "wait-gone" =>
                ObjDriver.WaitOnScreen(words[0], step == "wait-for", words.Length > 1 ? Number(words[1]) : Patience),
            "expect" => Look(() => ObjDriver.Expect(words[0], rest[words[0].Length..].Trim())),
            "do" => actions.Start(words[0], words[1..]) ?? Settle(),
            "call" => Act(() => Print(ObjDriver.CallComponentMethod<object?>(ObjDriver.FindAnywhere(words[0]), words[1], words[2]))),
            "picture" => Look(() => savePicture(rest)),
            "tree" => Look(() => VisibleTree.Write(answers)),
            "quit" => Look(static () => { }),
            _ => throw new DriverException($"{step} is no step; there are {All}"),
        };
    }

    /// <summary>
    /// The least number, not the exact one. An unknown step gets 0, so that it reaches the switch
    /// and is answered with the list of steps.
    /// </summary>
    static int WordsNeeded(string step) => step switch
    {
        "drag" or "call" => 3,
        "tap" or "click" or "scroll" or "key" or "link" or "wait" or "wait-for" or "wait-gone" or "expect" or "do" or "picture" => 1,
        _ => 0,
    };

    // A word, or a quoted text that may contain blanks.
    [GeneratedRegex("\"(?<word>[^\"]*)\"|(?<word>[^ ]+)")]
    private static partial Regex Word();

    /// <summary>
    /// Being an iterator, it holds the look back until the step is advanced, then ends without a
    /// wait, so the next line is read in the same frame.
    /// </summary>
    static IEnumerator Look(Action look)
    {
        look();
        yield break;
    }

    static IEnumerator Act(Action act)
    {
        act();
        yield return Settle();
    }

    // Waits two frames, after which the effect of a step is visible.
    static IEnumerator Settle()
    {
        // Begun in frame 10, it yields in 10 and 11 and ends in 12.
        for (var seen = FrameTime.frameCount + 2; FrameTime.frameCount < seen;)
            yield return null;
    }

    static IEnumerator Wait(float seconds)
    {
        // Counts unscaled time, so the game's time scale doesn't stretch it. Zero or less ends at
        // once.
        for (var end = FrameTime.unscaledNowExact + seconds; FrameTime.unscaledNowExact < end;)
            yield return null;
    }

    static void Touch(string path, string[] words)
    {
        // `tap 120 80` is a point; anything else, even a single number, is a path with its blanks
        // kept.
        if (words is [var x, var y] && IsNumber(x) && IsNumber(y))
            ObjDriver.Touch(new Vector2(Number(x), Number(y)));
        else
            ObjDriver.Touch(path);
    }

    // From a point to a point, or an object by a distance.
    static IEnumerator Drag(string[] words)
    {
        // `drag 10 20 110 20` ends at 110,20, while `drag Map 100 0` ends 100 to the right of the
        // middle of Map.
        var from = words.Length == 4 ? new Vector2(Number(words[0]), Number(words[1])) : ObjDriver.MiddleOf(words[0]);
        var to = new Vector2(Number(words[^2]), Number(words[^1]));
        return ObjDriver.Drag(from, words.Length == 4 ? to : from + to);
    }

    void Print(object? result) => answers.WriteLine(InWords(result));

    /// <summary>
    /// Components and assets answer with their names. A string is itself enumerable and has to be
    /// kept out of the list case, or it would come out letter by letter.
    /// </summary>
    static string InWords(object? result) => result switch
    {
        null => "none",
        Component component => component.name,
        Asset asset => asset.name,
        IEnumerable list and not string => string.Join(", ", list.Cast<object?>().Select(InWords)),
        _ => Convert.ToString(result, CultureInfo.InvariantCulture)!,
    };

    /// <summary>
    /// Invariant culture makes the point the decimal sign on every machine; a comma is skipped as a
    /// thousands sign.
    /// </summary>
    static bool IsNumber(string word) => float.TryParse(word, CultureInfo.InvariantCulture, out _);
    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
