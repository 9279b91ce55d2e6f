namespace Gildenrow;

/// <summary>An asset that has more to load before it can be shown.</summary>
public interface IPreloadable
{
    void Preload(Action onPreloadDone);
}
