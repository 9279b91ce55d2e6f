namespace Gildenrow;

/// <summary>A definition that stands for its owned object, if the player has one.</summary>
public interface IEconomyBindingProviderContainer
{
    event Action<IEconomyBindingProviderContainer>? onBound;
    event Action<IEconomyBindingProviderContainer>? onUnbound;
    void InvokeOnBound();
    void InvokeOnUnbound();
    IEconomyBindingProvider? GetEconomyBindingProvider();
}
