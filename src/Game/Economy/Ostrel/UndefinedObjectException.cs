/*
 * Carries the equation and the object and variable names of a failed reference, and puts all three
 * into its message along with the equation's source.
 */
namespace Quenmark.Frameworks.Ostrel;

public sealed class UndefinedObjectException(OstrelEquation evaluatingEquation,
    string objectIdentifier, string variableIdentifier) : Exception(
    $"[UndefinedObjectException: {evaluatingEquation.currentEquationSource} ({objectIdentifier}, {variableIdentifier})]")
{
    public OstrelEquation evaluatingEquation { get; } = evaluatingEquation;
    public string objectIdentifier { get; } = objectIdentifier;
    public string variableIdentifier { get; } = variableIdentifier;
}
