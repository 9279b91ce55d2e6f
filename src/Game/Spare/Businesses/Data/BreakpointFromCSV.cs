/*
 * Carries one milestone between a table row and the game's data. Reading fills the fields from a
 * dictionary through CSVUtility. Exporting takes two calls in order: InitFromBreakpoint copies a
 * milestone into the fields, then GetCSVOutput turns them into text.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>A milestone as a row of a designer's table.</summary>
public class BreakpointFromCSV
{
    public string? business_name;
    public string? level;
    public string? name;
    public string? modified_variable;
    public string? modifier_equation;
    public string? modifier_display_type;

    public bool InitFromCSVEntry(Dictionary<string, string> entry)
    {
        CSVUtility.InitFromFieldDictionary(entry, this);
        return true;
    }

    public string GetCSVOutput() => CSVUtility.GetGenericCSVOutput(this);

    public bool InitFromBreakpoint(string bizName, BusinessData.Breakpoint breakpoint)
    {
        business_name = bizName;
        level = breakpoint.level.ToString(CultureInfo.InvariantCulture);
        // A milestone without actions is still a valid row, with only business and level written
        // here.
        if (breakpoint.unlockActionsList.Count == 0)
            return true;

        // Only the first action is exported; further ones are passed over without a log entry.
        if (breakpoint.unlockActionsList[0] is not GiveModifierUnlockAction action)
            return Fail("unsupported type of UnlockAction");
        if (action.modifier is not { } modifier)
            return Fail("can't export economy modifier");

        modified_variable = modifier.target?.name;
        modifier_equation = modifier.transformationEquation?.equation?.currentEquationSource;
        modifier_display_type = modifier.displayType.ToString();
        // Both checks run before they are combined, so a modifier lacking variable and equation
        // logs two errors.
        var hasVariable = modified_variable != null || Fail("can't export economy variable");
        var hasEquation = modifier_equation != null || Fail("can't export economy equation");
        return hasVariable && hasEquation;

        bool Fail(string reason)
        {
            Log.Error($"Error while exporting [Breakpoint level: {level}]: {reason}");
            return false;
        }
    }
}
