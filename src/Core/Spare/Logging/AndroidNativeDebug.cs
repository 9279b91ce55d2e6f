namespace Quenmark.Core;

/// <summary>Sets the debug output of a native bridge again and again, because a bridge that is still starting forgets it.</summary>
public static class AndroidNativeDebug
{
    const int ATTEMPTS = 15;
    const float INTERVAL = 2;

    // Stays off in the product, whatever is asked for.
    static readonly bool _enableLogs;
    static int _count;

    /// <summary>The bridge's own switch. A desktop has no such bridge.</summary>
    public static Action<bool> setDebugOutput { get; set; } = static _ => { };

    public static void HandleNativeDebug(bool enableLogs)
    {
    }

    public static IEnumerator ToggleDebug()
    {
        setDebugOutput(_enableLogs);
        yield return new WaitSeconds(INTERVAL);
        _count++;
        if (_count <= ATTEMPTS)
            _ = new Task(ToggleDebug());
    }
}
