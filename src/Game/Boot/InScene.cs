namespace Gildenrow;

/// <summary>The one component of its kind in the loaded scenes.</summary>
public static class InScene<T> where T : Component
{
    // Weak: it must not keep a scene that is no more.
    static readonly System.WeakReference<T?> Found = new(null);
    static int _missedAt = -1;

    /// <summary>For callers that can't work without it: throws while its scene isn't there.</summary>
    public static T instance => current ?? throw new MissingInstanceException(typeof(T));

    /// <summary>For callers that can: null while its scene isn't there.</summary>
    public static T? current
    {
        get
        {
            if (Found.TryGetTarget(out var found) && found.isAlive)
                return found;
            // What wasn't there is looked for again only in a tree that has changed.
            if (_missedAt == Stage.treeVersion)
                return null;
            found = Stage.FindFirst<T>();
            Found.SetTarget(found);
            if (found == null)
                _missedAt = Stage.treeVersion;
            return found;
        }
    }
}
