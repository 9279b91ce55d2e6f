using System;
using System.Collections.Generic;
using System.Linq;

namespace Gildenrow.Engine;

/// <summary>What the player wants to hear of while looking elsewhere. The window tells it when its time has come, also while the game sleeps.</summary>
public static class Notices
{
    static readonly Dictionary<string, (string text, DateTime time)> Waiting = [];

    /// <summary>A notice of the same name is replaced.</summary>
    public static void Schedule(string name, string text, DateTime time) => Waiting[name] = (text, time);

    public static void Cancel(string name) => Waiting.Remove(name);

    public static void Clear() => Waiting.Clear();

    /// <summary>The text of one that is due, each once.</summary>
    public static string? TakeDue()
    {
        var now = Clock.now;
        if (Waiting.FirstOrDefault(notice => notice.Value.time <= now) is not { Key: { } name } due)
            return null;
        Waiting.Remove(name);
        return due.Value.text;
    }
}
