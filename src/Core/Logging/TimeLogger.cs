/*
 * Records when named pieces of work start and stop, in seconds and frames, and renders them as
 * comma-separated rows. Start adds an event under its name, Stop fills in its end, and GetData
 * builds the text that the clipboard and share methods pass on. Events stay in the shared table
 * until Remove or Reset.
 */
using System.Globalization;
using System.Text;

namespace Quenmark.Core;

/// <summary>Measures named pieces of work and writes them as a table.</summary>
public static class TimeLogger
{
    const string CSV_HEADERS =
        "Event Name, Start Time, End Time, Total Time, isAsync?, Source, Sub-Source, Start Frame, End Frame, Total Frames\n";

    /// <summary>
    /// Keeps the order of insertion, and Stop replaces a value in place, so rows appear in the
    /// order of their start.
    /// </summary>
    static readonly OrderedDictionary<string, TimedEvent> _timedEvents = [];

    /// <summary>How a text leaves the game; set at the start.</summary>
    public static Action<string>? share { get; set; }

    static float seconds => (float)Clock.monotonicSeconds;

    /// <summary>
    /// A name stays taken after Stop; measuring it again needs Remove or Reset first, or this
    /// throws.
    /// </summary>
    public static void Start(string name, bool isAsync = false, object? source = null, string subSource = "")
    {
        if (!_timedEvents.TryAdd(name, new TimedEvent(seconds, FrameTime.frameCount, 0, 0, name, isAsync, source, subSource)))
            throw new LogNameExistsException($"TimedEvent with the name {name} already exists!");
    }

    /// <summary>
    /// Throws KeyNotFoundException for a name that was never started. A second call overwrites the
    /// end.
    /// </summary>
    public static void Stop(string name) =>
        _timedEvents[name] = _timedEvents[name] with { endTime = seconds, endFrame = FrameTime.frameCount };

    public static string GetData() =>
        _timedEvents.Values.Aggregate(new StringBuilder(CSV_HEADERS), (text, timed) => text.Append(timed.ToRow()).Append('\n')).ToString();

    public static void CopyDataToClipboard() => Machine.writeClipboard(GetData());

    /// <summary>
    /// Without a share callback the table isn't even built.
    /// </summary>
    public static void ShareData() => share?.Invoke(GetData());

    public static void Remove(string name) => _timedEvents.Remove(name);

    public static void Reset() => _timedEvents.Clear();

    public readonly record struct TimedEvent(float startTime, float startFrame, float endTime, float endFrame,
        string eventName, bool isAsync, object? source, string subSource)
    {
        /// <summary>
        /// The invariant culture keeps the decimal point, as a decimal comma would split a column.
        /// A null source leaves its cell empty.
        /// </summary>
        public string ToRow() => string.Format(CultureInfo.InvariantCulture, "{0},{1},{2},{3},{4},{5},{6},{7},{8},{9}",
            eventName, startTime, endTime, endTime - startTime, isAsync ? "yes" : "no", source?.GetType().Name, subSource,
            startFrame, endFrame, endFrame - startFrame);
    }

    public sealed class LogNameExistsException(string message) : Exception(message);
}
