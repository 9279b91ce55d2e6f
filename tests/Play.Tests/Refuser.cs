/*
 * Stands between the game and a server: requests for one route get a made-up refusal until the
 * given number is used up, and the others pass through.
 */
using System.Net.Http;

namespace Gildenrow.Tests;

/// <summary>A network on which the server refuses one route a number of times.</summary>
public sealed class Refuser(HttpMessageInvoker server, string route, string error, int times) : HttpMessageHandler
{
    public List<DateTime> asked { get; } = [];

    protected override System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request, System.Threading.CancellationToken cancel)
    {
        // The path begins with a slash that is cut off here, so the route must be given without
        // one.
        if (request.RequestUri!.AbsolutePath[1..] != route)
            return server.SendAsync(request, cancel);
        asked.Add(Clock.utcNow);
        // The request was noted before this comparison: with times at 2, the first two are refused
        // and the third reaches the server. A refusal still has HTTP status 200, only its body
        // says no.
        return asked.Count > times ? server.SendAsync(request, cancel) : System.Threading.Tasks.Task.FromResult(
            new HttpResponseMessage { Content = new StringContent($$"""{"success":0,"error":"{{error}}"}""") });
    }
}
