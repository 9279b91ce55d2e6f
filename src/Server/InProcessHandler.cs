/*
 * Lets an HttpClient in the same process talk to the server without a socket. SendAsync turns the
 * request into the same arguments that GameServer passes to HttpEntry, runs the entry on a worker
 * thread and wraps the Answer into a response.
 */
using System.IO;
using System.Net;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;

namespace Gildenrow.Server;

/// <summary>Takes the place of the network.</summary>
sealed class InProcessHandler(HttpEntry entry) : HttpMessageHandler
{
    const string Host = "gildenrow";

    public const string Address = $"http://{Host}/";

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        // Another host fails with the exception type that HttpClient uses for a failed connection.
        if (request.RequestUri!.Host != Host)
            throw new HttpRequestException("There is no network here.");
        var path = request.RequestUri.AbsolutePath.TrimStart('/');
        var body = request.Content == null ? [] : await request.Content.ReadAsByteArrayAsync(cancel);
        var query = request.RequestUri.Query;
        // No header gives an empty key; several values are joined by commas.
        var key = request.Headers.TryGetValues(DeviceKeys.Header, out var keys) ? string.Join(',', keys) : "";
        // As over a network, the answer never comes inside the call, however quick the worker is.
        var answer = await Task.Run(() => request.Method == HttpMethod.Post ? entry.Post(path, query, body, key) : entry.Get(path), cancel)
            .ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.ForceYielding);
        // Unlike over the port, a file is read whole, as the response holds its content in memory.
        var content = answer.file == null ? answer.content : await File.ReadAllBytesAsync(answer.file, cancel);
        var response = new HttpResponseMessage((HttpStatusCode)answer.status)
        {
            Content = new ByteArrayContent(request.Method == HttpMethod.Head ? [] : content)
        };
        // Set by hand because a HEAD response has an empty body but must still tell the length
        // that a GET would have.
        response.Content.Headers.ContentLength = answer.length;
        return response;
    }
}
