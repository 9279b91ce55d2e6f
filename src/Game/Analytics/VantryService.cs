/*
 * Forwards its calls to Vantry.Instance and keeps no state of its own. Initialize does nothing and
 * isInitialized stays false, so that flag can't tell a caller when events may be sent.
 */
namespace Gildenrow;

/// <summary>Makes <see cref="Vantry"/> available through the service locator.</summary>
public sealed class VantryService : IServiceBase
{
    public bool isInitialized => false;

    public void Initialize() { }

    public void Cleanup() => Vantry.Instance.Cleanup();

    public void AddLogger<T>() where T : Logger, new() => Vantry.Instance.AddLogger<T>();

    public void RemoveLogger<T>() where T : Logger => Vantry.Instance.RemoveLogger<T>();

    public void SendEvent(VantryEvent vantryEvent) => Vantry.Instance.SendEvent(vantryEvent);

    public void SendBatchEvents(List<VantryEvent> events) => Vantry.Instance.SendBatchEvents(events);
}
