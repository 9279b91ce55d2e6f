/*
 * Hands small JSON fragments to the rules for remote settings and for experiments, and expects a
 * ContentException whose field points to the faulty spot. Both tests call Check directly and need
 * no running game.
 */
using System.Text.Json.Nodes;
using Gildenrow.Content;

namespace Gildenrow.Tests;

public sealed class RemoteRuleTests
{
    /// <summary>
    /// An unknown name is reported with its full path, but an unreadable value such as "loud" is
    /// reported under its section alone.
    /// </summary>
    [Theory]
    [InlineData("""{"Loging": {}}""", "Loging")]
    [InlineData("""{"Logging": {"logLevel": 3}}""", "Logging.logLevel")]
    [InlineData("""{"Logging": {"_bugSnagSettings": {"_enabled": true}}}""", "Logging._bugSnagSettings._enabled")]
    [InlineData("""{"Logging": {"_logLevel": "loud"}}""", "Logging")]
    public void A_remote_setting_that_the_game_would_pass_over_stops_the_build(string json, string field) => Assert.Equal(field,
        Assert.Throws<ContentException>(() =>
            RemoteConfigRule.Check(JsonNode.Parse(json)!, [new LoggingSettings { parameterName = "Logging" }])).field);

    [Theory]
    [InlineData("purchaseprice", "5")]
    [InlineData("Square", "5")]
    [InlineData("purchasePrice", "0.5")]
    [InlineData("CurrencyCost", "\"free\"")]
    public void So_does_an_unknown_attribute_or_a_price_below_one(string attribute, string value)
    {
        // Double braces mark the inserted values, so the literal closing braces are kept apart by
        // spaces.
        var json = $$"""{"tests": [{"name": "t", "groups": [{"resources": {"r": {"{{attribute}}": {{value}} } } }]}]}""";
        Assert.Equal("t.r." + attribute, Assert.Throws<ContentException>(() => ExperimentRule.Check(JsonNode.Parse(json)!)).field);
    }
}
