/*
 * Plays short stretches of the first season and checks its length, its money and what idle hours
 * pay. Two tests load an order, hook into events or set looks with At, and only then call Finish,
 * since a hook set later would miss the run. The last test does the idle sum again in a BareGame,
 * without the simulator.
 */
namespace Gildenrow.Tests;

/// <summary>The first season as shipped, played by the simulator's steady player.</summary>
public sealed class SeasonPlayTests : SimulatorTest
{
    [Fact]
    public void The_first_season_is_won_within_the_hour()
    {
        // 0.05 days are 72 minutes, which leaves some time after the 59 that the season may take.
        Order("steady", days: 0.05).Load();
        var (lowestCash, automated, earned, nextSeason) = (0.0, Array.Empty<bool>(), 0.0, (0, 0.0, 0.0));
        // The lowest value starts at zero, so it moves only if the cash ever turns negative.
        user.onIdleCurrencyChanged += (_, cash, _) => lowestCash = Math.Min(lowestCash, cash);
        GoalService.instance.onGoalCompleted += _ =>
        {
            // Every goal of the first season overwrites the snapshot, so the one kept is from its
            // last goal; later seasons must not touch it.
            if (user.seasonIndex > 0)
                return;
            automated = [.. user.businesses!.Where(business => business.isBuilt).Select(business => business.hasAutoCollect)];
            earned = user.lifeTimeCashEarned;
        };
        UserDataService.instance.onAscensionFinished += () => nextSeason = (user.seasonIndex, user.idleCurrency, user.cashPerSecond);

        var pacing = SimulationOrder.Finish();

        Assert.Empty(errors);
        Assert.InRange(pacing.Median("season 1") / 60, 20, 59);
        Assert.Equal(0, lowestCash);
        Assert.Equal([true, true, true, true], automated);
        Assert.InRange(earned, 1e6, 1e10);
        Assert.Equal((1, 10.0, 0.0), nextSeason);
        // The log is cut at the first completion reward, which keeps purchases of the next season
        // out of the count.
        Assert.Equal(7, Actions(1).TakeWhile(action => !action.Contains("completion reward"))
            .Count(action => action.StartsWith("PURCHASED") || action.StartsWith("AUTOMATED")));
    }

    [Theory]
    [InlineData(false, 8)]
    [InlineData(true, 12)]
    public void Eight_idle_hours_pay_eight_hours_of_income_and_those_of_a_bonus_twice(bool hasWatched, int paidHours)
    {
        // The run starts with the sitting at 8, so 2.5 hours in is 10:30, when the second sitting
        // ends, and 10.5 hours in is 18:30, when the third begins. Between them lie the eight idle
        // hours.
        var habit = new PlayerHabit { sittingHours = [8, 10, 18.5f], sittingMinutes = 30, secondsPerTap = 2 };
        (Order(null, days: 0.5) with { player = habit }).Load();
        var (before, income, after) = (0.0, 0.0, 0.0);
        At(TimeSpan.FromHours(2.5) + TimeSpan.FromSeconds(7), () =>
        {
            (before, income) = (user.idleCurrency, user.cashPerSecond);
            // The bonus doubles four of the eight hours: 4 × 2 + 4 gives the 12 paid hours of the
            // second case.
            if (hasWatched)
                SimulatedAds.Watch();
        });
        At(TimeSpan.FromHours(10.5) + TimeSpan.FromSeconds(1), () => after = user.idleCurrency);

        SimulationOrder.Finish();

        // Without income the comparison below would hold even if idle hours paid nothing.
        Assert.True(income > 0);
        Assert.Equal(before + income * paidHours * 3600, after, income * 60);
    }

    [Fact]
    public void The_live_game_pays_the_same_for_eight_hours()
    {
        var game = new BareGame(clock);
        user.idleCurrency = 1e6;
        user.businesses![0].PurchaseAutoCollect();
        game.Play(10);
        // Read after the ten seconds of play, so that only the absence counts in the difference.
        var cash = user.idleCurrency;

        game.Leave(8 * 3600);

        Assert.True(user.cashPerSecond > 0);
        Assert.Equal(cash + user.cashPerSecond * 8 * 3600, user.idleCurrency, user.cashPerSecond * 60);
    }
}
