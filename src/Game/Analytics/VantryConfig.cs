namespace Gildenrow;

/// <summary>Where and how the events are sent.</summary>
public sealed class VantryConfig
{
    public const int MAX_EVENTS_PER_BATCH = 100;
    public const string APP_ID = "gildenrow", DEV_APP_ID = "gildenrow-dev";

    int _maxSavedCachedEvents = 100000;

    public bool showDebugEvents, showEventResponse, showInternalLogs, isDevGame;
    public string appId = DEV_APP_ID, appSecret = "", clientVersion = "INVALID", platform = "android";
    public float platformRevenueCutPercent;
    public string cachedEventsFilePath = System.IO.Path.Combine(Machine.dataFolder, "eventCache.dat");
    public int maxRetryTimeExponent = 6;
    public int requestTimeOut = 30;

    /// <summary>May change a record just before it goes into a batch. It works on a copy, which replaces the cached record.</summary>
    public Action<Dictionary<string, object>>? onBeforeSendEvent;

    public int maxSavedCachedEvents
    {
        get => _maxSavedCachedEvents;
        set => _maxSavedCachedEvents = Math.Max(value, MAX_EVENTS_PER_BATCH);
    }

    /// <summary>Whether a batch could be named and signed.</summary>
    public bool isComplete => appId.Length > 0 && appSecret.Length > 0 && clientVersion.Length > 0 && platform.Length > 0;
}
