/*
 * Collects the ServiceBase components of its own object when it is created, and starts them when
 * Initialize is called. Each service goes both into the local list, which keeps the order, and
 * into ServiceLocator, where others look it up. Every removal ends in RemoveService(ServiceBase),
 * which keeps the two in step and destroys the component.
 */
namespace Quenmark.Core;

/// <summary>Starts the services of its object in their written order and makes them known.</summary>
public sealed class ServiceManager : Component
{
    static ServiceManager? _instance;

    List<ServiceBase> _services = [];

    /// <summary>
    /// The cached manager counts only while it is alive; otherwise the stage is searched again,
    /// which can give null.
    /// </summary>
    public static ServiceManager? instance =>
        _instance is { isAlive: true } ? _instance : _instance = Stage.FindFirst<ServiceManager>();

    protected override void OnCreated() => _services = [.. sceneObject.GetAll<ServiceBase>()];

    public void Initialize()
    {
        // Walks a copy, because a service may call AddService while it initializes, and a list
        // that grows during its own loop makes the loop throw.
        foreach (var service in _services.ToArray())
        {
            service.Initialize();
            // Registered only after its own start, so a service finds the ones before it in the
            // locator, but not those after it.
            ServiceLocator.instance.SetService(service);
        }
    }

    public T AddService<T>(string? name = null) where T : ServiceBase, new()
    {
        var service = sceneObject.Add<T>();
        _services.Add(service);
        ServiceLocator.instance.SetService(service);
        service.Initialize();
        return service;
    }

    public void RemoveService(ServiceBase service)
    {
        _services.Remove(service);
        ServiceLocator.instance.RemoveService(service);
        service.Destroy();
    }

    public void RemoveService<T>() where T : ServiceBase => RemoveFirst(service => service is T);

    public void RemoveService(string name) => RemoveFirst(service => service.name == name);

    public void RemoveAllServices<T>() where T : ServiceBase
    {
        // The copy is needed because RemoveService takes entries out of _services during the loop.
        foreach (var service in _services.OfType<T>().ToArray())
            RemoveService(service);
    }

    void RemoveFirst(Func<ServiceBase, bool> matches)
    {
        if (_services.FirstOrDefault(matches) is { } service)
            RemoveService(service);
    }
}
