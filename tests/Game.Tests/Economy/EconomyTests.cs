/*
 * Checks how variables, modifiers and equations of an economy are evaluated, how they announce
 * changes and what they give when a formula fails. The helpers add variables and priority steps to
 * one economy and switch modifiers on, after which the tests evaluate by name through the service
 * set as EconomyService.main. Modifiers rewrite a variable's value in the order of the economy's
 * priority list, and equations see the result. Changes travel the other way, from a stored value
 * or a switched modifier to the listeners of whatever depends on it.
 */
using Quenmark.Frameworks.Ostrel;

namespace Gildenrow.Tests;

public class EconomyTests : GameTest
{
    readonly Economy _economy = DataAsset.Create<Economy>("street");
    readonly EconomyService _service = new();

    /// <summary>
    /// Evaluation goes through the static main, so it has to be the same instance that the helpers
    /// open economies on.
    /// </summary>
    public EconomyTests() => EconomyService.main = _service;

    public override void Dispose()
    {
        _service.Reset();
        base.Dispose();
    }

    EconomyVariable Variable(string name, double value)
    {
        var variable = EconomyVariable.Create(_economy, name, value);
        _economy.auxVariables.Add(variable);
        // Setting the economy again after adding makes the new name known to formulas.
        _service.SetEconomy(_economy);
        return variable;
    }

    EconomyModifierPriority Step(string name)
    {
        var step = EconomyModifierPriority.Create(_economy, name);
        // The position in this list decides when a step's modifiers apply, so the order of calls
        // to this helper matters.
        _economy.modifierPriorities.Add(step);
        return step;
    }

    /// <summary>
    /// The formula text doubles as the modifier's name. It refers to the target by its own name to
    /// get the value reached so far.
    /// </summary>
    static EconomyModifier Switched(EconomyVariable target, string transformation, EconomyModifierPriority? priority = null)
    {
        var modifier = EconomyModifier.Create(transformation, target, transformation, priority);
        modifier.Activate();
        return modifier;
    }

    [Fact]
    public void ModifiersApplyInTheOrderOfTheEconomy()
    {
        var (first, second) = (Step("first"), Step("second"));
        Variable("BasePayout", 5);
        Variable("level", 3);
        var bonus = Variable("BaseBonus", 10);
        Variable("multiplier", 2);
        var payout = EconomyEquation.Create("payout", "BasePayout * level * BaseBonus * multiplier");
        Assert.Equal(5 * 3 * 10 * 2, payout.Evaluate());

        // The modifier switched on first belongs to the later step, so switching order and
        // priority differ: 10 * 2 + 1 = 21.
        var plus = Switched(bonus, "BaseBonus + 1", second);
        var twice = Switched(bonus, "BaseBonus * 2", first);
        Assert.Equal(21, bonus.Evaluate());
        Assert.Equal(5 * 3 * 21 * 2, payout.Evaluate());
        Assert.Equal(5 * 3 * 10 * 2, payout.Evaluate(ignoreModifiers: true));

        _economy.modifierPriorities.Reverse();
        // Reversing the list in place does not touch the plan that evaluation works from, so it is
        // discarded by hand. The order is then (10 + 1) * 2 = 22.
        EconomyPlan.Discard();
        Assert.Equal(22, bonus.Evaluate());

        twice.Deactivate();
        Assert.Equal(11, bonus.Evaluate());
        plus.Deactivate();
        Assert.Equal(10, bonus.Evaluate());
    }

    [Fact]
    public void UnlistedPriorityComesFirstAndNoneLast()
    {
        var x = Variable("x", 1);
        var listed = Step("listed");
        // Multiplying by 10 and adding a digit makes the result spell out the order: 1, 11, 112,
        // 1123, 11234. The two modifiers without priority keep the order in which they were
        // switched on.
        Switched(x, "x * 10 + 3");
        Switched(x, "x * 10 + 4");
        Switched(x, "x * 10 + 2", listed);
        Switched(x, "x * 10 + 1", EconomyModifierPriority.Create(_economy, "unlisted"));
        Assert.Equal(11234, x.Evaluate());
    }

    [Fact]
    public void PriorityHoldsAcrossVariables()
    {
        var (early, late) = (Step("early"), Step("late"));
        var x = Variable("x", 1);
        var y = Variable("y", 1);
        // The early step reads y before the late step has changed it: x is 1 + 1 = 2, although y
        // itself ends at 11. With y stored as 5, x is 6 and not 16.
        Switched(x, "x + y", early);
        Switched(y, "y + 10", late);
        Assert.Equal(2, x.Evaluate());
        Assert.Equal(11, y.Evaluate());
        y.baseValue.SetStoredValue(5);
        Assert.Equal(6, x.Evaluate());
    }

    [Fact]
    public void ModifierSwitchedOnTwiceAppliesOnce()
    {
        var x = Variable("x", 1);
        var modifier = Switched(x, "x + 1");
        // Activations are not counted, so one Deactivate undoes both and leaves no dependency
        // behind.
        modifier.Activate();
        Assert.Equal(2, x.Evaluate());
        modifier.Deactivate();
        Assert.Equal(1, x.Evaluate());
        Assert.Empty(x.dependencies);
    }

    [Fact]
    public void ContextBuilderFeedsItsModifierOnly()
    {
        var x = Variable("x", 10);
        var modifier = EconomyModifier.Create("perk", x, "x * perk");
        var perk = 2.0;
        // The builder runs again at evaluation, so the changed local shows up without a new
        // activation: 10 * 2, then 10 * 3.
        modifier.Activate((_, context) => context["perk"] = perk);
        Assert.Equal(20, x.Evaluate());
        perk = 3;
        Assert.Equal(30, x.Evaluate());
        // The name perk exists for this modifier's formula alone; elsewhere it is unknown, and the
        // equation fails to 0.
        Assert.Equal(0, EconomyEquation.Create("e", "x * perk").Evaluate());
    }

    [Fact]
    public void FailedFormulaIsWorthNothingAndCannotBePaid()
    {
        var price = Variable("price", 10);
        var cost = EconomyEquation.Create("cost", "price * count");
        Assert.Equal(20, cost.EvaluatePrice(new() { ["count"] = 2 }));
        // The same failure reads as 0 for a value but as infinity for a price, so something with a
        // broken formula cannot be bought for nothing. A price that comes out as NaN is treated
        // the same way.
        Assert.Equal(0, cost.Evaluate());
        Assert.Equal(double.PositiveInfinity, cost.EvaluatePrice());
        Assert.Equal(double.PositiveInfinity, cost.EvaluatePrice(new() { ["count"] = double.NaN }));

        // The failed modifier gives 0 and the next one carries on from there: 0 + 1 = 1.
        Switched(price, "price * nobody");
        Switched(price, "price + 1");
        Assert.Equal(1, price.Evaluate());
        Assert.Equal(2, cost.Evaluate(new() { ["count"] = 2 }));
        // A failure inside a modifier still counts against the price, even though the plain value
        // is a usable 2.
        Assert.Equal(double.PositiveInfinity, cost.EvaluatePrice(new() { ["count"] = 2 }));
    }

    [Fact]
    public void ChangesReachWhoListensAndStopAtCycles()
    {
        var x = Variable("x", 1);
        var y = Variable("y", 1);
        var sum = EconomyEquation.Create("sum", "x + 1");
        Assert.Equal(2, sum.Evaluate());
        var notices = 0;
        sum.onDependencyValueChanged += _ => notices++;

        // This modifier reads the variable it changes, which makes x depend on itself. The notice
        // must still arrive once and not run in circles.
        var modifier = Switched(x, "x + y");
        Assert.Equal(1, notices);
        // Evaluating is not a change: the sum rises to (1 + 1) + 1 = 3, but the count stays at 1.
        Assert.Equal(3, sum.Evaluate());
        Assert.Equal(1, notices);
        // The change to y reaches the sum through the modifier on x: (1 + 5) + 1 = 7.
        y.baseValue.SetStoredValue(5);
        Assert.Equal(2, notices);
        Assert.Equal(7, sum.Evaluate());
        x.baseValue.SetStoredValue(3);
        Assert.Equal(3, notices);
        modifier.Deactivate();
        Assert.Equal(4, notices);

        // A disabled equation no longer passes on changes of its variables.
        _service.DisableEquation(sum);
        x.baseValue.SetStoredValue(4);
        Assert.Equal(4, notices);
    }

    [Fact]
    public void ListenerSeesTheStateAfterTheSwitch()
    {
        var x = Variable("x", 1);
        var seen = new List<double>();
        // The listener evaluates inside the notice, so the modifier has to be switched on or off
        // before the event is raised; otherwise the old value would be seen.
        x.onDependencyValueChanged += _ => seen.Add(x.Evaluate());
        Switched(x, "x + 1").Deactivate();
        Assert.Equal([2, 1], seen);
    }

    [Fact]
    public void FailingListenerDoesNotSilenceTheVariable()
    {
        var x = Variable("x", 1);
        void Fail(IEconomyDependency _) => throw new NotSupportedException();
        x.onDependencyValueChanged += Fail;
        // The listener's exception reaches the caller wrapped, with the cause as inner exception.
        var error = Assert.Throws<InvalidOperationException>(() => x.baseValue.SetStoredValue(2));
        Assert.Equal("There was an error propagating an event.", error.Message);
        Assert.IsType<NotSupportedException>(error.InnerException);

        // A failed notice must leave nothing behind that blocks the next one, so a new listener on
        // the same variable is still told.
        x.onDependencyValueChanged -= Fail;
        var heard = false;
        x.onDependencyValueChanged += _ => heard = true;
        x.baseValue.SetStoredValue(3);
        Assert.True(heard);
    }

    [Fact]
    public void SwitchingEconomiesGivesNamesTheirNewMeaning()
    {
        Variable("x", 1);
        var equation = EconomyEquation.Create("e", "x * 2");
        Assert.Equal(2, equation.Evaluate());
        var remembered = 2.0;
        // The equation is evaluated here from within the notice, which shows that the change of
        // economy is announced after the names have their new meaning.
        equation.onDependencyValueChanged += _ => remembered = equation.Evaluate();
        var fair = DataAsset.Create<Economy>("fair");
        fair.auxVariables.Add(EconomyVariable.Create(fair, "x", 10));
        // For a duplicate name the first variable counts: 10 * 2 = 20, not 198.
        fair.auxVariables.Add(EconomyVariable.Create(fair, "x", 99));
        _service.SetEconomy(fair);
        Assert.Equal(20, remembered);
        Assert.Equal(20, equation.Evaluate());
        _service.SetEconomy(null);
        Assert.Equal(0, equation.Evaluate());
        Assert.Contains("EconomyService: Failed to set an active economy.", errors);
        _service.SetEconomy(_economy);
        Assert.Equal(2, equation.Evaluate());
        Assert.Equal(2, remembered);
    }

    [Fact]
    public void EvaluatingAllocatesNothing()
    {
        var bonus = Variable("adPayoutBonus", 1);
        Switched(bonus, "adPayoutBonus * 2");
        Switched(bonus, "adPayoutBonus + 1");
        Switched(bonus, "adPayoutBonus * 1.5");
        var payout = EconomyEquation.Create("payout", "BasePayout * level * BaseBonus * adPayoutBonus");
        var names = new SimpleOstrelEquationContext { ["BasePayout"] = 4, ["level"] = 1, ["BaseBonus"] = 2 };
        // Evaluates once before measuring, so that one-time work such as compiling is not counted.
        payout.Evaluate(names);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var sum = 0.0;
        for (var level = 1; level <= 100; level++)
        {
            names["level"] = level;
            sum += payout.Evaluate(names);
        }
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // The levels 1 to 100 add up to 5050, and the three modifiers turn the bonus into (1 * 2 +
        // 1) * 1.5 = 4.5.
        Assert.Equal(5050 * 4 * 2 * 4.5, sum);
    }

    /// <summary>
    /// In the formula n is the missing amount, b the base cost and i the increment. Nothing
    /// missing, or less than nothing, costs 0 without the increment, and so does an object that has
    /// no equation.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(-3, 0)]
    [InlineData(4, 4 * 2 + 0.5)]
    public void MissingResourcesHaveAPrice(double missing, double price)
    {
        var equation = Authored.With(new MissingResourceEquation(),
            ("_baseCost", 2.0), ("_increment", 0.5), ("_equation", EconomyEquation.Create("cost", "n * b + i")));
        Assert.Equal(price, equation.Evaluate(missing));
        Assert.Equal(0, new MissingResourceEquation().Evaluate(missing));
    }

    /// <summary>
    /// Percent shows the distance from 1 behind a fixed plus sign, so 0.8 reads "+-20 %", while
    /// FullPercent shows that distance as "20%". Duration cuts fractions and leaves out parts that
    /// are zero, which is why a full hour ends in a space and 0 gives an empty text.
    /// </summary>
    [Theory]
    [InlineData(EconomyModifier.DisplayType.Raw, 2.6, "3")]
    [InlineData(EconomyModifier.DisplayType.Percent, 1.25, "+25 %")]
    [InlineData(EconomyModifier.DisplayType.Percent, 0.8, "+-20 %")]
    [InlineData(EconomyModifier.DisplayType.Percent, 1, "+0 %")]
    [InlineData(EconomyModifier.DisplayType.FullPercent, 0.8, "20%")]
    [InlineData(EconomyModifier.DisplayType.XMultiplier, 2.5, "x 2.5")]
    [InlineData(EconomyModifier.DisplayType.Duration, 90.9, "1min 30s")]
    [InlineData(EconomyModifier.DisplayType.Duration, 3725, "1h 2min 5s")]
    [InlineData(EconomyModifier.DisplayType.Duration, 3600, "1h ")]
    [InlineData(EconomyModifier.DisplayType.Duration, 0, "")]
    public void ModifierValueReads(EconomyModifier.DisplayType displayType, double value, string text) =>
        Assert.Equal(text, new EconomyModifier { displayType = displayType }.FormatString(value));
}
