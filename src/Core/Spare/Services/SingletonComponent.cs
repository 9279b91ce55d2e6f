/*
 * Keeps one live component per type T and carries its scene object across scenes. OnCreated claims
 * the static slot; while the holder lives, a later one destroys its own whole object instead.
 */
namespace Quenmark.Core;

/// <summary>A component of which only the first one stays.</summary>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>
{
    static T? _instance;

    public static T? instance
    {
        get
        {
            if (_instance is not { isAlive: true })
                Log.Error($"Instance of type {typeof(T).Name} does not exist");
            // Still returns what the field holds, null or a dead component, after logging.
            return _instance;
        }
    }

    protected override void OnCreated()
    {
        if (_instance is { isAlive: true })
        {
            Log.Error($"Instance of type {typeof(T).Name} already exist. This game object will be destroyed now.");
            sceneObject.Destroy();
            return;
        }
        _instance = (T)this;
        sceneObject.KeepAcrossScenes();
    }
}
