/*
 * Plays offers, the pigeon post subscription and free gifts on the real screens, from the moment
 * they appear until the goods have arrived or the chance has passed. A test brings the game to a
 * season, tells the server with Order what to offer, opens the game at a chosen date and drives it
 * with Play scripts. Goals and shops are often changed straight in the data, and Fetch then makes
 * the service look again. Restart lets time pass while the game is closed, which is how last
 * chances, late deliveries and ended months are reached.
 */
using Gildenrow.Tests.Monkeys;

namespace Gildenrow.Tests.Store;

public sealed class OffersTests : WholeGame
{
    /// <summary>
    /// A Friday evening on which the weekend offer is already running: it shows 2d22h from here, so
    /// it ends on the Monday.
    /// </summary>
    static readonly DateTime Friday = new(2026, 3, 6, 19, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Looked up through player on each use, so that after a Restart it names the new game's data
    /// and not the closed game's.
    /// </summary>
    static UserProgressData town => player.permanentUserDataProgress!;
    static PlayTill till => (PlayTill)StoreService.instance!.storeController!;
    /// <summary>
    /// Null while there is no subscription, which the tests read as the end of the pigeon post.
    /// </summary>
    static Repeater? pigeons => town.repeaters.FirstOrDefault(repeater => repeater.repeaterDataName == "pigeon-post");

    static void Fetch() => ServiceLocator.instance.GetService<SeasonPromoService>()!.RefreshData();

    /// <summary>
    /// Closes the crate by code instead of opening it by hand. Settle has to follow before a test
    /// goes on with the street or counts the goods.
    /// </summary>
    void OpenParcel()
    {
        Play("wait-for StarterPackCrateDialog\nwait 0.5");
        Dialog<CrateDialog>()!.Close();
        Settle();
    }

    /// <summary>
    /// The new date is worked out after Close, so the game never sees the time between. Fractions
    /// are allowed: 0.01 hours are 36 seconds.
    /// </summary>
    void Restart(double hoursLater)
    {
        Close();
        OpenAt(Clock.utcNow.AddHours(hoursLater));
        Play(4);
        Settle();
    }

    [Fact]
    public void The_first_offer_is_taught_and_a_parcel_is_bought_at_its_last_chance()
    {
        PlayTo(season: 2);
        Order("offers", "on");
        OpenAt(Clock.utcNow.AddMinutes(1));
        town.easyGoalState.CompleteGoalIndex(1);
        var cider = town.liquors;
        Fetch();
        // The lesson on the first offer dims the screen, so this waits until it has begun before
        // the offer is tapped.
        PlayUntil(DimScreen.IsActive);
        Play("wait 1.5\ntap offer\nwait-for SeasonalPromoDialog\nwait 0.5");
        Play("expect SeasonalPromoDialog/price Free!\ntap SeasonalPromoDialog/buy");
        OpenParcel();
        Assert.Equal(cider + 50, town.liquors);
        Assert.Single(((CallRecorder)SwrveService.platform).calls, static call => call.subject == "ZRW.PromoPurchased.Main.Seasonal");

        town.businesses.First(shop => shop.businessData!.GetDataName() == "clock-workshop").isBuilt = true;
        Fetch();
        Play("wait-for offer");
        // 72 hours less one minute: at most a minute is left of this offer's three days, and the
        // start itself opens its dialog.
        Restart(hoursLater: 72 - 1 / 60d);
        (player.dazeVodaz, cider) = (10, town.liquors);
        // The first Escape brings up a dialog in between, and the second closes that one while the
        // offer stays open. The offer costs 24 daze coins, so with 10 the buy button leads to the
        // upsell.
        Play("""
            wait-for SeasonalPromoDialog 90
            wait 0.5
            expect SeasonalPromoDialog/time Closing soon
            key Escape
            wait-for BasicDialog
            wait 0.5
            key Escape
            wait 0.5
            tap SeasonalPromoDialog/buy
            wait-for HardCurrencyUpsellDialog
            wait 0.5
            tap HardCurrencyUpsellDialog/buy
            wait 1
            """);
        // The offer waits for the coins, also while the game is closed.
        Close();
        // The offer's last minute is long over by now, yet it has to open again, because its
        // purchase had been begun.
        ComeBack(hoursLater: 1);
        Assert.True(new Hand(Play).GoHome(static () => Dialog<PromoDialog>() != null));
        player.dazeVodaz = 100;
        Play("wait 0.5\ntap SeasonalPromoDialog/buy");
        OpenParcel();
        // 100 - 24 = 76 daze coins are left, and the parcel held 250 cider.
        Assert.Equal((76, cider + 250), (player.dazeVodaz, town.liquors));
        Assert.False(SeasonPromoController.instance.HasAnActivePromo());
    }

    [Fact]
    public void A_claimed_goal_brings_its_offer_and_a_restart_in_the_lesson_keeps_it()
    {
        PlayTo(season: 2);
        Order("offers", "on");
        OpenAt(Clock.utcNow.AddMinutes(1));
        var hand = new Hand(Play);
        GoalService.instance.CompleteGoal(GoalService.instance.easyGoal);
        Assert.True(hand.GoHome());
        // The first goal has no offer. It hangs on the next one, the goal that the test above
        // completes by its index 1.
        Assert.False(SeasonPromoController.instance.HasAnActivePromo());
        GoalService.instance.CompleteGoal(GoalService.instance.easyGoal);
        hand.GoHome(static () => Helper.Named("offer") != null);
        // Both conditions together mean that the lesson is running, so the Close below falls right
        // into it.
        PlayUntil(() => Helper.Named("offer") != null && DimScreen.IsActive());
        Close();
        OpenGame();
        Assert.True(hand.GoHome());

        var cider = town.liquors;
        Play("wait-for offer\nwait 1\ntap offer\nwait-for SeasonalPromoDialog\nwait 0.5\ntap SeasonalPromoDialog/buy");
        // Closes without opening the parcel. The 50 cider must have been saved with the purchase,
        // and the offer must not come back.
        Restart(hoursLater: 0.01);
        Assert.Equal((cider + 50, false), (town.liquors, SeasonPromoController.instance.HasAnActivePromo()));
    }

    [Fact]
    public void An_offer_that_is_let_go_at_its_last_chance_is_gone()
    {
        PlayTo(season: 3);
        OpenAt(new(2026, 3, 3, 8, 0, 0, DateTimeKind.Utc));
        Order("offers", "on");
        town.hardGoalState.CompleteGoalIndex(0);
        Fetch();
        Play("wait-for offer-time");
        // One minute before the end of an offer that lasts a day, so its dialog opens by itself as
        // the last chance.
        Restart(hoursLater: 24 - 1 / 60d);
        Play("wait-for SeasonalPromoDialog 90\nwait 0.5\ntap SeasonalPromoDialog/buy\nwait-for BasicDialog\nwait 0.5");
        Play("expect BasicDialog/content You need more cider for this one.");
        // Going home without having bought is what gives the offer up. It is then noted as
        // DISMISSED, so that it isn't shown again.
        Assert.True(new Hand(Play).GoHome());
        Assert.Equal(PromoRepoState.DISMISSED, town.userPromoStatus.GetPromoRepoState("303"));
        // The 0 allows no waiting: the button must be gone already.
        Play("wait-gone offer-time 0");
    }

    [Fact]
    public void An_authored_offer_needs_its_season_and_its_shop_and_asks_the_screen_only_now_and_then()
    {
        PlayTo(season: 2);
        OpenAt(Clock.utcNow.AddMinutes(1));
        var (shop, season) = (town.businesses.First(shop => !shop.isBuilt), SeasonService.instance.currentSeasonData!);
        // Seasons are counted from zero here: PlayTo(season: 2) leads to index 1, so 1 fits and
        // the 2 set below belongs to the season after.
        var offer = new SeasonalPromoData { _availableSeason = 1, _businessBuildTrigger = (BusinessData)shop.businessData! };
        offer._crateData.SetText("goal-bronze");
        Assert.False(offer.IsCriteriaMet(town, season));
        shop.isBuilt = true;
        Assert.True(offer.IsCriteriaMet(town, season));
        offer._availableSeason = 2;
        Assert.False(offer.IsCriteriaMet(town, season));

        // Asking has an effect: the first yes starts a pause, here of 5 seconds, and the second
        // question in the same moment gets a no.
        var entry = new PromoSequenceData(new SeasonPromo(new(JsonData.NewObject()), new()), 5, null, ScreenID.Map, static _ => { });
        Assert.Equal((true, false), (entry.CanShowPromo(), entry.CanShowPromo()));
        // Sets the date back an hour before six seconds pass. They must still be enough, so the
        // pause may not be reckoned from a date that now lies ahead.
        clock.Set(Clock.utcNow.AddHours(-1));
        clock.Advance(6);
        Assert.True(entry.CanShowPromo());
    }

    [Fact]
    public void One_refusal_at_the_start_takes_away_neither_offers_nor_the_pigeon_post()
    {
        PlayTo(season: 4);
        Order("offers", "on");
        // Each Refuser wraps the transport before it, so all three routes are covered, and each
        // refuses one request. They are in place before OpenAt because the requests of the start
        // are the ones to be refused.
        foreach (var route in (string[])["store/products", "promotions/global", "store/repeaters"])
            UseNetwork(new Refuser(WebRequest.transport, route, "MISSING_DATA", times: 1));
        OpenAt(Friday);
        Play("wait-for WeekendPromoDialog 90\nwait 0.5\nkey Escape\nwait 1\ntap collector-4/info\nwait-for subscribe");
        // The refusals themselves are reported as errors and are expected here; anything else that
        // was reported still fails the test.
        errors.RemoveAll(static error => error.Contains("MISSING_DATA"));
        Assert.Empty(errors);
    }

    [Fact]
    public void Without_a_catalogue_the_store_still_sells_what_is_authored()
    {
        PlayTo(season: 4);
        Order("offers", "on");
        UseNetwork(new Refuser(WebRequest.transport, "store/products", "MISSING_DATA", times: int.MaxValue));
        OpenAt(Friday);
        var coins = player.dazeVodaz;
        Play("tap daze-coins-add\nwait 1.5\ntap coins-500/buy\nwait-for sheet-first\ntap sheet-first\nwait-for PurchaseSuccessfulDialog");
        Assert.True(player.dazeVodaz > coins);
        errors.RemoveAll(static error => error.Contains("MISSING_DATA"));
        Assert.Empty(errors);
    }

    [Fact]
    public void A_weekend_offer_that_hung_at_the_till_arrives_once_after_its_end()
    {
        PlayTo(season: 4);
        OpenAt(Friday);
        Order("offers", "on");
        SleepUntil(Friday.AddSeconds(20));
        Play("wait-for WeekendPromoDialog 30\nwait 0.5\nkey Escape\nwait 0.5\ntap weekend-offer\nwait-for WeekendPromoDialog\nwait 0.5");
        var coins = player.dazeVodaz;
        // The till takes the order but doesn't hand it over, so the coins stay as they were until
        // the next start.
        till.hangs = true;
        Play("tap WeekendPromoDialog/buy\nwait-for sheet-first\ntap sheet-first\nwait 0.5");
        Assert.Equal(coins, player.dazeVodaz);
        // 90 hours after Friday 19:00 it is Tuesday 13:00, when the offer is over. What was
        // ordered in time must still come.
        Restart(hoursLater: 90);
        // The lower bound is one delivery. Two would bring at least 600, well above the range.
        Assert.InRange(player.dazeVodaz - coins, 300, 399);
        coins = player.dazeVodaz;
        // Another start must bring nothing more, and the till's ledger must have no open
        // transaction left.
        Restart(hoursLater: 0.01);
        Assert.Equal((coins, 0), (player.dazeVodaz, new TillLedger().transactions.Count));
    }

    [Fact]
    public void After_a_week_of_sleep_the_last_weekends_button_is_gone_before_the_new_offer_opens()
    {
        PlayTo(season: 4);
        Order("offers", "on");
        OpenAt(Friday);
        PlayUntil(static () => Helper.OnScreen("weekend-offer").Any());
        // The settings stay open over the week, so the old button can be looked for before Settle
        // clears the way for the new offer.
        Play("tap settings\nwait 0.5");
        SleepUntil(Friday.AddDays(7));
        Play(2);
        Assert.Empty(Helper.OnScreen("weekend-offer"));
        Settle();
        Play("wait-for weekend-offer\nexpect weekend-offer-time 2d22h");
    }

    [Fact]
    public void An_open_offer_of_a_wrong_date_closes_and_the_right_one_comes()
    {
        PlayTo(season: 4);
        Order("offers", "on");
        // 50 whole weeks ahead it is a Friday again, so a weekend offer opens for the wrong date
        // too.
        OpenAt(Friday.AddDays(50 * 7));
        Play("wait-for weekend-offer\ntap weekend-offer\nwait-for WeekendPromoDialog");
        clock.Set(Friday);
        // Nothing is tapped here: the dialog has to notice by itself that its weekend isn't the
        // present one.
        Play("wait-gone WeekendPromoDialog 90");
        Settle();
        Play("wait-for weekend-offer\nexpect weekend-offer-time 2d22h");
    }

    [Fact]
    public void A_built_shop_brings_its_offer_at_once_and_a_waiting_one_moves_up()
    {
        PlayTo(season: 3);
        OpenAt(new(2026, 3, 3, 8, 0, 0, DateTimeKind.Utc));
        Order("offers", "on");
        town.easyGoalState.CompleteGoalIndex(1);
        town.hardGoalState.CompleteGoalIndex(0);
        Fetch();
        PlayUntil(() => Slots() == "301 303");
        player.idleCurrency = 1e12;
        town.businesses.First(shop => shop.businessData!.GetDataName() == "cider-house").Build(true);
        Settle();
        // No Fetch comes before this: building the shop must bring 302 by itself. It takes the
        // place of 301, which waits and returns once 302 is bought.
        PlayUntil(() => Slots() == "302 303");

        (player.dazeVodaz, town.liquors) = (23, 0);
        HudManager.instance.promoAttractButton!.OnButtonPressed();
        Play("wait 1\ntap SeasonalPromoDialog/buy\nwait-for HardCurrencyUpsellDialog\nwait 0.5\nkey Escape\nwait 0.5");
        Assert.Equal((23, 0), (player.dazeVodaz, town.liquors));
        // The price exactly. With 23, one coin less, the upsell came and nothing was taken.
        player.dazeVodaz = 24;
        Play("tap SeasonalPromoDialog/buy");
        OpenParcel();
        Assert.Equal((0, 250, "301 303"), (player.dazeVodaz, town.liquors, Slots()));
        Restart(hoursLater: 25);
        Assert.Equal("", Slots());

        // Sorted, so the place on the screen doesn't matter, and empty when there is no slot. Each
        // slot found must hold a promo, or this throws.
        static string Slots() => string.Join(' ', HudManager.instance.sceneObject.GetAllInChildren<PromoSlot>()
            .Select(slot => slot.CurrentPromo!.GetReferenceName()).Order());
    }

    [Fact]
    public void The_fair_has_offers_of_its_own_that_pay_in_punch()
    {
        PlayToFair();
        var fair = player.eventUserDataProgress!;
        SleepUntil(FairOpens.AddDays(3).AddHours(1));
        Settle();
        Order("offers", "on");
        Fetch();
        ServiceLocator.instance.GetService<GlobalPromoService>()!.RefreshData();
        Play("wait-for WeekendPromoDialog 30\nwait 0.5\nexpect WeekendPromoDialog/title Last orders");
        var (cider, punch) = (town.liquors, fair.liquors);
        player.dazeVodaz = 45;
        Play("tap WeekendPromoDialog/buy");
        OpenParcel();
        Play("wait-gone weekend-offer");
        UserDataService.instance.AddIdleCurrency(EventService.instance.milestoneList!.thresholds[1].requiredAmount);
        Play(3);
        Settle();
        Play("wait-for offer\nwait 1\ntap offer\nwait 1\ntap SeasonalPromoDialog/buy\nwait-for sheet-first\ntap sheet-first");
        OpenParcel();
        // The punch of both parcels together. The town's cider must stay as it was, since offers
        // of the fair pay into the fair's own purse.
        Assert.Equal((100, cider, punch + 1750), (player.dazeVodaz, town.liquors, fair.liquors));
    }

    [Fact]
    public void The_covered_cart_sells_the_pigeon_post_until_the_server_withdraws_it()
    {
        PlayTo(season: 4);
        OpenAt(Clock.utcNow.AddMinutes(1));
        var coins = player.dazeVodaz;
        Play("tap collector-4/info\nwait-for subscribe\nwait 0.5\ntap subscribe\nwait-for sheet-first\ntap sheet-first");
        Play("wait-for manage\nwait 0.5\nkey Escape\nwait 1\ntap collector-4/collect\nwait 4");
        Assert.Equal(coins + 5, player.dazeVodaz);
        // 65 days are more than two months, so the subscription must have been renewed meanwhile
        // for its next date to lie ahead.
        Restart(hoursLater: 65 * 24);
        ExpectNextDate();
        // It was bought while the date was ahead.
        clock.Set(Clock.utcNow.AddDays(-400));
        ExpectNextDate();
        clock.Set(Clock.utcNow.AddDays(400));
        Order("subscription", "off");
        Restart(hoursLater: 0.01);
        Play("wait-gone collector-4 0\ntap store\nwait 1\nwait-gone subscription-banner 0");
        // Withdrawing takes the cart and the banner off the screen, but what has been bought stays
        // in the data.
        Assert.NotNull(pigeons);

        void ExpectNextDate() => Assert.InRange(till.GetSubscriptionInfo("com.gildenrow.pigeon_post").nextDate,
            Clock.utcNow, Clock.utcNow.AddDays(60));
    }

    [Fact]
    public void The_pigeon_post_ends_with_its_month_and_comes_back()
    {
        PlayTo(season: 4);
        OpenAt(Clock.utcNow.AddMinutes(1));
        Subscribe();
        Assert.True(RepeaterUtilities.IsRepeaterReadyToCollect(pigeons!.repeaterData!, UserData.Content.Permanent));
        Play("tap manage\nwait-for sheet-first\ntap sheet-first\nwait 0.5\ntap sheet-no");
        Restart(hoursLater: 29 * 24);
        Assert.NotNull(pigeons);
        // 29 and 2 make 31 days. The cancelled month was still running at the first restart and is
        // over at the second.
        Restart(hoursLater: 2 * 24);
        Assert.Null(pigeons);
        Subscribe();
        Assert.NotNull(pigeons);

        void Subscribe()
        {
            Play("wait 4\ntap store\nwait 1");
            ScreenManager.instance.storeScreen!.StartScrollToSubscriptionSection();
            Play("wait 2\ntap pigeon-post\nwait-for subscribe\nwait 0.5\ntap subscribe\nwait-for sheet-first\ntap sheet-first");
            Play("wait-for manage\nwait 0.5");
        }
    }

    [Fact]
    public void Free_coins_and_the_corner_shop_pay_once()
    {
        PlayTo(season: 3);
        OpenAt(Clock.utcNow.AddMinutes(1));
        var coins = player.dazeVodaz;
        Play("tap settings\nwait 0.5\ntap free-coins\nwait 0.5");
        foreach (var page in new[] { "page", "news", "pictures", "letter" })
            Play($"tap visit-{page}\nwait-for sheet-no\ntap sheet-no\nwait-for PurchaseSuccessfulDialog\nwait 0.5\nkey Escape\nwait 0.5");
        const string AskForGift = "key Escape\nwait 0.5\ntap corner-shop\nwait 0.5\ntap take\nwait-for sheet-first\ntap sheet-first";
        var server = WebRequest.transport;
        // The first request meets no server and must end in the closed notice without using up the
        // gift, which the second one then gets.
        UseNetwork(new NobodyThere());
        Play(AskForGift);
        PlayUntil(static () => Sheet.shown?.text == (string)Sheet.Words("sheet-webshop")["closed"]);
        WebRequest.transport = server;
        Play(AskForGift);
        Play("wait-for FreeRewardDialog 20\nwait 0.5\ntap take\nwait-gone corner-shop");
        Restart(hoursLater: 0.01);
        // Asks again for a reward that was already paid. If the restart had forgotten it, the sum
        // below would be more than 60.
        Play("tap settings\nwait 0.5\ntap letter\nwait-for sheet-no\ntap sheet-no\nwait 0.5");
        Assert.Equal(coins + 60, player.dazeVodaz);
    }
}
