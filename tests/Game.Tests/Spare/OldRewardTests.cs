/*
 * Exercises plot point rewards, the check whether a story can be viewed, and the export of a story
 * to a CSV row. Small builders make rewards and a PlotPointInfo for the flower business, and the
 * tests run them against the current player's wallet, economy variables and characters. A reward
 * is given with Perform and taken back with Undo; performing the unlock action of a story doesn't
 * pay its reward.
 */
namespace Gildenrow.Tests.PlotPoints;

/// <summary>The rewards from the time when stories hung on the milestones of a business.</summary>
public sealed class OldRewardTests : StreetTest
{
    static CurrencyPlotPointReward Money(UserData.Currency currency) =>
        Authored.Make<CurrencyPlotPointReward>("tip", ("_amount", 2.5e3), ("currencyType", currency));

    static BonusPlotPointReward Bonus(EconomyModifier? modifier) => Authored.Make<BonusPlotPointReward>("bonus", ("_modifier", modifier));

    /// <summary>
    /// Asks for level 2 and for mirelle. The readiness test overwrites both to try one condition at
    /// a time.
    /// </summary>
    PlotPointInfo Info(PlotPointReward? reward = null) => new()
    {
        businessData = flowers,
        breakpointLevel = 2,
        requiredCharacter = mirelle,
        plotPointUnlockAction = Authored.With(new PlotPointUnlockAction(),
            ("_plotPointData", DataAsset.Create<PlotPointSequenceData>("roses")), ("_reward", reward)),
    };

    [Theory]
    [InlineData(UserData.Currency.Cash, 2500, 0)]
    [InlineData(UserData.Currency.DazeVodaz, 0, 2500)]
    [InlineData(UserData.Currency.Liquor, 0, 0)]
    public void Only_cash_and_daze_coins_are_given_and_taken_back(UserData.Currency currency, double cash, double coins)
    {
        (double cash, double coins, double cider) Wallet() => (Cash, UserData.current!.dazeVodaz, progress.liquors);
        var before = Wallet();
        // The unlock action carries the reward but must leave the wallet as it was. Only the
        // reward's own Perform, two lines on, pays.
        Info(Money(currency)).plotPointUnlockAction!.Perform();
        Assert.Equal(before, Wallet());
        Money(currency).Perform();
        Assert.Equal((before.cash + cash, before.coins + coins, before.cider), Wallet());
        // This is a newly made reward, not the one performed above, so Undo has to work from the
        // authored amount and currency alone.
        Money(currency).Undo();
        Assert.Equal(before, Wallet());
    }

    [Fact]
    public void A_bonus_works_until_it_is_undone()
    {
        var tips = noodles.basePayoutBonus!;
        // The starting value is read before the bonus exists. The equation adds 3 to
        // noodles_bonus, so the variable must read before + 3 while the bonus is in force.
        var (before, bonus) = (tips.Evaluate(), Bonus(EconomyModifier.Create("tips", tips, "noodles_bonus + 3")));
        bonus.Perform();
        Assert.Equal(before + 3, tips.Evaluate());
        bonus.Undo();
        Assert.Equal(before, tips.Evaluate());
    }

    [Fact]
    public void A_story_is_ready_with_its_business_its_level_and_its_person()
    {
        var info = Info();
        progress.AddCharacter(new Character(mirelle), false, "test");
        // Level 0 asks nothing of the level, and the person is already there, so only the unbought
        // business holds the story back.
        info.breakpointLevel = 0;
        Assert.False(PlotPointInfo.IsReadyForViewing(info));
        Flowers.Purchase();
        // The bound is inclusive: a level equal to the business's own is enough, and one more is
        // too much.
        info.breakpointLevel = Flowers.level;
        Assert.True(PlotPointInfo.IsReadyForViewing(info));
        info.breakpointLevel++;
        Assert.False(PlotPointInfo.IsReadyForViewing(info));
        (info.breakpointLevel, info.requiredCharacter) = (0, pimbo);
        // The level is back to 0 and the business is owned, so the refusal comes from pimbo, who
        // hasn't been added.
        Assert.False(PlotPointInfo.IsReadyForViewing(info));
    }

    [Fact]
    public void An_export_fills_what_it_can_and_names_what_is_missing()
    {
        var row = new CSVPlotPointInfo();
        Assert.True(row.InitFromPlotPointInfo(Info(Money(UserData.Currency.Cash))));
        Assert.StartsWith("roses,flowers,2,mirelle,2500,Cash,", row.GetCSVOutput());

        // A bonus without a modifier can't be exported. The next row has a modifier with an empty
        // equation: it fails as well, but the variable and display type are still filled in.
        Assert.False(row.InitFromPlotPointInfo(Info(Bonus(null))));
        Assert.False(row.InitFromPlotPointInfo(Info(Bonus(EconomyModifier.Create("tips", Variable("tips"), "")))));
        Assert.Equal("tips", row.modified_variable);
        Assert.NotEmpty(row.modifier_display_type);
        // Each failure is logged once, under the name of the plot point data, so a faulty story
        // can be found.
        Assert.Single(errors, error => error.Contains("[roses]: can't export economy modifier"));
        Assert.Single(errors, error => error.Contains("[roses]: can't export economy equation"));
    }
}
