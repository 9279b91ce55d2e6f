/*
 * Holds a table of conditions on single fields and applies those that fit to an object.
 * ReferenceCheck calls Check for each object of the game's types that it walks through. Of builds
 * a typed rule, Field finds its field by reflection, and the first condition that fails is thrown
 * with the path to the field.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Values that load well and would still spoil the game.</summary>
static class ValueRule
{
    /// <summary>
    /// The condition takes an untyped value because rules for different types share one array; Of
    /// puts the typed test inside.
    /// </summary>
    sealed record Rule(Type type, string field, Func<object?, bool> holds, string fault);

    /// <summary>
    /// Lists are compared pair by pair and must rise strictly: thresholds 10, 20 pass and 10, 10
    /// don't. A list with fewer than two steps has no pair and passes. The count of distinct keys
    /// must equal the count of characters, so a repeated key fails.
    /// </summary>
    static readonly Rule[] Rules =
    [
        Of<CoreConfigurationData, int>("_tosVersion", static version => version > 0, "nobody could agree to terms of version 0."),
        Of<CoreConfigurationData, EconomyEquation>("businessPayout", static payout =>
            payout.equation.currentEquationSource.Contains("adPayoutBonus"),
            "must name adPayoutBonus, or the bonus would change nothing."),
        Of<CoreConfigurationData, List<CustomerThresholds>>("_customerAppearanceThresholds",
            static steps => steps.Zip(steps.Skip(1)).All(static pair => pair.First.threshold < pair.Second.threshold), "must rise."),
        Of<RandomCardWeighting, float>("_aboveRampRate", static rate => rate > 0, "must be above 0."),
        Of<RandomCardWeighting, float>("_belowRampRate", static rate => rate > 0, "must be above 0."),
        Of<CrateItemFallbackGenerator, EconomyEquation>("_shardCardCountFallback",
            static count => count.equation.currentEquationSource is not ("" or "0"), "must be above 0."),
        Of<CrateItemFallbackGenerator, AssetReferenceCrateItemDataBase>(
            "_backupCrateItemData", static item => item.IsAssetPathAssigned, "is missing."),
        Of<LootTypeSpriteRank, double>("_amount", static amount => amount > 0, "must be above 0."),
        Of<MapConfigurationData, List<MapConfigurationData.MapScreenCharacter>>("_mapScreenCharacters",
            static people => people.Count(static person => person.characterKey == Constants.ELWIN_MAP_SCREEN_KEY) == 1
                && people.DistinctBy(static person => person.characterKey).Count() == people.Count,
            "each key stands there once, the traveller's too."),
    ];

    /// <summary>
    /// The path is empty for the asset itself, and a fault then names the field alone. For an
    /// object inside a list it reads like "_ranks[2]._amount".
    /// </summary>
    public static void Check(object thing, string file, string path)
    {
        // Objects of derived types fall under the rule too, and several rules may apply to one
        // object.
        foreach (var rule in Rules)
            if (rule.type.IsInstanceOfType(thing) && !rule.holds(Field(rule).GetValue(thing)))
                throw new ContentException(file, path == "" ? rule.field : $"{path}.{rule.field}", rule.fault);
        // These two types are searched through their public fields, so a new text in them is
        // covered without a rule of its own.
        if (thing is UILocalizationSettings or EarlyTexts && Array.Find(thing.GetType().GetFields(),
            field => field.GetValue(thing) is LocalizableString { text: null or "" }) is { } silent)
            throw new ContentException(file, silent.Name, "has no text.");
    }

    /// <summary>
    /// A null or a value of another type doesn't match the pattern and breaks the rule, so the
    /// conditions themselves never see null.
    /// </summary>
    static Rule Of<TOwner, TValue>(string field, Func<TValue, bool> holds, string fault) =>
        new(typeof(TOwner), field, value => value is TValue known && holds(known), fault);

    /// <summary>
    /// A rule must name the class that declares the field, as a private field isn't found through a
    /// derived one. If a field is renamed, this throws instead of letting the rule lapse.
    /// </summary>
    static FieldInfo Field(Rule rule) => rule.type.GetField(rule.field,
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        ?? throw new MissingFieldException(rule.type.Name, rule.field);
}
