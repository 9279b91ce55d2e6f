namespace Gildenrow;

/// <summary>One action of the player, which is sent under several names so that a campaign can aim wide or narrow.</summary>
public class SwrveEvent(SwrveEventType swrveEventType, SwrveEventGameMode gameMode, params string[] subtypes)
{
    public SwrveEventType swrveEventType { get; } = swrveEventType;
    public SwrveEventGameMode gameMode { get; } = gameMode;
    public string[] subtypes { get; } = subtypes;

    public virtual string[] GetEventNames() => SwrveEventUtility.GetEventNames(this);
}
