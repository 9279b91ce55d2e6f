using Gildenrow;

namespace Quenmark.Core;

/// <summary>One instance for the whole run, made at its first use.</summary>
public abstract class Singleton<T> where T : class, new()
{
    static T? _instance;

    public static T instance => _instance ??= new T();
}

/// <summary>One instance that a reset replaces with a fresh one.</summary>
public abstract class ResettableSingleton<T> : IResettable where T : class, new()
{
    static T _instance = new();

    public static T instance => _instance;

    public virtual void Reset() => _instance = new T();
}

/// <summary>A component of which only the first one stays.</summary>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>
{
    static T? _instance;

    public static T? instance
    {
        get
        {
            if (_instance is not { isAlive: true })
                Debug.LogErrorFormat("Instance of type {0} does not exist", typeof(T).Name);
            return _instance;
        }
    }

    protected override void OnCreated()
    {
        if (_instance is { isAlive: true })
        {
            Debug.LogErrorFormat("Instance of type {0} already exist. This game object will be destroyed now.", typeof(T).Name);
            sceneObject.Destroy();
            return;
        }
        _instance = (T)this;
        sceneObject.KeepAcrossScenes();
    }
}

public sealed class KeepAcrossScenes : Component
{
    protected override void OnStarted() => sceneObject.KeepAcrossScenes();

    public new void Destroy() => sceneObject.Destroy();
}
