/*
 * Compares the game's own equations with NCalc on one payout formula. Open builds an economy whose
 * bonus variable carries three active modifiers and gives the NCalc expressions the same inputs.
 * The benchmarks then change one input before evaluating, except EvaluateVariables, which passes
 * no names and changes nothing between calls.
 */
using BenchmarkDotNet.Attributes;
using Quenmark.Frameworks.Ostrel;

namespace Gildenrow.Bench;

/// <summary>
/// The formula that every cycle of every business computes: four names that the business passes, one of them new each
/// time, and a bonus with three modifiers. It may take a tenth of what a general library takes, and no memory.
/// </summary>
[MemoryDiagnoser]
public class PayoutBenchmark
{
    const string Payout = "BasePayout * level * BaseBonus * multiplier";

    readonly SimpleOstrelEquationContext _names = new() { ["BasePayout"] = 12.5, ["level"] = 25, ["BaseBonus"] = 2, ["multiplier"] = 3 };
    /// <summary>
    /// The bonus isn't among _names, so this equation depends on the economy that Open installs.
    /// </summary>
    readonly EconomyEquation _payout = EconomyEquation.Create("payout", Payout + " * adPayoutBonus");
    readonly EconomyEquation _ownVariables = EconomyEquation.Create("payout", "cakes * level * mood * adPayoutBonus");
    readonly NCalc.Expression _plain = new(Payout);
    /// <summary>
    /// The modifiers are spelled out in the order in which Open activates them. With the bonus at 1
    /// they multiply the payout by (1 * 2 + 1) * 1.5 = 4.5.
    /// </summary>
    readonly NCalc.Expression _withModifiers = new(Payout + " * ((adPayoutBonus * 2 + 1) * 1.5)");
    EconomyVariable _adPayoutBonus = null!;
    double _level;

    [GlobalSetup]
    public void Open()
    {
        var economy = DataAsset.Create<Economy>("street");
        foreach (var (name, value) in new[] { ("adPayoutBonus", 1.0), ("cakes", 12.5), ("level", 25), ("mood", 2) })
            economy.auxVariables.Add(EconomyVariable.Create(economy, name, value));
        EconomyService.main = new EconomyService();
        EconomyService.main.SetEconomy(economy);
        _adPayoutBonus = economy.GetVariable("adPayoutBonus")!;
        foreach (var transformation in new[] { "adPayoutBonus * 2", "adPayoutBonus + 1", "adPayoutBonus * 1.5" })
            EconomyModifier.Create("bonus", _adPayoutBonus, transformation).Activate();
        foreach (var (name, value) in _names)
            _plain.Parameters[name] = _withModifiers.Parameters[name] = value;
        // The loop above copies only the four names of the business; this fifth one occurs in the
        // longer formula alone.
        _withModifiers.Parameters["adPayoutBonus"] = 1.0;
    }

    [Benchmark(Baseline = true, Description = "NCalcSync, formula alone")]
    public object? Plain()
    {
        // A new level each time keeps a stored result from answering. The first call has level 1
        // and gives 12.5 * 1 * 2 * 3 = 75.
        _plain.Parameters["level"] = ++_level;
        return _plain.Evaluate();
    }

    [Benchmark(Description = "NCalcSync, modifiers written into the formula")]
    public object? WithModifiers()
    {
        _withModifiers.Parameters["level"] = ++_level;
        return _withModifiers.Evaluate();
    }

    [Benchmark(Description = "Payout with three modifiers")]
    public double Evaluate()
    {
        _names["level"] = ++_level;
        return _payout.Evaluate(_names);
    }

    [Benchmark(Description = "Four variables of the economy, three modifiers")]
    public double EvaluateVariables() => _ownVariables.Evaluate();

    [Benchmark(Description = "The same, when the bonus itself changes each time")]
    public double EvaluateChanged()
    {
        // Here the level in _names stays put and the bonus's base value moves, so the three
        // modifiers have to be worked out again.
        _adPayoutBonus.baseValue.SetStoredValue(++_level);
        return _payout.Evaluate(_names);
    }
}
