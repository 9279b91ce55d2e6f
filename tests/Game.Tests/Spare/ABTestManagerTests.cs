/*
 * Runs the A/B test service from download to restart against a content server held in memory. The
 * constructor swaps the web transport, publishes one bundle with its manifest and waits for a
 * connection; a test then downloads the bundle, reads assets or diffs from it, and may start again
 * from the copy kept on disk. The service sits in a private static field of AssetManager, so it
 * has to be cleared before each fresh start. Failures are gathered in a list through the
 * callbacks, which lets a test go on and inspect them.
 */
using System.IO;
using System.Net.Http;
using System.Reflection;
using System.Text;

namespace Gildenrow.Tests.Assets;

public sealed class ABTestManagerTests : GameTest
{
    /// <summary>
    /// Holds a whole asset, a diff, a diff cut off in the middle of its JSON, and an asset with the
    /// field _colour, which must not load.
    /// </summary>
    static readonly byte[] Bundle = BundleFile.Write(
    [
        ("Prices.asset", """{"type":"FolderBundleData","_defaultBundleName":"cheap"}"""u8.ToArray()),
        ("Looks.asset.diff", """{"_folderRoot":"bright"}"""u8.ToArray()),
        ("Broken.asset.diff", """{"_folderRoot":"""u8.ToArray()),
        ("Strange.asset", """{"type":"FolderBundleData","_colour":"red"}"""u8.ToArray()),
    ]);

    /// <summary>
    /// Field initialisers run before the constructor body, so this is the transport from before the
    /// swap, and Dispose can put it back.
    /// </summary>
    readonly HttpMessageInvoker _before = WebRequest.transport;
    readonly ContentServer _server = new();
    readonly List<Exception> _failures = [];

    public ABTestManagerTests()
    {
        ForgetService();
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        WebRequest.transport = new HttpMessageInvoker(_server);
        _server.files["/"] = [];
        _server.files["/tests/prices"] = Bundle;
        // The first hash is the one the bundle must match. The second, 32 ones, doesn't fit it, so
        // reading the wrong line would make the downloads fail.
        _server.files["/tests/prices.manifest"] = Encoding.UTF8.GetBytes(
            $"  Hash: {AssetBundleManifest.HashOf(Bundle)[..32]}\n  Hash: {new string('1', 32)}\n");
        // Waiting here means that the tests begin with a connection already reported.
        ConnectionTester.ForceConnectionTest();
        StepUntil(() => ConnectionTester.isConnected);
    }

    public override void Dispose()
    {
        ForgetService();
        WebRequest.transport = _before;
        base.Dispose();
    }

    // The process keeps the service for good; each test is a run of its own.
    static void ForgetService() =>
        typeof(AssetManager).GetField("_ABTestService", BindingFlags.Static | BindingFlags.NonPublic)!.SetValue(null, null);

    /// <summary>
    /// Initialisation has to finish before the downloads start. A failed download is only noted in
    /// _failures, so this returns in that case too.
    /// </summary>
    ABTestManager Download(ABTestArgs test)
    {
        var manager = new ABTestManager();
        manager.InitializeRemote([test], null, _failures.Add);
        StepUntil(() => manager.initialized);
        var isDone = false;
        TaskManager.CreateTask(Run()).Start();
        StepUntil(() => isDone);
        return manager;

        IEnumerator Run()
        {
            yield return manager.DoDownloads(_failures.Add);
            // Reached only after the yielded download routine has ended, which is what the outer
            // StepUntil waits for.
            isDone = true;
        }
    }

    [Fact]
    public void A_test_replaces_and_changes_assets_until_it_ends()
    {
        // The test ends one hour after Start, given in Unix seconds; the later jump of the clock
        // depends on this.
        var test = new ABTestArgs("http://web/tests/prices", new DateTimeOffset(Start.AddHours(1)).ToUnixTimeSeconds());
        var manager = Download(test);
        Assert.Empty(_failures);
        // The lookup passes a path with a folder, while the bundle lists the bare file name.
        Assert.Equal("cheap", manager.LoadFromABTest<FolderBundleData>("Assets/Prices.asset")?.defaultBundleName);
        var looks = Authored.Make<FolderBundleData>("Looks", ("_defaultBundleName", "kept"));
        Assert.True(manager.ApplyJSONDiff(looks, "Assets/Looks.asset"));
        // A diff changes the fields it names and leaves the others: _folderRoot is replaced,
        // _defaultBundleName stays.
        Assert.Equal(("kept", "bright"), (looks.defaultBundleName, looks.folderRoot));
        Assert.False(manager.ApplyJSONDiff(looks, "Assets/Broken.asset"));
        Assert.Null(manager.LoadFromABTest<FolderBundleData>("Strange.asset"));

        // The copy on disk appears some steps after the download, and the restart below needs it.
        StepUntil(() => File.Exists(folder + "ABTESTS/prices.manifest"));
        Assert.Equal("cheap", StartLocally().LoadFromABTest<FolderBundleData>("Prices.asset")?.defaultBundleName);
        // 7200 seconds are two hours, past the end of the test. The next start must neither serve
        // the asset nor leave the bundle on disk.
        clock.Advance(7200);
        Assert.Null(StartLocally().LoadFromABTest<FolderBundleData>("Prices.asset"));
        Assert.False(File.Exists(folder + "ABTESTS/prices"));
    }

    /// <summary>
    /// Imitates a new run of the game: the static service is dropped and a new manager starts
    /// without being given a list of tests, so what it finds comes from disk.
    /// </summary>
    static ABTestManager StartLocally()
    {
        ForgetService();
        var manager = new ABTestManager();
        manager.InitializeLocal(null);
        StepUntil(() => manager.initialized);
        return manager;
    }

    [Fact]
    public void A_kept_test_that_cant_be_read_is_told_as_a_failure()
    {
        var test = new ABTestArgs("http://web/tests/prices", long.MaxValue);
        Download(test);
        var manifest = folder + "ABTESTS/prices.manifest";
        StepUntil(() => File.Exists(manifest));
        ForgetService();
        // FileShare.None keeps the manager from opening the manifest for as long as this stream
        // lives, which is to the end of the test. The failure callback must then be called, the
        // completion callback must not, and the manager stays uninitialised.
        using var locked = new FileStream(manifest, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        var manager = new ABTestManager();
        manager.InitializeRemote([test], () => Assert.Fail("It can't complete."), _failures.Add);
        StepUntil(() => _failures.Count > 0);
        Assert.False(manager.initialized);
    }

    /// <summary>
    /// Leaves a trace in the name, "new " for a replacement and "red " for a diff, so the final
    /// name tells which steps ran and in what order.
    /// </summary>
    sealed class Painter : IABTestService
    {
        public T? LoadFromABTest<T>(string asset) where T : Asset => new TextAsset("") { name = "new " + asset } as T;
        public RoutineHandle LoadFromABTestAsync<T>(string asset, Action<T?> onComplete) where T : Asset =>
            throw new NotSupportedException();

        public bool ApplyJSONDiff(Asset original, string assetLoadPath)
        {
            original.name = "red " + original.name;
            return true;
        }
    }

    [Fact]
    public void Only_the_lookup_without_a_type_changes_a_replacement_too()
    {
        var assets = AssetManager.Instance;
        assets.SetABTestService(new Painter());
        // The typed lookup takes the replacement and stops there. The untyped one below applies
        // the diff to it as well, hence "red new sign".
        Assert.Equal("new sign", assets.GetAsset<TextAsset>("sign", null)?.name);
        Assert.Equal("red new sign", assets.GetAsset("sign", null)?.name);
    }

    /// <summary>
    /// The two differ only in their end times, 1 and 2, and Distinct still keeps just one.
    /// </summary>
    [Fact]
    public void As_a_comparer_a_test_is_its_address() =>
        Assert.Single(new ABTestArgs[] { new("http://web/a", 1), new("http://web/a", 2) }.Distinct(default(ABTestArgs)));

    [Fact]
    public void A_bundle_that_isnt_what_its_manifest_says_is_refused()
    {
        // One extra byte changes the hash, while the manifest still describes the bundle as it
        // was. The download reports one failure and its assets can't be loaded.
        _server.files["/tests/prices"] = [.. Bundle, 0];
        var manager = Download(new ABTestArgs("http://web/tests/prices", long.MaxValue));
        Assert.IsType<InvalidCastException>(_failures.Single());
        Assert.Null(manager.LoadFromABTest<FolderBundleData>("Prices.asset"));
    }
}
