namespace Gildenrow;

/// <summary>What a logger asks of whoever feeds it.</summary>
public interface ILoggerDelegate
{
    bool deferSendingEvents { get; }

    void BeforeSendEventData(Dictionary<string, object> eventData);
}
