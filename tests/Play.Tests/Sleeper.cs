using System.Net.Http;
using System.Runtime.CompilerServices;
using System.Threading;

namespace Gildenrow.Tests;

/// <summary>Never answers the chosen calls, and the test's clock doesn't wait for them. The others go on to the network.</summary>
public sealed class Sleeper(HttpMessageInvoker network, Func<HttpRequestMessage, bool> sleepsOver) : HttpMessageHandler
{
    static StrongBox<int> _hanging = new();

    public static int hanging => Volatile.Read(ref _hanging.Value);

    /// <summary>The calls of a game that was closed hold no clock any more.</summary>
    public static void Forget() => _hanging = new();

    protected override async System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request, CancellationToken cancel)
    {
        if (sleepsOver(request))
        {
            var count = _hanging;
            Interlocked.Increment(ref count.Value);
            cancel.Register(() => Interlocked.Decrement(ref count.Value));
            await System.Threading.Tasks.Task.Delay(Timeout.Infinite, cancel).ConfigureAwait(false);
        }
        return await network.SendAsync(request, cancel).ConfigureAwait(false);
    }
}
