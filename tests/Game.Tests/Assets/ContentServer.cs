/*
 * Answers HTTP requests from a table of files in memory, so download code can be tested without a
 * network. A test publishes packed content under a version, sets the switches for delay, silence
 * or failure, and afterwards reads which requests were made.
 */
using System.Net.Http;
using System.Threading;
using HttpStatusCode = System.Net.HttpStatusCode;

namespace Gildenrow.Tests.Assets;

/// <summary>A content server that can be switched off.</summary>
sealed class ContentServer : HttpMessageHandler
{
    public Dictionary<string, byte[]> files { get; } = [];
    public List<string> asked { get; } = [];
    public bool isReachable { get; set; } = true;

    /// <summary>
    /// The key is the full URL path, compared exactly. Publishing a version again replaces files of
    /// the same name and leaves the others.
    /// </summary>
    public void Publish(string version, PackedContent content)
    {
        foreach (var (name, file) in content.Pack("Remote").files)
            files[$"/AssetBundles/Android/{version}/Remote/{name}"] = file;
    }

    public bool isSlow { get; set; }
    public bool neverAnswers { get; set; }

    protected override async System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request, CancellationToken cancel)
    {
        // Requests may arrive on several threads, hence the lock. They are noted before any delay
        // or failure, so unanswered ones are listed too.
        lock (asked)
            asked.Add($"{request.Method} {request.RequestUri!.AbsolutePath}");
        // neverAnswers outweighs isSlow: the wait then ends only by cancellation, which throws.
        if (isSlow || neverAnswers)
            await System.Threading.Tasks.Task.Delay(neverAnswers ? Timeout.Infinite : 20, cancel).ConfigureAwait(false);
        if (!isReachable)
            throw new HttpRequestException("The server is away.");
        var isFound = files.TryGetValue(request.RequestUri!.AbsolutePath, out var file);
        return new HttpResponseMessage(isFound
            ? HttpStatusCode.OK
            : HttpStatusCode.NotFound)
        { Content = new ByteArrayContent(file ?? []) };
    }
}
