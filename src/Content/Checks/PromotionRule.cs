/*
 * Looks up each name that an offer mentions among the built assets and throws at the first one
 * that isn't there. Offers first turns the season rules into finished offers, one per season and
 * rule, and adds the other offers as they stand. Named then takes from each offer the names worth
 * looking up, and Check compares them with the set of known names.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>An offer names only shops, goals, items, pictures, templates, lessons and products that exist.</summary>
public static class PromotionRule
{
    public const string File = "promotions.json";

    public static void Check(JsonNode promotions, IEnumerable<Asset> assets)
    {
        // A store product is known by its product id, and other assets by their own name.
        var names = assets.Select(static asset => asset is StorePurchaseData product ? product.productId : asset.name).ToHashSet();
        foreach (var offer in Offers(promotions))
            foreach (var (key, name) in Named(offer))
                if (name is { Length: > 0 } && !names.Contains(name))
                    throw new ContentException(File, $"{offer["title"]}.{key}", $"there is no \"{name}\".");
    }

    static IEnumerable<JsonNode> Offers(JsonNode promotions)
    {
        foreach (var (number, season) in promotions["seasons"]?.AsObject() ?? [])
            foreach (var rule in List(promotions["seasonRules"]))
            {
                // The rule is filled as JSON text and parsed again, so every season gets a copy of
                // its own. In season "3" each {season} becomes 3, then each {member} becomes that
                // member's value. A null value empties its gap; a value that is neither text nor
                // null makes the cast throw.
                var offer = JsonNode.Parse(season!.AsObject().Aggregate(rule.ToJsonString().Replace("{season}", number),
                    static (filled, word) => filled.Replace($"{{{word.Key}}}", (string?)word.Value)))!;
                // The lesson belongs to the season and not to the rule, so it is set here for
                // Named to find.
                offer["promoPlotPointIntro"] = (string?)season["lesson"];
                yield return offer;
            }
        // The campaign is a single node and may be missing, so null is sorted out before it
        // reaches Named.
        foreach (var offer in List(promotions["fair"]).Concat(List(promotions["weekends"])).Append(promotions["fairCampaign"]))
            if (offer != null)
                yield return offer;
    }

    /// <summary>
    /// Only the last part of a path counts as the name: "pictures/heroes/fair" is looked up as
    /// "fair". Triggers on a milestone index are left out, so their values aren't looked up as
    /// names.
    /// </summary>
    static IEnumerable<(string key, string? name)> Named(JsonNode offer) =>
    [
        .. new[] { "productId", "promoTemplate", "promoPlotPointIntro", "heroImage", "headerImage" }
            .Select(key => (key, ((string?)offer[key])?.Split('/')[^1])),
        .. List(offer["contentsList"]).Select(static item => ("contentsList", (string?)item["dataId"])),
        .. List(offer["triggers"]).Where(static trigger => (string?)trigger["triggerType"] != SeasonPromo.MILESTONE_INDEX)
            .Select(static trigger => ("triggers", (string?)trigger["triggerValue"])),
    ];

    /// <summary>
    /// A missing node or one that is no array gives an empty list, and null elements are dropped.
    /// </summary>
    static IEnumerable<JsonNode> List(JsonNode? node) => (node as JsonArray ?? []).OfType<JsonNode>();
}
