/*
 * Checks what films and offers pay, how long their bonus lasts and when the next visitor comes.
 * Open brings a game to a season with a film ready, Restart closes and reopens it, and
 * CatchMossby, TapCalla and OpenOffers lead to the dialogs from which a test goes on. Cider and
 * coins are compared exactly, but idle earnings only within a few payouts, because frames go on
 * running between the readings. Many steps depend on the clock, so its jumps and the Settle calls
 * have to stay in their order.
 */
namespace Gildenrow.Tests.Ads;

/// <summary>Films, Calla, Mossby and the offers page, by real taps.</summary>
public sealed class FilmTests : WholeGame
{
    const double Hour = 3600;

    /// <summary>
    /// Looked up anew at each use, so it also fits the street that a Restart has loaded.
    /// </summary>
    static Business cart => player.businesses![0];
    static AdBonusData bonus => DataManager.instance.adBonusData;
    /// <summary>
    /// A tuple of values: a stored wallet stays as it was and can be compared with a later one.
    /// </summary>
    static (double cider, double coins) wallet => (player.softCurrency, player.dazeVodaz);
    static FloatingAdSettings mossby => RemoteConfigService.instance.FindSettings<FloatingAdSettings>("FloatingAd_Main");

    void Open(int season)
    {
        PlayTo(season);
        OpenAt(Clock.utcNow);
        WaitForFilm();
    }

    /// <summary>
    /// Negative hours set the clock back. Unlike Open it does not wait for a film.
    /// </summary>
    void Restart(double hoursLater = 0)
    {
        Close();
        OpenAt(Clock.utcNow.AddHours(hoursLater));
    }

    // His next visit comes now, and he pays cider and offers a film.
    void CatchMossby()
    {
        // With the weights of the other two rewards at 0 only cider is left, and a chance of 100
        // makes the film offer certain.
        var rewards = mossby.rewardSettings;
        (rewards.idle.weight, rewards.hard.weight, rewards.soft.adOfferChance) = (0, 0, 100);
        FrameTime.scale = 30;
        Play(2.1f);
        FrameTime.scale = 1;
        WaitForFilm();
        // No sleep: its welcome would cover him.
        clock.Advance(600);
        // 600 seconds are the longest pause between visits that the test of his endings allows, so
        // he is due by now.
        Play(1);
        Play("wait-for mossby\nwait 0.4\ntap mossby\nwait-for FloatingAdRewardDialog\nwait 0.3\nexpect FloatingAdRewardDialog/amount x5");
    }

    // She may stand anywhere in the street: the arrows lead to her.
    void TapCalla()
    {
        PlayUntil(() => Stage.FindFirst<SoftCurrencyAdCameraCrew>() != null);
        ScreenManager.instance.mapScreen!.ScrollToFrame(Stage.FindFirst<SoftCurrencyAdCameraCrew>()!.sceneObject, null);
        Play("wait 1.2\ntap CameraCrew/film-camera\nwait-for SoftCurrencyAdConfirmDialog\nwait 0.3");
    }

    void OpenOffers()
    {
        Play("tap store\nwait 0.3");
        // Scrolls by code, because the tap that follows needs the banner in view.
        ScreenManager.instance.storeScreen!.ScrollToOfferwallBanner(0, ScreenManager.instance.storeScreen.offerwallBannerObject);
        Play("wait 1.3\ntap offers-go\nwait-for OffersPageDialog\nwait 0.8");
    }

    [Fact]
    public void A_day_of_films_pays_to_the_coin()
    {
        Open(season: 4);
        player.idleCurrency = 1e9;
        // The cart has to collect by itself, or the hours away would bring nothing to measure.
        cart.PurchaseAutoCollect();
        Settle();
        // Both are taken before any film: the payout is the undoubled one that all later sums are
        // built on.
        var (payout, start) = (cart.GetCurrentPayout(), wallet);

        Play("tap video-ad\nwait-for VideoAdConfirmDialog\nwait 0.3\ntap watch\nwait-for FilmScreen\nwait 1");
        Play("tap skip\nwait-gone FilmScreen");
        // A skipped film gives no bonus and leaves the payout single.
        Assert.Equal((false, false, payout), (bonus.IsBonusActive(), AdMediation.instance.isAdPlaying, cart.GetCurrentPayout()));

        WaitForFilm();
        Play("tap video-ad\nwait-for VideoAdConfirmDialog\nwait 0.3\ntap watch");
        // Each film adds 4 hours, and the dialog that follows offers the next one. The loop sees 4
        // and 8, and the third film after it fills the 12. The 30 seconds allow for the time that
        // passes while playing.
        foreach (var hours in new[] { 4, 8 })
        {
            WatchFilm();
            Assert.InRange(bonus.GetBonusDuration(), hours * Hour - 30, hours * Hour);
            WaitForFilm();
            Play("tap VideoAdWithBonusConfirmDialog/watch");
        }
        WatchFilm();
        Play("expect VideoAdSuccessDialog/time 12h\ntap ok\nwait-for bonus-time");
        // Three films count, not four, since the skipped one is left out. The bonus touches the
        // payout but neither cider nor coins.
        Assert.Equal((2 * payout, start, 3), (cart.GetCurrentPayout(), wallet, player.userStatsState.numberOfVideoAdsWatched));

        // Twelve of thirteen hours pay double, and the welcome's film doubles it all.
        var (cash, bonusLeft, cycle) = (player.idleCurrency, bonus.GetBonusDuration(), cart.GetTimerDuration());
        Close();
        ComeBack(13);
        Play("wait-for WelcomeBackDialogWithAd");
        var away = player.idleCurrencyWhileAway;
        // All 13 hours pay once and the hours under the bonus once more: with nearly 12 left that
        // makes about 25 hours of payouts.
        Assert.Equal((13 * Hour + bonusLeft) / cycle * payout, away, 10 * payout);
        Assert.Equal(cash + away, player.idleCurrency, 10 * payout);
        Assert.False(bonus.IsBonusActive());
        WaitForFilm();
        Play("tap watch-video");
        WatchFilm();
        // The earnings were already paid on return, so the film adds the same sum a second time.
        Assert.Equal(cash + 2 * away, player.idleCurrency, 20 * payout);
        Play($"expect WelcomeBackDialogWithAdResult/amount {FormattingUtilities.GetFormattedNumber(2 * away)}");
        Settle();

        start = wallet;
        CatchMossby();
        Play("tap watch");
        WatchFilm();
        // The film turns the 5 on offer into 15 in all, not 5 and 15.
        Assert.Equal((start.cider + 15, start.coins), wallet);

        TapCalla();
        Play("tap watch");
        WatchFilm();
        Play("expect SoftCurrencyAdSuccessfulDialog/amount x20\ntap ok");
        // 15 from Mossby and 20 from Calla make the 35.
        Assert.Equal((start.cider + 35, start.coins), wallet);
        // Her next visit is drawn from 10 to 20 minutes ahead; 9.9 allows for the moments already
        // gone.
        Assert.InRange((player.softCurrencyAdAvailableTime - Clock.utcNow).TotalMinutes, 9.9, 20);

        OpenOffers();
        Play("tap offer-fight/claim\nwait-for offer-fight/claimed\nkey Escape\nwait-for OfferwallInfoDialog\nkey Escape\nkey Escape");
        Play("wait-for earned-coins");
        // Claiming on the page only puts the coins aside. They reach the wallet when the dialog
        // behind earned-coins is claimed, and until then they have to survive a restart.
        Assert.Equal((start.cider + 35, start.coins), wallet);
        Restart();
        Play("wait-for earned-coins\ntap earned-coins\nwait-for OfferwallCompleteDialog\nwait 0.3");
        Play("expect OfferwallCompleteDialog/amount 20\ntap claim");
        Assert.Equal((start.cider + 35, start.coins + 20), wallet);
        Restart();
        // Once claimed, the coins must not be offered again by the next start.
        Assert.Null(Helper.Named("earned-coins"));
        Assert.Equal((start.cider + 35, start.coins + 20), wallet);

        // Calla's wait outlives the restarts.
        Assert.Null(Stage.FindFirst<SoftCurrencyAdCameraCrew>());
        WaitForFilm();
        // 20 minutes are the longest wait checked above, so she must be back whatever was drawn.
        SleepUntil(Clock.utcNow.AddMinutes(20));
        Assert.NotNull(Stage.FindFirst<SoftCurrencyAdCameraCrew>());
        Assert.Empty(errors);
    }

    [Fact]
    public void An_offer_that_was_seen_done_can_be_claimed_when_the_street_has_begun_anew()
    {
        Open(season: 2);
        var stall = player.businesses!.First(static shop => shop.dataName == "flower-stall");
        player.idleCurrency = 1e9;
        stall.Purchase();
        // Enough customers to fulfil the flower offer, which is then seen as claimable but left
        // unclaimed.
        stall.AddCustomers(500, 0);
        Settle();
        OpenOffers();
        Play("wait-for offer-flowers/claim\nkey Escape");
        // The fifth season has no flower stall.
        (stall.level, player.permanentUserDataProgress!.seasonIndex) = (1, 4);
        // The new street can no longer show the 500 customers, so the claim must rest on what was
        // noted when the page was open.
        Restart();
        OpenOffers();
        Play("tap offer-flowers/claim\nwait-for offer-flowers/claimed");
    }

    [Fact]
    public void The_offers_ask_for_no_shop_that_the_seasons_street_goes_without()
    {
        Open(season: 5);
        OpenOffers();
        Assert.Null(Helper.Named("offer-flowers"));
        // Shows that the page is filled, so the missing flower offer is not just an empty list.
        Assert.NotNull(Helper.Named("offer-clocks"));
    }

    [Fact]
    public void Mossby_pays_once_however_his_offer_ends()
    {
        Open(season: 3);
        (Action end, int cider)[] endings =
        [
            (() => Play("key Escape"), 5),
            (() => Play("tap watch\nwait-for FilmScreen\nkey Escape\nwait-gone FilmScreen"), 5),
            (() => Restart(), 5),
            (() =>
            {
                Play("tap watch\nwait-for FilmScreen");
                // Closing during the film leaves the 5, just as escaping from it does.
                Restart();
            }, 5),
            (() =>
            {
                // When no film can be shown the player is not made to suffer for it: he gets the
                // full 15.
                Projector.instance.showOutcome = LateAnswer.Outcome.Fails;
                Projector.instance.showError = Projector.NoFill;
                Play("tap watch\nwait-for BasicDialog\nkey Escape");
            }, 15),
        ];
        // Each round catches him afresh, and the half second before the check would reveal a
        // second payment.
        foreach (var (end, cider) in endings)
        {
            var before = player.softCurrency;
            CatchMossby();
            end();
            Play(0.5f);
            Assert.Equal(before + cider, player.softCurrency);
            Assert.False(ScreenManager.instance.isDialogOpen);
            // Whatever the ending, the next visit is set 280 to 600 seconds ahead.
            Assert.InRange((player.currentUserDataProgress!.floatingAdAvailableTime - Clock.utcNow).TotalSeconds, 280, 600);
        }

        SleepUntil(Clock.utcNow.AddSeconds(600));
        // Nobody taps him this time. The time moves into the future again when he has gone
        // unanswered, now by intervalIfMissed.
        PlayUntil(() => player.currentUserDataProgress!.floatingAdAvailableTime > Clock.utcNow);
        Assert.InRange((player.currentUserDataProgress!.floatingAdAvailableTime - Clock.utcNow).TotalSeconds, mossby.intervalIfMissed - 1, mossby.intervalIfMissed);
        Assert.Null(Stage.FindFirst<SoftCurrencyAdCameraCrew>());
    }

    [Fact]
    public void Mossby_leaves_the_quay_also_when_he_came_behind_another_screen()
    {
        Open(season: 6);
        // As a character of the street he has a place on the quay, which must be hidden while he
        // floats.
        player.currentUserDataProgress!.AddCharacter(new Character((CharacterData)Person("mossby")), false, "test");
        var (floating, quay) = (Stage.FindFirst<FloatingAd>()!, ScreenManager.instance.mapScreen!.mainCharacterPanel!.GetPlaceOf("mossby")!);
        Play("tap characters\nwait 1");
        floating.PopUp(mossby, static () => { }, static () => { });
        Play("tap close\nwait 0.6");
        // The place stays active and is only transparent, so it has to be the opacity that is
        // checked here and again after he has left.
        Assert.Equal((true, true, 0), (floating.IsActive, quay.sceneObject.activeInHierarchy, quay.Get<OpacityGroup>()?.alpha));
        PlayUntil(() => !floating.IsActive);
        Play(1.2f);
        Assert.Equal(1, quay.Get<OpacityGroup>()?.alpha);
    }

    [Fact]
    public void Calla_comes_with_the_fourth_season_stays_after_a_close_and_leaves_when_declined()
    {
        Open(season: 3);
        Assert.Null(Stage.FindFirst<SoftCurrencyAdCameraCrew>());
        // Index 3 is the fourth season, the first in which she comes.
        UserDataService.instance.ResetOnAscension(3);
        Settle();
        var before = wallet;
        TapCalla();
        Play("key Escape");
        // Finding her again without moving the clock shows that Escape did not send her away.
        TapCalla();
        Play("tap decline");
        Assert.Null(Stage.FindFirst<SoftCurrencyAdCameraCrew>());
        Assert.Equal(before, wallet);

        UserDataService.instance.SkipTime(1);
        Play(0.2f);
        Assert.NotNull(Stage.FindFirst<SoftCurrencyAdCameraCrew>());
    }

    [Fact]
    public void A_clock_set_back_keeps_neither_Calla_nor_Mossby_away()
    {
        Open(season: 4);
        TapCalla();
        Play("tap decline");
        Restart(hoursLater: -9);
        Settle();
        // If the old times were kept, she would be more than 9 hours away and he likewise. Both
        // must fall back into their usual ranges.
        Assert.InRange((player.softCurrencyAdAvailableTime - Clock.utcNow).TotalMinutes, 0, 20);
        Assert.InRange((player.currentUserDataProgress!.floatingAdAvailableTime - Clock.utcNow).TotalMinutes, 0, 10);
    }

    [Fact]
    public void The_fair_has_its_own_bonus_and_Calla_comes_more_often_on_its_last_day()
    {
        PlayToFair();
        WaitForFilm();
        Play("tap video-ad\nwait-for VideoAdConfirmDialog\nwait 0.3\ntap watch\nwait-for FilmScreen");
        Assert.Contains(DataManager.instance.allEventBusinessesData, shop => shop.GetDataName() == Stage.FindFirst<FilmScreen>()!.shop);
        WatchFilm();
        Settle();
        // At the fair adBonusData is the fair's own, so the town's permanent bonus must stay
        // untouched.
        Assert.Equal((true, false), (bonus.IsBonusActive(), DataManager.instance.permanentAdBonusData.IsBonusActive()));

        UserDataService.instance.AddIdleCurrency(5e6);
        cart.PurchaseAutoCollect();
        // 20 hours before closing is within the last day, which shortens Calla's pauses.
        SleepUntil(FairCloses.AddHours(-20));
        Play("wait-for WelcomeBackDialogWithAd");
        WaitForFilm();
        Play("tap watch-video");
        WatchFilm();
        Play("wait 0.5");
        Assert.Equal("fair-ticket", Helper.Named("heap")!.Get<Image>()!.sprite!.name);
        Play("tap WelcomeBackDialogWithAdResult/collect");
        Settle();
        var punch = player.softCurrency;
        TapCalla();
        Play("tap watch");
        WatchFilm();
        // Her film pays 15 here instead of the 20 in town, and she returns after 3 to 6 minutes
        // instead of 10 to 20.
        Assert.Equal(punch + 15, player.softCurrency);
        Assert.InRange((player.softCurrencyAdAvailableTime - Clock.utcNow).TotalMinutes, 2.9, 6);

        // The flower stall stands in town.
        Settle();
        OpenOffers();
        Play("tap offer-flowers/go");
        PlayUntil(() => !IsAtFair());
        Assert.Empty(errors);
    }

    [Fact]
    public void A_sleep_past_the_end_of_the_bonus_pays_its_hours_double()
    {
        Open(season: 2);
        player.idleCurrency = 1e6;
        cart.PurchaseAutoCollect();
        var (payout, cycle) = (cart.GetCurrentPayout(), cart.GetTimerDuration());
        VideoAdButtonUtils.GiveVideoReward();
        Settle();
        // Read directly before the sleep, so that little of the bonus runs off unmeasured.
        var (cash, bonusLeft) = (player.idleCurrency, bonus.GetBonusDuration());
        SleepUntil(Clock.utcNow.AddHours(9));
        Play("wait-for WelcomeBackDialogWithAd\nwait-gone bonus-time");
        // One film gives about 4 hours, so 9 hours of sleep pay like 13.
        Assert.Equal(cash + (9 * Hour + bonusLeft) / cycle * payout, player.idleCurrency, 6 * payout);
    }

    [Fact]
    public void The_sales_bubble_and_the_upsell_lead_to_the_offers_and_a_providers_gift_pays_once()
    {
        PlayTo(3);
        // A Saturday, since the sale is on at the weekend.
        OpenAt(new(2026, 3, 7, 9, 0, 0, DateTimeKind.Utc));
        player.ResetFreeTrunkCrateTimer();
        Play("wait-for sale-coin 40\ntap store-bubble/bubble\nwait 1.6\nwait-for OfferwallBanner/sale\ntap offers-picture");
        Play("wait-for OffersPageDialog");
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        Settle();
        // Once the offers have been seen, the bubble no longer advertises them.
        Assert.Null(Helper.Named("sale-coin"));

        HardCurrencyUpsellDialog.Open();
        Play("wait-for free\nwait 0.3\ntap free\nwait-for OffersPageDialog");
        Settle();

        var coins = player.dazeVodaz;
        // The gift is laid down at the server, and the game learns of it only in its exchange with
        // it, hence the save and the long wait.
        Order("gift", GenericStore.instance.uid, "earned", """{"source": "trialPay", "creditItems": {"hardCurrency": 25}}""");
        UserService.instance.SaveData();
        Play("wait-for OfferwallCompleteDialog 70\nwait 0.3\nexpect OfferwallCompleteDialog/amount 25\ntap claim");
        Assert.Equal(coins + 25, player.dazeVodaz);
    }

    [Fact]
    public void The_weekends_errands_pay_double_and_an_unclaimed_dialog_gives_its_coins_back()
    {
        PlayTo(3);
        OpenAt(new(2026, 3, 7, 9, 0, 0, DateTimeKind.Utc));
        var coins = player.dazeVodaz;
        OpenOffers();
        Play("wait-for OffersPageDialog/sale\ntap offer-newsreel/watch\nwait-for FilmScreen");
        // The film that was left early does not count, so three whole ones must follow before the
        // claim.
        Play("key Escape\nwait-gone FilmScreen\ntap offer-newsreel/watch");
        for (var film = 0; film < 3; film++)
            WatchFilm();
        Play("tap offer-newsreel/claim\nwait-for offer-newsreel/claimed\ntap offer-news/go\nwait-for NewsDialog\nwait 0.3\nkey Escape");
        Play("tap offer-news/claim\nwait-for offer-news/claimed\ntap offer-clocks/go\nwait-for OfferwallInfoDialog\nkey Escape");

        Play("tap earned-coins\nwait-for OfferwallCompleteDialog");
        // Closed from code the dialog pays nothing, and earned-coins must come back. Escape by the
        // player, below, does pay.
        ScreenManager.instance.CloseAllDialogs();
        Assert.Equal(coins, player.dazeVodaz);
        Play("wait 0.3\ntap earned-coins\nwait-for OfferwallCompleteDialog\nkey Escape\nwait 2");
        // The 8 are both claimed offers together at the doubled rate. The count with offset must
        // agree, or coins would still be held back from the display.
        Assert.Equal((coins + 8, coins + 8),
            (player.dazeVodaz, UserDataService.instance.GetCurrencyQuantityWithOffset(UserData.Currency.DazeVodaz)));
        Assert.Empty(errors);
    }
}
