using System;
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;
using Quenmark.Frameworks.Ostrel;

namespace Gildenrow.Content;

/// <summary>Tries every formula in every season, for the poor and for the rich.</summary>
sealed class FormulaCheck
{
    // What the game adds to the economy's own names, depending on what it asks for.
    static readonly string[] Given =
    [
        "level", "offset", "multiplier", "BasePayout", "BaseBonus", "BaseTimerDuration", "BaseTimerReduction",
        "BaseUpgradeCost", "RampingCoefficient", "UpgradeDiscount", "n", "b", "i", "numberPurchased",
    ];

    const double Riches = 1e20;
    readonly SimpleOstrelEquationContext _names = [];
    readonly int _seasons;

    public FormulaCheck(IReadOnlyCollection<Asset> assets)
    {
        // An economy variable may not carry a name from the list above, because the two would
        // share one entry in the table.
        foreach (var variable in assets.OfType<Economy>().SelectMany(static economy => economy.variables))
            _names[variable.name] = Given.Contains(variable.name)
                ? throw new ContentException("Main.asset", variable.name, "is a name that the game gives to formulas itself.") : 1;
        foreach (var name in Given)
            _names[name] = 1;
        // Sets how many seasons Run goes through, so the assets given must include the seasons.
        _seasons = assets.OfType<SeasonData>().Count();
    }

    public void Run(EconomyEquation equation, string file, string path)
    {
        var text = equation.equation.currentEquationSource;
        // An empty formula is allowed and isn't evaluated.
        if (text == "")
            return;
        // Each season is tried with no income and with a huge one, so three seasons make six
        // evaluations. The index starts at 0, which is why the message adds 1.
        for (var season = 0; season < _seasons; season++)
            foreach (var cash in (double[])[0, Riches])
            {
                (_names["seasonIndex"], _names["cashPerSecond"]) = (season, cash);
                // Written as a negated range so that NaN is refused too, along with negative and
                // infinite results. Zero is a valid amount.
                if (!(Evaluate(text, file, path) is >= 0 and < double.PositiveInfinity))
                    throw new ContentException(file, path, $"\"{text}\" gives no amount in season {season + 1}.");
            }
    }

    double Evaluate(string text, string file, string path)
    {
        try
        {
            var formula = OstrelEquation.Create(text);
            formula.RegisterCommonFunctions();
            return formula.Evaluate(_names);
        }
        catch (Exception fault)
        {
            // Whatever goes wrong in reading or evaluating becomes a content fault that names the
            // file and the formula.
            throw new ContentException(file, path, $"\"{text}\": {fault.Message}");
        }
    }
}
