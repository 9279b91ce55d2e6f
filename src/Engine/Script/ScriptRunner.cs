using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>
/// Plays a game by its real doors, one step a line: tests, checks and people without a display all use it.
/// A tap goes the way of a finger and fails when something covers its target.
/// </summary>
public sealed class ScriptRunner(TextReader steps, TextWriter answers, Action<string> savePicture)
{
    const float Patience = 15;

    Func<bool>? _until;
    double _deadline;
    string _waitingFor = "";
    bool _ended;

    public int failures { get; private set; }

    /// <summary>Between two frames: goes on as far as it can. False when there are no steps left.</summary>
    public bool Advance()
    {
        while (!_ended)
        {
            if (_until != null && !WaitIsOver())
                return true;
            if (steps.ReadLine()?.Trim() is not { } line)
                break;
            // A blank line is a frame without a step.
            if (line == "")
                return true;
            Do(line);
        }
        _ended = true;
        return false;
    }

    bool WaitIsOver()
    {
        if (_until!())
        {
            _until = null;
            Answer("ok");
            return true;
        }
        if (FrameTime.unscaledNowExact < _deadline)
            return false;
        _until = null;
        Fail($"\"{_waitingFor}\" didn't come");
        return true;
    }

    void Do(string line)
    {
        if (line[0] == '#')
            return;
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        try
        {
            Do(words[0], words[1..], line[words[0].Length..].Trim());
        }
        catch (Exception problem) when (problem is FormatException or IndexOutOfRangeException or ArgumentException or IOException)
        {
            Fail($"{line}: {problem.Message}");
        }
    }

    void Do(string step, string[] words, string rest)
    {
        switch (step)
        {
            case "tap":
                Tap(rest, words);
                break;
            case "click":
                ObjDriver.Tap(Find(rest).LastOrDefault() ?? throw new ArgumentException($"there is no \"{rest}\" to be seen"));
                Next();
                break;
            case "drag":
                Drag(words);
                break;
            case "scroll":
                Pointer.Scroll(words.Length > 1 ? Middle(words[0]) : Screen.size / 2, new Vector2(0, Number(words[^1])));
                Next();
                break;
            case "key":
                Input.Press(Enum.Parse<Key>(words[0], ignoreCase: true));
                Next();
                break;
            case "type":
                Input.Type(rest);
                Next();
                break;
            case "look-away" or "look-back":
                Machine.hasFocus = step == "look-back";
                Next();
                break;
            case "link":
                LinkInbox.Leave(rest);
                Next();
                break;
            case "wait":
                var end = FrameTime.unscaledNowExact + Number(words[0]);
                Wait("time", () => FrameTime.unscaledNowExact >= end, Number(words[0]) + 1);
                break;
            case "wait-for":
                Wait(words[0], () => Find(words[0]).Any(), words.Length > 1 ? Number(words[1]) : Patience);
                break;
            case "wait-gone":
                Wait(words[0], () => !Find(words[0]).Any(), words.Length > 1 ? Number(words[1]) : Patience);
                break;
            case "expect":
                Expect(words[0], rest[words[0].Length..].Trim());
                break;
            case "picture":
                savePicture(rest);
                Answer("ok");
                break;
            case "tree":
                VisibleTree.Write(answers);
                Answer("ok");
                break;
            case "quit":
                _ended = true;
                Answer("ok");
                break;
            default:
                Fail($"{step} is no step; there are tap drag scroll key type look-away look-back link "
                    + "wait wait-for wait-gone expect picture tree quit");
                break;
        }
    }

    // The effect of a step is seen in the next frame.
    void Next()
    {
        var frame = FrameTime.frameCount;
        Wait("frame", () => FrameTime.frameCount > frame + 1, Patience);
    }

    void Wait(string name, Func<bool> until, float seconds) =>
        (_waitingFor, _until, _deadline) = (name, until, FrameTime.unscaledNowExact + seconds);

    void Tap(string name, string[] words)
    {
        if (words.Length == 2 && float.TryParse(words[0], CultureInfo.InvariantCulture, out var x) && float.TryParse(words[1], CultureInfo.InvariantCulture, out var y))
        {
            TapAt(new Vector2(x, y));
            return;
        }
        var found = Find(name).ToArray();
        if (found.Length == 0)
        {
            Fail($"there is no \"{name}\" to be seen");
            return;
        }
        foreach (var target in found.Reverse())
            if (Helper.FreePoint(target) is { } free)
            {
                TapAt(free);
                return;
            }
        var middle = Helper.AreaOf(found[^1]).center;
        Fail($"\"{name}\" is covered by \"{Pointer.ObjectAt(middle)?.name ?? "nothing that takes taps"}\"");
    }

    void TapAt(Vector2 point)
    {
        Pointer.Move(point);
        Pointer.Press(point);
        Pointer.Release(point);
        Next();
    }

    void Drag(string[] words)
    {
        // From a point to a point, or an object by a distance.
        var from = words.Length == 4 ? new Vector2(Number(words[0]), Number(words[1])) : Middle(words[0]);
        var to = new Vector2(Number(words[^2]), Number(words[^1])) + (words.Length == 4 ? Vector2.Zero : from);
        Pointer.Press(from);
        var step = 0;
        Wait("drag", () =>
        {
            Pointer.Move(from + (to - from) * Math.Min(1, ++step / 8f));
            if (step <= 10)
                return false;
            Pointer.Release(to);
            return true;
        }, Patience);
    }

    void Expect(string name, string text)
    {
        var texts = Find(name).SelectMany(static thing => thing.GetAllInChildren<Text>()).ToArray();
        var said = Array.ConvertAll(texts, static text => text.plainText.Trim());
        if (said.Contains(text) || texts.Any(shown => shown.text == text) || text == "" && Find(name).Any())
            Answer("ok");
        else
            Fail($"\"{name}\" says \"{string.Join("\", \"", said)}\", not \"{text}\"");
    }

    Vector2 Middle(string name) =>
        Find(name).LastOrDefault() is { } thing ? Helper.AreaOf(thing).center : throw new ArgumentException($"there is no \"{name}\" to be seen");

    static IEnumerable<SceneObject> Find(string name) => Helper.OnScreen(name);
    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    void Answer(string text)
    {
        answers.WriteLine(text);
        answers.Flush();
    }

    void Fail(string problem)
    {
        failures++;
        Answer("failed: " + problem);
    }
}
