/*
 * Sends a call to the server and turns what comes back into exactly the kind of answer its caller
 * waits for. The MakeUserServiceCall overloads add the player's ids and session key and hand over
 * to MakeServiceCall, which builds the request and sends it on the main thread.
 * CompleteServiceCall then records whether the server was silent, lets Judge choose between
 * onComplete, onError and a dialog, and finally disposes the request and updates maintenance mode.
 * isSilent and _isServerUnreachable carry over from one call to the next.
 */
using Done = System.Action<Quenmark.Core.JsonData>;
using Failed = System.Action<Gildenrow.BackendError>;

namespace Gildenrow;

// How a call is sent and its reply judged.
public sealed partial class BackendServiceCallManager
{
    /// <summary>
    /// Remembers only the last judged call, so that Judge can log a repeated network failure more
    /// quietly.
    /// </summary>
    bool _isServerUnreachable;

    /// <summary>The last call ran out of time without any answer.</summary>
    public bool isSilent { get; private set; }

    // The start makes many calls in a row. After one has timed out the rest fail at once, so a silent server is waited for only once.
    bool isNotWorthAsking => isSilent && BaseGameController.current is { isStartUpSeqenceComplete: false };

    /// <summary>Makes a call without the player's identity.</summary>
    public void MakeServiceCall(
        string route, string? platform, Done? onComplete, Failed? onError, Dictionary<string, string>? fields = null) =>
        ThreadUtility.RunOnMainThread(() => isNotWorthAsking
            ? new Task(FailUnasked(onError)).routine
            : CreateRequest(route, fields, platform)
                .Send(request => CompleteServiceCall(route, request, onComplete, onError), static () => new DownloadBuffer()));

    static IEnumerator FailUnasked(Failed? onError)
    {
        // The wait keeps onError from running inside the caller's own call. No request is
        // completed on this path, so isSilent and maintenance mode stay as they were.
        yield return null;
        Safely(() => onError?.Invoke(new(BackendError.BackendErrorTypeKey.NO_RESPONSE)));
    }

    /// <summary>Makes a call with the player's ids and session key.</summary>
    public void MakeUserServiceCall(
        string route, UserAuthenticationData identity, Done? onComplete, Failed? onError, Dictionary<string, string>? fields = null)
    {
        // The names added below must not be among the caller's fields already: Add throws on a
        // duplicate.
        fields = GetData(fields);
        fields.Add("platformId", identity.platformId);
        fields.Add("gameServiceName", identity.gameServiceName);
        fields.Add(GAME_SERVICE_ID, identity.gameServiceId);
        fields.Add("adId", identity.adId);
        fields.Add("cachedUid", identity.cachedUid);
        fields.Add(SESSION_KEY_KEY, store.sessionKey);
        MakeServiceCall(route, identity.platform, onComplete, onError, fields);
    }

    public void MakeUserServiceCall(string route, string platformId, string? adId, string? platform,
        Done? onComplete, Failed? onError, Dictionary<string, string>? fields = null)
    {
        fields = AddIds(fields, platformId, adId);
        fields.Add(SESSION_KEY_KEY, store.sessionKey);
        MakeServiceCall(route, platform, onComplete, onError, fields);
    }

    public void MakeUserServiceCall(
        string route, string platformId, string? adId, Done? onComplete, Failed? onError, Dictionary<string, string>? fields = null) =>
        MakeUserServiceCall(route, platformId, adId, null, onComplete, onError, fields);

    /// <summary>Asks as a task, which a reset of the game ends without an answer.</summary>
    public IEnumerator MakeUserServiceCallRoutine(
        string route, string platformId, string? adId, Done? onComplete, Failed? onError, Dictionary<string, string>? fields = null)
    {
        // Only the two ids are added here, not the session key. The fields are put together when
        // the routine first runs, not when it is created.
        yield return new Task(MakeServiceCallRoutine(route, onComplete, onError, AddIds(fields, platformId, adId))).routine;
    }

    /// <summary>
    /// Doesn't look at isNotWorthAsking, so it asks even while the start is skipping other calls,
    /// and its outcome can clear isSilent.
    /// </summary>
    public IEnumerator MakeServiceCallRoutine(string route, Done? onComplete, Failed? onError, Dictionary<string, string>? fields = null)
    {
        var request = CreateRequest(route, fields, null);
        yield return request.Send(createDownloadHandler: static () => new DownloadBuffer());
        CompleteServiceCall(route, request, onComplete, onError);
    }

    static Dictionary<string, string> AddIds(Dictionary<string, string>? fields, string platformId, string? adId)
    {
        fields = GetData(fields);
        fields.Add("platformId", platformId);
        fields.Add("adId", adId ?? "");
        return fields;
    }

    QNKWebRequest CreateRequest(string route, Dictionary<string, string>? fields, string? platform)
    {
        var (maxRetries, timeoutSeconds, secondsBetweenRetries) = GetServiceCallTimes(route);
        // The address is resolved anew for each request, so a changed server setting holds from
        // the next call on.
        var parameters = new QNKWebRequestParams(settings.Resolve(route), "POST", maxRetries, secondsBetweenRetries, timeoutSeconds);
        var request = new QNKWebRequest(parameters, GetForm(fields, platform));
        request.SetRequestHeader(Installation.KeyHeader, Installation.key);
        return request;
    }

    public void CompleteServiceCall(string route, QNKWebRequest request, Done? onComplete, Failed? onError)
    {
        // Stays UNKNOWN if Judge throws, which the finally block then treats as not being in
        // maintenance.
        var kind = BackendError.BackendErrorTypeKey.UNKNOWN;
        // A timeout counts as silence only without a status code. This is set before Judge, so the
        // listeners already see the new value, and any later call that ends otherwise clears it.
        isSilent = request.didTimeOut && request.responseCode <= 0;
        try
        {
            kind = Judge(route, request, reply => Safely(() => onComplete?.Invoke(reply)), error => Safely(() => onError?.Invoke(error)));
        }
        finally
        {
            // Disposal has to wait for Judge, which reads the reply from the request's download
            // handler. Maintenance mode is updated after the listeners have run, so they still see
            // the earlier state.
            request.Dispose();
            UpdateMaintenanceMode(kind);
        }
    }

    BackendError.BackendErrorTypeKey Judge(string route, QNKWebRequest request, Action<JsonData> onComplete, Action<BackendError> onError)
    {
        // That the server can't be reached is one error, however many calls find it out.
        Action<string> log = _isServerUnreachable && request.isNetworkError ? Log.Warning : Log.Error;
        // Updated only after the log was chosen from the earlier value: three network failures in
        // a row log an error, a warning and a warning. A call without a network error makes the
        // next failure an error again.
        _isServerUnreachable = request.isNetworkError;
        if (request.isError)
        {
            log($"{Tag}The following function failed: {route}: Error string: \n{request.error}: "
                + $"\nWas HTTP Error {request.isHttpError}: \nWas Network Error {request.isNetworkError}");
            onError(new(BackendError.BackendErrorTypeKey.WWW, request.error ?? ""));
            // Being unreachable isn't maintenance, so this result also ends a maintenance mode
            // that was on.
            return BackendError.BackendErrorTypeKey.WWW;
        }

        var reply = ReadReply(request);
        if (IsSuccess(reply))
        {
            onComplete(reply);
            return BackendError.BackendErrorTypeKey.NONE;
        }

        var error = new BackendError(reply);
        switch (error.type)
        {
            case BackendError.BackendErrorTypeKey.VERSION_OUT_OF_DATE:
                ForceUpdateRelease();
                break;
            case BackendError.BackendErrorTypeKey.INVALID_SESSION_KEY:
                PromptInvalidSessionGameReset();
                break;
            // For loading and saving, the whole reply goes to onComplete although it isn't a
            // success, so that the caller can deal with the override. On other routes the same
            // type falls through to onError.
            case BackendError.BackendErrorTypeKey.DATA_OVERRIDE_REQUIRED
                when route == settings.loadUserDataRoute || route == settings.saveUserDataRoute:
                onComplete(reply);
                break;
            default:
                onError(error);
                break;
        }
        // The type goes back even when a dialog or onComplete took the reply, because
        // UpdateMaintenanceMode needs it in every case.
        return error.type;
    }

    // An attempt that is still under way holds half an answer at most. Junk becomes a reply that says nothing.
    static JsonData ReadReply(QNKWebRequest request)
    {
        // An empty object leads to NO_RESPONSE in BackendError, whereas the non-object returned
        // for junk leads to MALFORMED_RESPONSE.
        var text = request.responseCode > 0 ? request.downloadHandler?.text ?? "" : "";
        if (text.Length == 0)
            return JsonData.NewObject();
        if (!JsonData.TryParse(text, out var reply) || !reply.isObject)
            return new JsonData();
        // The machine slept, or the window was minimised, before the answer was read: the time that it tells is long past.
        if ((Clock.utcNow - request.sentAt).Duration().TotalSeconds > Stage.SleepSeconds)
        {
            // Only the times are dropped and the rest of the reply still counts. The gap is taken
            // without its sign, so a clock that was set back far enough has the same effect.
            reply.members.Remove(SERVER_TIME_KEY);
            reply.members.Remove(UNIX_TIME_KEY);
        }
        return reply;
    }

    /// <summary>
    /// Accepts a boolean or a number: true and 1 succeed, while false, 0 and a missing key fail.
    /// </summary>
    static bool IsSuccess(JsonData reply) =>
        reply.TryGetBool(out var isTrue, "success") ? isTrue : reply.TryGetNatural(out var number, "success") && number != 0;

    public void UpdateMaintenanceMode(BackendError.BackendErrorTypeKey kind)
    {
        var isClosed = kind == BackendError.BackendErrorTypeKey.MAINTENANCE_MODE;
        // Listeners hear of changes only, not of each call that meets the same state.
        if (isClosed == IsInMaintenanceMode)
            return;
        // Set before the event, so that a listener which reads the property finds the new state.
        IsInMaintenanceMode = isClosed;
        Safely(() => onMaintenanceModeChanged?.Invoke(isClosed));
    }
}
