using System.IO;
using System.Text;

namespace Gildenrow.Tests.Assets;

/// <summary>Bundles made for one test, as they come with the game or from its server.</summary>
sealed class PackedContent
{
    readonly SortedDictionary<string, List<(string path, byte[] content)>> _bundles = new(StringComparer.Ordinal);

    public Dictionary<string, byte[]> files { get; } = [];

    static PackedContent() => AuthoredTypes.Include(typeof(DataManager).Assembly);

    public PackedContent Add(string bundle, string path, string text)
    {
        if (!_bundles.TryGetValue(bundle, out var assets))
            _bundles[bundle] = assets = [];
        assets.Add((path, Encoding.UTF8.GetBytes(text)));
        return this;
    }

    /// <summary>All files of a source's folder: the bundles and, under the source's name, their manifest.</summary>
    public PackedContent Pack(string source)
    {
        foreach (var (name, assets) in _bundles)
            files[name] = BundleFile.Write(assets);
        files[source] = AssetBundleManifest.Write(_bundles.Keys.Select(name => (name, files[name])));
        return this;
    }

    /// <summary>Puts them beside the game as its source "Local", with the built-in settings that lead there.</summary>
    public void Install(string folder, params (string path, string text)[] resources)
    {
        Machine.contentFolder = folder + "content";
        var target = Directory.CreateDirectory(folder + "content/AssetBundles/Android/Local").FullName;
        foreach (var (name, content) in Pack("Local").files)
            File.WriteAllBytes(Path.Combine(target, name), content);
        UseSource("LocalAssetSource", "Local", "", resources);
    }

    public static void UseSource(string type, string name, string fields = "", params (string path, string text)[] resources) =>
        Resources.Use(Bundle.FromBytes("resources", BundleFile.Write(
        [
            ("BuildConfig.asset", """{"type":"BuildConfig","_assetManagerDataPath":"Data/Settings/AssetManagerData"}"""u8.ToArray()),
            ("Data/Settings/AssetManagerData.asset", Encoding.UTF8.GetBytes(
                $$"""{"type":"AssetManagerData","checklist":{"keys":["Folders"],"values":["{{name}}"]},"_sources":["{{name}}"]}""")),
            ("Folders.asset", """{"type":"FolderBundleGenerator"}"""u8.ToArray()),
            ($"{name}.asset", Encoding.UTF8.GetBytes($$"""{"type":"{{type}}"{{fields}}}""")),
            .. resources.Select(resource => (resource.path, Encoding.UTF8.GetBytes(resource.text))),
        ])));
}
