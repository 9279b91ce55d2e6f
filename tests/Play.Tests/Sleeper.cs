using System.Net.Http;
using System.Runtime.CompilerServices;
using System.Threading;
using System.Threading.Tasks;

namespace Gildenrow.Tests;

/// <summary>
/// Answers the chosen calls only once it is woken, and the test's clock doesn't wait for them. The others go on to the network.
/// </summary>
public sealed class Sleeper(HttpMessageInvoker network, Func<HttpRequestMessage, bool> sleepsOver) : HttpMessageHandler
{
    static StrongBox<int> _hanging = new();

    readonly TaskCompletionSource _awake = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public static int hanging => Volatile.Read(ref _hanging.Value);

    /// <summary>The calls of a game that was closed hold no clock any more.</summary>
    public static void Forget() => _hanging = new();

    public void Wake() => _awake.TrySetResult();

    protected override async System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request, CancellationToken cancel)
    {
        if (sleepsOver(request))
        {
            var count = _hanging;
            Interlocked.Increment(ref count.Value);
            try
            {
                await _awake.Task.WaitAsync(cancel).ConfigureAwait(false);
            }
            finally
            {
                Interlocked.Decrement(ref count.Value);
            }
        }
        return await network.SendAsync(request, cancel).ConfigureAwait(false);
    }
}
