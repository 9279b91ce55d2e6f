namespace Gildenrow;

/// <summary>The one component of its kind in the loaded scenes.</summary>
public static class InScene<T> where T : Component
{
    // Weak: it must not keep a scene that is no more.
    static readonly System.WeakReference<T?> Found = new(null);

    /// <summary>For callers that can't work without it: throws while its scene isn't there.</summary>
    public static T instance => current ?? throw new MissingInstanceException(typeof(T));

    /// <summary>For callers that can: null while its scene isn't there.</summary>
    public static T? current
    {
        get
        {
            if (Found.TryGetTarget(out var found) && found.isAlive)
                return found;
            found = Stage.FindFirst<T>();
            Found.SetTarget(found);
            return found;
        }
    }
}
