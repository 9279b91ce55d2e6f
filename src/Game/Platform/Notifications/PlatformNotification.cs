namespace Gildenrow;

public sealed record PlatformNotification(string id, string title, string body, string soundName)
{
    /// <summary>The player came back to the game by this one.</summary>
    public bool isLaunchNotification { get; init; }
}
