using System.Globalization;
using System.IO;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Gildenrow.Tests.Together;

/// <summary>What the server's authored files promise, read without the game's or the server's code.</summary>
public static class Promises
{
    static readonly JsonDocumentOptions WithComments = new() { CommentHandling = JsonCommentHandling.Skip };

    public static Money pigeonPost =>
        new(coins: (int)Read("promotions")["repeaterConfigurations"]!["hardCurrencyRepeater"]!["rewardsPerCycle"]![0]!["rewards"]!
            ["hardCurrency"]!);

    public static Money cornerShop => new(coins: (int)Read("promotions")["webshop"]!["welcome"]!["creditItems"]!["hardCurrency"]!);

    /// <param name="taken">How many the player has taken this month. Null when the month has none left.</param>
    public static Money? Present(int taken)
    {
        var presents = Read("login-rewards")["presents"]!.AsArray();
        // The last one is a costume.
        return taken < presents.Count ? Worth(presents[taken]) : taken == presents.Count ? new Money() : null;
    }

    public static Money Errand(string id) =>
        new(coins: (int)Read("offerwall")["offers"]!.AsArray().Single(offer => (string)offer!["id"]! == id)!["coins"]!);

    /// <summary>The contents of the offer with that title, less its price. Real money isn't counted.</summary>
    public static Money Offer(string title)
    {
        var all = Read("promotions");
        var offer = ((string[])["seasonRules", "fair", "weekends"]).SelectMany(list => all[list]!.AsArray()).Append(all["fairCampaign"])
            .Single(candidate => (string)candidate!["title"]! == title)!;
        return WorthOfAll(offer["contentsList"]) + -Worth((string)offer["purchaseType"]!, (int?)offer["purchaseCost"] ?? 0);
    }

    /// <summary>An avatar takes the place of its milestone's rewards. The last one's costume is won only once here.</summary>
    public static Money Milestones(double tickets) => Money.Sum(Read("events")["milestones"]!.AsArray()
        .Where(milestone => double.Parse((string)milestone!["threshold"]!, CultureInfo.InvariantCulture) <= tickets)
        .Where(static milestone => milestone!["avatars"] == null)
        .Select(static milestone => Worth(milestone!["rewards"]![0])));

    /// <summary>A crew has a hundred seats, so a rank is its own percentage.</summary>
    public static Money Rank(int rank) => WorthOfAll(Read("leaderboard")["tiers"]!.AsArray()
        .FirstOrDefault(tier => rank <= Math.Max(1, (int)tier!["threshold"]!))?["rewards"]);

    /// <summary>The prizes that so many points reach, by their track and tier: "Free_0".</summary>
    public static Dictionary<string, Money> PassPrizes(int points, bool isPremium)
    {
        Dictionary<string, Money> prizes = [];
        foreach (var (index, tier) in Read("season-pass")["tiers"]!.AsArray().Index())
        {
            if ((points -= (int)tier!["points"]!) < 0)
                break;
            prizes[$"Free_{index}"] = Worth(tier["Free"]);
            if (isPremium)
                prizes[$"Paid_{index}"] = Worth(tier["Paid"]);
        }
        return prizes;
    }

    static JsonNode Read(string name) =>
        JsonNode.Parse(File.ReadAllText(Path.Combine(Machine.contentFolder, "server", name + ".json")), null, WithComments)!;

    static Money WorthOfAll(JsonNode? rewards) => Money.Sum((rewards?.AsArray() ?? []).Select(Worth));

    static Money Worth(JsonNode? reward) => Worth((string)reward!["rewardType"]!, (int)reward["count"]!);

    static Money Worth(string type, int count) => type.ToLowerInvariant() switch
    {
        "hardcurrency" => new(coins: count),
        "softcurrency" => new(cider: count),
        _ => new(),
    };
}
