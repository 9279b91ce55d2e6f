/*
 * Loads an asset that ships inside the application, at once or over several frames, and destroys
 * it on Unload.
 */
namespace Gildenrow;

/// <summary>A reference to an asset that is built into the application.</summary>
public abstract class ResourcesReference<T> : WeakReference<T> where T : Asset
{
    public override void Load()
    {
        if (cached == null)
            _cachedAsset = Resources.Load<T>(_path);
    }

    protected override IEnumerator Fetch()
    {
        var request = Resources.LoadAsync<T>(_path);
        yield return request;
        CacheUnlessLoaded(request.asset);
    }

    public override void Unload()
    {
        // Nothing is loaded or it is already destroyed, so there is nothing to destroy.
        if (cached is not { } loaded)
            return;
        loaded.Destroy();
        base.Unload();
    }
}
