namespace Gildenrow;

/// <summary>A game object whose numbers formulas may read.</summary>
public interface IEconomyBindingProvider
{
    int GetEconomyID();
}
