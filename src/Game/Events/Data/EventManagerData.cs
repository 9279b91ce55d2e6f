namespace Gildenrow;

/// <summary>Names the one event that the delivered content holds.</summary>
public sealed class EventManagerData : DataAsset
{
    public ScheduledEventData? _event;

    public ScheduledEventData? scheduledEvent => _event;
}
