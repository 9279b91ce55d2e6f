/*
 * Ties a story and its reward to a level of a business, and turns such an entry into a flat row of
 * text for CSV. A PlotPointInfo leads through its PlotPointUnlockAction to the sequence and to the
 * reward, which is either currency or an economy modifier. InitFromPlotPointInfo copies their
 * names and values into the string fields of a CSVPlotPointInfo, which GetCSVOutput then hands to
 * CSVUtility.
 */
using System.Globalization;

namespace Gildenrow;

// Before stories were sequences, they hung on the milestones of a business. Their tables are still read.

public abstract class PlotPointReward : DataAsset
{
    public virtual void Perform() { }
    public virtual void Undo() { }
}

public sealed class CurrencyPlotPointReward : PlotPointReward
{
    double _amount = 0;

    public double amount => _amount;
    public UserData.Currency currencyType { get; set; }

    /// <summary>
    /// Perform and Undo share this test, so that Undo takes nothing for a currency that Perform
    /// doesn't give.
    /// </summary>
    bool isGiven => currencyType is UserData.Currency.Cash or UserData.Currency.DazeVodaz;

    public override void Perform()
    {
        if (isGiven)
            UserDataService.instance.AddCurrency(currencyType, true, "Plot Point Reward", name, amount: amount);
    }

    public override void Undo()
    {
        if (isGiven)
            UserDataService.instance.RemoveCurrency(currencyType, true, "Plot Point reward Undo", name, amount: amount);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{amount} {currencyType}");
}

public sealed class BonusPlotPointReward : PlotPointReward
{
    EconomyModifier? _modifier;
    string _modifierDescription = "";

    public EconomyModifier? modifier => _modifier;

    /// <summary>
    /// Without a modifier, both Perform and Undo do nothing.
    /// </summary>
    public override void Perform() => _modifier?.Activate();
    public override void Undo() => _modifier?.Deactivate();
    public override string ToString() => _modifierDescription;
}

/// <summary>Names a story and a reward, and does nothing with them.</summary>
public sealed class PlotPointUnlockAction : UnlockAction
{
    PlotPointSequenceData? _plotPointData;
    PlotPointReward? _reward;

    public PlotPointSequenceData? plotPointData => _plotPointData;
    public PlotPointReward? reward => _reward;

    public override void Perform() { }
    public override void Undo() { }
}

/// <summary>The milestone that a story belongs to.</summary>
public sealed class PlotPointInfo : DataAsset
{
    public BusinessData? businessData;
    public int breakpointLevel;
    public PlotPointUnlockAction? plotPointUnlockAction;
    public CharacterData? requiredCharacter;

    /// <summary>
    /// The business must be purchased, its level reached and the character unlocked. With
    /// breakpointLevel at 25, level 24 is too low and 25 is enough. An entry without a required
    /// character is not ready, since null == true is false.
    /// </summary>
    public static bool IsReadyForViewing(PlotPointInfo info) =>
        UserData.current?.GetUpgradeableFromData(UpgradeableType.Business, info.businessData) is Business { purchased: true } business
        && business.level >= info.breakpointLevel
        && info.requiredCharacter?.IsUnlocked() == true;
}

public sealed class PlotPointSortedList : DataAsset
{
    public List<PlotPointInfo> plotPointList = [];
}

public sealed class CSVPlotPointInfo : CSVImportableObject, CSVExportableObject
{
    /// <summary>
    /// Text throughout, and empty where an entry has nothing to give.
    /// </summary>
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
        // Missing links become empty text here and don't make the export fail; only gaps in a
        // bonus do. Numbers are written in the invariant culture, so the decimal sign doesn't
        // depend on the machine.
        business_name = info.businessData?.name ?? "";
        breakpoint_level = info.breakpointLevel.ToString(CultureInfo.InvariantCulture);
        plot_point_name = info.plotPointUnlockAction?.plotPointData?.name ?? "";
        required_character = info.requiredCharacter?.name ?? "";
        if (info.plotPointUnlockAction?.reward is CurrencyPlotPointReward money)
            (amount, currency_type) = (money.amount.ToString(CultureInfo.InvariantCulture), money.currencyType.ToString());
        // A currency reward or none at all is complete by now, and leaves the modifier fields as
        // they were.
        if (info.plotPointUnlockAction?.reward is not BonusPlotPointReward bonus)
            return true;
        if (bonus.modifier is not { } modifier)
            return Miss("modifier");
        modified_variable = modifier.target?.name ?? "";
        modifier_equation = modifier.transformationEquation.equation.currentEquationSource;
        modifier_display_type = modifier.displayType.ToString();
        // The single & evaluates both sides, so a bonus that lacks both its variable and its
        // equation reports both.
        return (modified_variable != "" || Miss("variable")) & (modifier_equation != "" || Miss("equation"));
    }

    /// <summary>
    /// Returns false so that a caller can report and fail in one expression. The message uses
    /// plot_point_name, which must be filled in before.
    /// </summary>
    bool Miss(string part)
    {
        Debug.LogError($"Error while exporting [{plot_point_name}]: can't export economy {part}");
        return false;
    }
}
