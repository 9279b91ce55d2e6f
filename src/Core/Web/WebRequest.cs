/*
 * Sends one HTTP request in the background and shows its progress to code that polls from the
 * game's frames. Send starts Run without waiting; Run builds the message, asks the transport,
 * streams the body into downloadHandler, and sets _isDone at the end. Abort cancels a token that
 * Run observes, so a cancelled request also finishes the normal way, with an error. Nothing resets
 * the token, the counters or _isDone, so each instance serves one sending, and its properties must
 * be set before Send.
 */
using System.Globalization;
using System.Net.Http;
using System.Net.Http.Headers;
using System.Threading;

namespace Quenmark.Core;

/// <summary>One HTTP request. It runs beside the game; its state is read once a frame.</summary>
public sealed class WebRequest(string url, string method = "GET") : IDisposable
{
    const double LongestStallSeconds = 20;

    static readonly HttpClient Network = new(new SocketsHttpHandler
    {
        Proxy = new SystemProxy(),
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    {
        // There is no overall limit here, because a large download may take long. Only Download
        // gives up by itself, when the stream stalls.
        Timeout = Timeout.InfiniteTimeSpan,
    };

    readonly CancellationTokenSource _cancel = new();
    readonly Dictionary<string, string> _headers = [];
    Dictionary<string, string> _responseHeaders = [];
    /// <summary>
    /// Volatile and written after the results, so a frame that reads true also sees the final
    /// responseCode, error and headers.
    /// </summary>
    volatile bool _isDone;
    long _downloaded;
    /// <summary>
    /// Stays 0 when the answer names no length; downloadProgress is then 0 until the request is
    /// done.
    /// </summary>
    long _expected;

    /// <summary>Who answers: the network, or the game's own server called directly.</summary>
    public static HttpMessageInvoker transport { get; set; } = Network;

    public string url { get; } = url;
    public string method { get; set; } = method;
    public bool chunkedTransfer { get; set; }
    public bool useHttpContinue { get; set; }
    public bool disposeDownloadHandlerOnDispose { get; set; } = true;
    public DownloadHandler? downloadHandler { get; set; }
    public UploadHandler? uploadHandler { get; set; }

    /// <summary>By the device's clock, which a sleep doesn't stop.</summary>
    public DateTime sentAt { get; private set; }

    public bool isDone => _isDone;
    /// <summary>
    /// -1 until the request ends, 0 when it failed, otherwise the HTTP status. It is set after the
    /// body has come, so a connection that breaks halfway gives 0 although headers arrived.
    /// </summary>
    public long responseCode { get; private set; } = -1;
    public string? error { get; private set; }
    public bool isNetworkError { get; private set; }
    public bool isHttpError => responseCode >= 400;
    public ulong downloadedBytes => (ulong)Interlocked.Read(ref _downloaded);
    public float downloadProgress => _isDone ? 1 : _expected > 0 ? (float)((double)downloadedBytes / _expected) : 0;
    /// <summary>
    /// Sending isn't measured: the count jumps from 0 to the full length once there is a status.
    /// </summary>
    public ulong uploadedBytes => responseCode > 0 ? (ulong)(uploadHandler?.data.Length ?? 0) : 0;
    public float uploadProgress => responseCode > 0 || _isDone ? 1 : 0;

    /// <summary>
    /// The form is encoded here, so fields added to it later aren't sent.
    /// </summary>
    public static WebRequest Post(string url, WebForm form) => new(url, "POST") { uploadHandler = new(form.data, form.contentType) };

    public static WebRequest Put(string url, byte[] data, string contentType) => new(url, "PUT") { uploadHandler = new(data, contentType) };

    public void SetRequestHeader(string name, string value) => _headers[name] = value;

    public IReadOnlyDictionary<string, string> GetResponseHeaders() => _responseHeaders;

    public string? GetResponseHeader(string name) => _responseHeaders.GetValueOrDefault(name);

    /// <summary>Starts the request; a routine may yield what it returns.</summary>
    public WaitUntil Send()
    {
        sentAt = Clock.utcNow;
        // The task can be dropped because Run turns exceptions into error and isNetworkError.
        _ = Run();
        return new WaitUntil(() => _isDone);
    }

    /// <summary>Sends and waits. A download of any size may take its time, but fails when nothing at all comes for a while.</summary>
    public IEnumerator Download(Action? everyFrame = null)
    {
        Send();
        var (bytes, since) = (downloadedBytes, FrameTime.unscaledNowExact);
        while (!_isDone)
        {
            // Any new byte restarts the 20 seconds, and waiting for the headers counts as a stall
            // too. After Abort the loop still runs until Run has set _isDone.
            if (downloadedBytes != bytes)
                (bytes, since) = (downloadedBytes, FrameTime.unscaledNowExact);
            else if (FrameTime.unscaledNowExact - since > LongestStallSeconds)
                Abort();
            everyFrame?.Invoke();
            yield return null;
        }
    }

    public void Abort() => _cancel.Cancel();

    public void Dispose()
    {
        Abort();
        // While Run is still at work the handler is left to its finally block, so that Receive
        // doesn't write into a disposed one.
        if (_isDone && disposeDownloadHandlerOnDispose)
            downloadHandler?.Dispose();
    }

    async System.Threading.Tasks.Task Run()
    {
        using var held = Stage.HoldClock();
        try
        {
            using var message = CreateMessage();
            // Without the captured context the rest may run on a pool thread, and so may the calls
            // to downloadHandler.
            using var response = await Ask(message).ConfigureAwait(false);
            _responseHeaders = ReadHeaders(response);
            _expected = response.Content.Headers.ContentLength ?? 0;
            await Receive(response.Content).ConfigureAwait(false);
            responseCode = (long)response.StatusCode;
            // An error status isn't an exception: the handler still gets the body, and
            // isNetworkError stays false.
            if (isHttpError)
                error = $"HTTP/1.1 {responseCode} {response.ReasonPhrase}";
        }
        catch (Exception exception)
        {
            // Whatever is thrown above ends here, also from CreateMessage or the download handler,
            // and counts as a network error.
            responseCode = 0;
            isNetworkError = true;
            error = _cancel.IsCancellationRequested ? "Request aborted" : exception.Message;
        }
        finally
        {
            _isDone = true;
            if (_cancel.IsCancellationRequested && disposeDownloadHandlerOnDispose)
                downloadHandler?.Dispose();
        }
    }

    System.Threading.Tasks.Task<HttpResponseMessage> Ask(HttpRequestMessage message) =>
        transport is HttpClient client
            ? client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, _cancel.Token)
            : transport.SendAsync(message, _cancel.Token);

    HttpRequestMessage CreateMessage()
    {
        var message = new HttpRequestMessage(new HttpMethod(method), url);
        if (uploadHandler != null)
        {
            message.Content = new ByteArrayContent(uploadHandler.data);
            message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(uploadHandler.contentType);
        }
        message.Headers.ExpectContinue = useHttpContinue;
        message.Headers.TransferEncodingChunked = chunkedTransfer;
        foreach (var (name, value) in _headers)
        {
            // Headers that describe the body, such as Content-Language, are refused by the message
            // and go to its content; without a body they are dropped.
            if (!message.Headers.TryAddWithoutValidation(name, value))
                message.Content?.Headers.TryAddWithoutValidation(name, value);
        }
        return message;
    }

    async System.Threading.Tasks.Task Receive(HttpContent content)
    {
        using var stream = await content.ReadAsStreamAsync(_cancel.Token).ConfigureAwait(false);
        var piece = new byte[64 * 1024];
        int count;
        while ((count = await stream.ReadAsync(piece, _cancel.Token).ConfigureAwait(false)) > 0)
        {
            // The buffer is reused by the next read, so a handler must copy what it wants to keep.
            // Complete is called only when the whole body came.
            downloadHandler?.Receive(piece.AsSpan(0, count));
            Interlocked.Add(ref _downloaded, count);
        }
        downloadHandler?.Complete();
    }

    static Dictionary<string, string> ReadHeaders(HttpResponseMessage response)
    {
        var result = response.Headers.Concat(response.Content.Headers)
            .ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
        // The length can be worked out by the property without being listed among the headers, so
        // it is written in explicitly.
        if (response.Content.Headers.ContentLength is { } length)
            result["Content-Length"] = length.ToString(CultureInfo.InvariantCulture);
        return result;
    }
}
