/*
 * Checks the asset manager against real bundles packed into the test's folder: starting, loading,
 * lookup by name, unloading and the errors it reports. Initialize must run before anything is
 * loaded, and Load then opens bundles one after another. Both step frames until a callback has
 * come, and failures gather in _failures for the test to judge. The last tests go through asset
 * references, which find and load their bundle by themselves.
 */
using System.IO;

namespace Gildenrow.Tests.Assets;

public sealed class AssetManagerTests : GameTest
{
    const string Texts = """{"type":"FolderBundleData","_defaultBundleName":"first"}""";
    readonly AssetManager _manager = AssetManager.Instance;
    readonly List<Exception> _failures = [];

    /// <summary>
    /// The bundles overlap on purpose. Main is in both data and more, with first and second as its
    /// marks, and Kind is a BuildConfig in data but a FolderBundleData in more. Only is found in
    /// third alone.
    /// </summary>
    public AssetManagerTests() =>
        new PackedContent()
            .Add("data", "Assets/Data/Main.asset", Texts)
            .Add("data", "Assets/Data/Kind.asset", """{"type":"BuildConfig"}""")
            .Add("more", "Assets/More/Main.asset", Texts.Replace("first", "second"))
            .Add("more", "Assets/More/Kind.asset", Texts)
            .Add("third", "Assets/Third/Only.asset", Texts)
            .Install(folder);

    /// <summary>
    /// The wait ends on success or on failure, so a failed start doesn't hang here but shows up in
    /// _failures.
    /// </summary>
    void Initialize()
    {
        var isDone = false;
        TaskManager.CreateTask(_manager.Initialize(() => isDone = true, _failures.Add, "")).Start();
        StepUntil(() => isDone || _failures.Count > 0);
    }

    /// <summary>
    /// Waits for each bundle before asking for the next, because lookups depend on the order of
    /// loading. An earlier failure in _failures ends each wait at once.
    /// </summary>
    void Load(params string[] bundles)
    {
        foreach (var bundle in bundles)
        {
            var isDone = false;
            _manager.LoadBundle(bundle, () => isDone = true, _failures.Add);
            StepUntil(() => isDone || _failures.Count > 0);
        }
    }

    [Theory]
    [InlineData("Main")]
    [InlineData("Main.asset")]
    [InlineData("Assets/Data/Main.asset")]
    public void An_asset_is_found_by_every_form_of_its_name(string name)
    {
        Initialize();
        Load("data");
        Assert.Equal("first", _manager.GetAsset<FolderBundleData>(name, _failures.Add)?.defaultBundleName);

        // The lookup over frames must accept the same three forms: bare name, name with extension,
        // and full path.
        FolderBundleData? later = null;
        _manager.GetAssetAsync<FolderBundleData>(name, asset => later = asset, _failures.Add);
        StepUntil(() => later != null);
        Assert.Empty(_failures);
    }

    [Fact]
    public void The_bundle_that_was_loaded_first_wins()
    {
        Initialize();
        Load("data", "more");
        // Unloading data, in whatever case it is named, and loading it again puts it behind more.
        // Main is then answered by more with second, while a lookup in data itself still gives
        // first.
        _manager.UnloadBundleAssets("DATA", true);
        Load("data");
        Assert.Equal("second", _manager.GetAsset<FolderBundleData>("Main", null)?.defaultBundleName);
        Assert.Equal("first", _manager.GetAssetFromBundle<FolderBundleData>("data", "Main", null)?.defaultBundleName);
    }

    [Fact]
    public void Only_the_lookup_at_once_skips_an_asset_of_another_type()
    {
        // Kind in data comes first but is a BuildConfig. The direct lookup goes on to more and
        // finds the right type there; the one over frames fails with KeyNotFoundException instead.
        Initialize();
        Load("data", "more");
        Assert.NotNull(_manager.GetAsset<FolderBundleData>("Kind", null));

        _manager.GetAssetAsync<FolderBundleData>("Kind", _ => Assert.Fail("It is another type."), _failures.Add);
        StepUntil(() => _failures.Count > 0);
        Assert.IsType<KeyNotFoundException>(_failures.Single());
    }

    [Fact]
    public void Two_requests_open_a_bundle_once_and_both_end()
    {
        Initialize();
        // The second request comes while the first is under way and differs only in case. It must
        // join the first, so one bundle more is open though both callbacks run. IsBundleLoaded,
        // unlike LoadBundle, knows only the lower-case name.
        var open = Bundle.open.Count;
        var done = 0;
        _manager.LoadBundle("Third", () => done++, _failures.Add);
        _manager.LoadBundle("third", () => done++, _failures.Add);
        StepUntil(() => done == 2);
        Assert.Equal(open + 1, Bundle.open.Count);
        Assert.True(_manager.IsBundleLoaded("third"));
        Assert.False(_manager.IsBundleLoaded("Third"));
    }

    [Fact]
    public void A_load_that_a_reset_stops_leaves_no_bundle_open()
    {
        Initialize();
        var open = Bundle.open.Count;
        _manager.LoadBundle("data", () => Assert.Fail("It was stopped."), _failures.Add);
        TaskManager.Reset();
        // The load may still be busy on a worker after the reset, so the count is taken only once
        // the clock is no longer held.
        StepUntil(() => !Stage.isClockHeld);
        // A quick worker has the bundle open before the reset. Then it is the manager's, and the next start closes it.
        Initialize();
        Assert.Equal(open, Bundle.open.Count);
    }

    [Fact]
    public void A_second_start_closes_what_the_first_one_opened()
    {
        Initialize();
        Load("data");
        // An asset that is already in use outlives the closing of its bundle by the second start.
        // Loading data again afterwards must not fail, which it would if the bundle were still
        // open or still listed.
        var kept = _manager.GetAsset<FolderBundleData>("Main", null)!;
        var open = Bundle.open.Count;
        Initialize();
        Assert.Equal(open - 1, Bundle.open.Count);
        Assert.True(kept.isAlive);
        Load("data");
        Assert.Empty(_failures);
    }

    [Fact]
    public void The_first_failure_ends_a_batch()
    {
        Initialize();
        // The file is removed after the start, so the manager still knows the bundle and fails
        // only on reading it.
        File.Delete(folder + "content/AssetBundles/Android/Local/more");
        var progress = new List<float>();
        _manager.LoadAllAssetBundles(() => Assert.Fail("It can't complete."), _failures.Add, progress.Add);
        StepUntil(() => _failures.Count > 0);
        // Some more frames give a second failure or a late completion the chance to show. The
        // batch goes data, more, third: the first stays loaded, the second fails and the third is
        // not loaded, so progress can't pass two thirds.
        Step(frames: 5);
        Assert.IsType<IOException>(_failures.Single());
        Assert.True(_manager.IsBundleLoaded("data"));
        Assert.False(_manager.IsBundleLoaded("third"));
        // Progress is told only while a bundle is being read, and a quick worker leaves no frame for it.
        Assert.All(progress, part => Assert.InRange(part, 0, 2 / 3f));
    }

    [Fact]
    public void Failures_tell_their_kind()
    {
        // No bundle is loaded here, and each call fails before it returns, so no frame is stepped.
        // In order: an empty name, an unknown name, an asset from an unloaded bundle, the names in
        // an unloaded bundle, and a bundle that doesn't exist.
        Initialize();
        _manager.GetAsset<FolderBundleData>("", _failures.Add);
        _manager.GetAsset<FolderBundleData>("Nothing", _failures.Add);
        _manager.GetAssetFromBundle<FolderBundleData>("data", "Main", _failures.Add);
        _manager.GetAllAssetNames("data", _failures.Add);
        _manager.LoadBundle("unheard", null, _failures.Add);
        Assert.Equal(
            [typeof(KeyNotFoundException), typeof(KeyNotFoundException), typeof(KeyNotFoundException),
                typeof(NullReferenceException), typeof(KeyNotFoundException)],
            _failures.Select(failure => failure.GetType()));
    }

    [Fact]
    public void A_reference_opens_its_own_bundle_without_holding_the_frame()
    {
        Initialize();
        var reference = new AssetReferenceDataAsset { bundleToCheck = "third" };
        reference.SetText("Only");
        // The first read gives null and starts the load instead of waiting for it. Once loaded,
        // each read gives the same object, until its bundle is unloaded with its assets.
        Assert.Null(reference.asset);
        StepUntil(() => reference.IsAssetLoaded);
        Assert.Same(reference.asset, reference.asset);

        _manager.UnloadBundleAssets("third", true);
        Assert.False(reference.IsAssetLoaded);
    }

    [Fact]
    public void Two_loads_of_a_reference_end_with_the_same_asset()
    {
        Initialize();
        var reference = new AssetReferenceDataAsset { bundleToCheck = "third" };
        reference.SetText("Only");
        var loaded = new List<DataAsset?>();
        // The second call comes before the first has ended. Both callbacks must still run, and
        // with one shared object.
        reference.LoadAsync(finished => loaded.Add(finished.asset));
        reference.LoadAsync(finished => loaded.Add(finished.asset));
        StepUntil(() => loaded.Count == 2);
        Assert.NotNull(loaded[0]);
        Assert.Same(loaded[0], loaded[1]);
    }

    [Fact]
    public void A_reference_into_a_bundle_that_isnt_there_fails_and_can_be_asked_again()
    {
        Initialize();
        var reference = new AssetReferenceDataAsset { bundleToCheck = "missing" };
        reference.SetText("Only");
        // Reading the asset throws, while LoadAsync does not. Neither may leave isLoading set, or
        // a later request would wait for a load that isn't running.
        Assert.Throws<FileNotFoundException>(() => reference.asset);
        reference.LoadAsync();
        Assert.False(reference.isLoading);
    }
}
