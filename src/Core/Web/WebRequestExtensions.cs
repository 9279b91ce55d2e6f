/*
 * Adds helpers around WebRequest and WebForm: sorting status codes, asking for a length, copying
 * settings, and rewriting a form's body for signing. The length is asked by a routine that sends a
 * HEAD request and reports through a callback, once the request has ended.
 */
using System.Globalization;

namespace Quenmark.Core;

public enum WebRequestStatus
{
    Incomplete, SystemError, InformationalResponse,
    Success, Redirection, ClientError, ServerError, UnknownError
}

public static class WebRequestExtensions
{
    public static WebRequestStatus GetResponseCategory(this WebRequest request) => GetResponseCategory(request.responseCode);

    /// <summary>
    /// The order matters: -1 and 0 are the request's own marks for unfinished and failed, and must
    /// be taken out before "&lt; 200" catches them. 404 passes the tests up to "&lt; 500" and is a
    /// ClientError.
    /// </summary>
    public static WebRequestStatus GetResponseCategory(long responseCode) => responseCode switch
    {
        -1 => WebRequestStatus.Incomplete,
        0 => WebRequestStatus.SystemError,
        < 200 => WebRequestStatus.InformationalResponse,
        < 300 => WebRequestStatus.Success,
        < 400 => WebRequestStatus.Redirection,
        < 500 => WebRequestStatus.ClientError,
        < 600 => WebRequestStatus.ServerError,
        _ => WebRequestStatus.UnknownError,
    };

    public static bool AnyError(this WebRequest request) => request.isHttpError || request.isNetworkError;

    public static WaitUntil SendRequest(this WebRequest request) => request.Send();

    public static RoutineHandle GetContentLength(this WebRequest request, Action<long> onComplete) =>
        GetContentLength(request.url, onComplete);

    public static RoutineHandle GetContentLength(string url, Action<long> onComplete) =>
        new Task(AskContentLength(url, onComplete)).routine!;

    /// <summary>
    /// Request headers and both handlers aren't taken over; the new request is unsent and needs its
    /// own.
    /// </summary>
    public static WebRequest CloneBasics(this WebRequest request) => new(request.url, request.method)
    {
        chunkedTransfer = request.chunkedTransfer,
        disposeDownloadHandlerOnDispose = request.disposeDownloadHandlerOnDispose,
        useHttpContinue = request.useHttpContinue,
    };

    static IEnumerator AskContentLength(string url, Action<long> onComplete)
    {
        using var request = new WebRequest(url, "HEAD");
        yield return request.Send();
        // Only plain digits count as a length. A missing header, an error status or a failed
        // request gives the callback -1.
        var known = long.TryParse(request.GetResponseHeader("Content-Length"),
            NumberStyles.None, CultureInfo.InvariantCulture, out var length);
        onComplete(known && !request.AnyError() ? length : -1);
    }
}

public static class WWWExtensions
{
    /// <summary>The form's body as the server signs it: percent escapes in capitals.</summary>
    public static byte[] GetDataWithUppercaseHexCodes(this WebForm form)
    {
        // The form builds a new array at each call, so changing it in place leaves the form as it
        // was.
        var body = form.data;
        // Stops two short of the end, because an escape needs two digits after its "%". "%c3"
        // becomes "%C3".
        for (var i = 0; i < body.Length - 2; i++)
        {
            if (body[i] != '%' || !char.IsAsciiHexDigit((char)body[i + 1]) || !char.IsAsciiHexDigit((char)body[i + 2]))
                continue;
            body[i + 1] = Capital(body[i + 1]);
            body[i + 2] = Capital(body[i + 2]);
        }
        return body;
    }

    /// <summary>
    /// Capitals lie 32 below small letters in ASCII: "c" is 99, "C" is 67. Digits pass unchanged.
    /// </summary>
    static byte Capital(byte letter) => letter is >= (byte)'a' and <= (byte)'f' ? (byte)(letter - 32) : letter;
}
