/*
 * Plays the screens about people: upgrades, shards, costumes, reveals and the cards of the
 * character list. The constructor opens a new street and reaches three goals before each test, and
 * the tests then give cards, cider, coins or shards directly and drive the buttons by script.
 * Several tests leave the scripts and create a single card, selector or picture loader on the
 * stage, to look at states that last for less than a frame or at fields no button reaches.
 * SequenceService's delaySequence flag is checked wherever a scroll is cut short, since it holds
 * up the game's queue while it is set.
 */
using System.Reflection;

namespace Gildenrow.Tests.Characters;

public sealed class PeopleScreensTests : WholeGame
{
    public PeopleScreensTests()
    {
        OpenNewStreet();
        ReachGoals(3);
    }

    static Cards cards => UserDataService.instance.cards!;

    /// <summary>
    /// Searches the costumes of all people by data name and throws if there is none, so a misspelt
    /// name fails at once.
    /// </summary>
    static CostumeData Outfit(string name) =>
        DataManager.instance.allCharacterDatas.SelectMany(person => person.allCostumeData).First(costume => costume.name == name);

    /// <summary>
    /// The player must already own the person or costume, as there is no upgradeable to ask for a
    /// price otherwise. Call it after AddCostume.
    /// </summary>
    static double CiderFor(IProgressData data) => player.GetUpgradeableFromData(data)!.GetUpgradeCosts()!.softCurrency;

    /// <summary>
    /// One card and 50 cider are spent: 3 - 1 = 2 and 60 - 50 = 10.
    /// </summary>
    [Fact]
    public void Somebody_is_upgraded_by_the_real_buttons()
    {
        var dakko = Person("dakko");
        cards.AddCards(dakko, 3, false);
        progress.liquors = 60;
        Play("""
            tap characters
            wait 1
            expect CharacterScreen/count 3/20
            tap dakko/PersonCard(Clone)
            wait 1
            tap upgrade
            """);
        var map = ScreenManager.instance.GetMapScreen()!;
        // The sparkle is measured while the floating text is up, because it has to be caught in
        // the middle of the show. Only its height is compared, to within 0.01. The five seconds
        // that follow let the show end before the totals are read.
        PlayUntil(() => map.isFloatingTextActive);
        Play(1);
        var lit = map.GetMapPanelItem(Owned("noodle-cart").businessData)!.businessSparkleLoc;
        Assert.Equal(lit.worldPosition.Y, Helper.Named("business-sparkle")!.placement.worldPosition.Y, 0.01f);
        Play(5);
        Assert.Equal((2, 2, 10.0), (dakko.level, cards.GetCardAmount("dakko"), progress.liquors));
        Assert.Equal(ScreenID.Map, ScreenManager.instance.currentScreenID);
    }

    [Fact]
    public void No_card_shows_somebody_else_until_its_picture_is_loaded()
    {
        var template = AssetManager.Instance.GetAsset<Template>("PersonCard", null)!;
        var card = Stage.Create<UpgradableCardDisplay>(template, HudManager.instance.effectsContainer);
        card.Setup(Person("mossby"));
        // No frame is played between Setup and this check, so the picture has had no time to load.
        // An empty image is right here; a sprite would be that of somebody else.
        Assert.Null(card.GetInChildren<CostumeLazyLoader>()!.Get<Image>()!.sprite);
    }

    [Fact]
    public void Shards_win_somebody_over()
    {
        var ostwin = Person("ostwin");
        var needed = ShardUtilities.GetRequiredShards(ostwin.shardData!);
        // One shard short is the nearest case that must still say "Not yet".
        player.shardCurrencies.AddShards(ostwin.shardData!, needed - 1, false);
        Play("""
            tap characters
            wait 1
            tap ostwin/ShardPersonCard(Clone)
            wait 1
            expect upgrade/state Not yet
            tap UpgradeCharacterCardDialogScroll(Clone)/close
            wait 1
            tap CharacterScreen(Clone)/close
            wait 1
            """);

        // Three more make needed - 1 + 3 = needed + 2, so two are left over. None of them may
        // remain as shards, and ostwin must have cards in the end.
        player.shardCurrencies.AddShards(ostwin.shardData!, 3, false);
        Settle();
        Play("""
            tap characters
            wait 1
            tap ostwin/ShardPersonCard(Clone)
            wait 3
            tap continue
            wait 6
            """);
        Assert.True(ostwin.IsUnlocked());
        Assert.Equal(0, player.shardCurrencies.GetShardCurrency(ostwin.shardData!.GetShardType()).amount);
        Assert.True(cards.GetCardAmount("ostwin") > 0);
    }

    [Fact]
    public void Time_skips_without_room_are_paid_for_once()
    {
        var skip =
            ServiceLocator.instance.GetService<ShardService>()!.shards.First(shard => shard.shardData is ITimeSkipShardData).shardData;
        var wallet = player.fallbackShardCurrencies;
        // The shards go into the fallback wallet, from which the conversion dialog takes them. Two
        // are turned into 8 coins, 4 for each.
        wallet.AddShards(skip, 2, false);
        ShardUtilities.QueueTimeSkipShardConversionDialog();
        Play("""
            wait-for from/amount
            expect from/amount x2
            wait 1
            expect daze-coins-amount 0
            tap collect
            wait 3
            expect daze-coins-amount 8
            """);
        var fallback = DataManager.instance.coreConfigurationData.timeSkipShardFallbackGeneratorAsset
            .GetFallbackForShardType(((ITimeSkipShardData)skip).timeSkipCardData!.dataName);
        // The wallet must be empty and the coins paid a single time, at twice the amount the
        // configuration gives for one shard.
        Assert.Equal((0, 2.0 * fallback.amountOfCurrencyToGain),
            (wallet.GetShardCurrency(skip.GetShardType()).amount, player.GetCurrencyQuantity(fallback.currencyToConvertTo)));
        Assert.False(ScreenManager.instance.isDialogOpen);
    }

    [Fact]
    public void A_costume_is_put_on_and_made_better()
    {
        player.seasonIndex = 3;
        var (pimbo, pirate) = (Person("pimbo"), Outfit("pimbo--pirate"));
        progress.AddCostume(new Costume(pirate), false, "test");
        // More cards than the 2 needed, so that cider is what limits the upgrades.
        cards.AddCards(pirate, 20, false);
        // Enough for either of them.
        progress.liquors = Math.Max(CiderFor(pimbo), CiderFor(pirate));
        // The upgrade is tapped twice within a tenth of a second, yet the costume may rise by one
        // level only, from 1 to 2. The costume is put on by tapping its face, while its details
        // open from another button.
        Play("""
            tap characters
            wait 1
            tap pimbo/PersonCard(Clone)
            wait 1
            expect pimbo--pirate/count 20/2
            tap pimbo--pirate/face
            wait 1
            tap pimbo--pirate/details
            wait 1
            tap UpgradeCostumeDialog(Clone)/upgrade
            wait 0.1
            tap UpgradeCostumeDialog(Clone)/upgrade
            wait 0.3
            tap UpgradeCostumeDialog(Clone)/close
            wait 1
            tap costume-bonuses
            wait 1
            expect own-perks/next x2
            """);
        // The larger of the two prices was given and the costume's price is gone, so what is left
        // can't pay for pimbo himself, and his cost must be marked as missing.
        Assert.Equal("text-missing", Dialog<UpgradeCharacterCardDialog>()!.GetAllInChildren<Text>()
            .Single(static text => text.sceneObject.name == "cider-cost").style);
        var bonuses = ScreenManager.instance.GetDialog<BonusListingDialog>()!.GetAllInChildren<Text>().ConvertAll(text => text.text);
        Assert.Contains(pirate.GetDisplayName().ToUpperInvariant(), bonuses);
        Assert.Contains(PerkGain.Of(pirate, 2, 3).First().now, bonuses);
        Assert.Equal(pirate, pimbo.currentCostumeData);
        Assert.Equal(2, player.GetUpgradeableFromData<Costume>(UpgradeableType.Costume, pirate)!.level);
    }

    [Fact]
    public void A_new_costume_marks_its_wearer_until_it_has_been_looked_at()
    {
        player.seasonIndex = 3;
        progress.AddCostume(new Costume(Outfit("pimbo--pirate")), false, "test");
        // The mark goes after the costume's details have been opened, not when its wearer's dialog
        // is. The two Escapes close the details and then the dialog, which leaves the list on the
        // screen to be checked.
        Play("""
            tap characters
            wait-for pimbo/new-costume
            tap pimbo/PersonCard(Clone)
            wait 1
            tap pimbo--pirate/details
            wait 1
            key Escape
            wait 1
            key Escape
            wait-gone pimbo/new-costume
            """);
        Assert.NotNull(ScreenManager.instance.characterScreen);
    }

    [Fact]
    public void The_wardrobe_moves_own_costumes_to_the_front()
    {
        player.seasonIndex = 3;
        var costumes = new[] { "tobben--knight", "pimbo--pirate", "juna--jazz", "pimbo--snowman" }.Select(Outfit).ToList();
        // The declaring base type is named because reflection doesn't find a private field through
        // a derived type.
        typeof(AbstractCharacterData).GetField("_allCostumeData", BindingFlags.Instance | BindingFlags.NonPublic)!
            .SetValue(Person("pimbo"), costumes);
        progress.AddCostume(new Costume(costumes[1]), false, "test");
        progress.AddCostume(new Costume(costumes[3]), false, "test");
        Play("tap characters\nwait 1\ntap pimbo/PersonCard(Clone)\nwait 1");
        var row = ScreenManager.instance.GetDialog<UpgradeCharacterCardDialog>()!.GetAllInChildren<CostumeCardDisplay>();
        // Expected is the order that swapping leaves: pirate changes places with knight, then
        // snowman with knight, which now stands second. The two that aren't owned therefore end as
        // jazz and knight, the reverse of the list above.
        Assert.Equal(["pimbo--pirate", "pimbo--snowman", "juna--jazz", "tobben--knight"], row.Select(card => card.costumeData!.name));
    }

    /// <summary>
    /// Dakko has neither the cards nor the cider here, so the whole step is paid in coins: 100 - 70
    /// = 30.
    /// </summary>
    [Fact]
    public void Missing_cards_and_cider_can_be_paid_with_daze_coins()
    {
        player.seasonIndex = 1;
        player.dazeVodaz = 100;
        Play("""
            tap characters
            wait 1
            tap dakko/PersonCard(Clone)
            wait 1
            tap upgrade
            wait 1
            tap buy
            wait 6
            """);
        Assert.Equal((2, 0, 0.0, 70.0), (Person("dakko").level, cards.GetCardAmount("dakko"), progress.liquors, player.dazeVodaz));
    }

    /// <summary>
    /// There are coins in plenty, so the price can't be the obstacle. The dialog is left with ok,
    /// and neither level nor coins may change.
    /// </summary>
    [Fact]
    public void Legendary_cards_have_to_be_found()
    {
        player.seasonIndex = 1;
        player.dazeVodaz = 10000;
        Play("""
            tap characters
            wait 1
            tap vossler/PersonCard(Clone)
            wait 1
            tap upgrade
            wait 1
            tap ok
            wait 1
            """);
        Assert.Equal((1, 10000.0), (Person("vossler").level, player.dazeVodaz));
    }

    [Fact]
    public void Whoever_waits_for_the_list_to_scroll_goes_on_when_the_player_leaves()
    {
        Play("tap characters\nwait 1");
        var people = ScreenManager.instance.characterScreen!;
        people.ScrollToFrame(people.GetCardDisplayFromAbstractCharacter(Person("milk-float"))!.sceneObject);
        Assert.True(SequenceService.instance.delaySequence);
        // Leaving the screen ends the scroll before it has arrived. The flag must be cleared at
        // once, without a frame being played, or whatever waits in the queue would stay there.
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        Assert.False(SequenceService.instance.delaySequence);
    }

    /// <summary>
    /// Both ways of starting a reveal are tried while the list is still moving: a present that
    /// plays over the screen, and a press on the card of somebody whose shards are complete.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_reveal_in_the_middle_of_a_scroll_lets_the_queue_go_on(bool isPresent)
    {
        var shards = Person("ostwin").shardData!;
        player.shardCurrencies.AddShards(shards, ShardUtilities.GetRequiredShards(shards), false);
        Settle();
        Play("tap characters\nwait 1");
        var people = ScreenManager.instance.characterScreen!;
        people.ScrollToFrame(people.GetCardDisplayFromAbstractCharacter(Person("milk-float"))!.sceneObject);

        if (isPresent)
        {
            progress.AddCharacter(new Character(Person("tobben")), false, "test");
            RewardPresentation.ForLogin(new CharacterCrateItemData { characterData = (CharacterData)Person("tobben") }).Play(null);
        }
        else
        {
            people.HandleCharacterCardPressed(Person("ostwin"));
        }
        Play("wait-for continue");

        Assert.False(SequenceService.instance.delaySequence);
    }

    /// <summary>
    /// The same person gets two models that differ in one argument. Outside the collection rarity,
    /// kind and the epic backing are told; inside it they are withheld and the backing is the
    /// locked one.
    /// </summary>
    [Fact]
    public void A_stranger_is_veiled_in_the_collection_only()
    {
        var (preview, listed) = (Card(asInCollection: false), Card(asInCollection: true));
        static CardModel Card(bool asInCollection) => new(Person("calla"), UserData.Content.Permanent, asInCollection);

        Assert.Equal((true, true, false, false), (preview.hasRarity, preview.kind != null, listed.hasRarity, listed.kind != null));
        Assert.Contains("epic", preview.backing!.name);
        Assert.Contains("locked", listed.backing!.name);
    }

    [Fact]
    public void Infos_tell_the_first_level_and_which_time_skip()
    {
        ((Character)player.GetUpgradeableFromData(UpgradeableType.Character, Person("dakko"))!).level = 5;
        // Makes sure that level 5 and the first level give different values, for otherwise an info
        // that showed the wrong one could not be told apart.
        Assert.NotEqual(PerkGain.Of(Person("dakko")).Select(gain => gain.now),
            PerkGain.AtFirstLevel(Person("dakko")).Select(gain => gain.now));
        var skip = ServiceLocator.instance.GetService<ShardService>()!.GetShardsByShardDataType<ITimeSkipShardData>()[0];
        DialogUtility.ShowShardInfoDialog(skip, UserData.Content.Permanent);
        Play($"wait 1\nexpect brings {skip.GetDisplayName()}");
    }

    [Fact]
    public void A_shard_that_was_won_tells_how_many_there_are()
    {
        var service = ServiceLocator.instance.GetService<ShardService>()!;
        // A time skip shows a plain amount, as no number has to be reached, while a person's
        // shards are shown against the number required.
        Expect(service.GetShardsByShardDataType<ITimeSkipShardData>()[0], "2");
        Expect(service.GetShard(Person("ostwin").shardData!)!, $"2/{ShardUtilities.GetRequiredShards(Person("ostwin").shardData!)}");

        void Expect(Shard shard, string held)
        {
            // The two calls use different kinds of shard, so each starts from none and ends with
            // 2. The collect at the end closes the dialog before the next one opens.
            player.shardCurrencies.AddShards(shard.shardData, 2, false);
            ScreenManager.instance.ShowDialogAsync<CardRewardDialog>("CardRewardDialog", true, false, dialog => dialog.Initialize(shard, 2));
            Play($"wait 1\nexpect you-have You have {held}\ntap collect\nwait 1");
        }
    }

    [Fact]
    public void A_wardrobe_can_be_turned_page_by_page()
    {
        var template = new AssetReferenceTemplate();
        template.SetText("PagedCostumeSelector");
        var pages = Stage.Create<PagedCostumeSelector>(template.asset!, HudManager.instance.effectsContainer);
        // Has to be set before Setup, which lays out the pages. With three costumes and two cards
        // per page, the first page holds costumes 0 and 1.
        typeof(PagedCostumeSelector).GetField("_numCardsPerPage", BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(pages, 2);
        var costumes = Person("pimbo").allCostumeData;
        pages.Setup(Person("pimbo"), true, true);
        Assert.Equal([true, true, false], costumes.Select(costume => costume.preventUnloading));

        var worn = pages.FindCard(costumes[0])!;
        var check = worn.sceneObject.Find("face/equipped")!;
        Assert.True(check.activeSelf);
        worn.showEquippedBadge = false;
        Assert.False(check.activeSelf);

        Play("wait 0.1\ntap next-page\nwait 0.1");

        // The second page is filled up from behind: it shows costumes 1 and 2, not 2 alone. What
        // is in view is kept from unloading, and costume 0 is released when its card goes.
        Assert.Equal([false, true, true], costumes.Select(costume => pages.FindCard(costume) != null && costume.preventUnloading));
    }

    [Fact]
    public void Only_those_on_the_screen_have_a_card()
    {
        Play("tap characters\nwait 1");
        var people = ScreenManager.instance.characterScreen!;
        // The list keeps a place for a person who is out of view, and the same object is asked
        // again after the scroll. Just its CardDisplay comes and goes.
        var last = people.GetCardDisplayFromAbstractCharacter(Person("milk-float"))!;
        Assert.Null(last.CardDisplay);
        people.ScrollToAbstractCharacter(Person("milk-float"), 0);
        Play(2);
        Assert.NotNull(last.CardDisplay);
        Assert.Null(people.GetCardDisplayFromAbstractCharacter(Person("vossler"))!.CardDisplay);
    }

    [Fact]
    public void A_costume_out_of_sight_is_let_go_and_comes_back()
    {
        var display = DataManager.instance.GetSkin(Outfit("dakko--bather")).display!;
        var picture = (AssetReferenceTemplate)typeof(CostumeDisplay)
            .GetField("_largeTemplateReference", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(display)!;
        var place = new SceneObject("place", HudManager.instance.effectsContainer).Add<CostumeLazyLoader>();
        place.placement.SetSize(100, 100);
        place.Setup(display, CostumeDisplay.CostumePart.Large);

        // In sight, far away and in sight again: the asset must be loaded, released and loaded
        // once more. Asset and child object are checked together, so neither can outlive the other
        // unnoticed.
        foreach (var isInSight in new[] { true, false, true })
        {
            place.placement.position = new(isInSight ? 0 : 9000, 0);
            Play(1);
            Assert.Equal((isInSight, isInSight), (picture.IsAssetLoaded, place.sceneObject.children.Count > 0));
        }
    }

    [Fact]
    public void A_flying_card_wears_the_small_frame_of_its_rarity()
    {
        var template = new AssetReferenceTemplate();
        template.SetText("CardBadge");
        var badge = Stage.Create<BreakpointCardReward>(template.asset!, HudManager.instance.effectsContainer);
        // The frame is read straight after the setup, so it can't depend on a later frame. Vossler
        // serves as the legendary case.
        badge.SetupFromEventReward(4, new CardCrateItemData { asset = Person("vossler") });
        Assert.Contains("legendary", badge.Get<Image>()!.sprite!.name);
    }

    [Fact]
    public void A_picture_that_comes_late_is_not_shown()
    {
        var place = new SceneObject("place", ScreenManager.instance.sceneObject).Add<CostumeLazyLoader>();
        place.shouldPreload = true;
        // Three costumes are requested without a frame in between, so the first two may still be
        // loading when they are replaced. Exactly one child, that of the last request, may be
        // there in the end.
        foreach (var name in new[] { "pimbo--pirate", "dakko--bather", "mirelle--beekeeper" })
            place.Setup(DataManager.instance.GetSkin(Outfit(name)).display, CostumeDisplay.CostumePart.Large);
        Play(1);
        Assert.Equal("mirelle--beekeeper(Clone)", Assert.Single(place.sceneObject.children).name);
    }
}
