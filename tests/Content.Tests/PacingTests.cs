/*
 * Plays the simulator with players of different habits and compares the medians and extremes of
 * its figures with planned ranges. Order describes the runs, Play returns a Pacing whose figures
 * are looked up by name, and the rows of the run files show which actions took place. Times are in
 * seconds, which is why bounds are written as multiples of Minute and Day.
 */
namespace Gildenrow.Tests;

/// <summary>Holds the targets of content/balance/pacing.md.</summary>
public sealed class PacingTests : SimulatorTest
{
    const double Minute = 60, Day = 86400;

    // The median of eight runs strays further than that of 32, and any new draw anywhere in the game deals other runs.
    const double Leeway = 0.4 * Day;

    /// <summary>
    /// A figure's text is the key into the Pacing, so it must match the name the report uses. Both
    /// bounds are inclusive; with the leeway, season 4 may take from 1.6 to 4.4 days.
    /// </summary>
    static readonly (string figure, double least, double most)[] Targets =
    [
        ("second shop built", 45, 90),
        ("first shop automated", 3 * Minute, 5 * Minute),
        ("season 1", 33 * Minute, 50 * Minute),
        ("seasons 2 and 3", 1 * Day, 3 * Day),
        ("season 4", 2 * Day - Leeway, 4 * Day + Leeway),
        ("season 5", 2 * Day - Leeway, 4 * Day + Leeway),
        ("season 6", 2 * Day - Leeway, 4 * Day + Leeway),
        ("season 7", 3 * Day - Leeway, 4.5 * Day + Leeway),
        ("season 8", 3.5 * Day - Leeway, 7 * Day),
        ("season 9 begins", 16 * Day, 22 * Day),
        ("longest wait for a goal in season 8", 0, 2 * Day),
    ];

    [Fact]
    public void The_steady_player_is_paced_as_planned()
    {
        var pacing = Order("steady", days: 30, runs: 8).Play();

        Assert.Empty(errors);
        Assert.All(Targets, target => Assert.InRange(pacing.Median(target.figure), target.least, target.most));
        // The maximum is taken here, not the median, so a single run that lingers more than eight
        // days in a season fails the test.
        Assert.All(Enumerable.Range(1, 8), season => Assert.InRange(pacing[$"season {season}"].Max(), 0, 8 * Day));
        // Who is lucky with costumes hits twice as hard, so a single boss's median of eight runs strays.
        Assert.All(Enumerable.Range(1, 8), season => Assert.InRange(pacing.Median($"boss {season}"), 10, 30));
        // Pooling the fights of eight seasons gives the median far more samples, so it can be held
        // to a narrower range than a single boss.
        Assert.InRange(ReportBuilder.Median(Enumerable.Range(1, 8).SelectMany(season => pacing[$"boss {season}"])), 12, 25);
        Assert.InRange(pacing["longest wait to buy in season 1"].Max(), 0, 2 * Minute);
        Assert.Equal(0, pacing["sittings without purchase or prize"].Max());
        Assert.Equal(0, pacing["stalled sittings up to season 3"].Max());

        // The actions of the eight runs are merged, so a kind of action has to turn up in only one
        // of them, while watching an ad must turn up in none.
        var actions = Enumerable.Range(1, 8).SelectMany(Actions).ToHashSet();
        string[] likePeople =
            ["TRADED ", "DELIVERY from ", "UNLOCKED ", "UPGRADE repeater ", "UPGRADE costume ", "CRATE opened from: purchased"];
        Assert.All(likePeople, text => Assert.Contains(actions, action => action.StartsWith(text)));
        Assert.DoesNotContain("WATCHED an ad", actions);
    }

    // Two to six days before the steady player's 19.
    [Fact]
    public void Films_bring_the_last_season_some_days_sooner() =>
        Assert.InRange(Order("steady-films", days: 18, runs: 8).Play().Median("season 9 begins") / Day, 13, 17);

    [Fact]
    public void The_restless_player_who_needs_every_goal_reaches_the_last_season()
    {
        // With one run the median is that run's own figure, and the upper bound equals the sixty
        // days played.
        Assert.InRange(Order(null, days: 60).Play().Median("season 9 begins") / Day, 0, 60);
        Assert.Empty(errors);
        // His crates grant no repeaters, shards or costumes, and no row reports an automation that didn't happen.
        Assert.Equal((0, 0, user.characters!.Count), (user.repeaters!.Count, ShardUtilities.NonZeroDistinctCount(), user.costumes!.Count));
        var shops = DataManager.instance.allPermanentSeasonsData.Sum(season => season.activeBusinesses.Count);
        // Up to ten shops may go without an automation row, but more rows than shops would mean
        // that one was reported twice or wrongly.
        Assert.InRange(Actions(1).Count(action => action.StartsWith("AUTOMATED")), shops - 10, shops);
    }

    [Fact]
    public void The_fair_lasts_its_five_days_and_pays_for_coming_often()
    {
        Pacing Fair(string player)
        {
            var pacing = (Order(player, days: 5, runs: 10) with { isEvent = true }).Play();
            // Three players follow one another in this test, so each one's game is unloaded before
            // the next is ordered.
            SimulationOrder.Unload();
            return pacing;
        }

        var (casual, steady, keen) = (Fair("casual"), Fair("steady"), Fair("keen"));

        // Days count from one: a median of 2.4 days falls on day 3. Five days or more become 6,
        // which no expected day below matches.
        int DayOf(string figure) => (int)Math.Min(steady.Median(figure) / Day, 5) + 1;
        Assert.Empty(errors);
        Assert.InRange(steady.Median("milestone 1"), 0, 5 * Minute);
        Assert.InRange(steady.Median("milestone 2"), 0, 15 * Minute);
        Assert.Equal((3, 5), (DayOf("ice-palace built"), DayOf("milestone 8")));
        Assert.Equal(30, steady.Median("goals"));
        Assert.InRange(DayOf("last goal"), 4, 5);
        Assert.Equal(0, steady["sittings without a purchase"].Max());
        // The stories of these milestones tell of the lanterns and of the finished palace.
        Assert.All(steady["lantern-works built"].Zip(steady["milestone 3"]).Concat(steady["ice-palace built"].Zip(steady["milestone 8"])),
            run => Assert.True(run.First <= run.Second));
        Assert.InRange(casual.Median("milestones"), 5, 6);
        // Taken together, the two ratios put the keen player at fifteen times the casual one or
        // more: 100 tickets call for 500 and then 1500.
        Assert.True(steady.Median("tickets") >= 5 * casual.Median("tickets"));
        Assert.True(keen.Median("tickets") >= 3 * steady.Median("tickets"));
    }
}
