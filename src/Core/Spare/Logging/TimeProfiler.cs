/*
 * Keeps start times in two ways: a stack for nested profiles, where EndProfile takes off the
 * latest one begun, and a dictionary for named ones.
 */
namespace Quenmark.Core;

/// <summary>Nested and named times for a debugger's eyes.</summary>
public static class TimeProfiler
{
    static readonly Stack<Profile> _profiles = new();
    static readonly Dictionary<string, float> _records = [];

    public static void BeginProfile(string name) => _profiles.Push(new Profile(name, (float)Clock.monotonicSeconds));

    public static void EndProfile(string message = "")
    {
        if (!_profiles.TryPop(out _))
            Log.Error("No records available");
    }

    /// <summary>
    /// Add throws if the name is already recorded, so end a profile before recording it again.
    /// </summary>
    public static void RecordProfile(string name) => _records.Add(name, (float)Clock.monotonicSeconds);

    /// <summary>
    /// With end set to false the record stays and its time starts again from now.
    /// </summary>
    public static void PrintProfile(string name, bool end = true, string message = "")
    {
        if (!_records.ContainsKey(name))
            Log.Error($"Profile {name} does not exist");
        else if (end)
            _records.Remove(name);
        else
            _records[name] = (float)Clock.monotonicSeconds;
    }

    public readonly record struct Profile(string name, float time);
}
