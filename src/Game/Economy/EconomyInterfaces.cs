namespace Gildenrow;

/// <summary>Tells that the value of the dependency may have changed.</summary>
public delegate void DependencyResultChangedDelegate(IEconomyDependency dependency);

/// <summary>Adds the names that a modifier's formula needs besides those of the economy.</summary>
public delegate void EconomyModifierEvaluationContextDelegate(EconomyModifier modifier, SimpleOstrelEquationContext context);

/// <summary>Something of the economy that has a value.</summary>
public interface IEconomyEvaluable
{
    EconomyPlan plan { get; }

    /// <summary>The value as the numbers stand now, in the midst of an evaluation.</summary>
    double EvaluateWorking(SimpleOstrelEquationContext? contextVariables);
}

public interface IEconomyDependency
{
    event DependencyResultChangedDelegate? onDependencyValueChanged;
    IEnumerable<IEconomyDependency> dependencies { get; }
}

public interface IEconomyBindable
{
    void Bind(EconomyService service);
    void Unbind(EconomyService service);
}

/// <summary>A game object whose numbers formulas may read.</summary>
public interface IEconomyBindingProvider
{
    int GetEconomyID();
}

/// <summary>A definition that stands for its owned object, if the player has one.</summary>
public interface IEconomyBindingProviderContainer
{
    event Action<IEconomyBindingProviderContainer>? onBound;
    event Action<IEconomyBindingProviderContainer>? onUnbound;
    void InvokeOnBound();
    void InvokeOnUnbound();
    IEconomyBindingProvider? GetEconomyBindingProvider();
}
