/*
 * Holds one program-wide table from a service's runtime class to the service, which ServiceManager
 * fills and a reset empties without replacing the locator itself.
 */
using Gildenrow;

namespace Quenmark.Core;

/// <summary>Finds a service by its exact class.</summary>
public sealed class ServiceLocator : IResettable, IEnumerable<IServiceBase>
{
    static readonly ServiceLocator _instance = new();

    readonly Dictionary<Type, IServiceBase> _serviceLookup = [];

    // Every reset empties the reset queue, so each read registers again.
    public static ServiceLocator instance
    {
        get
        {
            _instance.RegisterForReset();
            return _instance;
        }
    }

    /// <summary>
    /// The key is the runtime class, not T, so a service passed in as ServiceBase is still found by
    /// its own class. A second service of that class takes the first one's place.
    /// </summary>
    public void SetService<T>(T service) where T : IServiceBase => _serviceLookup[service.GetType()] = service;

    /// <summary>
    /// An interface or abstract class as T gives null, as only concrete runtime classes are keys.
    /// </summary>
    public T? GetService<T>() where T : class => _serviceLookup.GetValueOrDefault(typeof(T)) as T;

    public bool HasService<T>() => _serviceLookup.ContainsKey(typeof(T));

    public void RemoveService<T>(T service) where T : IServiceBase => _serviceLookup.Remove(service.GetType());

    public void Reset() => _serviceLookup.Clear();

    public IEnumerator<IServiceBase> GetEnumerator() => _serviceLookup.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
