/*
 * Plays two seasons twice, once in one go and once with the game closed and reopened along the
 * way, and compares the two diaries line by line. For each choice PlayTwoSeasons seeds Chance with
 * the choice's number, lets Choose do one deed, walks back to the street with GoHome and writes
 * down what Describe sees. The field _choice ties these together, being the seed as well as what
 * Choose goes by. A draw or a decision that depends on anything a restart changes therefore shows
 * up as the first differing line.
 */
using Gildenrow.Tests.Monkeys;

namespace Gildenrow.Tests.Restarts;

/// <summary>A restart changes nothing. The player is given the cash, so that no choice depends on the seconds that a start takes.</summary>
public sealed class TwinGameTests : WholeGame
{
    /// <summary>
    /// Starts from 0 in each of the two games, so that equal numbers mean equal seeds and equal
    /// decisions.
    /// </summary>
    int _choice;

    static GoalService goals => GoalService.instance;
    static SeasonData season => SeasonService.instance.currentSeasonData!;
    /// <summary>
    /// The order matters: Choose works for the first lane that allows it, beginning with the easy
    /// one.
    /// </summary>
    static Goal[] lanes => [goals.easyGoal, goals.mediumGoal, goals.hardGoal];

    [Fact]
    public void Two_seasons_end_the_same_however_often_the_game_is_closed()
    {
        // The server's presents and news come with each start.
        UseNetwork(new NobodyThere());
        var straight = PlayTwoSeasons("straight", restarts: false);
        var interrupted = PlayTwoSeasons("interrupted", restarts: true);
        // Only the first difference is reported, as later lines tend to follow from it. Without a
        // difference the list is empty and Assert.All passes.
        Assert.All(straight.Zip(interrupted).Where(pair => pair.First != pair.Second).Take(1),
            pair => Assert.Fail($"{pair.First}\n{pair.Second}"));
        // Zip ends with the shorter diary, so a longer one would go unnoticed without this.
        Assert.Equal(straight.Count, interrupted.Count);
        // Guards against a game that agrees only because it never did these things.
        Assert.All(["goal", "upgrade", "trade", "trunk"], kind => Assert.Contains(straight, line => line.StartsWith(kind)));
    }

    List<string> PlayTwoSeasons(string name, bool restarts)
    {
        // Each game gets a data folder of its own, so the second doesn't carry on from the first.
        Machine.dataFolder = folder + name;
        PlayFirstStart();
        var diary = new List<string>();
        for (_choice = 0; player.seasonIndex < 2; _choice++)
        {
            // A game that gets stuck fails after 300 choices and shows its last five lines.
            Assert.True(_choice < 300, string.Join('\n', diary.TakeLast(5)));
            player.idleCurrency = 1e15;
            Chance.Seed(_choice);
            var done = Choose();
            GoHome();
            ConvertLeftOverShards();
            // Work is the one deed without a restart after it. After the others the new start has
            // to be walked home too, before anything is written down.
            if (restarts && done != "work")
            {
                Close();
                OpenGame();
                GoHome();
            }
            diary.Add($"{done} {_choice}: {Describe()}");
        }
        Close();
        return diary;
    }

    // The game does this at its next start, so the straight game would only get these cards later.
    static void ConvertLeftOverShards()
    {
        var shards = ServiceLocator.instance.GetService<ShardService>()!;
        shards.GetShardsRequiringConversion().ForEach(shard => shards.ConvertShardToFallback(shard));
    }

    // Stories and milestones draw in frames of their own: each frame gets the choice's seed.
    void GoHome()
    {
        // Hand passes its waiting time to this function, which cuts it into frames and seeds
        // before each one. Two and a half frames' worth becomes three frames. The last seed leaves
        // Chance in the same state however many frames went by.
        var hand = new Hand(seconds =>
        {
            for (var left = seconds; left > 0; left -= FastRun.Frame)
            {
                Chance.Seed(_choice);
                Play(FastRun.Frame);
            }
            Chance.Seed(_choice);
        });
        Assert.True(hand.GoHome(), $"Choice {_choice} doesn't end:\n{string.Join('\n', hand.steps.TakeLast(20))}");
    }

    /// <summary>
    /// People are sorted, so their order in the list makes no difference; businesses keep theirs.
    /// The idle cash is left out, since it depends on time.
    /// </summary>
    static string Describe() => string.Join(" | ",
        $"season {player.seasonIndex + 1}, {player.goal} goals",
        "offered " + string.Join(' ', lanes.Select(lane => lane.goalTargetData?.name)),
        string.Join(' ', player.characters!.Select(person => $"{person.dataName}:{person.level}+{person.GetNumberOfOwnedCards()}").Order()),
        string.Join(' ', player.businesses!.Where(shop => shop.isBuilt)
            .Select(shop => $"{shop.dataName}:{shop.level}+{shop.GetNumberOfOwnedCards()}")),
        $"{player.softCurrency} cider, {player.dazeVodaz} coins");

    /// <summary>
    /// Takes the first deed that is possible: end the season, claim a goal, work, trade, upgrade. A
    /// trunk is the last resort, so each choice does something.
    /// </summary>
    string Choose()
    {
        if (player.goal >= season.goalsUntilComplete)
        {
            SeasonService.instance.EndSeason();
            return "boss";
        }
        if (goals.GetClaimableGoal() is { } reached)
        {
            goals.CompleteGoal(reached);
            return "goal";
        }
        // From choice 15 on, each third choice skips work. Choice 15 is odd and no multiple of
        // nine, so it opens a trunk; choice 18 tries a trade and, failing that, an upgrade.
        var isPastime = _choice % 3 == 0 && _choice > 12;
        if (!isPastime && lanes.Any(lane => lane.goalTargetData is { } goal && TryToWorkFor(goal, lane)))
            return "work";
        if (_choice % 9 == 0 && TryToTrade())
            return "trade";
        var owned = player.characters!.Concat<IUpgradeable>(player.businesses!.Where(shop => shop.isBuilt));
        if (_choice % 2 == 0 && owned.FirstOrDefault(player.CanAffordUpgrade) is { } ready)
        {
            ready.Upgrade();
            return "upgrade";
        }
        UserDataService.instance.AddCrate(CrateType.Timer, 1);
        goals.GiveAwardsForCrate(season.seasonCrates.First(offer => offer.crateData?.crateType == CrateType.Timer).crateData, "Store", "");
        return "trunk";
    }

    static bool TryToTrade()
    {
        TradeService.instance.HandleTradeAvailable();
        return TradeService.instance.CompleteTrade(UserDataService.instance.tradeState!.currentTradeData);
    }

    /// <summary>
    /// Takes one step towards the lane's goal and returns false if there is none to take. A
    /// business may need several choices: one to purchase it, one to build it, and then those for
    /// the goal itself.
    /// </summary>
    static bool TryToWorkFor(GoalTargetData goal, Goal lane)
    {
        lane.GetTargetAmounts(out var reached, out var required);
        if (lane.goalTargetType is GoalTargetType.CollectDynamicIdleCurrency or GoalTargetType.CollectIdleCurrency)
        {
            UserDataService.instance.AddIdleCurrency(required);
            return true;
        }
        // The goal may name its business in any of four places; the first that is filled counts.
        var data = goal.businessToOwn ?? goal.businessDataForLevelGoal ?? goal.businessToPurchaseAutoCollect ?? goal.businessToCollect;
        if (data == null || player.GetUpgradeableFromData(UpgradeableType.Business, data) is not Business shop)
            return false;
        if (!shop.purchased)
            shop.Purchase();
        else if (!shop.isBuilt)
            shop.Build(true);
        else if (lane.goalTargetType == GoalTargetType.HaveBusinessAtCustomerLevel)
            shop.AddCustomers((int)(required - reached), 0);
        else if (lane.goalTargetType == GoalTargetType.CollectFromBusiness)
            shop.numberOfCollect = (int)required;
        else
            shop.PurchaseAutoCollect();
        return true;
    }
}
