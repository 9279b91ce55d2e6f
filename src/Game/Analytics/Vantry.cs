namespace Gildenrow;

/// <summary>Where and how the events are sent.</summary>
public sealed class VantryConfig
{
    public const int MAX_EVENTS_PER_BATCH = 100;

    int _maxSavedCachedEvents = 100000;

    public bool showDebugEvents, showEventResponse, showInternalLogs, isDevGame;
    public string appId = "", appSecret = "", clientVersion = "INVALID", platform = "android";
    public float platformRevenueCutPercent;
    public string cachedEventsFilePath = System.IO.Path.Combine(Machine.dataFolder, "eventCache.dat");
    public int maxRetryTimeExponent = 6;
    public int requestTimeOut = 30;
    public Action<Dictionary<string, object>>? onBeforeSendEvent;

    public int maxSavedCachedEvents
    {
        get => _maxSavedCachedEvents;
        set => _maxSavedCachedEvents = Math.Max(value, 100);
    }
}

/// <summary>A receiver of events.</summary>
public abstract class Logger
{
    public abstract void LogEvent(VantryEvent vantryEvent);

    public virtual void LogBatchEvents(List<VantryEvent> events)
    {
        foreach (var vantryEvent in events)
            LogEvent(vantryEvent);
    }
}

public sealed class VantryLogger : Logger
{
    [Seam("drops every event")]
    public override void LogEvent(VantryEvent vantryEvent) { }
}

public sealed class FirebaseAnalyticsLogger : Logger
{
    [Seam("drops every event")]
    public override void LogEvent(VantryEvent vantryEvent) { }
}

/// <summary>Takes every event that the game reports and hands it to the loggers.</summary>
public sealed class Vantry
{
    List<Logger>? _loggers;
    IVantryUserData? _userData;

    public static Vantry Instance { get; } = new();
    public static Vantry instance => Instance;

    public VantryConfig? config { get; private set; }
    public bool Initialized { get; private set; }
    public bool deferSendingEvents { get; set; }
    public long sessionStartTime { get; set; } = -1;
    public bool isSessionStarted => sessionStartTime != -1;
    public bool canSendEvents => _loggers is { Count: > 0 };

    public void Setup(VantryConfig config, IVantryUserData userData)
    {
        (this.config, _userData) = (config, userData);
        _loggers ??= [];
        Initialized = true;
    }

    public void Cleanup()
    {
        (_loggers, _userData, config, Initialized) = (null, null, null, false);
    }

    public void AddLogger<T>() where T : Logger, new()
    {
        if (_loggers != null && !_loggers.OfType<T>().Any())
            _loggers.Add(new T());
    }

    public void RemoveLogger<T>() where T : Logger
    {
        if (_loggers?.OfType<T>().FirstOrDefault() is { } logger)
            _loggers.Remove(logger);
    }

    public void SendEvent(VantryEvent vantryEvent)
    {
        vantryEvent.userData = _userData;
        foreach (var logger in _loggers?.ToArray() ?? [])
            logger.LogEvent(vantryEvent);
    }

    public void SendBatchEvents(List<VantryEvent> events)
    {
        foreach (var vantryEvent in events)
            vantryEvent.userData = _userData;
        foreach (var logger in _loggers?.ToArray() ?? [])
            logger.LogBatchEvents(events);
    }
}

/// <summary>Speaks for the player before the save has loaded.</summary>
public sealed class MinimalVantryUser : IVantryUserData
{
    public Dictionary<string, object?> GetUserStats() => new()
    {
        ["id"] = PlayerID.GetPlayerID(),
        ["assetVersion"] = BaseGameController.assetVersion,
        ["level"] = 1,
    };
}

public sealed class VantryService : IServiceBase
{
    public bool isInitialized => false;

    public void Initialize() { }

    public void SendEvent(VantryEvent vantryEvent) => Vantry.Instance.SendEvent(vantryEvent);
}
