/*
 * Describes the formula language of OstrelEquation by example: what is accepted, what it evaluates
 * to, how it fails and which names it sees. A text is first compiled, which settles whether it is
 * a formula at all; names, functions and argument counts are checked later, during evaluation. The
 * helpers follow this split, one giving an equation ready to evaluate and the other merely asking
 * whether the text compiles. Further tests feed in random and very long texts and change the
 * source of a living equation.
 */
using Quenmark.Frameworks.Ostrel;

namespace Gildenrow.Tests;

public class FormulaTests
{
    static readonly SimpleOstrelEquationContext Names = new() { ["a"] = 2, ["b"] = 3, ["c"] = 5, ["zero"] = 0, ["_x1"] = 7 };

    static OstrelEquation Formula(string text)
    {
        var formula = OstrelEquation.Create(text);
        // Functions such as floor and min are unknown until registered, so this has to come before
        // evaluating.
        formula.RegisterCommonFunctions();
        return formula;
    }

    static bool IsFormula(string text)
    {
        var formula = OstrelEquation.Create(text);
        // Recompile reports a bad text through isCompiled and does not throw. No functions are
        // registered here, because an unknown function is not a syntax error.
        formula.Recompile();
        return formula.isCompiled;
    }

    /// <summary>
    /// Powers group to the right and bind tighter than a leading minus: 2 ^ 3 ^ 2 is 2 ^ 9 = 512
    /// and -2 ^ 2 is -4. &amp;&amp; and || have equal rank and run from left to right, so c &gt; 1
    /// || a &gt; 9 &amp;&amp; b &gt; 9 means (1 || 0) &amp;&amp; 0 = 0. They stop early, which is
    /// why an unknown name on the right can go unnoticed. A ! negates the whole comparison after
    /// it, and characters outside the language are skipped.
    /// </summary>
    [Theory]
    [InlineData("2", 2)]
    [InlineData("007", 7)]
    [InlineData("12.", 12)]
    [InlineData("12.50", 12.5)]
    [InlineData("_x1", 7)]
    [InlineData("1 + 2 * 3", 7)]
    [InlineData("(1 + 2) * 3", 9)]
    [InlineData("10 - 4 - 3", 3)]
    [InlineData("100 / 5 / 2", 10)]
    [InlineData("2 + 3 * 4 ^ 2", 50)]
    [InlineData("2 ^ 3 ^ 2", 512)]
    [InlineData("-2 ^ 2", -4)]
    [InlineData("2 ^ -1", 0.5)]
    [InlineData("2 ^ -1 ^ 2", 0.5)]
    [InlineData("2 ^ -1 * 4", 2)]
    [InlineData("-a * b", -6)]
    [InlineData("a * -b", -6)]
    [InlineData("a--b", 5)]
    [InlineData("--a", 2)]
    [InlineData("1 / 0", double.PositiveInfinity)]
    [InlineData("-1 / 0", double.NegativeInfinity)]
    [InlineData("0 / 0", double.NaN)]
    [InlineData("a < b", 1)]
    [InlineData("a<=2", 1)]
    [InlineData("a > b", 0)]
    [InlineData("a >= 3", 0)]
    [InlineData("a == 2", 1)]
    [InlineData("a != 2", 0)]
    [InlineData("0 / 0 == 0 / 0", 0)]
    [InlineData("0 / 0 != 0 / 0", 1)]
    [InlineData("a + 1 > b - 1", 1)]
    [InlineData("a > 9 && b > 9 || c > 1", 1)]
    [InlineData("c > 1 || a > 9 && b > 9", 0)]
    [InlineData("!a > 9 && b > 9", 0)]
    [InlineData("!(a > 9 && b > 9)", 1)]
    [InlineData("!!a > 1", 1)]
    [InlineData("!(0 / 0 > 1)", 1)]
    [InlineData("a < 3 && !b == 4", 1)]
    [InlineData("((a > 1)) || (b > 9)", 1)]
    [InlineData("(a) + (b) > (c) - 1", 1)]
    [InlineData("zero > 0 && nobody > 0", 0)]
    [InlineData("a > 0 || nobody > 0", 1)]
    [InlineData("floor(2.9) + ceil(2.1)", 5)]
    [InlineData("floor(-0.5)", -1)]
    [InlineData("floor(a > 1) + 1", 2)]
    [InlineData("min(a, b) * max(a, max(b, c))", 10)]
    [InlineData("max(1, 0 / 0)", double.NaN)]
    [InlineData("min(0 / 0, 1)", double.NaN)]
    [InlineData("log(1)", 0)]
    [InlineData("log(0)", double.NegativeInfinity)]
    [InlineData("floor((a > 1 && b > 1))", 1)]
    [InlineData("a # + é 1;", 3)]
    [InlineData("a\r\n* b", 6)]
    [InlineData("a !== 3", 1)]
    [InlineData("a < = b", 1)]
    public void Gives(string text, double expected) => Assert.Equal(expected, Formula(text).Evaluate(Names));

    /// <summary>
    /// Comparisons and numbers are kept apart: a comparison cannot be calculated with, negated by
    /// minus or compared again, and &amp;&amp;, || and ! accept nothing but conditions. Numbers
    /// need a digit before the point and have no exponent, and $ needs both an object and a
    /// property name.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData(" \n")]
    [InlineData("a +")]
    [InlineData("(a")]
    [InlineData("a)")]
    [InlineData("* a")]
    [InlineData("a b")]
    [InlineData("1a")]
    [InlineData("a = b")]
    [InlineData(".5")]
    [InlineData("1.2.3")]
    [InlineData("1e5")]
    [InlineData("a.b")]
    [InlineData("$a")]
    [InlineData("$a.1")]
    [InlineData("a < b < c")]
    [InlineData("a == b == c")]
    [InlineData("1 < 2 > 0")]
    [InlineData("1 + (a > b)")]
    [InlineData("(a > b) + 1")]
    [InlineData("-(a > b)")]
    [InlineData("(a > b) == (b > c)")]
    [InlineData("a > 1 == b")]
    [InlineData("!a")]
    [InlineData("a && b")]
    [InlineData("(a) || (b)")]
    [InlineData("a > 1 && b")]
    [InlineData("floor()")]
    [InlineData("floor(,1)")]
    [InlineData("floor(1,)")]
    public void IsNoFormula(string text)
    {
        Assert.False(IsFormula(text));
        // With no earlier formula to fall back on, evaluating a refused text throws.
        Assert.Throws<FormatException>(() => Formula(text).Evaluate(Names));
    }

    /// <summary>
    /// These texts compile and fail during evaluation, with an exception type that tells an unknown
    /// name, object or function from a wrong number of arguments.
    /// </summary>
    [Theory]
    [InlineData("nobody + 1", typeof(UndefinedVariableException))]
    [InlineData("max(1, nobody)", typeof(UndefinedVariableException))]
    [InlineData("$nobody.level", typeof(UndefinedObjectException))]
    [InlineData("sqrt(4)", typeof(KeyNotFoundException))]
    [InlineData("min(1)", typeof(ArgumentException))]
    [InlineData("min(1, 2, 3)", typeof(ArgumentException))]
    public void Fails(string text, Type error) => Assert.Throws(error, () => Formula(text).Evaluate(Names));

    [Fact]
    public void AnyTextIsReadOrRefused()
    {
        string[] pieces = ["a", "b", "12", ".5", "(", ")", ",", "$", ".", "+", "-", "*", "/",
            "^", "!", "&&", "||", "<", "==", "=", "&", "min(", "floor(", " ", "#", "\0", "ż"];
        // A fixed seed keeps the run repeatable, so a failing text turns up again.
        Chance.Seed(7);
        var computed = 0;
        for (var i = 0; i < 50_000; i++)
        {
            var text = string.Concat(Enumerable.Range(0, 1 + Chance.Below(12)).Select(_ => pieces[Chance.Below(pieces.Length)]));
            if (!IsFormula(text))
                continue;
            // The listed exceptions are the expected ways for a compiled formula to fail; anything
            // else escapes the filter and fails the test.
            try
            {
                Formula(text).Evaluate(Names);
                computed++;
            }
            catch (Exception fault)
                when (fault is UndefinedVariableException or UndefinedObjectException or KeyNotFoundException or ArgumentException)
            {
            }
        }
        // The lower bound shows that enough random texts were really computed for the test to mean
        // something; the upper one, half of the texts, would catch a parser that accepts nearly
        // everything.
        Assert.InRange(computed, 100, 25_000);
    }

    /// <summary>
    /// Nesting this deep must be refused by a limit, since a stack overflow would end the whole
    /// test process. The 400 repetitions show that the limit is not too low; "(", "!" and "floor("
    /// fail even then because the text is incomplete or no condition.
    /// </summary>
    [Theory]
    [InlineData("(", false)]
    [InlineData("-", true)]
    [InlineData("!", false)]
    [InlineData("1+", true)]
    [InlineData("2^", true)]
    [InlineData("floor(", false)]
    public void EndlessTextIsRefused(string piece, bool isFormulaWhenShort)
    {
        Assert.False(IsFormula(string.Concat(Enumerable.Repeat(piece, 100_000)) + "1"));
        Assert.Equal(isFormulaWhenShort, IsFormula(string.Concat(Enumerable.Repeat(piece, 400)) + "1"));
    }

    /// <summary>
    /// 499 ones and 498 plus signs must still fit within the limits on length and depth.
    /// </summary>
    [Fact]
    public void LongestFormulaIsComputed() =>
        Assert.Equal(499, Formula(string.Join('+', Enumerable.Repeat("1", 499))).Evaluate());

    [Fact]
    public void WrongTextLeavesTheOldFormulaInForce()
    {
        var formula = Formula("a + 1");
        Assert.Equal(3, formula.Evaluate(Names));
        formula.currentEquationSource = "a + ";
        // The flag reports on the new text, while Evaluate goes on using the last formula that
        // compiled: 2 + 1 = 3.
        Assert.False(formula.isCompiled);
        Assert.Equal(3, formula.Evaluate(Names));
        formula.currentEquationSource = "a + 2";
        Assert.Equal(4, formula.Evaluate(Names));
    }

    [Fact]
    public void NamesOfOneCallHideGlobalOnesOnlyForThatCall()
    {
        var formula = Formula("x * y");
        formula.AddGlobalVariableContext(new SimpleOstrelEquationContext { ["x"] = 2 });
        // The global context supplies x but not y, so the call fails until it brings its own y.
        Assert.Throws<UndefinedVariableException>(() => formula.Evaluate());
        var own = new SimpleOstrelEquationContext { ["y"] = 3 };
        Assert.Equal(6, formula.Evaluate(own));
        own["x"] = 10;
        Assert.Equal(30, formula.Evaluate(own));
        // The x of 10 from the previous context is gone and the global 2 is back: 2 * 4 = 8.
        Assert.Equal(8, formula.Evaluate(new SimpleOstrelEquationContext { ["y"] = 4 }));
        // The y of earlier calls must not linger either.
        Assert.Throws<UndefinedVariableException>(() => formula.Evaluate());
    }

    /// <summary>
    /// Both places where the unknown name stands are set between bars, not just the first.
    /// </summary>
    [Fact]
    public void UnknownNameIsMarkedInTheMessage() =>
        Assert.Equal("[UndefinedVariableException: q (a+|q|*|q|)]",
            Assert.Throws<UndefinedVariableException>(() => Formula("a+q*q").Evaluate(Names)).Message);

    [Fact]
    public void ReferencesAreListedInTextOrder()
    {
        var formula = Formula("a + f(a, -b) * $shop.level");
        formula.Recompile();
        // Repeated names stay in the list. The function name f is not among them, and objects are
        // listed apart, without the $ or the property.
        Assert.Equal(["a", "a", "b"], formula.variableReferences);
        Assert.Equal(["shop"], formula.objectReferences);
    }
}
