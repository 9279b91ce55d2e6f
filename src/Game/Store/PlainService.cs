namespace Gildenrow;

/// <summary>A service without a scene object, ready as soon as it is made.</summary>
public abstract class PlainService : IServiceBase
{
    public virtual bool isInitialized { get; private set; }

    public virtual void Initialize() => isInitialized = true;
}
