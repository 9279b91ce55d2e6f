namespace Gildenrow.Engine;

/// <summary>Something authored or made at run time that components refer to. Its name is its identity.</summary>
public abstract class Asset
{
    public string name = "";
    public bool isAlive { get; private set; } = true;

    public void Destroy()
    {
        if (!isAlive)
            return;
        isAlive = false;
        Release();
    }

    protected virtual void Release() { }
    public override string ToString() => name;
}

/// <summary>What people author as a file of named fields: a shop, a season, a price list.</summary>
public abstract class DataAsset : Asset
{
    /// <summary>Called after all authored fields are filled.</summary>
    protected internal virtual void OnLoaded() { }

    public static T Create<T>(string name = "") where T : DataAsset, new() => new() { name = name };
}

/// <summary>Hooks that run before an object's fields are written and after they are filled, also for nested objects.</summary>
public interface ISerialisationHooks
{
    void OnBeforeSave();
    void OnAfterLoad();
}

public sealed class TextAsset(string text) : Asset
{
    public string text { get; } = text;
}

/// <summary>A typeface as it came from its designer.</summary>
public sealed class FontFile(byte[] content) : Asset
{
    public byte[] content { get; } = content;
}

/// <summary>A named way to tint: the grey of what isn't owned yet.</summary>
public sealed class Material : Asset
{
    public float grey;
}

/// <summary>Plain pixels, decoded from a file's bytes.</summary>
public sealed partial class Texture2D : Asset;
