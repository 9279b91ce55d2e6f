namespace Gildenrow;

/// <summary>Authored data that leads to the player's own instance of it, if there is one.</summary>
public interface IEconomyBindingProviderContainer
{
    event Action<IEconomyBindingProviderContainer>? onBound;
    event Action<IEconomyBindingProviderContainer>? onUnbound;
    void InvokeOnBound();
    void InvokeOnUnbound();
    IEconomyBindingProvider? GetEconomyBindingProvider();
}
