/*
 * Plays the business side of a running game: renovations, automation, trades, repeaters, time
 * skips and credits. The constructor opens a new street, and as xUnit builds a fresh instance per
 * test, no test starts on another's street object. A test sets its state directly on `progress`
 * and `player`, drives the screens with short scripts handed to Play, whose expect and wait lines
 * check what is shown, and then compares the stored numbers. Scripts and direct changes take
 * turns, so a change has to stand before the Play call that is meant to see it.
 */
namespace Gildenrow.Tests.Businesses;

public sealed class BusinessScreensTests : WholeGame
{
    public BusinessScreensTests() => OpenNewStreet();

    /// <summary>
    /// Reads and writes go straight through to the player's progress, so an assertion after a
    /// purchase sees what the game left there.
    /// </summary>
    static double cash { get => progress.cash; set => progress.cash = value; }

    /// <summary>
    /// Sets purchased and isBuilt together, without going through the buying screens, so a test can
    /// begin at the step it is about.
    /// </summary>
    static Business Built(string name, int renovation = 1)
    {
        var business = Owned(name);
        business.purchased = business.isBuilt = true;
        business.cardUpgradeLevel = renovation;
        return business;
    }

    static void GiveCards(Business business, int amount) => UserDataService.instance.cards!.AddCards(business.businessData!, amount, false);

    /// <summary>
    /// The step to level 2 takes 4 cards and 10 cider: 5 - 4 leaves 1 card and 25 - 10 leaves 15
    /// cider. The long wait lets the game find its own way back to the map, which the last
    /// assertion checks.
    /// </summary>
    [Fact]
    public void A_renovation_costs_cards_and_cider_and_changes_the_house()
    {
        var noodles = Owned("noodle-cart");
        GiveCards(noodles, 5);
        progress.liquors = 25;
        Play("""
            tap businesses
            wait 1
            tap noodle-cart/renovate
            wait 1
            expect payout-next x2
            tap UpgradeBusinessDialog/renovate
            wait 6
            """);
        Assert.Equal((2, 1, 15.0), (noodles.cardUpgradeLevel, noodles.GetNumberOfOwnedCards(), progress.liquors));
        Assert.Equal(ScreenID.Map, ScreenManager.instance.currentScreenID);
    }

    /// <summary>
    /// With 1 of 4 cards and no cider, 3 cards and 10 cider are missing, and together they cost 4
    /// coins: 50 - 4 = 46. The card already held is spent too, so the count ends at 0.
    /// </summary>
    [Fact]
    public void Missing_cards_and_cider_can_be_paid_with_daze_coins()
    {
        var noodles = Owned("noodle-cart");
        GiveCards(noodles, 1);
        player.seasonIndex = 1;
        player.dazeVodaz = 50;
        Play("""
            tap businesses
            wait 1
            tap noodle-cart/renovate
            wait 1
            expect missing-cards 3
            expect missing-cider 10
            expect price 4
            tap buy
            wait 6
            """);
        Assert.Equal((2, 0, 0.0, 46.0), (noodles.cardUpgradeLevel, noodles.GetNumberOfOwnedCards(), progress.liquors, player.dazeVodaz));
    }

    /// <summary>
    /// The number of row objects has to be the same after the list has been moved far down and
    /// back, although another business is shown down there. A list that kept what it had made would
    /// end with more rows.
    /// </summary>
    [Fact]
    public void Rows_are_there_only_while_they_can_be_seen()
    {
        Play("tap businesses\nwait 1");
        var rows = Stage.FindAll<BusinessUpgradePanelItem>().Count;
        Assert.InRange(rows, 4, 6);
        Play("scroll -40\nwait 2\nexpect sky-pier/business-name Sky pier\nscroll 40\nwait 2\nexpect noodle-cart/business-name Noodle cart");
        Assert.Equal(rows, Stage.FindAll<BusinessUpgradePanelItem>().Count);
    }

    [Fact]
    public void A_business_card_counts_towards_the_next_renovation()
    {
        var noodles = Owned("noodle-cart");
        var template = new AssetReferenceTemplate();
        template.SetText("BusinessCard");
        var card = Stage.Create<BusinessCardDisplay>(template.asset!, ScreenManager.instance.effectsContainer);
        Business? pressed = null;
        card.SetCardPressedListener(business => pressed = business);
        card.Setup(noodles.businessData!, CardProgressDisplayMode.PROGRESS_BAR);
        // The cards arrive after Setup, so 3/4 shows that the count follows a change made while
        // the card is already up.
        GiveCards(noodles, 3);
        Play("wait 0.5\nexpect BusinessCard/card-name NOODLE CART\nexpect BusinessCard/count 3/4\ntap BusinessCard");
        Assert.Same(noodles, pressed);
    }

    [Fact]
    public void Automation_tells_what_it_lacks_and_follows_the_cash()
    {
        player.seasonIndex = 1;
        // The season index is set first and the service updated after it, because the price below
        // is read from the service's current season data.
        SeasonService.instance.UpdateActiveSeasonData();
        var flowers = Built("flower-stall");
        var entry = SeasonService.instance.currentSeasonData!.GetActiveBusinessData(flowers.businessData)!;
        var price = entry.autoCollectCost!.Evaluate();
        Play(
            "tap businesses\nwait 0.5\ntap close\nwait 0.5\ntap flower-stall/automate\nwait 1\n"
            + "expect BuyAutoCollectDialog/buy Get trunks\nexpect requirement-text <#900000FF>Req: Mirelle lvl 1");

        // The dialog stays open while Mirelle joins and the cash changes, so the requirement's new
        // colour and the locked button show that it keeps up by itself. One unit of cash too
        // little is the nearest case that must still refuse the tap.
        progress.AddCharacter(new Character(Person("mirelle")), false, "", "");
        cash = price - 1;
        Play("wait 1\nexpect requirement-text <#000000FF>Req: Mirelle lvl 1\nwait-for locked\ntap buy");
        Assert.False(flowers.hasAutoCollect);

        // Exactly the price is enough, and it leaves 0 cash.
        cash = price;
        Play("wait-for BuyAutoCollectDialog/automate\ntap buy\nwait 1\nwait-gone BuyAutoCollectDialog");
        Assert.Equal((true, 0.0), (flowers.hasAutoCollect, cash));
    }

    [Fact]
    public void Somebody_comes_to_trade_in_every_season()
    {
        // The first season's only trader moves in with the lesson on swaps.
        Owned("bakery").purchased = Owned("bakery").isBuilt = true;
        progress.AddCharacter(new Character(Person("tobben")), false, "test");
        // The player's own season index is the loop variable, so the services see seasons 0 to 8
        // in turn without a separate assignment.
        for (player.seasonIndex = 0; player.seasonIndex < 9; player.seasonIndex++)
        {
            SeasonService.instance.UpdateSeason();
            // The reset comes before the search, so that a trade found in the season before can't
            // satisfy the check.
            progress.tradeState.Reset(true);
            TradeService.instance.UpdateAvailableTrades(UserData.Content.Permanent);
            Assert.NotNull(progress.tradeState.currentTradeData);
        }
    }

    [Fact]
    public void A_trade_is_made_when_its_reward_has_been_seen()
    {
        var noodles = Owned("noodle-cart");
        progress.liquors = 99;
        // Plants a known trade, 100 cider for 4 noodle cart cards, so the numbers below don't hang
        // on which trade the game would pick.
        UserDataService.instance.tradeState!.currentTradeData = RuntimeTradeData.Create(Person("dakko"),
            false, 100, UserData.Currency.Liquor, null,
            4, UserData.Currency.None, noodles.businessData);
        TradeService.instance.RefreshTrades();
        Play("scroll -40\nwait 2\ntap quay-3-trade\nwait 1\nexpect takes You have 99\nexpect gives You have 0/4\ntap yes");
        Assert.Equal(99, progress.liquors);

        // At 99 the first yes changed nothing. At 100 it opens the reward, but until ok is tapped
        // the stored amounts stay at 100 cider and 0 cards; payment and cards then change hands
        // together.
        progress.liquors = 100;
        // Told is what the player will have once it's handed over.
        Play("tap yes\nwait 1\nexpect you-have You have 4/4");
        Assert.Single(Stage.FindAll<AmountCard>());
        Assert.Equal((100.0, 0), (progress.liquors, noodles.GetNumberOfOwnedCards()));
        Play("tap ok\nwait 1\nwait-gone quay-3-trade");
        Assert.Equal((0.0, 4), (progress.liquors, noodles.GetNumberOfOwnedCards()));
    }

    [Fact]
    public void Nobody_else_comes_between_a_deal_and_its_reward()
    {
        progress.liquors = 100;
        UserDataService.instance.tradeState!.currentTradeData = RuntimeTradeData.Create(Person("dakko"),
            false, 100, UserData.Currency.Liquor, null,
            4, UserData.Currency.None, Owned("noodle-cart").businessData);
        TradingDialog.Open();
        Play("wait 1");
        // The handler is called directly and a new trade is announced before another frame is
        // played, which is the moment when the pending deal could be lost. It must still end with
        // 100 cider paid and 4 cards received.
        Dialog<TradingDialog>()!.HandleYesButtonPress();
        TradeService.instance.HandleTradeAvailable();
        Play("wait 1\ntap ok\nwait 1");
        Assert.Equal((0.0, 4), (progress.liquors, Owned("noodle-cart").GetNumberOfOwnedCards()));
    }

    [Fact]
    public void A_repeater_is_collected_from_once_a_cycle()
    {
        progress.AddRepeater(new Repeater(Person("orrins-cart")), false, "", "");
        Play("wait 1\nscroll -40\nwait 2\ntap collector-1/collect\nwait 2\nexpect collector-1/amount 15\nwait-gone collector-1/collect");
        Assert.Equal(15, progress.liquors);
        // Three hours, in seconds, bring the collect button back after the first collection took
        // it away.
        RepeaterUtilities.SimulateTime(3 * 3600);
        Play("wait-for collector-1/collect");
    }

    [Fact]
    public void A_repeater_shows_no_card_below_the_dim_of_its_own_reveal()
    {
        var cart = new Repeater(Person("orrins-cart"));
        progress.AddRepeater(cart, false, "", "");
        Play("wait 1\nscroll -40\nwait 2\ntap collector-1/collect\nwait-gone collector-1/collect");
        ScreenManager.instance.mapScreen!.ShowCharacterReveal(cart.repeaterData!);
        // The tap has to wait for the dim, since the test is about a repeater that lies below it.
        // An empty dialog list means that the tap did not reach the info button.
        PlayUntil(DimScreen.IsActive);
        Play("wait 1\ntap collector-1/info\nwait 0.5");
        Assert.Empty(ScreenManager.instance.GetDialogs());
    }

    [Fact]
    public void A_time_skip_pays_what_it_promised_when_the_cash_has_landed()
    {
        var noodles = Owned("noodle-cart");
        // The running cycle could end during the purchase, and pay too.
        PlayUntil(() => !noodles.IsProducing());
        // The finished cycle is collected and a new one started before cash is set to 5, so the
        // earnings don't disturb the sum: 5 + 57,600 = 57,605.
        noodles.CollectProduction(false);
        noodles.StartProduction();
        noodles.hasAutoCollect = true;
        player.dazeVodaz = 30;
        cash = 5;
        var card = DataManager.instance.storeConfigurationData!.timeSkipList.First(skip => skip.timeSkipRewardLength == 24);
        ScreenManager.instance.ShowDialogAsync<TimeSkipConfirmDialog>(
            "TimeSkipConfirmDialog", true, false, dialog => dialog.Setup(new(card, null, new("", 0))));
        Play("wait 1\nexpect buy 30\nexpect TimeSkipConfirmDialog/amount 57.60K\ntap buy\nwait 0.5");
        // The money is stored as soon as it is bought, while the display goes on showing 5 until
        // the player has collected. Stored and shown amounts are therefore compared again at the
        // end.
        Assert.Equal((0.0, 57605.0), (player.dazeVodaz, cash));
        Play(
            "expect cash-amount 5 <size=60%></size>\nwait 1\nexpect later 24 hours later…\ntap go\nwait 1\n"
            + "expect TimeSkipCompleteDialog/amount 57.60K\ntap collect\nwait 3");
        Assert.Equal(cash, UserDataService.instance.GetCurrencyQuantityWithOffset(UserData.Currency.Cash));
        Assert.False(ScreenManager.instance.isDialogOpen);
    }

    [Fact]
    public void Cash_held_back_for_a_skip_shows_even_if_nobody_watches()
    {
        // The offset makes the display show 100 less than is stored. Its group is handed to the
        // dialog, which has to give it back even when it is closed from outside and no button is
        // pressed.
        var group = UserDataService.instance.AddCurrencyOffset(UserData.Currency.Cash, -100);
        var card = DataManager.instance.storeConfigurationData!.timeSkipList[0];
        ScreenManager.instance.ShowDialogAsync<TimeSkipLaterDialog>("TimeSkipLaterDialog",
            true, false, dialog => dialog.Setup(new(card, null, 100), group));
        Play("wait 0.5");
        ScreenManager.instance.CloseAllDialogs();
        Play("wait 0.1");
        Assert.Equal(0, UserDataService.instance.GetCurrencyOffset(UserData.Currency.Cash, UserData.Content.Permanent));
        Play("wait 0.5\ntap settings");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    public void Every_gift_can_be_thanked_for(int items)
    {
        // The sequence is lazy, so the credits are created when the dialog goes through them. One
        // and nine items try a short and a long list.
        var credits = Enumerable.Range(0, items).Select(_ => Credit.Create("cash", JsonData.Parse("2500000"), ""));
        ScreenManager.instance.ShowDialogAsync<BaseCreditDialog>("CreditDialog", true, false, dialog =>
            dialog.Show(credits, "Sorry about last night’s power cut."));
        Play("wait 1\nexpect credit-text 2.50M\ntap CreditDialog/ok\nwait 0.5\nwait-gone CreditDialog");
    }
}
