/*
 * Carries the class and function name behind an editor button as plain data; nothing here checks
 * that the function exists or calls it.
 */
namespace Quenmark.Core;

/// <summary>A button in the editor that calls a function of a class.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ButtonAttribute(string functionToCall, Type type) : Attribute
{
    public Type classType { get; set; } = type;
    public string functionName { get; set; } = functionToCall;
    /// <summary>
    /// Built from the constructor's arguments, so changing functionName or classType later leaves
    /// this label as it was.
    /// </summary>
    public string buttonName { get; set; } = $"Method: {type.FullName}.{functionToCall}()";
    public string buttonDisabledFunctionName { get; set; } = "";
    public string buttonHiddenFunctionName { get; set; } = "";
    /// <summary>
    /// Follows the current name, so setting buttonDisabledFunctionName is enough to turn this on.
    /// </summary>
    public bool buttonDisabledFunctionIsSet => buttonDisabledFunctionName.Length > 0;
    public bool buttonHiddenFunctionIsSet => buttonHiddenFunctionName.Length > 0;
}
