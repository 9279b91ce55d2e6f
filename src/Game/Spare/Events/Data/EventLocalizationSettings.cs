namespace Gildenrow;

/// <summary>The older form of an event's texts, which names the event too. The running game doesn't read it.</summary>
public sealed class EventLocalizationSettings : EventCommonLocalizationSettings
{
    public LocalizableString displayName = new(), description = new();
}
