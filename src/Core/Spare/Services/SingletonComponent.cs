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
