namespace Gildenrow.Tests;

/// <summary>An example of a chain: he passes on what he hears.</summary>
public class AGuy : ISubscribableGuy
{
    public event Action? OnEventRealized;

    public void SubscribeTo(ISubscribableGuy someGuy) => someGuy.OnEventRealized += MakeFire;
    public void MakeFire() => OnEventRealized?.Invoke();
}
