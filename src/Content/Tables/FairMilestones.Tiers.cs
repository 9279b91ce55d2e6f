/*
 * Builds the fair's leaderboard rewards and the friends bonus from the server's leaderboard.json.
 * MakeTiers checks the thresholds, has Tier turn each tier into a record with its presents, and
 * links the result to the same "-rewards" asset that Make gives its milestones. Because that asset
 * is looked up by name, neither has to run first for this link.
 */
using System.IO;
using System.Linq;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

// The game's own tiers and the friends bonus that it shows are made from the server's too.
sealed partial class FairMilestones
{
    const string TiersFile = "leaderboard.json";

    public void MakeTiers(string content)
    {
        var authored = JsonFile.Read(Path.Combine(content, "server", TiersFile));
        var tiers = authored.At(TiersFile, "tiers").AsArray();
        var thresholds = tiers.Select(static tier => (int)tier!["threshold"]!).ToArray();
        // The first must be 0, the last at most 100 and each above the one before: 0, 50, 50 is
        // refused, and so is an empty list.
        if (thresholds is not [0, ..] || thresholds[^1] > 100 || thresholds.Zip(thresholds.Skip(1)).Any(static pair =>
            pair.First >= pair.Second))
            throw new ContentException(TiersFile, "tiers", "the thresholds must rise from 0 to 100 at most.");
        // The tier with threshold 0 becomes the first place, the rest the list. Index comes before
        // Skip, so the second tier keeps index 1 and its presents are named "-tier-2-1" and on.
        Asset("RewardsTiersData", "-tiers").Set("useFirstPlaceTier", true).Set("firstPlaceTierData", Tier(tiers[0]!, 0))
            .Set("thresholdRewardData", new JsonArray([.. tiers.Index().Skip(1).Select(tier => Tier(tier.Item!, tier.Index))]));
        Asset("EventMilestoneSettings", "-rewards").Set("leaderboardRewards", _fair + "-tiers");

        var bonus = new JsonObject
        {
            ["maxFriendCount"] = (int)authored.At(TiersFile, "friendsBonus", "maxFriendCount"),
            ["friendCountToSoftCurrencyConversionRate"] = (double)authored.At(TiersFile, "friendsBonus", "perFriend"),
        };
        // The second field needs a clone, since a JsonNode can have only one parent.
        drafts.Asset("FacebookFriendsConfigurationData", "FacebookFriendsSettings", TiersFile)
            .Set("facebookSoftCurrencyBonusConfig", bonus).Set("facebookEventSoftCurrencyBonusConfig", bonus.DeepClone());
    }

    JsonObject Tier(JsonNode authored, int index)
    {
        var rewards = authored.At(TiersFile, "rewards").AsArray().Select((reward, place) => new JsonObject
        {
            ["_rewardItem"] = Item(reward!, $"-tier-{index + 1}-{place + 1}", $"its {TiersFile}, tier {index + 1}"),
            ["_isFeatured"] = index == 0,
        });
        var tier = new JsonObject { ["_rewards"] = new JsonArray([.. rewards]) };
        // The first place has no threshold of its own in the asset.
        if (index > 0)
            tier["_threshold"] = (int)authored["threshold"]!;
        return tier;
    }
}
