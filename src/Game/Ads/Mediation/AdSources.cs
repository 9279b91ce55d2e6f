namespace Gildenrow;

/// <summary>How the analytics are told where an ad was met.</summary>
static class AdSources
{
    public static bool isInEvent => UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent;

    /// <summary>The event's id, or "main" in town.</summary>
    public static string place => isInEvent ? UserDataService.eventID : "main";

    public static string WithEvent(string source) => isInEvent ? $"{source} {UserDataService.eventID}" : source;
}
