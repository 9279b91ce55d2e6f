/*
 * Gives ValueRule.Check objects that hold a wrong, empty or missing value and expects a
 * ContentException that opens with the asset's name, the field and the fault.
 */
using Gildenrow.Content;

namespace Gildenrow.Tests;

public sealed class ValueRuleTests
{
    /// <summary>
    /// The messages leave out "some.asset, ", which the test puts in front, and StartsWith lets
    /// more text follow.
    /// </summary>
    public static TheoryData<object, string> Spoilt => new()
    {
        { Authored.With(new RandomCardWeighting(), ("_aboveRampRate", 0f)), "_aboveRampRate: must be above 0" },
        { Authored.Make<CrateItemFallbackGenerator>("fallback",
            ("_shardCardCountFallback", EconomyEquation.Create("", "3"))), "_backupCrateItemData: is missing" },
        { Authored.Make<MapConfigurationData>("map"), "_mapScreenCharacters: each key" },
        { Authored.Make<UILocalizationSettings>("texts"), "loadingDatas: has no text" },
    };

    [Theory]
    [MemberData(nameof(Spoilt), DisableDiscoveryEnumeration = true)]
    public void What_would_spoil_the_game_is_named(object thing, string message) =>
        Assert.StartsWith("some.asset, " + message,
            Assert.Throws<ContentException>(() => ValueRule.Check(thing, "some.asset", "")).Message);
}
