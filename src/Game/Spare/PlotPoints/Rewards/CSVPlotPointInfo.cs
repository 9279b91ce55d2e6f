/*
 * Carries a story milestone between a table row and the game's data. For an export,
 * InitFromPlotPointInfo fills the fields and GetCSVOutput then turns them into text. Names that
 * are missing become empty strings, and only an incomplete bonus makes the export fail.
 */
using System.Globalization;

namespace Gildenrow;

public sealed class CSVPlotPointInfo : CSVImportableObject, CSVExportableObject
{
    public string plot_point_name = "", business_name = "", breakpoint_level = "", required_character = "", amount = "", currency_type = "",
        modified_variable = "", modifier_equation = "", modifier_display_type = "", modifier_description = "";

    public bool InitFromCSVEntry(Dictionary<string, string> entryDictionary)
    {
        CSVUtility.InitFromFieldDictionary(entryDictionary, this);
        return true;
    }

    public string GetCSVOutput() => CSVUtility.GetGenericCSVOutput(this);

    /// <summary>False when something of its bonus is missing.</summary>
    public bool InitFromPlotPointInfo(PlotPointInfo info)
    {
        business_name = info.businessData?.name ?? "";
        breakpoint_level = info.breakpointLevel.ToString(CultureInfo.InvariantCulture);
        plot_point_name = info.plotPointUnlockAction?.plotPointData?.name ?? "";
        required_character = info.requiredCharacter?.name ?? "";
        if (info.plotPointUnlockAction?.reward is CurrencyPlotPointReward money)
            (amount, currency_type) = (money.amount.ToString(CultureInfo.InvariantCulture), money.currencyType.ToString());
        // Currency rewards, other kinds and a missing reward all end here as success; the modifier
        // columns matter for a bonus only.
        if (info.plotPointUnlockAction?.reward is not BonusPlotPointReward bonus)
            return true;
        if (bonus.modifier is not { } modifier)
            return Miss("modifier");
        modified_variable = modifier.target?.name ?? "";
        modifier_equation = modifier.transformationEquation.equation.currentEquationSource;
        modifier_display_type = modifier.displayType.ToString();
        // The single & evaluates both sides, so a missing variable and a missing equation are both
        // logged.
        return (modified_variable != "" || Miss("variable")) & (modifier_equation != "" || Miss("equation"));
    }

    /// <summary>
    /// Returns false in every case, so that it can end a check. The log names the row by
    /// plot_point_name, which must be filled before.
    /// </summary>
    bool Miss(string part)
    {
        Log.Error($"Error while exporting [{plot_point_name}]: can't export economy {part}");
        return false;
    }
}
