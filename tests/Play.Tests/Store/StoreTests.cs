/*
 * Checks what purchases with cider and daze coins cost and bring, how the daily cards change, and
 * how the store scrolls to what is asked for. The constructor runs before each test and opens a
 * street whose store day has just begun. Enter then sets the season, the purse and the first card,
 * and goes in, so the amounts in a test can be reckoned from its arguments. Scripts check what is
 * shown, and the asserts check what the player really has.
 */
namespace Gildenrow.Tests.Store;

/// <summary>The second season's store, by its real buttons and without a server.</summary>
public sealed class StoreTests : WholeGame
{
    public StoreTests()
    {
        // Must come before the street is opened, so that the start already finds no server.
        UseNetwork(new NobodyThere());
        OpenNewStreet();
        ReachGoals(3);
        // The shelf's day begins now.
        UserDataService.instance.SkipTime(24);
        Play(0.1f);
    }

    static StoreState shelf => UserDataService.instance.storeState!;
    static int CardsOf(string name) => UserDataService.instance.cards!.GetCardAmount(name);

    /// <summary>
    /// Seasons count from zero, so index 1 is the second. It is set before progress and shelf are
    /// read, and the card is put in its slot before the store opens and shows it.
    /// </summary>
    void Enter(double cider, double coins)
    {
        player.seasonIndex = 1;
        SeasonService.instance.UpdateActiveSeasonData();
        (progress.liquors, player.dazeVodaz) = (cider, coins);
        shelf.slot1CardData = Owned("noodle-cart").businessData!;
        Play("wait 0.2\ntap store\nwait 1");
    }

    [Fact]
    public void A_card_of_the_day_becomes_dearer_with_each_one()
    {
        // 14 - 5 = 9 cider are left, one less than the second card's price of 10.
        Enter(cider: 14, coins: 0);
        Play("""
            expect StoreBusinessCard/other-price 5
            tap StoreBusinessCard/buy
            wait 1
            expect StoreCardDialog/other-price 5
            tap StoreCardDialog/buy
            wait 0.4
            expect StoreCardDialog/other-price 10
            tap StoreCardDialog/too-dear
            wait 1
            expect BasicDialog/content This card costs 10 cider, and that is more than you have.
            key Escape
            wait 0.5
            """);
        Assert.Equal((9.0, 1), (progress.liquors, CardsOf("noodle-cart")));
        Play("tap StoreCardDialog/close\nwait 1\nexpect StoreBusinessCard/other-price 10");
    }

    [Fact]
    public void Every_day_there_are_new_cards_at_their_first_price()
    {
        Enter(cider: 100, coins: 0);
        Play("expect time 23h59m59s\nwait-for new-cards\ntap StoreBusinessCard/buy\nwait 1\ntap StoreCardDialog/buy\nwait 0.2");
        Assert.Equal(1, shelf.GetCardPurchases(Owned("noodle-cart").businessData!));
        // A day ends while the card's dialog is open. The dialog has to close by itself, and the
        // price count starts again at zero.
        UserDataService.instance.SkipTime(24);
        Play("wait 1.9\nwait-gone StoreCardDialog\nexpect time 23h59m59s");
        Assert.Equal(0, shelf.GetCardPurchases(Owned("noodle-cart").businessData!));
        Assert.Equal(3, shelf.cards.Distinct().Count());
        Play("tap StoreScreen/close\nwait 1\ntap store\nwait 1\nwait-gone new-cards");
    }

    [Fact]
    public void Somebody_new_changes_the_cards_but_not_the_countdown()
    {
        // With 23 of the shelf's 24 hours gone, the new cards must leave the last hour running
        // instead of starting another day.
        UserDataService.instance.SkipTime(23);
        shelf.UpdateCards();
        Enter(cider: 0, coins: 0);
        Play("expect time 59m59s");
    }

    [Fact]
    public void A_scroll_that_is_asked_for_on_the_street_waits_for_the_visit()
    {
        var store = (StoreScreen)ScreenManager.instance.GetScreenFromScreenID(ScreenID.Store)!;
        // Asked for while the store is closed: it mustn't open the store, but the next visit must
        // end at the daze coins.
        store.StartScrollToDazeVodazRoutine();
        Play("wait 1\nwait-gone StoreScreen 0");
        Enter(cider: 0, coins: 0);
        Play("wait 1\nexpect coins-100/price N/A");
        Assert.True(store.GetInChildren<ScrollView>()!.placement.worldRect.Contains(store.GetDazeVodazCard(0)!.placement.worldRect.center));
    }

    [Fact]
    public void The_way_to_the_free_trunk_is_found_on_a_slow_machine_too()
    {
        player.seasonIndex = 1;
        SeasonService.instance.UpdateActiveSeasonData();
        Play(0.2f);
        Stage.FindFirst<TimerTrunkAttract>()!.OnButtonClicked();
        // Ten frames of 0.3 seconds each. The scroll made in such coarse steps is then compared
        // with the place that ScrollToTrunkList reaches at the usual pace.
        for (var frame = 0; frame < 10; frame++)
            Stage.Step(0.3f);
        var store = ScreenManager.instance.storeScreen!;
        var found = store.GetInChildren<ScrollView>()!.normalisedPosition.Y;
        store.ScrollToTrunkList(0, CrateType.Timer);
        Play(2);
        Assert.Equal(store.GetInChildren<ScrollView>()!.normalisedPosition.Y, found, 0.01f);
    }

    [Fact]
    public void A_rounded_price_never_takes_more_than_there_is()
    {
        // 9.6 passes for the price of 10. Taking the full 10 would leave -0.4, so no more than the
        // purse holds may be taken.
        Enter(cider: 0, coins: 9.6);
        Play("tap cider-add\nwait 2\ntap cider-100/buy\nwait 1\ntap SmallCardDialog/buy");
        Assert.Equal(100, progress.liquors);
        Assert.InRange(player.dazeVodaz, 0, 0.7);
    }

    [Fact]
    public void A_crate_row_takes_its_price_only_while_the_player_has_it()
    {
        Enter(cider: 0, coins: 0);
        var offer = SeasonService.instance.currentSeasonData!.seasonCrates
            .First(crate => crate.purchaseCurrency == UserData.Currency.DazeVodaz);
        var row = Stage.Create<StoreDialogCrate>(AssetManager.Instance.GetAsset<Template>("StoreDialogCrate", null)!);
        var bought = new List<CrateData>();
        // Enough for one crate and one coin over, so the second press must buy nothing and find
        // the button switched off.
        player.dazeVodaz = offer.purchasePrice + 1;
        row.Setup(offer, bought.Add);
        row.HandleBuyButtonPressed();
        row.HandleBuyButtonPressed();
        Assert.Equal([offer.crateData!], bought);
        Assert.Equal((1.0, false), (player.dazeVodaz, row.GetInChildren<Button>()!.interactable));
    }

    [Fact]
    public void Cider_is_paid_for_once_and_flies_to_the_purse()
    {
        Enter(cider: 3, coins: 54);
        // The shown amount stays at 3 while the cider flies and reaches 103 only on arrival.
        Play("""
            tap cider-add
            wait 2
            tap cider-100/buy
            wait 1
            expect SmallCardDialog/quantity x100
            tap SmallCardDialog/buy
            wait 0.1
            expect cider-amount 3
            wait 4
            expect cider-amount 103
            """);
        Assert.Equal((103.0, 44.0), (progress.liquors, player.dazeVodaz));
    }

    [Fact]
    public void Who_lacks_daze_coins_is_shown_the_way_to_them()
    {
        // One daze coin short of the 10 that this card costs. The upsell must lead to the first
        // coin card without taking anything.
        Enter(cider: 0, coins: 9);
        Play("""
            tap cider-add
            wait 2
            tap cider-100/buy
            wait 1
            tap SmallCardDialog/buy
            wait 1
            tap HardCurrencyUpsellDialog/buy
            wait 2
            wait-gone HardCurrencyUpsellDialog
            """);
        Assert.Equal((0.0, 9.0), (progress.liquors, player.dazeVodaz));
        var window = ScreenManager.instance.storeScreen!.GetInChildren<ScrollView>()!.placement.worldRect;
        Assert.True(window.Contains(ScreenManager.instance.storeScreen.GetDazeVodazCard(0)!.placement.worldRect.center));
    }

    [Fact]
    public void Daze_coins_pay_for_the_cider_that_a_trunk_lacks()
    {
        // The trunk costs 250 cider. The one that is missing is paid for with one daze coin.
        Enter(cider: 249, coins: 1);
        var coins = new List<double>();
        player.onHardCurrencyChanged += (_, now, _) => coins.Add(now);
        Play("""
            tap season-silver-2/other
            wait 1
            tap TrunkConfirmDialog/buy
            wait 1
            expect BuySoftCurrencyCrateDialog/cider-amount 1
            expect BuySoftCurrencyCrateDialog/price 1
            tap BuySoftCurrencyCrateDialog/buy
            wait 1
            """);
        Assert.NotNull(ScreenManager.instance.GetDialog<CrateDialog>());
        // Looks at the first change alone: the coin was spent before anything else happened to the
        // purse.
        Assert.Equal(0, coins[0]);
        Assert.True(progress.liquors < 249);
    }
}
