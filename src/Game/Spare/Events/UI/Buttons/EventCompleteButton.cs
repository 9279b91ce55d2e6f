namespace Gildenrow;

/// <summary>Says that the event is over. The map shows <see cref="PreviousEventCompleteButton"/> in its place.</summary>
public sealed class EventCompleteButton : EventButton
{
    Text? _eventCompleteText;

    protected override void OnInitialize() => _eventCompleteText?.text = EventCommonLocalizationSettings.main.eventComplete;
}
