/*
 * Delivers pictures by address to callbacks, with a cache in memory and, on request, one on disk.
 * RequestPicture sends the game's own pictures to AssetManager and queues the rest. OnFrame takes
 * requests from the queue, answers from memory or joins a running load, and otherwise starts Load.
 * Load tries the disk if asked to, then Download, and finally answers everyone who waits for that
 * address. The memory cache, the waiting lists and the count of running loads are shared between
 * OnFrame and Load.
 */
using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Gildenrow;

/// <summary>Fetches pictures from web addresses, each once, and keeps them. An address without "://" is a picture of the game.</summary>
public partial class PictureCacheService : ServiceBase
{
    /// <summary>
    /// Counts loads that run at the same time, those that only read the disk included. Requests
    /// beyond it stay in the queue for a later frame.
    /// </summary>
    const int MaxRequests = 10;
    /// <summary>
    /// In bytes: 16 * 1024 * 1024 = 16,777,216.
    /// </summary>
    const ulong LargestPicture = 16 * 1024 * 1024;

    readonly Queue<PictureRequest> _pictureRequestQueue = [];
    // An empty entry marks a load in progress.
    readonly Dictionary<string, Sprite?> _cachedPictures = [];
    /// <summary>
    /// Who waits for each address. The first request starts the load, later ones only join the
    /// list, and Load takes the whole list out when it is done.
    /// </summary>
    readonly Dictionary<string, List<PictureRequest>> _pictureRequestCallbacks = [];
    bool _hasRequests;
    int _currentRequests;

    sealed record PictureRequest(string url, Action<Sprite, string>? successCallback, Action<string>? errorCallback, bool loadFromCache);

    public static PictureCacheService? instance { get; private set; }

    static string folder => Path.Combine(Machine.dataFolder, "CachedImages");

    /// <summary>Tells a kept picture from the player's own.</summary>
    [GeneratedRegex(@"^[0-9a-f]{64}\.png\z")]
    public static partial Regex FileName();

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        // If a newer service has already taken the place, it must stay registered.
        if (instance == this)
            instance = null;
    }

    /// <summary>
    /// An empty address contains no "://" and would pass as the game's own, so it is ruled out
    /// first. It is no absolute address either, so the result is false.
    /// </summary>
    public static bool CanLoad(string address) => address != "" && IsOwn(address) || IsOnTheWeb(address);

    static bool IsOwn(string address) => !address.Contains("://");
    static bool IsOnTheWeb(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https";

    public void RequestPicture(
        string url, Action<Sprite, string>? successCallback, Action<string>? errorCallback, bool loadFromCache = false)
    {
        // Own pictures pass by the queue, the request limit and both caches of this service.
        if (IsOwn(url))
        {
            AssetManager.Instance.GetAssetAsync<Sprite>(url, picture => successCallback?.Invoke(picture, url),
                failure => errorCallback?.Invoke(failure.Message));
            return;
        }
        if (!_hasRequests)
            InitLogBreadCrumb(nameof(PictureCacheService));
        _hasRequests = true;
        _pictureRequestQueue.Enqueue(new PictureRequest(url, successCallback, errorCallback, loadFromCache));
    }

    /// <summary>
    /// Forgets only what is in memory: files on disk stay, and sprites already handed out are not
    /// destroyed.
    /// </summary>
    public void ClearCache() => _cachedPictures.Clear();

    protected override void OnFrame()
    {
        while (_currentRequests < MaxRequests && _pictureRequestQueue.TryDequeue(out var request))
        {
            // Three cases: a picture is answered at once, a known address with null is being
            // loaded and is joined, and an unknown address starts a load.
            var isKnown = _cachedPictures.TryGetValue(request.url, out var picture);
            if (picture != null)
            {
                request.successCallback?.Invoke(picture, request.url);
                continue;
            }
            if (!_pictureRequestCallbacks.TryGetValue(request.url, out var waiting))
                _pictureRequestCallbacks[request.url] = waiting = [];
            // Added before the load starts, so that Load finds this request in the list however
            // soon it finishes.
            waiting.Add(request);
            if (isKnown)
                continue;
            // Marks the address as loading. Three requests for one new address in the same frame
            // thus lead to one load and three callbacks.
            _cachedPictures[request.url] = null;
            _currentRequests++;
            StartRoutine(Load(request));
        }
    }

    IEnumerator Load(PictureRequest request)
    {
        Sprite? picture = null;
        string? error = null;
        try
        {
            // The request that started the load decides whether the disk is used. Those that
            // joined later get the same result.
            if (request.loadFromCache)
                picture = ReadFromDisk(request.url);
            if (picture == null)
                yield return Download(request, found => picture = found, problem => error = problem);
        }
        finally
        {
            // Gives the slot back even when loading throws. A slot that was kept would lower the
            // number of possible loads for good.
            _currentRequests--;
        }

        // The list is removed and the cache settled before any callback runs, so a callback may
        // ask for the same address again. After a failure the marker is gone too, and the next
        // request tries anew.
        _pictureRequestCallbacks.Remove(request.url, out var waiting);
        if (picture != null)
            _cachedPictures[request.url] = picture;
        else
            _cachedPictures.Remove(request.url);
        foreach (var waiter in waiting ?? [])
        {
            if (picture != null)
                waiter.successCallback?.Invoke(picture, request.url);
            else
                waiter.errorCallback?.Invoke(error ?? "");
        }
    }

    static IEnumerator Download(PictureRequest request, Action<Sprite> onPicture, Action<string> onError)
    {
        if (!IsOnTheWeb(request.url))
        {
            onError("This is no web address.");
            yield break;
        }
        using var web = new WebRequest(request.url) { downloadHandler = new DownloadBuffer() };
        yield return web.Download(() =>
        {
            // Checks the bytes that have arrived, not a size that the server announces.
            if (web.downloadedBytes > LargestPicture)
                web.Abort();
        });
        if (web.GetResponseCategory() != WebRequestStatus.Success)
        {
            onError(web.error ?? $"The server answered {web.responseCode}.");
            yield break;
        }
        var content = web.downloadHandler.data;
        // Decoding comes before saving, so an answer that is no picture never reaches the disk.
        if (Decode(content) is not { } picture)
        {
            onError("The answer is no picture.");
            yield break;
        }
        if (request.loadFromCache)
            SaveToDisk(request.url, content);
        onPicture(picture);
    }

    static Sprite? Decode(byte[] content) => Texture2D.Decode(content) is { } texture ? new Sprite(texture) : null;

    // Addresses come from outside: only their hash becomes a file name.
    static string PathOf(string url) =>
        Path.Combine(folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(url))) + ".png");

    static Sprite? ReadFromDisk(string url)
    {
        try
        {
            var path = PathOf(url);
            // A missing file and one that can't be decoded both give null, upon which Load
            // downloads the picture.
            return File.Exists(path) ? Decode(File.ReadAllBytes(path)) : null;
        }
        catch (Exception unreadable) when (unreadable is IOException or UnauthorizedAccessException)
        {
            // Trouble with the disk is only logged and treated like a missing file, so the
            // download still gets its chance.
            Log.Exception(unreadable);
            return null;
        }
    }

    static void SaveToDisk(string url, byte[] content)
    {
        var path = PathOf(url);
        Log.Info("#PictureCacheService# Saving image to disk: " + Path.GetFileName(path));
        SafeFile.Keep(path, content);
    }
}
