/*
 * Carries the equation and the variable's name, which its message marks in the source: x + 1
 * becomes |x| + 1.
 */
namespace Quenmark.Frameworks.Ostrel;

public sealed class UndefinedVariableException(OstrelEquation evaluatingEquation, string variableName) : Exception(
    $"[UndefinedVariableException: {variableName} ({evaluatingEquation.currentEquationSource.Replace(variableName, $"|{variableName}|")})]")
{
    public OstrelEquation evaluatingEquation { get; } = evaluatingEquation;
    public string variableName { get; } = variableName;
}
