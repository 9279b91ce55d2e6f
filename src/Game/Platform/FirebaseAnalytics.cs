/*
 * Hands the game's calls to whichever platform is set, LocalEventForwarding at first.
 */
namespace Gildenrow;

/// <summary>The analytics platform's own events, beside the game's.</summary>
public static class FirebaseAnalytics
{
    public const string EventLevelStart = "level_start";
    public const string EventLevelUp = "level_up";
    public const string EventLevelEnd = "level_end";
    public const string EventTutorialBegin = "tutorial_begin";
    public const string EventTutorialComplete = "tutorial_complete";
    public const string ParameterLevel = "level";

    /// <summary>
    /// A replacement gets only the calls made after it is set.
    /// </summary>
    public static IEventForwarding platform { get; set; } = new LocalEventForwarding();

    public static void SetAnalyticsCollectionEnabled(bool isEnabled) => platform.SetCollectionEnabled(isEnabled);

    /// <summary>
    /// With the local platform, events logged before collection is switched on are dropped.
    /// </summary>
    public static void LogEvent(string name, params (string name, object value)[] parameters) => platform.LogEvent(name, parameters);
}
