/*
 * Buys and opens trunks in the store as a player would, and checks prices, odds, labels and the
 * timed free trunk. EnterStore brings a fresh game to a season and opens the store page, while the
 * tests that only need a dialog start after PlayFirstStart and show it themselves. Offer finds the
 * season's trunk of a type, so tests can change its price or contents before tapping. Opened reads
 * the counter of opened trunks, the proof that a purchase went through.
 */
namespace Gildenrow.Tests.Crates;

public sealed class StoreTrunkTests : WholeGame
{
    static ScreenManager screens => ScreenManager.instance;

    /// <summary>
    /// Takes the first offer of the type and throws if the season has none.
    /// </summary>
    static SeasonCrateData Offer(CrateType type) =>
        SeasonService.instance.currentSeasonData!.seasonCrates.First(offer => offer.crateData!.crateType == type);

    static int Opened(CrateType type) => progress.easyGoalState.cratesOpened.GetCrateTypeAmount(type);

    /// <summary>
    /// Seasons are counted from 1 here but from 0 by the reset, so season 7 passes 6.
    /// </summary>
    void EnterStore(int season)
    {
        PlayFirstStart();
        UserDataService.instance.ResetOnAscension(season - 1);
        // Later seasons greet with the daily present.
        Play(1);
        screens.CloseAllDialogs();
        Play("wait 1\ntap store\nwait 1");
    }

    [Fact]
    public void A_trunk_is_bought_after_a_look_at_its_odds()
    {
        EnterStore(season: 7);
        // The player has just the price, so paying leaves 0. The check after buying allows for up
        // to 25 coins gained by then.
        player.dazeVodaz = Offer(CrateType.StoreLegendary).purchasePrice;
        Play("""
            tap season-legendary/hard
            wait 1
            expect TrunkConfirmDialog(Clone)/cider-amount Up to 300
            tap odds
            wait 1
            expect OddsRow(Clone)/odds 100%
            expect or-better 100% on a rarity means that rarity or better.
            key escape
            wait 1
            tap TrunkConfirmDialog/buy
            """);
        Assert.InRange(player.dazeVodaz, 0, 25);
        EmptyTrunk();
        Assert.Equal(1, Opened(CrateType.StoreLegendary));
    }

    [Fact]
    public void A_card_on_the_shelf_says_maybe_only_of_somebody_whom_it_shows()
    {
        EnterStore(season: 2);
        var offer = Offer(CrateType.StoreSilver);
        Play($"expect {offer.name}/chance/text Maybe!");
        Assert.Equal("card-frame-rare", Helper.OnScreen($"{offer.name}/card-frame").Single().Get<Image>()!.sprite!.name);
        offer.crateData!.contents.Clear();
        // Makes the cards read the emptied contents again, after which no chance label may be
        // left.
        Stage.FindAll<TrunkCard>().ForEach(card => card.Refresh());
        Assert.Empty(Helper.OnScreen($"{offer.name}/chance"));
    }

    [Fact]
    public void At_the_fair_a_trunk_speaks_of_tickets()
    {
        PlayFirstStart();
        UserDataService.instance.contentMode = UserData.Content.TimeLimitedEvent;
        // The same cash currency must be called tickets once the content mode is that of the fair.
        var row = DropRateRow.GetDropRateRowInfo(new CurrencyDropRate(new(), UserData.Currency.Cash));
        Assert.Equal(("fair-ticket", "Tickets"), (row.icon!.name, row.name));
        screens.ShowDialogAsync<TrunkConfirmDialog>("TrunkConfirmDialog", true, false,
            dialog => dialog.Setup(Offer(CrateType.StoreSilver)));
        Play("wait 1\nexpect TrunkConfirmDialog/cash-name Tickets");
        Assert.All(["cash-frame", "cider-frame"], frame =>
            Assert.Equal("picture-event", Helper.OnScreen($"TrunkConfirmDialog/{frame}").Single().Get<Box>()!.style));
    }

    // In single precision both amounts are 16,777,216.
    [Fact]
    public void Whoever_is_one_cider_short_of_a_huge_price_is_offered_help()
    {
        EnterStore(season: 2);
        var offer = Offer(CrateType.StoreSilver);
        // This is 2 to the power of 24, plus 1, the first whole number that a float can't hold.
        // Only sums kept in double precision find the 1 cider that is missing.
        offer.GetSeasonCrateResource().purchasePrice = 16_777_217;
        progress.liquors = 16_777_216;
        Play($"""
            tap {offer.name}/other
            wait 1
            tap TrunkConfirmDialog/buy
            wait 1
            expect BuySoftCurrencyCrateDialog/cider-amount 1
            """);
    }

    /// <summary>
    /// A price of 50.4 is met by 50 coins and leaves 0, while 51 is refused and leaves all 50.
    /// Cider that can't be paid leads to the same upsell dialog, and a price in dollars doesn't
    /// touch the coins.
    /// </summary>
    [Theory]
    [InlineData(UserData.Currency.DazeVodaz, 50, 0, true)]
    [InlineData(UserData.Currency.DazeVodaz, 50.4, 0, true)]
    [InlineData(UserData.Currency.DazeVodaz, 51, 50, false)]
    [InlineData(UserData.Currency.Liquor, 10, 50, false)]
    [InlineData(UserData.Currency.USD, 5, 50, true)]
    public void The_small_dialog_sells_a_trunk_too(UserData.Currency currency, double price, double coinsLeft, bool isSold)
    {
        PlayFirstStart();
        var offer = Offer(CrateType.StoreGold);
        offer.SetPurchaseCurrency(currency);
        offer.GetSeasonCrateResource().purchasePrice = price;
        player.dazeVodaz = 50;
        // The lowest balance is kept because the trunk may itself bring coins, which would blur
        // what was paid. Without any change it stays at the starting 50.
        var lowest = player.dazeVodaz;
        player.onHardCurrencyChanged += (_, coins, _) => lowest = Math.Min(lowest, coins);
        screens.ShowDialogAsync<TrunkCardDialog>("TrunkCardDialog", true, false, dialog => dialog.Setup(offer));
        Play("wait 1\ntap TrunkCardDialog/buy\nwait 0.5");
        Assert.Equal((coinsLeft, isSold ? 1 : 0), (lowest, Opened(CrateType.StoreGold)));
        // Single also demands that the small dialog itself has gone.
        Assert.IsType(isSold ? typeof(CrateDialog) : typeof(HardCurrencyUpsellDialog), Assert.Single(screens.GetDialogs()));
    }

    [Fact]
    public void The_free_trunk_comes_back_after_four_hours()
    {
        EnterStore(season: 2);
        Play("tap season-timer/open");
        EmptyTrunk();
        // Tapping the countdown must open no trunk. A little of the four hours has passed by now,
        // hence 3h59m.
        Play("tap season-timer/countdown\nwait 1");
        Assert.StartsWith("3h59m", Helper.OnScreen("season-timer/time").First().Get<Text>()!.text);
        Assert.Null(screens.GetDialog<CrateDialog>());
        Play("tap close\nwait 1");
        clock.Advance(4 * 3600);
        Play(1);
        // Dialogs that come up after the long pause would cover the street, so they are closed at
        // each look until the free trunk is there and nothing more is loading.
        PlayUntil(() =>
        {
            screens.CloseAllDialogs();
            return Helper.Named("free-trunk") != null && !screens.isLoadingAsyncDialog;
        });
        Play("""
            wait 1
            tap free-trunk/trunk
            wait 1
            tap season-timer/open
            """);
        EmptyTrunk();
        Assert.Equal(2, Opened(CrateType.Timer));
    }

    [Fact]
    public void The_free_trunk_is_ready_in_the_very_moment_that_its_wait_ends()
    {
        EnterStore(season: 2);
        // Sets the last collection back by exactly the whole wait, so the time left is zero. That
        // limit must already count as ready.
        player.lastCrateCollectTime = TimerService.instance!.now.AddSeconds(-UserDataService.instance.timerCrateInSeconds);
        Stage.FindFirst<TimerTrunkCard>()!.Refresh();
        Assert.NotEmpty(Helper.OnScreen("season-timer/open"));
    }
}
