/*
 * Turns the bytes of a bundle's entry into an asset, chosen by the ending of its path. Bundle
 * first asks Makes whether an entry fits the wanted type, which builds nothing, and then calls
 * Load. Most endings are looked up in a table of loaders; ".asset" files instead name their own
 * class, which LoadData creates and fills through FieldFiller. Resources keeps one bundle at hand
 * for lookups by path.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json;

namespace Gildenrow.Engine;

/// <summary>How the bytes of each kind of file become an asset.</summary>
public static class AssetLoaders
{
    /// <summary>
    /// Gets the file name without its ending. Bundle passes a slice of its whole content, not a
    /// copy, so a loader whose asset needs bytes of its own copies them, as the one for ".ttf"
    /// does.
    /// </summary>
    public delegate Asset Loader(string name, ReadOnlyMemory<byte> content);

    static readonly Dictionary<string, (Type type, Loader load)> ByEnding = new(StringComparer.OrdinalIgnoreCase)
    {
        [".txt"] = (typeof(TextAsset), static (_, content) => new TextAsset(Encoding.UTF8.GetString(content.Span))),
        [".script"] = (typeof(TextAsset), static (_, content) => new TextAsset(Encoding.UTF8.GetString(content.Span))),
        [".json"] = (typeof(TextAsset), static (_, content) => new TextAsset(Encoding.UTF8.GetString(content.Span))),
        [".picture"] = (typeof(Sprite), static (_, content) => new Sprite(LayeredPicture.Read(content))),
        [".template"] = (typeof(Template), static (name, content) => new Template(name, Encoding.UTF8.GetString(content.Span))),
        [".ttf"] = (typeof(FontFile), static (_, content) => new FontFile(content.ToArray())),
        [".ogg"] = (typeof(AudioClip), OggLength.Load),
        [".animator"] = (typeof(AnimatorController), static (name, content) =>
            AnimatorController.Parse(name, Encoding.UTF8.GetString(content.Span))),
        [".material"] = (typeof(Material), ReadMaterial),
    };

    /// <summary>
    /// The ending includes its dot, and a second call for the same one replaces the loader. Files
    /// ending in ".asset" don't reach this table, since Makes and Load branch off before it.
    /// </summary>
    public static void Register(string ending, Type type, Loader load) => ByEnding[ending] = (type, load);

    /// <summary>What the file names of a kind of asset end in.</summary>
    public static string EndingOf(Type type) =>
        typeof(DataAsset).IsAssignableFrom(type) ? ".asset" : ByEnding.FirstOrDefault(kind => kind.Value.type == type).Key ?? "";

    public static bool Makes(string path, ReadOnlyMemory<byte> content, Type wanted)
    {
        // Asset and DataAsset are answered without a look into the file, so one that names an
        // unknown type passes here and fails only in LoadData. A narrower type costs a read up to
        // the "type" field.
        if (Path.GetExtension(path) == ".asset")
            return wanted == typeof(Asset) || wanted == typeof(DataAsset)
                || TypeOf(path, content) is { } type && wanted.IsAssignableFrom(type);
        return ByEnding.TryGetValue(Path.GetExtension(path), out var kind) && wanted.IsAssignableFrom(kind.type);
    }

    /// <summary>
    /// Calls `made` as soon as the asset exists, before its fields are filled: assets may refer to each other in a circle.
    /// </summary>
    internal static Asset? Load(string path, ReadOnlyMemory<byte> content, Bundle? home, Action<Asset> made)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        if (Path.GetExtension(path) == ".asset")
            return LoadData(path, name, content, home, made);
        // An unknown ending gives null, and `made` isn't called.
        if (!ByEnding.TryGetValue(Path.GetExtension(path), out var kind))
            return null;
        var asset = kind.load(name, content);
        asset.name = name;
        if (asset is Template template)
            template.home = home;
        made(asset);
        return asset;
    }

    static DataAsset? LoadData(string path, string name, ReadOnlyMemory<byte> content, Bundle? home, Action<Asset> made)
    {
        if (TypeOf(path, content) is not { } type)
            throw new ContentException(path, "type", "names no data asset of the game.");
        var asset = (DataAsset)Activator.CreateInstance(type, nonPublic: true)!;
        asset.name = name;
        // Lets Bundle remember the asset before its references are followed. If A refers to B and
        // B back to A, B's lookup finds the unfinished A instead of loading it again without end.
        made(asset);
        using var json = JsonDocument.Parse(content, Lenient);
        new FieldFiller(path, (wanted, reference) => Bundle.FindAnywhere(home, wanted, reference)).Fill(asset, json.RootElement);
        // In such a circle B's OnLoaded runs while A is still being filled, so an override can't
        // rely on the fields of assets it refers to.
        asset.OnLoaded();
        return asset;
    }

    static Material ReadMaterial(string name, ReadOnlyMemory<byte> content)
    {
        var material = new Material();
        using var json = JsonDocument.Parse(content, Lenient);
        // Finds no assets, so a reference in a material would end in a ContentException.
        new FieldFiller(name + ".material", static (_, _) => null).Fill(material, json.RootElement);
        return material;
    }

    static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    // The type stands first in the file, so nothing else has to be read to know it.
    static Type? TypeOf(string path, ReadOnlyMemory<byte> content)
    {
        var reader = new Utf8JsonReader(content.Span, new JsonReaderOptions
        {
            CommentHandling = JsonCommentHandling.Skip,
            AllowTrailingCommas = true
        });
        while (reader.Read())
        {
            // Depth 1 is the outermost object, so the "type" of a nested record doesn't count.
            if (reader.TokenType == JsonTokenType.PropertyName && reader.CurrentDepth == 1 && reader.ValueTextEquals("type"))
                return reader.Read() ? AuthoredTypes.Find(reader.GetString() ?? "", typeof(DataAsset)) : null;
            // Jumps over the whole value, nested objects included, to the next name at this depth.
            if (reader.TokenType == JsonTokenType.PropertyName)
                reader.Skip();
        }
        return null;
    }
}

/// <summary>Assets that are part of the application itself, by their path.</summary>
public static class Resources
{
    static Bundle? _bundle;

    public static void Use(Bundle? bundle)
    {
        // The former bundle is closed so that references by name no longer find its assets.
        if (_bundle != bundle)
            _bundle?.Close(destroyLoaded: false);
        _bundle = bundle;
    }

    public static T? Load<T>(string path) where T : class => _bundle?.Load<T>(path);
    /// <summary>
    /// The bundle is looked up when the operation runs, so a call of Use in between decides which
    /// one is asked.
    /// </summary>
    public static AssetOperation<T> LoadAsync<T>(string path) where T : class => new(() => Load<T>(path));
}
