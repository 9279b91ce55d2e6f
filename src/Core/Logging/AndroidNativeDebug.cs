namespace Quenmark.Core;

/// <summary>Switch for the native bridge's debug output; there is no such bridge here, so it only counts its attempts.</summary>
public static class AndroidNativeDebug
{
    const int ATTEMPTS = 15;
    const float INTERVAL = 2;

    static int _count;

    public static void HandleNativeDebug(bool enableLogs)
    {
    }

    public static IEnumerator ToggleDebug()
    {
        yield return new WaitSeconds(INTERVAL);
        _count++;
        if (_count <= ATTEMPTS)
            _ = new Task(ToggleDebug());
    }
}
