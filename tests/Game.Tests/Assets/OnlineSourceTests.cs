/*
 * Runs AssetManager against an online source whose requests end in an in-memory ContentServer,
 * which the constructor sets as WebRequest.transport. UseRemote puts in fresh settings that name
 * ReachableSource, Initialize starts the manager with a version, and Download fetches what is
 * missing. Both step the game until success or a failure has come, and failures gather in
 * _failures. Transport and preferences outlive a test, so Dispose puts back the one and empties
 * the other.
 */
using System.Net.Http;

namespace Gildenrow.Tests.Assets;

public sealed class OnlineSourceTests : GameTest
{
    /// <summary>
    /// Static because the source is made from its type name in the settings, so a test has no
    /// instance to set; the constructor turns it on again for each test.
    /// </summary>
    static bool _isConnected;

    readonly HttpMessageInvoker _before = WebRequest.transport;
    readonly ContentServer _server = new();
    readonly AssetManager _manager = AssetManager.Instance;
    readonly List<Exception> _failures = [];

    public sealed class ReachableSource : OnlineAssetSource
    {
        public override bool loadRemoteManifest => _isConnected;
    }

    public OnlineSourceTests()
    {
        AuthoredTypes.Include(typeof(OnlineSourceTests).Assembly);
        WebRequest.transport = new HttpMessageInvoker(_server);
        Preferences.DeleteAll();
        _isConnected = true;
        _server.Publish("1.4.2", Content("new"));
        UseRemote();
    }

    public override void Dispose()
    {
        WebRequest.transport = _before;
        Preferences.DeleteAll();
        base.Dispose();
    }

    /// <summary>
    /// The text becomes the default bundle name in Main.asset, so a test can tell from the loaded
    /// asset which version it got.
    /// </summary>
    static PackedContent Content(string text) =>
        new PackedContent().Add("data", "Main.asset", $$"""{"type":"FolderBundleData","_defaultBundleName":"{{text}}"}""")
            .Add("intro", "Page.txt", text);

    // A new run of the game reads its settings anew.
    static void UseRemote() =>
        PackedContent.UseSource("OnlineSourceTests.ReachableSource", "Remote", ""","prodAssetsEndpoint":"http://content/" """);

    void Initialize(string version)
    {
        var isDone = false;
        _failures.Clear();
        TaskManager.CreateTask(_manager.Initialize(() => isDone = true, _failures.Add, version)).Start();
        StepUntil(() => isDone || _failures.Count > 0);
    }

    void Download()
    {
        var isDone = false;
        _manager.CreateDownloadHandler(_manager.GetBundlesRequiringDownload()).DoDownloads(() => isDone = true, _failures.Add, null);
        StepUntil(() => isDone || _failures.Count > 0);
    }

    [Fact]
    public void A_stalled_download_from_any_address_fails()
    {
        _server.neverAnswers = true;
        _manager.DownloadBundleFromURL("http://content/prize", _ => Assert.Fail("Nothing came."), _failures.Add);
        // The server never answers, so the failure can only come from the client giving up, and
        // these frames give it the time.
        Step(frames: 250);
        StepUntil(() => _failures.Count > 0);
        Assert.IsType<System.Net.WebException>(_failures.Single());
    }

    [Fact]
    public void Bundles_come_by_version_with_their_size_and_start_again_without_the_server()
    {
        Initialize("1.4.2");
        Assert.Equal("1.4.2", _manager.GetOnlineAssetVersion("Remote"));
        Assert.Equal(["data", "intro"], _manager.GetBundlesRequiringDownload());

        // The manifest's key ends in "/Remote/Remote"; it isn't one of the bundles, so its length
        // doesn't count.
        var expected = _server.files.Where(file => !file.Key.EndsWith("/Remote")).Sum(file => file.Value.Length);
        var job = _manager.CreateDownloadHandler(_manager.GetBundlesRequiringDownload());
        var size = 0L;
        job.GetBytesToDownload(bytes => size = bytes, _failures.Add);
        StepUntil(() => size > 0);
        Assert.Equal(expected, size);

        var isDone = false;
        job.DoDownloads(() => isDone = true, _failures.Add, null);
        StepUntil(() => isDone);
        Assert.Equal(expected, job.GetDownloadedBytes());
        Assert.Empty(_manager.GetBundlesRequiringDownload());

        // Neither the source nor the server is there now, so the second start has to find manifest
        // and bundles on the disk.
        _isConnected = _server.isReachable = false;
        UseRemote();
        Initialize("");
        Assert.Equal(["data", "intro"], _manager.GetAllDownloadedBundles());
        _manager.LoadBundle("data", null, _failures.Add);
        StepUntil(() => _manager.IsBundleLoaded("data"));
        Assert.Equal("new", _manager.GetAsset<FolderBundleData>("Main", null)?.defaultBundleName);
    }

    [Fact]
    public void An_older_version_never_replaces_a_newer_one()
    {
        // As text "1.4.9" would come after "1.4.10"; the parts have to be compared as numbers, 9
        // below 10.
        _server.Publish("1.4.10", Content("newest"));
        Initialize("1.4.2");
        Initialize("1.4.10");
        Initialize("1.4.9");
        Assert.Equal("1.4.10", _manager.GetOnlineAssetVersion("Remote"));
        Assert.Equal("GET /AssetBundles/Android/1.4.10/Remote/Remote", _server.asked[^1]);
    }

    [Fact]
    public void A_first_start_without_the_server_says_so()
    {
        _isConnected = false;
        Initialize("");
        Assert.IsType<AssetSourceException>(_failures.Single());
    }

    [Theory]
    [InlineData("1.4.2/../../secret")]
    [InlineData(" 1.5")]
    [InlineData("newest")]
    public void A_strange_version_is_refused(string version)
    {
        Initialize(version);
        Assert.IsAssignableFrom<Exception>(_failures.Single());
        // The version becomes part of the request's path, so a strange one has to be refused
        // before anything is asked.
        Assert.Empty(_server.asked);
    }

    [Fact]
    public void A_full_disk_costs_only_the_next_download()
    {
        // A file of this name keeps the folder from being made, so nothing can be stored; the
        // bundle must load all the same, with the trouble noted only in errors.
        System.IO.File.WriteAllText(folder + "BundleCache", "no folder can be made here");
        Initialize("1.4.2");
        _manager.LoadBundle("data", null, _failures.Add);
        StepUntil(() => _manager.IsBundleLoaded("data") || _failures.Count > 0);
        Assert.Empty(_failures);
        Assert.NotEmpty(errors);
    }

    [Fact]
    public void A_bundle_that_isnt_what_the_manifest_lists_is_not_kept()
    {
        Initialize("1.4.2");
        // This is a whole bundle under the wrong name, so only a comparison with the manifest can
        // tell.
        _server.files["/AssetBundles/Android/1.4.2/Remote/data"] = _server.files["/AssetBundles/Android/1.4.2/Remote/intro"];
        Download();
        Assert.IsType<System.IO.IOException>(_failures.Single());
        Assert.False(_manager.IsBundleDownloaded("data"));
    }
}
