/*
 * Answers as a ready attribution service: IsInitialized is true, so callers go ahead, while the
 * event and customer id calls return without effect.
 */
namespace Gildenrow;

/// <summary>Tells where players come from.</summary>
public static class SingularService
{
    [Seam("always")]
    public static bool IsInitialized() => true;

    [Seam("drops the event")]
    public static void SendSingularEvent(string eventName, Dictionary<string, object>? args = null) { }

    [Seam("drops the event")]
    public static void SendLevelCompleteEvent(int levelIndex) { }

    [Seam("there is no id to forget")]
    public static void UnsetCustomerID() { }
}
