namespace Gildenrow;

/// <summary>A receiver of events.</summary>
public abstract class Logger
{
    static ILoggerDelegate facade => Vantry.Instance;

    protected static bool deferSendingEvents => facade.deferSendingEvents;

    public abstract void LogEvent(VantryEvent vantryEvent);

    public virtual void LogBatchEvents(List<VantryEvent> events)
    {
        foreach (var vantryEvent in events)
            LogEvent(vantryEvent);
    }

    /// <summary>The logger has been taken out and gets no more events.</summary>
    public virtual void Stop() { }

    protected static void BeforeSendEventData(Dictionary<string, object> eventData) => facade.BeforeSendEventData(eventData);

    /// <summary>Writes nothing: it is the place for a breakpoint.</summary>
    protected static void LogInternal(string text) { }
}
