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

    [Seam("nothing: no platform is connected")]
    public static void SetAnalyticsCollectionEnabled(bool isEnabled) { }

    [Seam("nothing: no platform is connected")]
    public static void LogEvent(string name, params (string name, object value)[] parameters) { }
}
