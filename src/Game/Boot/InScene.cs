namespace Gildenrow;

/// <summary>
/// The one component of its kind in the loaded scenes. Null while its scene isn't there: whoever can run without it asks with "?.".
/// </summary>
public static class InScene<T> where T : Component
{
    // Weak: it must not keep a scene that is no more.
    static readonly System.WeakReference<T?> Found = new(null);

    public static T instance
    {
        get
        {
            if (Found.TryGetTarget(out var found) && found.isAlive)
                return found;
            found = Stage.FindFirst<T>();
            Found.SetTarget(found);
            return found!;
        }
    }
}
