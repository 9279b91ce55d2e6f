using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Trunks hold only what can come out of them.</summary>
static class TrunkRule
{
    // Milestones show their gift on a badge, and these have one.
    static readonly string[] OnBadges = ["Currency", "Card", "Shard"];
    static readonly string[] NeverDrawn = [nameof(AvatarCrateItemData), nameof(SeasonPassPointCrateItemData)];

    public static IEnumerable<ContentException> Check(Balance balance)
    {
        foreach (var item in balance.tables["crate-contents"])
        {
            var crate = balance.tables.Find("crates", "dataName", item["crate"]);
            if (crate == null)
                yield return new(item.place, "crate", $"there is no trunk \"{item["crate"]}\".");
            else if (NeverDrawn.Contains(item["type"]))
                yield return new(item.place, "type", "trunks never give this.");
            else if (crate["crateType"] == nameof(CrateType.Breakpoint) && !OnBadges.Any(item["type"].Contains))
                yield return new(item.place, "type", "a milestone can't show this.");
            if (item["weight"] == "")
                yield return new(item.place, "weight", "is missing.");
        }
    }
}
