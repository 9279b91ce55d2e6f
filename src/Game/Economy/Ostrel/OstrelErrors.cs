/*
 * Words the two failures of a formula whose names have no meaning, quoting its text as it stands
 * when the exception is made.
 */
namespace Quenmark.Frameworks.Ostrel;

/// <summary>
/// Marks the name wherever its letters occur: for n, "n * b" is shown as "|n| * b", and "min" as
/// "mi|n|".
/// </summary>
public sealed class UndefinedVariableException(OstrelEquation evaluatingEquation, string variableName) : Exception(
    $"[UndefinedVariableException: {variableName} ({evaluatingEquation.currentEquationSource.Replace(variableName, $"|{variableName}|")})]")
{
    public OstrelEquation evaluatingEquation => evaluatingEquation;
    public string variableName => variableName;
}

public sealed class UndefinedObjectException(OstrelEquation evaluatingEquation, string objectIdentifier, string variableIdentifier) : Exception(
    $"[UndefinedObjectException: {evaluatingEquation.currentEquationSource} ({objectIdentifier}, {variableIdentifier})]")
{
    public OstrelEquation evaluatingEquation => evaluatingEquation;
    public string objectIdentifier => objectIdentifier;
    public string variableIdentifier => variableIdentifier;
}
