/*
 * Checks the simulator itself: that runs don't leak into one another, that a game ends where it
 * should, and that the run files and the screen tell what happened. Most tests load an order,
 * change something in the loaded game and let Finish play it out, then read the CSV rows back
 * through Rows and Actions. Rows includes the header line, while Actions skips it.
 */
using System.Globalization;

namespace Gildenrow.Tests;

public sealed class SimulatorTests : SimulatorTest
{
    /// <summary>
    /// The time stands in a row's first column and is read without regard to the machine's culture.
    /// </summary>
    static TimeSpan TimeOf(string row) => TimeSpan.Parse(row.Split(',')[0], CultureInfo.InvariantCulture);

    [Theory]
    [InlineData(null)]
    [InlineData("steady-films")]
    public void The_second_run_starts_as_poor_as_the_first(string? player)
    {
        // Gathers into one text what a run could leave behind: timers, shards, repeaters,
        // costumes, the clock, the ad bonus and waiting cash. The timer ids are sorted, so the
        // order in which they were created doesn't matter.
        static string Leftovers() =>
            string.Join(' ', TimerService.instance!.GetAllTimerEventRequests().Select(trigger => trigger.id).Order())
            + $" {ShardUtilities.NonZeroDistinctCount()} {user.repeaters!.Count} {user.costumes!.Count} {Clock.utcNow:s}"
            + $" {user.currentUserDataProgress!.adBonusPaysUntilUtc > Start}"
            + $" {user.businesses!.Count(business => business.IsIdleCurrencyWaiting())}";
        Order(player, days: 4, runs: 2).Load();
        var (first, second) = (Leftovers(), "");
        At(TimeSpan.FromDays(3.5), () =>
        {
            // Shards are added just before the run is ended, so there is surely something that the
            // restart has to clear.
            user.shardCurrencies.AddShards(DataManager.instance.allShardDatas[0]!, 3, false);
            Simulator.instance.CompletedGame();
            // Taken straight after CompletedGame, when the second run has been set up but not yet
            // played.
            second = Leftovers();
        });

        SimulationOrder.Finish();

        Assert.Empty(errors);
        Assert.Equal(first, second);
        Assert.Equal(Rows(1)[..3], Rows(2)[..3]);
        // Equal openings show the clean start, while the files as a whole must differ because the
        // second run draws its own luck.
        Assert.NotEqual(Rows(1), Rows(2));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("steady")]
    public void The_last_goal_of_the_last_season_completes_the_game_and_the_next_run_begins(string? player)
    {
        Order(player, days: 10, runs: 2).Load();
        // With only one season left in the list, its last goal is also the last of the game, which
        // ten days are enough to reach.
        DataManager.instance.allPermanentSeasonsData = [DataManager.instance.allPermanentSeasonsData[0]];

        SimulationOrder.Finish();

        Assert.Empty(errors);
        Assert.All([Actions(1), Actions(2)], actions =>
        {
            Assert.Equal("♪♫ GAME COMPLETED ♪♫", actions[^2]);
            Assert.Equal(14, actions.Count(action => action.StartsWith("CLAIMED GOAL S1-")));
        });
    }

    [Fact]
    public void The_default_player_leaves_for_one_to_four_hours_and_does_nothing_meanwhile()
    {
        Order(null, days: 3).Play();

        // Dropping the header from the rows gives them the same indexes as the actions.
        var (rows, actions) = (Rows(1)[1..], Actions(1));
        var leavings = actions.Index().Where(action => action.Item.StartsWith("Idle For: ")).ToArray();
        // Three days are 72 hours, so absences of an hour or more can't number above 72. Four-hour
        // ones would number 18 at most, and the lower bound leaves room for time played.
        Assert.InRange(leavings.Length, 15, 72);
        foreach (var (index, text) in leavings)
        {
            var away = TimeSpan.Parse(text["Idle For: ".Length..], CultureInfo.InvariantCulture);
            Assert.InRange(away.TotalHours, 1, 4);
            // The end must be the very next row, so nothing was done in between, and the gap
            // between the two times must equal the announced absence.
            Assert.Equal(("Idle Ended", away), (actions[index + 1], TimeOf(rows[index + 1]) - TimeOf(rows[index])));
        }
        // Sorting must change nothing, which means that the times never run backwards.
        Assert.Equal(rows.Select(TimeOf).Order(), rows.Select(TimeOf));
        Assert.Equal("SIMULATION ENDED DURING IDLE PERIOD", actions[^2]);
        Assert.InRange(actions.Count(action => action == "WATCHED an ad"), 10, 18);
    }

    [Fact]
    public void A_simulated_crate_pays_its_cash_once_and_is_counted()
    {
        // 0.001 days are about 86 seconds, just enough to have a game in which trunks can be
        // opened.
        Order(null, days: 0.001).Play();
        var free = SeasonService.instance.currentSeasonData!.seasonCrates[0].crateData!;
        var (cash, counted) = (user.idleCurrency, user.hardGoalState.cratesOpened.GetCrateTypeAmount(CrateType.Timer));

        // The cash is read anew after each opening, so every payment is measured alone; twenty
        // openings cover a spread of random amounts.
        for (var opened = 1; opened <= 20; opened++, cash = user.idleCurrency)
        {
            SimulatedCrate.SimulateCrateOpened(free, "a test");
            Assert.InRange(user.idleCurrency - cash, ((ICrate)free).minimumIdleCurrencyReward, ((ICrate)free).maximumIdleCurrencyReward);
            Assert.Equal(counted + opened, user.hardGoalState.cratesOpened.GetCrateTypeAmount(CrateType.Timer));
        }
    }

    [Fact]
    public void An_error_stands_in_the_runs_file_and_a_warning_does_not()
    {
        Order(null, days: 1).Load();
        // Set after Load, which creates the simulator's settings for the run, and before Finish,
        // which plays with them.
        Simulator.instance.settings.maxBossReward = 5;
        Log.Warning("Only a warning");

        SimulationOrder.Finish();

        const string error = "[SimulatedGoal] Max boss reward exceeds number of possible rewards for S1";
        Assert.Equal(error, errors[0]);
        // An error row has the message in its first column, where other rows have their time.
        Assert.Contains(Rows(1), row => row.StartsWith(error + ","));
        Assert.DoesNotContain(Rows(1), row => row.Contains("Only a warning") || row.Contains("completion reward"));
        // The error costs the reward but doesn't hold up the season.
        Assert.True(user.seasonIndex > 0);
    }

    [Fact]
    public void The_screen_counts_down_and_ends_with_Completed()
    {
        Order(null, days: 1, runs: 2).Load();
        static string Shown(string id) => Stage.FindObject(id)!.Get<Text>()!.text;
        while (TimerService.instance!.simulationTime < TimeSpan.FromHours(12))
            Stage.Step(0);

        Assert.Matches(@"^\d+h\d+m\d+s$", Shown("remaining"));
        Assert.Equal("1", Shown("run"));
        // Twelve hours are half of one run but only a quarter of both, so the bar follows the
        // current run. The loop may overshoot: four hours more would give 16/24, or 0.67.
        Assert.InRange(Stage.FindFirst<ProgressBar>()!.progress, 0.5, 0.7);

        SimulationOrder.Finish();

        Assert.Equal(("Completed", "2"), (Shown("remaining"), Shown("run")));
    }
}
