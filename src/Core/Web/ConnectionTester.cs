/*
 * Asks one of several endpoints whether it answers, and reports the outcome. Polling repeats the
 * check and raises OnConnectionStatusUpdate, while ForceConnectionTest runs one check for the
 * callbacks given to it. Both go through RunConnectionCheck, so they share isConnected and the
 * remembered endpoint index.
 */
namespace Quenmark.Core;

/// <summary>Knows whether the game's server can be reached.</summary>
public static class ConnectionTester
{
    const string ENDPOINT_INDEX_PREF = "ENDPOINT INDEX";

    static ConnectionStatusUpdate? _OnForcedStatusCheck;
    static Task? _pollTask;
    static Task? _forceTask;
    static bool _isForcedCheckOpen;
    static int _endpointIndex = -1;
    static string[] _endpoints = ["http://127.0.0.1:5480/", "http://localhost:5480/", "http://[::1]:5480/"];

    public delegate void ConnectionStatusUpdate(bool connected);
    public static event ConnectionStatusUpdate? OnConnectionStatusUpdate;

    public static float pollSeconds { get; set; } = 10;
    public static bool isConnected { get; internal set; }
    public static bool showDebugLogs { get; set; }

    /// <summary>Addresses that answer a plain request; after a failed check the next one is asked.</summary>
    public static string[] endpoints
    {
        get => _endpoints;
        set
        {
            _endpoints = value;
            _endpointIndex = -1;
        }
    }

    static int endpointIndex
    {
        // A negative index means that none is loaded yet. The clamp is needed because the stored
        // index may come from a longer list: 4 becomes 2 when there are three endpoints.
        get => _endpointIndex < 0 ? _endpointIndex = Math.Clamp(Preferences.GetNumber(ENDPOINT_INDEX_PREF),
            0, _endpoints.Length - 1) : _endpointIndex;
        set
        {
            _endpointIndex = value;
            Preferences.SetNumber(ENDPOINT_INDEX_PREF, value);
        }
    }

    public static void ForceConnectionTest(ConnectionStatusUpdate? onComplete = null)
    {
        // Joins the check that is running. One that a reset has ended will never report, so then a new one starts.
        if (_isForcedCheckOpen && _forceTask is { Running: true })
        {
            _OnForcedStatusCheck += onComplete;
            return;
        }
        // Replaces the list, so callbacks left from an earlier check are not called again.
        _OnForcedStatusCheck = onComplete;
        _isForcedCheckOpen = true;
        _forceTask = new Task(RunConnectionCheck(ReportForcedCheck), autoStart: false);
        _forceTask.Start();
    }

    public static void StartConnectionPolling()
    {
        if (_pollTask is not { Running: true })
            _pollTask = new Task(PollConnection());
    }

    public static void StopConnectionPolling()
    {
        _pollTask?.Stop();
        _pollTask = null;
    }

    static void ReportForcedCheck(bool connected)
    {
        // Closed before the callbacks run, so that one asking for another test starts it instead
        // of joining a check that has already reported.
        _isForcedCheckOpen = false;
        _OnForcedStatusCheck?.Invoke(connected);
    }

    static IEnumerator PollConnection()
    {
        while (true)
        {
            var startTime = FrameTime.now;
            var check = new Task(RunConnectionCheck(connected => OnConnectionStatusUpdate?.Invoke(connected)));
            while (check.Running)
                yield return null;
            // pollSeconds runs from start to start: a check of 3 seconds leaves 7 of 10 to wait,
            // and one that takes longer than pollSeconds is followed by the next without a wait.
            var rest = pollSeconds - (FrameTime.now - startTime);
            if (rest > 0)
                yield return new WaitSeconds(rest);
        }
    }

    static IEnumerator RunConnectionCheck(ConnectionStatusUpdate? onComplete)
    {
        using (var request = new QNKWebRequest(new QNKWebRequestParams(_endpoints[endpointIndex], "GET", 2, 0.5f, 3)))
        {
            yield return request.Send(createDownloadHandler: () => new DownloadBuffer());
            isConnected = WebRequestExtensions.GetResponseCategory(request.responseCode) == WebRequestStatus.Success;
        }
        onComplete?.Invoke(isConnected);
        // An endpoint that works is kept. A failed one hands over to the next, and the last wraps
        // round to the first: (2 + 1) % 3 is 0.
        if (!isConnected)
            endpointIndex = (endpointIndex + 1) % _endpoints.Length;
        yield return null;
    }
}
