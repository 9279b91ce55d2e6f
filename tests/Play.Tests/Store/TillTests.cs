/*
 * Plays purchases at the till, from the price on the card to the goods in the purse and the closed
 * transaction in the ledger. Begin plays a first start, while Open and Restart load what is saved
 * and let a test set up till and pricing as the store starts. Order asks for a product in code and
 * returns a Buyer that notes the answers; Buy also accepts the till's sheet, and TakeThanks
 * collects. Many tests break off between paying, granting, saving and confirming, and the rule
 * they check is that goods come once and that a transaction stays open until they are granted and
 * saved.
 */
using System.IO;
using System.Net.Http;
using System.Threading;

namespace Gildenrow.Tests.Store;

public sealed class TillTests : WholeGame
{
    const string Pocketful = "com.gildenrow.coins_500";

    static StoreService store => StoreService.instance!;
    /// <summary>
    /// Looked up on each use, because a Restart brings a new till. A switch such as hangs is gone
    /// with the old one and must be set again if it is still wanted.
    /// </summary>
    static PlayTill till => (PlayTill)ServiceLocator.instance.GetService<PlatformPurchasingService>()!.till;
    static PlayPricing pricing => (PlayPricing)ServiceLocator.instance.GetService<DynamicPricingService>()!.pricing;
    /// <summary>
    /// Makes a new ledger for each count, so it tells what is stored and not what the running till
    /// remembers. Zero means that each purchase has been confirmed.
    /// </summary>
    static int openAtTheTill => new TillLedger().transactions.Count;

    /// <summary>
    /// Keeps successes, as product ids, and failures, as the names of error types, in one list.
    /// Comparing the whole list therefore also shows an answer that came twice or one too many.
    /// </summary>
    sealed class Buyer : IPendingPurchaseListener
    {
        public List<string> heard { get; } = [];

        public void OnPurchaseFulfilled(IProduct product) => heard.Add(product.productId);
        public void OnError(StoreServiceException error) => heard.Add(error.purchaseError.type.ToString());
    }

    /// <summary>
    /// Passes requests on to the real transport and changes the replies on their way back, so the
    /// game reads its configuration with the pricing switched on.
    /// </summary>
    sealed class PricingSwitchedOn(HttpMessageInvoker server) : HttpMessageHandler
    {
        protected override async System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(HttpRequestMessage request,
            CancellationToken cancel)
        {
            var reply = await server.SendAsync(request, cancel).ConfigureAwait(false);
            var text = await reply.Content.ReadAsStringAsync(cancel).ConfigureAwait(false);
            // Matches the exact text without spaces; a reply without it keeps its wording. The new
            // content also replaces the old content's headers.
            reply.Content = new StringContent(text.Replace("\"wappier\":false", "\"wappier\":true"));
            return reply;
        }
    }

    /// <param name="prepare">Sets the stand-ins before the store starts.</param>
    void Open(Action? prepare = null)
    {
        OpenGame();
        // The service exists before it is initialised. In this gap prepare can still decide how
        // the till starts, which would be too late once the street is reached.
        PlayUntil(() => StoreService.instance != null);
        prepare?.Invoke();
        // After a day away the login rewards may lie over the street. Waiting for the street alone
        // would then never end, so the present is taken first.
        PlayUntil(() => (IsOnTheStreet() || Dialog<LoginRewardsDialog>() != null) && Preloader.current == null);
        if (!IsOnTheStreet())
            TakePresent();
        Play(0.5f);
    }

    void Restart(Action? prepare = null)
    {
        Close();
        Open(prepare);
    }

    /// <summary>
    /// Waits for the store as well as the street, since its callers order in code straight away and
    /// need the products to be known.
    /// </summary>
    void Begin()
    {
        PlayFirstStart();
        PlayUntil(() => store.isInitialized && Preloader.current == null);
    }

    /// <summary>
    /// Leaves the till's sheet open, so that the test decides whether to accept, refuse or close
    /// it. The name must be in the purchase configuration. The type tells the store what kind of
    /// goods to grant.
    /// </summary>
    Buyer Order(string name, GameProductType type = GameProductType.DazeVodaz)
    {
        var buyer = new Buyer();
        store.PurchaseProduct(DataManager.instance.purchaseConfigurationData.GetStoreProductByReferenceName(name)!, type, buyer);
        return buyer;
    }

    void Buy(string name, GameProductType type = GameProductType.DazeVodaz)
    {
        Order(name, type);
        Play("wait-for sheet-first\ntap sheet-first");
    }

    /// <summary>
    /// The three seconds at the end let the collected goods arrive in the shown amounts.
    /// </summary>
    void TakeThanks() => Play("wait-for PurchaseSuccessfulDialog\nwait 0.5\ntap PurchaseSuccessfulDialog/collect\nwait 3");

    [Fact]
    public void A_day_at_the_store()
    {
        PlayTo(season: 3);
        Open();
        (player.dazeVodaz, player.currentUserDataProgress!.liquors) = (0, 0);
        player.ResetFreeTrunkCrateTimer();
        var shelf = UserDataService.instance.storeState!;
        shelf.slot1CardData = player.businesses![0].businessData;
        Play("""
            tap daze-coins-add
            wait 1.5
            expect coins-500/price $0.99
            expect coins-500/badge-text −19%
            expect coins-1200/ribbon-text Favourite
            tap coins-500/buy
            wait-for sheet-no
            expect sheet-title The play till
            key Escape
            wait-gone ActivityIndicatorDialog
            wait 0.3
            """);
        // Closing the sheet must leave nothing behind, neither coins nor an open transaction.
        Assert.Equal((0, 0), (player.dazeVodaz, openAtTheTill));

        // The amount on the screen is still 0 while the purse already holds 100: the goods are
        // granted before the thanks are collected, and the display follows later.
        Play("tap coins-2500/buy\nwait-for sheet-first\ntap sheet-first\nwait-for PurchaseSuccessfulDialog\nexpect daze-coins-amount 0");
        Assert.Equal((100, 0), (player.dazeVodaz, openAtTheTill));
        TakeThanks();
        // The pack is refused once and then bought, so a refusal mustn't use up an offer that can
        // be bought a single time.
        Play("""
            expect daze-coins-amount 100
            tap cider-add
            wait 1
            tap StoreFirstPackCard/buy
            wait-for sheet-no
            tap sheet-no
            wait 0.3
            tap StoreFirstPackCard/buy
            wait-for sheet-first
            tap sheet-first
            wait-gone StoreFirstPackCard
            """);
        TakeThanks();
        // From 100 daze coins, 500 cider for 45 leave 55. The cider goes from 250 to 750 and,
        // after two cards for 5 and 10, to 735. The 2000 cider are then too dear and lead to the
        // upsell, which takes nothing.
        Play("""
            expect cider-amount 250
            tap cider-500/buy
            wait 0.6
            tap SmallCardDialog/buy
            wait 0.3
            tap StoreScreen/close
            wait 0.3
            tap store
            wait 0.6
            tap StoreBusinessCard/buy
            wait 0.6
            tap StoreCardDialog/buy
            tap StoreCardDialog/buy
            key Escape
            wait 0.3
            tap cider-add
            wait 1.5
            tap cider-2000/buy
            wait 0.6
            tap SmallCardDialog/buy
            wait 0.6
            tap HardCurrencyUpsellDialog/buy
            wait 1
            """);
        Assert.Equal((55, 735), (player.dazeVodaz, player.softCurrency));

        // The order is paid for but not handed over. After the restart the pack's 150 daze coins
        // come on top of the 55, which makes 205.
        till.hangs = true;
        Play("tap coins-6500/buy\nwait-for sheet-first\ntap sheet-first\nwait 1");
        Assert.Equal(55, player.dazeVodaz);
        Restart();
        TakeThanks();
        Play("expect daze-coins-amount 205\nwait-gone store-bubble/bubble 0");

        Close();
        // More than a day, so there are new cards, their purchase count is back at zero and the
        // free trunk can be taken again.
        clock.Advance(25 * 3600);
        Open();
        // One entry after two further starts: the late delivery was granted a single time.
        Assert.Single(player.grantedPurchases, purchase => purchase.productId.EndsWith("6500"));
        Play("wait 1\ntap store-bubble/bubble\nwait 1.5\nwait-for new-cards\nwait-gone StoreFirstPackCard 0");
        var trunk = ScreenManager.instance.storeScreen!.storeTrunkLists[0].GetTrunkObjectForType(CrateType.Timer, false)!;
        Assert.True(trunk.GetInParents<ScrollView>()!.placement.worldRect.Contains(trunk.placement.worldRect.center));
        Assert.Equal(0, UserDataService.instance.storeState!.GetCardPurchases(player.businesses![0].businessData!));
        Assert.True(BaseGameController.instance.user!.purchased);
        Assert.Empty(errors);
    }

    [Fact]
    public void However_the_game_ends_the_goods_come_once()
    {
        Begin();
        var before = player.dazeVodaz;

        // Granted, but never saved.
        UserService.instance.SaveDataLocalSync();
        BaseGameController.instance.settings.BlockSaving(this);
        // The till announces the same purchase two times, which must still bring 25 and not 50.
        till.reportsTwice = true;
        Buy("coins_500");
        TakeThanks();
        // The coins are in the purse, but the transaction has to stay open as long as they aren't
        // saved.
        Assert.Equal((before + 25, 1), (player.dazeVodaz, openAtTheTill));
        // A product with an open transaction can't be ordered again, not even as another type of
        // goods.
        var again = Order("coins_500", GameProductType.Promo);
        Play("wait-for sheet-no\ntap sheet-no");
        Assert.Equal(["ExistingPurchasePending"], again.heard);
        var unconfirmed = File.ReadAllBytes(folder + "till.json");
        Restart();
        TakeThanks();
        // The first 25 were lost with the unsaved game, and the open transaction brings them
        // again. The sum is the same, and the ledger is now empty.
        Assert.Equal((before + 25, 0), (player.dazeVodaz, openAtTheTill));

        // Saved, but never confirmed.
        File.WriteAllBytes(folder + "till.json", unconfirmed);
        Restart();
        PlayUntil(() => openAtTheTill == 0);
        till.reportsTwice = true;
        Buy("coins_100");
        TakeThanks();
        // 25 from the first product and 10 from coins_100; neither the old ledger nor the double
        // report adds to them.
        Assert.Equal((before + 35, 0), (player.dazeVodaz, openAtTheTill));
        Assert.Null(Dialog<PurchaseSuccessfulDialog>());
    }

    [Fact]
    public void The_fairs_pack_waits_for_the_fair_whatever_is_bought_meanwhile()
    {
        Begin();
        var (cider, coins) = (player.softCurrency, player.dazeVodaz);
        // This pack belongs to the fair but is bought in town, so it is paid for and can't be
        // handed over yet.
        Buy("first_punch", GameProductType.FirstTimeBuyerPack);
        Play(0.5f);
        Order("coins_100");
        // Ordered while the order before it is still at the till. It must bring nothing, so the
        // coins grow by the 10 of coins_100 alone.
        Order("coins_6500");
        Play("wait-for sheet-first\ntap sheet-first");
        Restart();
        Assert.Equal((cider, coins + 10, 1), (player.softCurrency, player.dazeVodaz, openAtTheTill));

        // Changing over to the fair is what hands over the waiting pack. Its 250 go into the
        // fair's purse, and the town's cider and first pack stay untouched.
        UserDataService.instance.contentMode = UserData.Content.TimeLimitedEvent;
        var (fair, town) = (player.eventUserDataProgress!, player.permanentUserDataProgress!);
        Assert.Equal((250, true), (fair.liquors, fair.didPurchaseFirstTimeBuyerPack));
        Assert.Equal((cider, false), (town.liquors, town.didPurchaseFirstTimeBuyerPack));
    }

    [Fact]
    public void Every_fair_has_its_own_first_pack_and_shelf()
    {
        PlayToFair();
        var (townShelf, punch) = (player.permanentUserDataProgress!.storeState, player.softCurrency);
        Play("""
            tap cider-add
            wait 1.5
            expect StoreFirstPackCard/pack-name Your first punch
            tap StoreFirstPackCard/buy
            wait-for sheet-first
            tap sheet-first
            """);
        TakeThanks();
        Assert.Equal(punch + 250, player.softCurrency);
        Assert.NotSame(townShelf, UserDataService.instance.storeState);
        Play("wait-gone StoreFirstPackCard 0\ntap StoreScreen/close\nwait 0.5");
        LeaveFair();
        Play("tap cider-add\nwait 1.5\nexpect StoreFirstPackCard/pack-name One per customer");
        Assert.Equal("picture-common", Helper.Named("coins-100/background")!.Get<Box>()!.style);

        Close();
        // The fair of the following week. Its first pack must be on sale again although the last
        // fair's was bought, once the presents left from that fair are collected.
        OpenAt(FairOpens.AddDays(7).AddHours(1));
        Play("tap fair-presents\nwait 2\ntap collect-all");
        Settle();
        EnterFair();
        Play("tap cider-add\nwait 1.5\nexpect StoreFirstPackCard/pack-name Your first punch");

        // The close ends the shopping too.
        SleepUntil(FairCloses.AddDays(7));
        PlayUntil(() => !IsAtFair());
    }

    [Fact]
    public void Whoever_ordered_hears_why_nothing_came_and_can_order_again()
    {
        Begin();
        var before = player.dazeVodaz;
        foreach (var reason in Enum.GetValues<PurchaseFailureReason>())
        {
            till.failsWith = reason;
            var buyer = Order("coins_100");
            // After UserCancelled there is no sheet to wait for. For the other reasons one comes
            // up and has to be closed before the next order.
            Play(reason == PurchaseFailureReason.UserCancelled ? "wait 0.5" : "wait-for sheet-no\nkey Escape\nwait 0.2");
            Assert.Equal([reason.ToString()], buyer.heard);
        }
        till.failsWith = null;

        // Forces the failure through the store's own debug option. The key must be deleted
        // afterwards, or the orders below would meet the forced failure too.
        Preferences.SetNumber(store.DebugOptions.GetPrefKey(), (int)PurchaseFailureReason.PaymentDeclined);
        var forced = Order("coins_100");
        PlayUntil(() => forced.heard is ["PaymentDeclined"]);
        Preferences.Delete(store.DebugOptions.GetPrefKey());

        // Without a price test that names it, nothing tells what this product is worth. The buyer
        // hears Unknown, and the paid transaction stays open so that the goods can still be given
        // later.
        var nobodys = Order("coins_500_b");
        Play("wait-for sheet-first\ntap sheet-first\nwait-gone ActivityIndicatorDialog");
        Assert.Equal(["Unknown"], nobodys.heard);
        Assert.Equal(1, openAtTheTill);

        UseNetwork(new NobodyThere());
        var offline = Order("coins_100");
        PlayUntil(() => Dialog<BasicDialog>() != null, longest: 60);
        Assert.Equal(["ConnectionError"], offline.heard);
        // After every one of these failures the purse is unchanged, and the store is ready for the
        // next order.
        Assert.Equal((before, false), (player.dazeVodaz, store.isPurchaseProcessing));
    }

    [Fact]
    public void Bundles_get_their_prices_in_the_open_store_when_server_and_till_come_late()
    {
        PlayTo(season: 2);
        // Broken JSON in place of the ledger. The game must start all the same and put the file
        // aside under another name, as the last assert checks.
        File.WriteAllText(folder + "till.json", "[{\"id\": ");
        var server = WebRequest.transport;
        UseNetwork(new NobodyThere());
        Open(() => till.failsToStart = true);
        Play("tap daze-coins-add\nwait 1.5\nexpect coins-500/price N/A\nwait-gone coins-500/badge 0");
        Assert.Null(PictureOnTheButton());
        var failures = 0;
        store.onInitializeFailed += _ => failures++;
        WebRequest.transport = server;
        // The server is back, but the till still refuses to start. One more failed attempt is
        // awaited before the till is let go, so that the success below comes from a later attempt.
        PlayUntil(() => failures == 1, longest: 60);
        till.failsToStart = false;
        PlayUntil(() => store.isInitialized, longest: 31);
        // The store has been open all the time, so the price must reach cards that are already on
        // show.
        Play("wait 0.1\nexpect coins-500/price $0.99");
        Assert.Same(DataManager.instance.coreConfigurationData.buyButtonEnabledIcon.asset, PictureOnTheButton());
        Assert.True(File.Exists(folder + "till.json.damaged"));

        // Looks at the first coin display's button picture. Null means that the button shows no
        // picture, as it has to while there is no price.
        static Sprite? PictureOnTheButton() => Authored.Read<Box>(Stage.FindAll<PurchasableHardCurrencyDisplay>()[0], "_buyButtonImage")
            .GetInChildren<Image>()?.sprite;
    }

    /// <summary>
    /// The country alone leads to a product with its own price, the pricing partner to the one it
    /// chooses. If the partner doesn't answer, the ordinary product is sold at the ordinary price,
    /// here even for a country that has its own.
    /// </summary>
    [Theory]
    [InlineData("CA", false, false, "CA$1.29", Pocketful + "_CA")]
    [InlineData("BR", true, false, "$0.89", Pocketful + "_b")]
    [InlineData("CA", true, true, "$0.99", Pocketful)]
    public void Another_price_brings_the_same_coins(string country, bool isPricingOn, bool isPartnerSilent, string price, string soldAs)
    {
        PlayTo(season: 2);
        if (isPricingOn)
            UseNetwork(new PricingSwitchedOn(WebRequest.transport));
        var outcome = isPartnerSilent ? LateAnswer.Outcome.Hangs : LateAnswer.Outcome.Succeeds;
        Open(() => (pricing.country, pricing.answer.outcome) = (country, outcome));
        PlayUntil(() => store.isInitialized);
        var (before, sold) = (player.dazeVodaz, new List<string>());
        store.onPurchaseMade += product => sold.Add(product.id);
        Play($"tap daze-coins-add\nwait 1.5\nexpect coins-500/price {price}\ntap coins-500/buy\nwait-for sheet-first\ntap sheet-first");
        // 25 coins in each case: the price and the product sold may differ, the goods may not.
        Assert.Equal(before + 25, player.dazeVodaz);
        Assert.Equal([soldAs], sold);
        // A sale is reported together with the ordinary product it stands for, also when both are
        // the same. With the pricing off, nothing is reported.
        Assert.Equal(isPricingOn ? [(soldAs, Pocketful)] : [],
            pricing.reports.Select(sale => (sale.purchasedProductId, sale.originalProductId)));
        Assert.Equal(isPricingOn, pricing.sessionAttributes.ContainsKey("FIRST_INSTALL_DATE"));
    }

    [Fact]
    public void What_was_paid_before_a_restart_brings_the_amounts_under_test()
    {
        // Gives coins_500_b a worth of 555 daze coins and raises the first order from its usual
        // 250 cider to 300.
        Author("experiments.json", """
            {"tests": [{"name": "packs", "groups": [{"resources": {
                "coins-500": {"StoreProductName": "coins_500_b", "RewardAmount": 555}, "first-order": {"RewardAmount": 300}}}]}]}
            """);
        Begin();
        var (coins, cider) = (player.dazeVodaz, player.softCurrency);
        // The goods arrive in the game after the restart, which must look up the amounts under
        // test again instead of granting the ordinary ones.
        till.hangs = true;
        Buy("coins_500_b");
        Restart();
        TakeThanks();
        till.hangs = true;
        Buy("first_order", GameProductType.FirstTimeBuyerPack);
        Restart();
        TakeThanks();
        Assert.Equal((coins + 555, cider + 300, 0), (player.dazeVodaz, player.softCurrency, openAtTheTill));
    }

    [Fact]
    public void A_restore_brings_what_is_open_once_and_a_product_can_be_fetched_later()
    {
        Begin();
        var (before, answers) = (player.dazeVodaz, new List<bool>());
        till.hangs = true;
        Buy("coins_500");
        // Asks for a restore before the start is finished, so it falls together with the delivery
        // that the start itself makes.
        Restart(() => store.RestorePurchases(answers.Add));
        TakeThanks();
        till.hangs = true;
        Buy("coins_100");
        store.RestorePurchases(answers.Add);
        store.RestorePurchases(answers.Add);
        // Of the three calls one has been answered so far. The other two are answered once the
        // till is done, and no call is left without an answer.
        Assert.Equal([false], answers);
        PlayUntil(() => openAtTheTill == 0);
        Assert.Equal([false, true, false], answers);
        // 25 and 10: neither product was granted a second time by the repeated restores.
        Assert.Equal(before + 35, player.dazeVodaz);

        var isFetched = false;
        till.FetchAdditionalProducts([new(Pocketful + "_CA", IAPProductType.Consumable), new("unlisted", IAPProductType.Consumable)],
            () => isFetched = true);
        // Unknown until the answer is there. Afterwards it can be found but not bought, so finding
        // a product isn't enough to sell it.
        Assert.Null(till.WithID("unlisted"));
        PlayUntil(() => isFetched);
        Assert.Equal((true, false), (till.WithID(Pocketful + "_CA")!.availableToPurchase, till.WithID("unlisted")!.availableToPurchase));
    }

    [Fact]
    public void A_tester_can_choose_the_country_and_let_the_till_fail_twice()
    {
        Begin();
        var starter = ServiceLocator.instance.GetService<PlatformPurchasingService>()!;
        // Radio options are stored by their position; the first one stands for the country whose
        // price is expected below. They are set before the Restart because the store reads them as
        // it starts.
        Preferences.SetNumber(store.debugOptions.OfType<StringRadioGroupDebugOptions>().Single().GetPrefKey(), 0);
        Preferences.SetNumber(((EnumRadioGroupDebugOptions<PlatformPurchasingService.DebugFailure>)starter.debugOptions.Single())
            .GetPrefKey(), (int)PlatformPurchasingService.DebugFailure.FailTwice);
        var failures = 0;
        // Listens from the moment the service exists, so that the first failure is counted too.
        Restart(() => store.onInitializeFailed += _ => failures++);
        var bundle = DataManager.instance.storeConfigurationData.hardCurrencyCardList[0];
        ScreenManager.instance.ShowDialogAsync<SmallCardDialog>("SmallCardDialog", true, false, dialog => dialog.Setup(bundle));
        Play("wait 0.6\nexpect till-price N/A");
        Assert.Equal("Disabled", Dialog<SmallCardDialog>()!.buyButton!.Get<Animator>()!.currentState);
        // Two failed attempts have to pass before the third succeeds, so this waits longer than
        // the other tests do for one attempt.
        PlayUntil(() => store.isInitialized, longest: 75);
        Assert.Equal((2, "CA$0.69"), (failures, store.GetPlatformProduct(bundle).localizedPriceString));
    }

    /// <summary>
    /// A card that is paid for in the street's cash, so that the dialog can be tried with a price
    /// that needs no till.
    /// </summary>
    sealed class CoinsForCash : HardCurrencyCardData
    {
        public override UserData.Currency purchaseCurrency => UserData.Currency.Cash;
        public override double purchasePrice => 6;
        public override double rewardQuantity => 10;
        public override string storeProductName => "";
    }

    [Fact]
    public void The_small_dialog_sells_coins_for_cash_and_at_the_till()
    {
        Begin();
        var before = player.dazeVodaz;
        // 5.6 passes for the price of 6, and the purse must end at 0 and not at -0.4. The second
        // try finds it empty and is refused.
        player.idleCurrency = 5.6;
        Confirm(new CoinsForCash());
        Assert.Equal((0, before + 10), (player.idleCurrency, player.dazeVodaz));
        Confirm(new CoinsForCash());
        Play("expect BasicDialog/title Purchase Failed\nkey Escape");
        Confirm(DataManager.instance.storeConfigurationData.hardCurrencyCardList[0]);
        Play("wait-for sheet-first\ntap sheet-first");
        Assert.Equal(before + 20, player.dazeVodaz);

        void Confirm(HardCurrencyCardData card)
        {
            ScreenManager.instance.ShowDialogAsync<SmallCardDialog>("SmallCardDialog", true, false, dialog => dialog.Setup(card));
            Play("wait 0.6\ntap SmallCardDialog/buy\nwait 0.6");
        }
    }

    [Fact]
    public void What_was_bought_is_on_the_disk_before_the_clock_moves_on()
    {
        PlayFirstStart();
        PlayUntil(() => Preloader.current == null);
        var street = UserData.current!.currentUserDataProgress!;
        street.liquors = 77;
        UserDataService.instance.TryPurchaseStoreCard(street.businesses[0]);
        // The first card of the day costs 5, and 77 - 5 = 72.
        Assert.Equal(72, street.liquors);
        var file = folder + "localPermanentProgressionStore.json";
        // Both texts are looked for in one reading of the file, so the lower purse and the noted
        // card must have been saved together. The file may not exist yet, which is asked first.
        StepUntil(() => File.Exists(file) && File.ReadAllText(file) is var saved
            && saved.Contains("\"liquors\":72") && saved.Contains("\"cardPurchases\":[{"));
    }
}
