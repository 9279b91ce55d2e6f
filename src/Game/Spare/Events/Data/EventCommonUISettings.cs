namespace Gildenrow;

/// <summary>The older form of an event's dialogs and buttons. The running game doesn't read it.</summary>
public sealed class EventCommonUISettings : DataAsset
{
    public AssetReferenceTemplate eventStartDialog = new(), eventInfoDialog = new(), eventCompleteDialog = new(), eventLeaveDialog = new(),
        eventEnterButton = new(), eventCompleteButton = new(), eventLeaveButton = new();
}
