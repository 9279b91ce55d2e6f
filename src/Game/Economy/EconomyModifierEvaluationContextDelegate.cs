namespace Gildenrow;

/// <summary>Adds the names that a modifier's formula needs besides those of the economy.</summary>
public delegate void EconomyModifierEvaluationContextDelegate(EconomyModifier modifier, SimpleOstrelEquationContext context);
