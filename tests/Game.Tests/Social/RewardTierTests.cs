/*
 * Checks which ranks of a leaderboard share a prize, for two sources of tiers. Authored tiers are
 * built field by field and numbered from one; the server's come from a list of percentages and are
 * numbered from nought. Both turn a percentage of the seats into a last rank, but the authored
 * ones round down and the server's round up. The helpers build tiers from a line of numbers and
 * print their ranks as text, so a row of test data can state a whole layout.
 */
namespace Gildenrow.Tests;

public sealed class RewardTierTests : PeopleTest
{
    static int[] Numbers(string text) => Array.ConvertAll(text.Split(' '), int.Parse);

    /// <summary>
    /// Sets one reward by field name, so that hasReward becomes true, and hands the tier back in
    /// its own type. That lets it serve the first-place tier and the threshold tiers alike.
    /// </summary>
    static T Paying<T>(T tier) where T : RewardTierData => Authored.With(tier,
        ("_rewards", new List<TieredRewardData> { Authored.With(new TieredRewardData(), ("_rewardItem", new CardCrateItemData())) }));

    static string Ranks(ActiveRewardTier tier) => $"{tier.groupPlacement.top}-{tier.groupPlacement.bottom}";

    static LeaderboardRewardResponseData ServersTiers(string thresholds) =>
        new([.. Numbers(thresholds).Select(percent => new LeaderboardTierRewardData(percent, []))], [], [], "run");

    /// <summary>
    /// A tier holds at least one rank, even where its percentage rounds to less. With 10 seats, 25
    /// percent gives 2, but three tiers already hold ranks 1 to 3, so the fourth is 4-4. Thresholds
    /// may come in any order, as the second row shows. Ranks behind the last threshold form one
    /// more tier without a reward (51-100), and a rank outside the seats gives tier 0 with 0-0.
    /// </summary>
    [Theory]
    [InlineData("1 5 10 25 50 100", false, 100, 5, 2, "2-5", true)]
    [InlineData("100 50 25 10 5 1", false, 100, 6, 3, "6-10", true)]
    [InlineData("1 5 10 25 50 100", false, 10, 4, 4, "4-4", true)]
    [InlineData("1 5 10 25 50 100", false, 10, 6, 6, "6-10", true)]
    [InlineData("1 5 10 25 50 100", false, 1, 1, 1, "1-1", true)]
    [InlineData("1 5 10 25 50 100", true, 100, 2, 2, "2-2", true)]
    [InlineData("1 5 10 25 50 100", true, 100, 100, 7, "51-100", true)]
    [InlineData("3 10 50", true, 100, 1, 1, "1-1", true)]
    [InlineData("3 10 50", true, 100, 3, 2, "2-3", true)]
    [InlineData("3 10 50", true, 100, 10, 3, "4-10", true)]
    [InlineData("3 10 50", true, 100, 50, 4, "11-50", true)]
    [InlineData("3 10 50", true, 100, 51, 5, "51-100", false)]
    [InlineData("3 10 50", true, 100, 101, 0, "0-0", false)]
    [InlineData("3 10 50", true, 100, -1, 0, "0-0", false)]
    // With doubles this tier would end at rank 28.
    [InlineData("29", false, 100, 20, 1, "1-29", true)]
    public void Authored_tiers_count_from_one_and_round_down(string thresholds, bool hasFirstPlace, int seats, int rank, int number,
        string ranks, bool pays)
    {
        var tiers = Authored.Make<RewardsTiersData>("tiers", ("_useFirstPlaceTier", hasFirstPlace),
            ("_firstPlaceTierData", Paying(new RewardTierData())), ("_thresholdRewardData", Numbers(thresholds)
                .Select(percent => Paying(Authored.With(new RewardTierThresholdData(), ("_threshold", percent)))).ToList()));
        var tier = tiers.GetReward(seats, rank);
        Assert.Equal((number, ranks, pays), (tier.rewardTier.tierPlacement, Ranks(tier), tier.hasReward));
        // The index counts from nought among the paying tiers and is -1 where nothing is paid.
        Assert.Equal(pays ? number - 1 : -1, tier.rewardTier.index);
    }

    [Theory]
    [InlineData("0 1 5 10 50 100", 100, "1-1 2-2 3-5 6-10 11-50 51-100")]
    [InlineData("0 1 5 10 50 100", 50, "1-1 2-2 3-3 4-5 6-25 26-50")]
    [InlineData("0 1 5 10 50 100", 200, "1-1 2-2 3-10 11-20 21-100 101-200")]
    [InlineData("0 1 5 10 50 100", 3, "1-1 2-2 3-3 4-4 5-5 6-6")]
    [InlineData("0 3 10 50", 100, "1-1 2-3 4-10 11-50")]
    // With doubles this tier would end at rank 8.
    [InlineData("0 7", 100, "1-1 2-7")]
    public void The_servers_tiers_round_up_for_each_bucket_anew(string thresholds, int seats, string ranks)
    {
        var tiers = ServersTiers(thresholds);
        // Ranking for 1000 seats first shows that GetActiveRewardTiers works the ranks out again
        // for its own number of seats. With 50 seats, 5 percent is 2.5 and rounds up to 3, giving
        // 3-3. With 3 seats the tiers still take one rank each and run on to 6.
        tiers.InitTierRankings(1000);
        Assert.Equal(ranks, string.Join(' ', tiers.GetActiveRewardTiers(seats).Select(Ranks)));
    }

    [Fact]
    public void The_servers_tiers_count_from_nought() => Assert.Equal([0, 1, 2, 3, -1, -1],
        Numbers("1 3 4 50 51 -1").Select(rank => ServersTiers("0 3 10 50").GetReward(100, rank).rewardTier.tierPlacement));
}
