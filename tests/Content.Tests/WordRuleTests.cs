/*
 * Checks WordRule with a tiny rule set instead of the real lists: one avoided word with its
 * replacement, and one text with a single gap. Check yields the faults of a text and CheckGaps
 * those of its placeholders, so an empty result means that the text passes.
 */
using Gildenrow.Content;

namespace Gildenrow.Tests;

public sealed class WordRuleTests
{
    /// <summary>
    /// An empty cell means that the game fills no such gap, so "claim" may use {0} but not {1}.
    /// </summary>
    readonly WordRule _rule = new(
        [new("avoid.csv, line 2", new Dictionary<string, string> { ["words"] = "tap taps", ["say"] = "click" })],
        [new("placeholders.csv, line 2", new Dictionary<string, string> { ["text"] = "claim", ["{0}"] = "amount", ["{1}"] = "", ["{2}"] = "" })]);

    [Theory]
    [InlineData("Tap a star", "\"Tap\" is called \"click\" here")]
    [InlineData("Two taps", "\"taps\" is called \"click\" here")]
    [InlineData("It's here", "' has a printed form")]
    [InlineData("Wait...", "... has a printed form")]
    public void A_text_that_breaks_the_rules_is_named(string text, string fault) =>
        Assert.StartsWith("labels.json, claim: " + fault, Assert.Single(_rule.Check("labels.json", "claim", text)).Message);

    /// <summary>
    /// "tape" begins with the avoided "tap" and must still pass.
    /// </summary>
    [Fact]
    public void A_longer_word_and_printed_signs_pass() => Assert.Empty(_rule.Check("labels.json", "claim", "Elwin’s tape – it’s “red”…"));

    [Theory]
    [InlineData("claim", "{0} for you", true)]
    [InlineData("claim", "{1} for you", false)]
    [InlineData("collect", "{0} for you", false)]
    public void A_gap_is_one_that_the_game_fills(string name, string text, bool isFilled) =>
        Assert.Equal(isFilled, !_rule.CheckGaps("interface.json", name, text).Any());
}
