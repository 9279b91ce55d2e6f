namespace Gildenrow;

/// <summary>Names the one event that the delivered content holds.</summary>
public sealed class EventManagerData : DataAsset
{
    ScheduledEventData? _event = null;

    public ScheduledEventData? scheduledEvent => _event;
}
