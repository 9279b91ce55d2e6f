using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Gildenrow.Engine;

/// <summary>One packed file of assets. They are read when they are first asked for.</summary>
public sealed class Bundle
{
    static readonly List<Bundle> Opened = [];

    readonly Dictionary<string, Entry> _byPath = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, List<Entry>> _byName = new(StringComparer.OrdinalIgnoreCase);
    readonly byte[] _content;

    sealed record Entry(string path, int offset, int length)
    {
        public Asset? loaded;
        public string file => Path.GetFileName(path);
    }

    Bundle(string name, byte[] content)
    {
        this.name = name;
        _content = content;
        foreach (var (path, offset, length) in BundleFile.ReadIndex(content))
        {
            var entry = new Entry(path, offset, length);
            _byPath[path] = entry;
            List(entry.file, entry);
            List(Path.GetFileNameWithoutExtension(path), entry);
        }
    }

    public string name { get; }
    public bool isOpen { get; private set; }
    public IReadOnlyCollection<string> assetNames => _byPath.Keys;
    public static IReadOnlyList<Bundle> open => Opened;

    void List(string key, Entry entry)
    {
        if (!_byName.TryGetValue(key, out var entries))
            _byName[key] = entries = [];
        entries.Add(entry);
    }

    public static Bundle? Open(string path)
    {
        try
        {
            return FromBytes(Path.GetFileNameWithoutExtension(path), File.ReadAllBytes(path));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The bundle {path} can't be read: {failure.Message}");
            return null;
        }
    }

    public static Bundle? FromBytes(string name, byte[] content)
    {
        try
        {
            var bundle = new Bundle(name, content) { isOpen = true };
            Opened.Add(bundle);
            return bundle;
        }
        catch (Exception failure) when (failure is InvalidDataException or IOException or FormatException or ArgumentException)
        {
            Log.Warning($"The bundle {name} is damaged: {failure.Message}");
            return null;
        }
    }

    /// <summary>Reads the file beside the game, for whoever waits to open it.</summary>
    public static BundleReading ReadAsync(string path) => new(path);

    public bool Contains(string asset) => Find(asset, typeof(Asset)) != null;

    /// <summary>The asset from whichever open bundle has it, by file name with or without ending, or by whole path.</summary>
    public static T? LoadFromAny<T>(string asset) where T : class => LoadFromAny(typeof(T), asset) as T;

    // Reading an asset may open further bundles, so the list is copied.
    public static Asset? LoadFromAny(Type type, string asset) =>
        Opened.ToArray().Select(bundle => bundle.Load(type, asset)).FirstOrDefault(static found => found != null);

    public T? Load<T>(string asset) where T : class => Load(typeof(T), asset) as T;

    public Asset? Load(Type type, string asset) => Find(asset, type) is { } entry ? Read(entry) : null;

    /// <summary>The asset in a later frame; a missing one ends the operation with none.</summary>
    public AssetOperation<T> LoadAsync<T>(string asset) where T : class => new(() => Load<T>(asset));

    public List<T> LoadAll<T>() where T : class =>
        _byPath.Values.Where(entry => AssetLoaders.Makes(entry.path, Header(entry), typeof(T))).Select(Read).OfType<T>().ToList();

    public void Close(bool destroyLoaded)
    {
        if (!isOpen)
            return;
        isOpen = false;
        Opened.Remove(this);
        if (!destroyLoaded)
            return;
        foreach (var entry in _byPath.Values)
            entry.loaded?.Destroy();
    }

    /// <summary>Finds an asset that another one refers to: here first, then in the other open bundles in their order.</summary>
    internal static Asset? FindAnywhere(Bundle? first, Type type, string asset)
    {
        if (first?.Load(type, asset) is { } near)
            return near;
        foreach (var bundle in Opened.ToArray())
            if (bundle != first && bundle.Load(type, asset) is { } found)
                return found;
        return null;
    }

    Entry? Find(string asset, Type type)
    {
        if (_byPath.TryGetValue(asset, out var exact) && AssetLoaders.Makes(exact.path, Header(exact), type))
            return exact;
        return _byName.TryGetValue(Path.GetFileName(asset), out var entries)
            ? entries.FirstOrDefault(entry => AssetLoaders.Makes(entry.path, Header(entry), type))
            : null;
    }

    ReadOnlyMemory<byte> Header(Entry entry) => _content.AsMemory(entry.offset, entry.length);

    Asset? Read(Entry entry)
    {
        if (entry.loaded is { isAlive: true } loaded)
            return loaded;
        return AssetLoaders.Load(entry.path, Header(entry), this, asset => entry.loaded = asset);
    }
}

/// <summary>Opens nothing by itself: a reset may stop who waits for it, and nobody would close the bundle.</summary>
public sealed class BundleReading : Operation
{
    readonly string _path;
    byte[]? _content;

    internal BundleReading(string path)
    {
        _path = path;
        _ = Read();
    }

    /// <summary>Null if the file can't be read or is no bundle.</summary>
    public Bundle? Open() => _content == null ? null : Bundle.FromBytes(Path.GetFileNameWithoutExtension(_path), _content);

    async System.Threading.Tasks.Task Read()
    {
        using var held = Stage.HoldClock();
        try
        {
            _content = await File.ReadAllBytesAsync(_path);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The bundle {_path} can't be read: {failure.Message}");
        }
        Complete();
    }
}

public sealed class AssetOperation<T> : Operation where T : class
{
    public T? asset { get; private set; }

    internal AssetOperation(Func<T?> load) => _ = Load(load);

    async System.Threading.Tasks.Task Load(Func<T?> load)
    {
        await System.Threading.Tasks.Task.Yield();
        try
        {
            asset = load();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
        Complete();
    }
}
