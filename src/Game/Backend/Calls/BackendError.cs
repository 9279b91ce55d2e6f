/*
 * Turns a failed reply into a typed error that callers can branch on. Judge in
 * BackendServiceCallManager builds one from the reply's JSON, where ReadType and ReadTime pick out
 * the type and the server's time, or builds it directly as WWW when the request itself failed.
 * AbstractServiceError lets a feature wrap such an error, or an exception, beside its own message.
 */
namespace Gildenrow;

/// <summary>A call that the server refused or never answered.</summary>
public sealed class BackendError(BackendError.BackendErrorTypeKey type, string errorDescription = "", DateTime serverTime = default)
{
    /// <summary>
    /// Unnumbered members count on from the one before, so inserting one shifts those after it and
    /// changes how numeric replies are read. MAINTENANCE_MODE, for example, comes out as 8.
    /// </summary>
    public enum BackendErrorTypeKey
    {
        UNKNOWN = -1,
        NONE,
        WWW,
        MISSING_PARAMETERS,
        VERSION_OUT_OF_DATE,
        DATA_OVERRIDE_REQUIRED,
        DATA_OVERRIDE_FAILED,
        PATH_NOT_FOUND,
        INVALID_AUTH,
        MAINTENANCE_MODE,
        ASSET_VERSIONS_NOT_FOUND,
        MISSING_DATA,
        INVALID_USER,
        SAVE_ERROR,
        INVALID_SESSION_KEY,
        USE_LINK_FAILED,
        USE_LINK_SOURCE,
        LINK_EXISTS,
        WRONG_USER,
        GAMESERVICE_UNLINK_FAILED,
        USER_BANNED,
        NO_RESPONSE,
        MALFORMED_RESPONSE,
        FEATURE_DRYRUN,
        FEATURE_KILLED,
        NO_LAST_LEADERBOARD,
        BUCKET_FULL,
        STEAM_API_ERROR,
        ORDER_NOT_FOUND_RETRY,
        INVALID_GAME_SERVICE_ID,
        EVENT_NOT_ENDED,
        AVATAR_UNAVAILABLE,
        USERNAME_IN_USE,
        HAS_PROFANITY = 69,
        EMAIL_INUSE = 3001,
        INVALID_EMAIL,
        INVALID_PLATFORM,
        RUNTIME_EXCEPTION,
    }

    public BackendError(JsonData reply) : this(ReadType(reply), serverTime: ReadTime(reply)) { }

    public BackendErrorTypeKey type { get; } = type;
    public string errorDescription { get; } = errorDescription;

    /// <summary>The minimum date when the server didn't say.</summary>
    public DateTime serverTime { get; } = serverTime;

    /// <summary>True when the server couldn't be reached or didn't answer.</summary>
    public bool isUnanswered => type is BackendErrorTypeKey.WWW or BackendErrorTypeKey.NO_RESPONSE;

    static BackendErrorTypeKey ReadType(JsonData reply)
    {
        // An empty object means that nothing was answered. Anything else without "error" is
        // malformed, be it text that isn't an object or {"success":0}.
        if (!reply.ContainsKey("error"))
            return reply is { isObject: true, Count: 0 } ? BackendErrorTypeKey.NO_RESPONSE : BackendErrorTypeKey.MALFORMED_RESPONSE;
        // Names and numbers both parse: "USER_BANNED" and "19" give the same type. An undefined
        // number such as 500 parses too and keeps its value, so UNKNOWN is left for text that is
        // neither.
        return Enum.TryParse<BackendErrorTypeKey>(reply["error"].ToString(), out var type) ? type : BackendErrorTypeKey.UNKNOWN;
    }

    /// <summary>
    /// Unreadable text ends as the minimum date, just like a missing key.
    /// </summary>
    static DateTime ReadTime(JsonData reply) =>
        reply.TryGetString(out var text,
            BackendServiceCallManager.SERVER_TIME_KEY) ? BackendServiceCallManager.ParseServerDateLocal(text) : default;
}

/// <summary>What went wrong in a feature that talks to a server, and the cause if there is one.</summary>
public abstract class AbstractServiceError
{
    /// <summary>
    /// The other two constructors build on this one, so at most one of backendError and exception
    /// is set.
    /// </summary>
    protected AbstractServiceError(string message) => this.message = message;
    protected AbstractServiceError(BackendError backendError, string message) : this(message) => this.backendError = backendError;
    protected AbstractServiceError(Exception exception, string message) : this(message) => this.exception = exception;

    public string message { get; }
    public BackendError? backendError { get; }
    public Exception? exception { get; }

    public bool HasBackendError => backendError != null;
    public bool HasExceptionError => exception != null;

    protected abstract string GetErrorString();

    public override string ToString()
    {
        // The subclass's own text wins; only when it is null or empty does the cause speak, the
        // server's error before the exception.
        var error = GetErrorString();
        return message + "\n" + (string.IsNullOrEmpty(error) ? backendError?.ToString() ?? exception?.ToString() : error);
    }
}
