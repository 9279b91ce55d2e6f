using System;
using System.Collections.Generic;
using System.Linq;

namespace Gildenrow.Engine;

/// <summary>Alarms by name. Whoever runs the stage rings them between frames, also while the window is minimised and has none.</summary>
public static class Notices
{
    static readonly Dictionary<string, (DateTime utcTime, Action ring)> Waiting = [];

    // Never later than the first alarm: until then a look costs one comparison.
    static DateTime _next = DateTime.MaxValue;

    /// <summary>An alarm of the same name is replaced.</summary>
    public static void Schedule(string name, DateTime utcTime, Action ring)
    {
        Waiting[name] = (utcTime, ring);
        if (utcTime < _next)
            _next = utcTime;
    }

    public static void Cancel(string name) => Waiting.Remove(name);

    public static void Clear() => Waiting.Clear();

    /// <summary>Rings each that is due once, the oldest first.</summary>
    public static void RingDue()
    {
        while (Waiting.Count > 0 && _next <= Clock.utcNow)
        {
            var (name, first) = Waiting.MinBy(static alarm => alarm.Value.utcTime);
            _next = first.utcTime;
            if (_next > Clock.utcNow)
                return;
            Waiting.Remove(name);
            try
            {
                first.ring();
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }
}
