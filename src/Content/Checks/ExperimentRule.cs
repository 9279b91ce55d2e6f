/*
 * Walks through the experiments from test to group to resource to attribute, and throws at the
 * first fault, with the path to it in the message. What counts as a known attribute is taken by
 * reflection from the constants class, so a constant added there is accepted here without further
 * work.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;
using Gildenrow.Engine;
using Quenmark.Core;
using static Gildenrow.ABTestingConstants;

namespace Gildenrow.Content;

/// <summary>A test names only attributes that the game reads, and gives nothing away.</summary>
public static class ExperimentRule
{
    public const string File = "experiments.json";

    static readonly string[] Prices = [SOFT_CURRENCY_PACK_PURCHASE_PRICE_ATTRIBUTE, PROMO_CURRENCY_COST_ATTRIBUTE];

    /// <summary>
    /// Holds the values of the constants, since those are what the file spells out. Constants with
    /// _RESOURCE_ in their name and the banner eligibility are left out, so a test that uses one of
    /// them as an attribute is refused.
    /// </summary>
    static readonly HashSet<string> Attributes =
    [
        .. ConstantsValueReflection.GetValues(typeof(ABTestingConstants))
            .Where(static constant => !constant.Key.Contains("_RESOURCE_") && constant.Key != nameof(BANNER_AD_ELIGIBILITY))
            .Select(static constant => constant.Value),
    ];

    public static void Check(JsonNode experiments)
    {
        foreach (var test in experiments.At(File, "tests").AsArray())
        {
            var name = test!.At(File, "name").ToString();
            // Missing groups, something other than a list, and an empty list all end here.
            if (test!["groups"] is not JsonArray { Count: > 0 } groups)
                throw new ContentException(File, name, "has no groups.");
            foreach (var (resource, attributes) in groups.SelectMany(static group => group!.At(File, "resources").AsObject()))
            {
                foreach (var (attribute, value) in attributes!.AsObject())
                    CheckAttribute(attribute, value?.ToString() ?? "", $"{name}.{resource}.{attribute}");
            }
        }
    }

    static void CheckAttribute(string attribute, string text, string path)
    {
        if (!Attributes.Contains(attribute))
            throw new ContentException(File, path, $"is no attribute of {nameof(ABTestingConstants)}.");
        // Only the two price attributes have their value checked. The text must read as a number
        // before the cast, and a price of 0.99 is refused while 1 passes.
        if (Prices.Contains(attribute) && !(AttributeText.TryRead(text, typeof(double), out var price) && (double)price >= 1))
            throw new ContentException(File, path, "must be a price of 1 or more.");
    }
}
