/*
 * Distributes the game's events to a changeable set of loggers. Setup has to run first, since it
 * creates the logger list; before that, AddLogger does nothing and events reach nobody. SendEvent
 * and SendBatchEvents attach the user data and go through TellLoggers, which keeps one logger's
 * exception from the others. Cleanup stops the loggers and drops list, user data and config, but
 * leaves the session start and the deferral flag as they are.
 */
namespace Gildenrow;

/// <summary>Takes every event that the game reports and hands it to the loggers.</summary>
public sealed class Vantry : ILoggerDelegate
{
    public const long NO_SESSION = -1;

    // Replaced, never changed: a logger may be added or removed while an event goes round.
    Logger[]? _loggers;
    IVantryUserData? _userData;

    public static Vantry Instance { get; } = new();

    public VantryConfig? config { get; private set; }
    public bool Initialized { get; private set; }
    /// <summary>
    /// Only kept here: SendEvent and SendBatchEvents don't consult it.
    /// </summary>
    public bool deferSendingEvents { get; set; }
    public long sessionStartTime { get; set; } = NO_SESSION;
    /// <summary>
    /// The marker is -1, so a start time of 0 still counts as a session.
    /// </summary>
    public bool isSessionStarted => sessionStartTime != NO_SESSION;
    public bool canSendEvents => _loggers is { Length: > 0 };

    public void Setup(VantryConfig config, IVantryUserData userData)
    {
        (this.config, _userData) = (config, userData);
        // A second Setup keeps the loggers already there. This has to precede AddLogger, which
        // ignores calls while the list is null.
        _loggers ??= [];
        if (config.showDebugEvents)
            AddLogger<DebugLogger>();
        Initialized = true;
    }

    public void Cleanup()
    {
        foreach (var logger in _loggers ?? [])
            logger.Stop();
        (_loggers, _userData, config, Initialized) = (null, null, null, false);
    }

    public T? GetLogger<T>() where T : Logger => _loggers?.OfType<T>().FirstOrDefault();

    public void AddLogger<T>() where T : Logger, new()
    {
        // A logger of type T, or of a type derived from it, blocks a second one.
        if (_loggers != null && GetLogger<T>() == null)
            _loggers = [.. _loggers, new T()];
    }

    public void RemoveLogger<T>() where T : Logger
    {
        if (GetLogger<T>() is not { } removed)
            return;
        // Taken off the list before it is stopped, so that no later event is sent to it.
        _loggers = Array.FindAll(_loggers!, logger => logger != removed);
        removed.Stop();
    }

    public void SendEvent(VantryEvent vantryEvent)
    {
        vantryEvent.userData = _userData;
        TellLoggers(vantryEvent, static (logger, sent) => logger.LogEvent(sent));
    }

    public void SendBatchEvents(List<VantryEvent> events)
    {
        // Without loggers the events are left untouched, whereas SendEvent sets the user data in
        // any case.
        if (!canSendEvents)
            return;
        foreach (var vantryEvent in events)
            vantryEvent.userData = _userData;
        TellLoggers(events, static (logger, sent) => logger.LogBatchEvents(sent));
    }

    /// <summary>
    /// The callback gets the dictionary itself and may change it; without a config or callback
    /// nothing happens.
    /// </summary>
    void ILoggerDelegate.BeforeSendEventData(Dictionary<string, object> eventData) => config?.onBeforeSendEvent?.Invoke(eventData);

    // Senders report in the middle of a purchase: an event that can't be built must not break it off.
    void TellLoggers<T>(T sent, Action<Logger, T> tell)
    {
        // The array is read once, so a logger added during the loop gets only later events.
        foreach (var logger in _loggers ?? [])
        {
            try
            {
                tell(logger, sent);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }
}
