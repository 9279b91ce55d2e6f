/*
 * Sends a web request with retries and reports the end through one callback. Send runs
 * SendAttempts as a Task, which begins each attempt through StartAttempt and asks
 * CheckRequestStates at each step whether one has finished. Failed attempts are dropped before a
 * retry, but slow ones stay in _prevRequests and can still win. The public properties speak for
 * _currRequest, the latest attempt or the winner. Abort ends the run early, and Dispose releases
 * the attempts that are left.
 */
namespace Quenmark.Core;

/// <summary>
/// maxRetries comes on top of the first attempt, so 2 allows three attempts. timeoutSeconds applies
/// to each attempt.
/// </summary>
public readonly record struct QNKWebRequestParams(
    string url, string method, int maxRetries, float secondsBetweenRetries, float timeoutSeconds);

/// <summary>A request that tries again, while slow attempts stay alive: the earliest one that succeeds wins.</summary>
public class QNKWebRequest : IDisposable
{
    const float MIN_WAIT_BETWEEN_REQUESTS = 0.5f;
    const float MIN_REQUEST_DURATION = 1;

    readonly int _maxRetries;
    readonly float _timeoutSeconds;
    readonly float _waitBetweenRequests;
    readonly TimeSpan _totalTime;
    readonly WebForm? _formData;
    readonly Dictionary<string, string> _requestHeaders = [];
    /// <summary>
    /// One slot per attempt, in the order they were sent; a dropped attempt leaves null.
    /// CheckRequestStates relies on this order to find the earliest.
    /// </summary>
    WebRequest?[] _prevRequests;
    /// <summary>
    /// Null before the first attempt and during the wait after a failed one; the properties then
    /// give their fallbacks, such as -1 for responseCode.
    /// </summary>
    WebRequest? _currRequest;
    Action<QNKWebRequest>? _onComplete;
    double _currRequestEndTime, _finalTimeout;
    int _numAttempts;
    Task? _task;

    public QNKWebRequest(QNKWebRequestParams parameters, WebForm? form = null)
    {
        url = parameters.url;
        method = parameters.method;
        _maxRetries = parameters.maxRetries;
        _timeoutSeconds = parameters.timeoutSeconds;
        _waitBetweenRequests = Math.Max(MIN_WAIT_BETWEEN_REQUESTS, parameters.secondsBetweenRetries);
        _prevRequests = new WebRequest?[_maxRetries + 1];
        // Covers the attempts and the waits between them: 3 seconds with 2 retries and waits of
        // 0.75 make 9 + 1.5, cut to 10.
        _totalTime = WholeSeconds(Math.Max(MIN_REQUEST_DURATION, _timeoutSeconds) * (_maxRetries + 1) + _waitBetweenRequests * _maxRetries);
        _formData = form;
    }

    public QNKWebRequest(QNKWebRequestParams parameters, IEnumerable<MultipartSection> sections) : this(parameters, ToForm(sections)) { }

    public string url { get; set; }
    public string method { get; set; }

    public bool isDone { get; private set; }
    public bool isActive => !isDone;
    public bool isPending { get; private set; }
    public bool aborted { get; private set; }
    public bool didTimeOut { get; private set; }

    public bool isNetworkError => _currRequest is { isNetworkError: true };
    public bool isHttpError => _currRequest is { isHttpError: true };
    public bool isError => isNetworkError || isHttpError;
    public string? error => _currRequest?.error;
    public DateTime sentAt => _currRequest?.sentAt ?? default;
    public long responseCode => _currRequest?.responseCode ?? -1;
    public DownloadHandler? downloadHandler => _currRequest?.downloadHandler;
    public UploadHandler? uploadHandler => _currRequest?.uploadHandler;
    public ulong downloadedBytes => _currRequest?.downloadedBytes ?? 0;
    public ulong uploadedBytes => _currRequest?.uploadedBytes ?? 0;
    public float downloadProgress => _currRequest?.downloadProgress ?? 0;
    public float uploadProgress => _currRequest?.uploadProgress ?? 0;

    public IReadOnlyDictionary<string, string>? GetResponseHeaders() => _currRequest?.GetResponseHeaders();
    public string? GetResponseHeader(string name) => _currRequest?.GetResponseHeader(name);

    /// <summary>
    /// Hands out the dictionary itself, so changes made to it reach the attempts set up later.
    /// </summary>
    public Dictionary<string, string> GetRequestHeaders() => _requestHeaders;
    public string? GetRequestHeader(string name) => _requestHeaders.GetValueOrDefault(name);
    public void SetRequestHeader(string name, string value) => _requestHeaders[name] = value;
    public void RemoveRequestHeader(string name) => _requestHeaders.Remove(name);
    public void ClearRequestHeaders() => _requestHeaders.Clear();

    public RoutineHandle GetContentLength(Action<long> onComplete) => WebRequestExtensions.GetContentLength(url, onComplete);

    public RoutineHandle Send(
        Action<QNKWebRequest>? onComplete = null,
        Func<DownloadHandler>? createDownloadHandler = null,
        Func<UploadHandler>? createUploadHandler = null,
        Action<QNKWebRequest>? onRetryRequestFired = null,
        Func<WebRequest, bool>? isPreviousPending = null)
    {
        // Stored before it starts, so that an Abort from inside the routine finds the task to
        // stop.
        _task = new Task(
            SendAttempts(onComplete, onRetryRequestFired, isPreviousPending, createDownloadHandler, createUploadHandler), autoStart: false);
        _task.Start();
        return _task.routine!;
    }

    public bool Abort()
    {
        if (isDone)
            return false;
        _numAttempts = 0;
        aborted = true;
        didTimeOut = false;
        isDone = true;
        if (_task is { Running: true })
            _task.Stop();
        // Called before the attempts are disposed, so the callback can still look at the current
        // one. isDone is already true, so another Abort from within it does nothing.
        _onComplete?.Invoke(this);
        ClearAllRequests();
        return true;
    }

    public virtual void Dispose()
    {
        ClearAllRequests();
        // Leaves no slot for a new attempt, so the request cannot be sent again after this.
        _prevRequests = [];
        GC.SuppressFinalize(this);
    }

    public void ClearAllRequests()
    {
        foreach (var request in _prevRequests)
            request?.Dispose();
        Array.Clear(_prevRequests);
    }

    IEnumerator SendAttempts(Action<QNKWebRequest>? onComplete,
        Action<QNKWebRequest>? onRetryRequestFired, Func<WebRequest, bool>? isPreviousPending,
        Func<DownloadHandler>? createDownloadHandler, Func<UploadHandler>? createUploadHandler)
    {
        isDone = isPending = aborted = false;
        _numAttempts = 0;
        _onComplete = onComplete;
        _finalTimeout = Clock.monotonicSeconds + _totalTime.TotalSeconds;
        ClearAllRequests();

        while (_numAttempts <= _maxRetries)
        {
            StartAttempt(createDownloadHandler, createUploadHandler);
            while (!CheckRequestStates(isPreviousPending))
            {
                if (DidCurrentTimeOut())
                {
                    didTimeOut = true;
                    break;
                }
                yield return null;
                // Abort has by then called back and cleared the attempts, so the routine must end
                // without reaching the callback at its own end.
                if (aborted)
                    yield break;
            }
            if (isPending)
                continue;
            // The last attempt ends the run whatever its outcome. It is not dropped, so error and
            // responseCode stay readable.
            if (_numAttempts > _maxRetries)
                break;
            if (isError || didTimeOut)
            {
                // Comes before DropAttempt, so the callback can still read the error. It may also
                // call Abort, hence the check that follows.
                onRetryRequestFired?.Invoke(this);
                if (aborted)
                    yield break;
                // An attempt that only timed out is kept and goes on. If attempt 1 times out at 3
                // seconds, attempt 2 starts at 3.5 and attempt 1 answers well at 4, attempt 1
                // wins.
                if (isError)
                    DropAttempt();
                yield return new WaitSeconds(_waitBetweenRequests);
                if (aborted)
                    yield break;
                continue;
            }
            // A good answer ends the run unless the caller's check calls it pending; then another
            // attempt follows without a wait, if any are left.
            isPending = isPreviousPending != null && isPreviousPending(_currRequest!);
            if (!isPending)
                break;
        }
        isDone = true;
        _onComplete?.Invoke(this);
    }

    void StartAttempt(Func<DownloadHandler>? createDownloadHandler, Func<UploadHandler>? createUploadHandler)
    {
        _currRequest = SetupNewRequest(createDownloadHandler, createUploadHandler);
        _prevRequests[_numAttempts] = _currRequest;
        didTimeOut = false;
        _numAttempts++;
        // Whole seconds and at least 1: a timeout of 2.7 gives 2, and 0.3 gives 1.
        _currRequestEndTime = Clock.monotonicSeconds + WholeSeconds(Math.Max(MIN_REQUEST_DURATION, _timeoutSeconds)).TotalSeconds;
        _currRequest.Send();
    }

    WebRequest SetupNewRequest(Func<DownloadHandler>? createDownloadHandler, Func<UploadHandler>? createUploadHandler)
    {
        var request = (method, _formData) switch
        {
            ("POST", { } form) => WebRequest.Post(url, form),
            ("PUT", { } form) => WebRequest.Put(url, form.data, form.contentType),
            _ => new WebRequest(url, method),
        };
        foreach (var (name, value) in _requestHeaders)
            request.SetRequestHeader(name, value);
        // Made anew for each attempt, since several may run at once and must not write into the
        // same handler.
        if (createDownloadHandler != null)
            request.downloadHandler = createDownloadHandler();
        if (createUploadHandler != null)
            request.uploadHandler = createUploadHandler();
        return request;
    }

    // The earliest good attempt wins, also over a later one that still runs.
    bool CheckRequestStates(Func<WebRequest, bool>? isPendingCheck)
    {
        // Array.Find goes from the first slot, so the earliest attempt is met first. Without a
        // check the comparison is null != true, which lets a good attempt through.
        var winner = Array.Find(_prevRequests, request =>
            request is { isDone: true } && !request.AnyError() && isPendingCheck?.Invoke(request) != true);
        if (winner != null && winner != _currRequest)
        {
            _currRequest?.Abort();
            _currRequest = winner;
        }
        return _currRequest!.isDone;
    }

    /// <summary>
    /// Once an answer was called pending, the limit for the whole run replaces that of the single
    /// attempt.
    /// </summary>
    bool DidCurrentTimeOut() => Clock.monotonicSeconds >= (isPending ? _finalTimeout : _currRequestEndTime);

    void DropAttempt()
    {
        _currRequest!.Dispose();
        _currRequest = null;
        // The count has already moved on, so the slot is one below it. Emptying it keeps
        // ClearAllRequests from disposing the attempt a second time.
        _prevRequests[_numAttempts - 1] = null;
    }

    static TimeSpan WholeSeconds(float seconds) => TimeSpan.FromSeconds((long)seconds);

    static WebForm ToForm(IEnumerable<MultipartSection> sections)
    {
        var form = new WebForm();
        foreach (var section in sections)
            form.AddBinaryData(section.name, section.data, section.fileName, section.contentType);
        return form;
    }
}

public sealed class QNKWebRequestException(QNKWebRequest request, string message, Exception? inner = null) : Exception(message, inner)
{
    public QNKWebRequestException(QNKWebRequest request) : this(request, TryGetMessage(request)) { }

    public QNKWebRequest failedRequest { get; set; } = request;

    /// <summary>
    /// The timeout is asked about first, as an attempt that is still running may have no error of
    /// its own. When neither case applies the message is empty.
    /// </summary>
    static string TryGetMessage(QNKWebRequest request) =>
        request.didTimeOut ? "QNKWebRequest timed out at url: " + request.url
        : request.isError ? $"QNKWebRequest failed at url: {request.url} "
            + $"with response code: {request.responseCode} and error: {request.error}"
        : "";
}
