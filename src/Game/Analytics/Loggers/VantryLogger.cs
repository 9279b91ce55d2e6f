using System.Globalization;

namespace Gildenrow;

/// <summary>Delivers the events to the game's own server: caches them, also on disk, and sends them in signed batches.</summary>
public sealed class VantryLogger : Logger
{
    const string BatchRoute = "api/events/logBatchEvent/";
    const float ShortestWait = 5, StatusInterval = 2;

    readonly List<CachedEvent> _cachedEvents = [], _pendingEvents = [];
    readonly List<Task> _routines = [];
    VantryRequest _cachedEventsRequest = new("INVALID", []);
    EventCacheFile? _file;
    int _retryExponent;
    bool _pendingSave;

    public VantryLogger()
    {
        if (!config.isComplete)
            return;
        _file = new(config.cachedEventsFilePath);
        _routines.Add(new Task(SendCachedEventsLoop()));
        _routines.Add(new Task(EndOfFrameLoop()));
        if (config.showInternalLogs)
            _routines.Add(new Task(StatusCheckLoop()));
        ConnectionTester.StartConnectionPolling();
    }

    // Asked each time: the game replaces it when the player has loaded.
    static VantryConfig config => Vantry.Instance.config!;

    /// <summary>The records that the server doesn't have yet, those under way among them.</summary>
    public int waitingCount => _cachedEvents.Count + _pendingEvents.Count;

    public override void LogEvent(VantryEvent vantryEvent) => CacheEvent(GetEventData(vantryEvent));

    public static Dictionary<string, object> GetEventData(VantryEvent vantryEvent) => AddSender(vantryEvent.GetEventData());

    /// <summary>The record belongs to the cache from now on: the caller must not change it.</summary>
    public void CacheEvent(Dictionary<string, object> record)
    {
        _cachedEvents.Add(new(record));
        SaveCachedEventsToDisk();
    }

    public void SaveCachedEventsToDisk() => _pendingSave = true;

    public float RetryTime() => ShortestWait * MathF.Pow(2, _retryExponent);

    /// <summary>Returns when the file holds the cache, so that the next logger finds all of it and no write overlaps its load.</summary>
    public override void Stop()
    {
        foreach (var routine in _routines)
            routine.Stop();
        // Two rounds: the first waits for the write under way and starts the last one, the second waits for that.
        for (var step = 0; step < 2; step++)
        {
            _file?.Wait();
            CheckSaveStatus();
        }
        _file = null;
    }

    /// <summary>For an account deletion: deletes the cached events and removes the logger.</summary>
    public static void ForgetEvents()
    {
        if (Vantry.Instance.GetLogger<VantryLogger>() is not { } logger)
            return;
        logger._file?.Delete();
        logger._file = null;
        Vantry.Instance.RemoveLogger<VantryLogger>();
    }

    /// <summary>Signs the records that have no signature yet.</summary>
    public static Dictionary<string, object> CreateBatchDataFromEvents(List<Dictionary<string, object>> records)
    {
        foreach (var record in records.Where(static record => record.GetValueOrDefault(HMACAuthenticator.SIGNATURE_KEY) == null))
            HMACAuthenticator.SignData(record, config.appSecret);
        return AddSender(new() { ["events"] = records.ConvertAll(VantryRequest.FormatData) });
    }

    /// <summary>True only when the server explicitly refused. Any other failure may be temporary.</summary>
    public static bool AuthOrSuccessFailed(string? response) =>
        JsonData.TryParse(response, out var reply) && IsFlag(reply, "authentication") && IsFlag(reply, "success")
        && !((bool)reply["authentication"] && (bool)reply["success"]);

    static bool IsFlag(JsonData reply, string key) => reply.ContainsKey(key) && reply[key].kind == JsonKind.Boolean;

    static Dictionary<string, object> AddSender(Dictionary<string, object> table)
    {
        var (seconds, milliseconds) = Math.DivRem(TimeUtils.GetUnixTimeStampInMilliseconds(), 1000);
        table["appId"] = config.appId;
        table["platform"] = config.platform;
        table["appVersion"] = config.clientVersion;
        table["timestamp"] = seconds.ToString(CultureInfo.InvariantCulture);
        table["milliseconds"] = milliseconds.ToString("000", CultureInfo.InvariantCulture);
        return table;
    }

    IEnumerator SendCachedEventsLoop()
    {
        while (true)
        {
            if (_cachedEvents.Count > 0 && _cachedEventsRequest.isDone)
            {
                yield return new WaitSeconds(RetryTime());
                if (ConnectionTester.isConnected && !deferSendingEvents)
                    SendNextBatch();
            }
            yield return null;
        }
    }

    void SendNextBatch()
    {
        var records = _cachedEvents.Take(VantryConfig.MAX_EVENTS_PER_BATCH).Select(PrepareToSend).ToList();
        var batch = CreateBatchDataFromEvents(records);
        _pendingEvents.AddRange(records.Select(static record => new CachedEvent(record)));
        _cachedEvents.RemoveRange(0, Math.Max(records.Count, _cachedEvents.Count - config.maxSavedCachedEvents));
        SaveCachedEventsToDisk();

        var url = BackendServiceCallConfiguration.main.Resolve(BatchRoute);
        _cachedEventsRequest = new(url, batch) { onResponseCallback = OnRequestResponse };
        _routines.RemoveAll(static routine => !routine.Running);
        _routines.Add(new Task(_cachedEventsRequest.Send()));
    }

    // A record that the callback has changed loses its signature: a stale one would make the server refuse the whole batch.
    static Dictionary<string, object> PrepareToSend(CachedEvent cached)
    {
        var record = cached.ToTable();
        BeforeSendEventData(record);
        if (record.ContainsKey(HMACAuthenticator.SIGNATURE_KEY) && EventJson.Write(record) != cached.text)
            record[HMACAuthenticator.SIGNATURE_KEY] = null!;
        return record;
    }

    void OnRequestResponse(string response, WebRequestStatus status, Dictionary<string, object> batch, string error)
    {
        var isRefused = AuthOrSuccessFailed(response);
        if (isRefused)
            Log.Warning($"#Vantry# The server refused a batch of {_pendingEvents.Count} events; they are dropped.");
        if (isRefused || error.Length == 0 && status == WebRequestStatus.Success)
        {
            _retryExponent = 0;
        }
        else
        {
            _retryExponent = Math.Min(_retryExponent + 1, config.maxRetryTimeExponent);
            _cachedEvents.InsertRange(0, _pendingEvents);
            SaveCachedEventsToDisk();
        }
        _pendingEvents.Clear();
    }

    IEnumerator EndOfFrameLoop()
    {
        var endOfFrame = new WaitForEndOfFrame();
        while (true)
        {
            yield return endOfFrame;
            CheckSaveStatus();
        }
    }

    void CheckSaveStatus()
    {
        if (_file is not { isBusy: false })
            return;
        _file.TakeResults(_cachedEvents);
        if (!_pendingSave)
            return;
        _pendingSave = false;
        _file.Save(_cachedEvents);
    }

    IEnumerator StatusCheckLoop()
    {
        while (true)
        {
            LogInternal($"connected: {ConnectionTester.isConnected}, cached: {_cachedEvents.Count}, idle: {_cachedEventsRequest.isDone}");
            yield return new WaitSeconds(StatusInterval);
        }
    }
}
