using System;
using System.IO;

namespace Gildenrow.Engine;

/// <summary>Reads a script, a step a line, and answers each with "ok" or "failed: …". ScriptSteps tells what they mean.</summary>
/// <param name="actions">The class whose public static methods the step `do` runs.</param>
public sealed class ScriptRunner(TextReader steps, TextWriter answers, Action<string> savePicture, Type? actions = null)
{
    readonly ScriptSteps _steps = new(answers, savePicture, new ScriptActions(actions));
    RunningStep? _running;
    bool _ended;

    public int failures { get; private set; }

    /// <summary>The step that runs, or ran last.</summary>
    public string line { get; private set; } = "";

    public string? firstFailure { get; private set; }

    /// <summary>Once a frame: goes on as far as it can, and no further than a failure. False when there are no steps left.</summary>
    public bool Advance()
    {
        try
        {
            return ReadOn();
        }
        catch (Exception problem)
        {
            Fail(problem);
            return true;
        }
    }

    bool ReadOn()
    {
        while (_running == null || !_running.Advance())
        {
            if (_running != null)
                End("ok");
            var next = _ended ? null : steps.ReadLine()?.Trim();
            _ended = next is null or "quit";
            // A blank line is a frame without a step.
            if (next is null or "")
                return next != null;
            if (next[0] != '#')
                _running = _steps.Start(line = next);
        }
        return true;
    }

    void Fail(Exception problem)
    {
        var isMiswritten = problem is FormatException or ArgumentException or IOException;
        // Anything else may be a fault of the game, and whoever mends it needs the stack.
        if (!isMiswritten && problem is not DriverException)
            Log.Exception(problem);
        failures++;
        firstFailure ??= $"{line}: {problem.Message}";
        End(isMiswritten ? $"failed: {line}: {problem.Message}" : $"failed: {problem.Message}");
    }

    void End(string answer)
    {
        _running = null;
        answers.WriteLine(answer);
        answers.Flush();
    }
}
