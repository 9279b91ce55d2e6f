using System.Globalization;
using System.Text;

namespace Quenmark.Core;

/// <summary>Measures named pieces of work and writes them as a table.</summary>
public static class TimeLogger
{
    const string CSV_HEADERS = "Event Name, Start Time, End Time, Total Time, isAsync?, Source, Sub-Source, Start Frame, End Frame, Total Frames\n";

    static readonly OrderedDictionary<string, TimedEvent> _timedEvents = [];

    /// <summary>How a text leaves the game; set at the start.</summary>
    public static Action<string>? share { get; set; }

    static float seconds => (float)Clock.monotonicSeconds;

    public static void Start(string name, bool isAsync = false, object? source = null, string subSource = "")
    {
        if (!_timedEvents.TryAdd(name, new TimedEvent(seconds, FrameTime.frameCount, 0, 0, name, isAsync, source, subSource)))
            throw new LogNameExistsException($"TimedEvent with the name {name} already exists!");
    }

    public static void Stop(string name) =>
        _timedEvents[name] = _timedEvents[name] with { endTime = seconds, endFrame = FrameTime.frameCount };

    public static string GetData() =>
        _timedEvents.Values.Aggregate(new StringBuilder(CSV_HEADERS), (text, timed) => text.Append(timed.ToRow()).Append('\n')).ToString();

    public static void CopyDataToClipboard() => Machine.writeClipboard(GetData());

    public static void ShareData() => share?.Invoke(GetData());

    public static void Remove(string name) => _timedEvents.Remove(name);

    public static void Reset() => _timedEvents.Clear();

    public readonly record struct TimedEvent(float startTime, float startFrame, float endTime, float endFrame,
        string eventName, bool isAsync, object? source, string subSource)
    {
        public string ToRow() => string.Format(CultureInfo.InvariantCulture, "{0},{1},{2},{3},{4},{5},{6},{7},{8},{9}",
            eventName, startTime, endTime, endTime - startTime, isAsync ? "yes" : "no", source?.GetType().Name, subSource,
            startFrame, endFrame, endFrame - startFrame);
    }

    public sealed class LogNameExistsException(string message) : Exception(message);
}

/// <summary>Nested and named times for a debugger's eyes.</summary>
public static class TimeProfiler
{
    static readonly Stack<Profile> _profiles = new();
    static readonly Dictionary<string, float> _records = [];

    public static void BeginProfile(string name) => _profiles.Push(new Profile(name, (float)Clock.monotonicSeconds));

    public static void EndProfile(string message = "")
    {
        if (!_profiles.TryPop(out _))
            Debug.LogError("No records available");
    }

    public static void RecordProfile(string name) => _records.Add(name, (float)Clock.monotonicSeconds);

    public static void PrintProfile(string name, bool end = true, string message = "")
    {
        if (!_records.ContainsKey(name))
            Debug.LogErrorFormat("Profile {0} does not exist", name);
        else if (end)
            _records.Remove(name);
        else
            _records[name] = (float)Clock.monotonicSeconds;
    }

    public readonly record struct Profile(string name, float time);
}
