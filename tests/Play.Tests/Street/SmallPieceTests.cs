/*
 * Builds single interface pieces from short templates and checks what they show for known data.
 * MakePiece turns the template into a live object whose underscore attributes point to child ids,
 * Setup or Run fills it, and Texts reads back what is written on it. The constructor opens a new
 * street first, because the pieces take their data from the running services and the player's
 * progress.
 */
namespace Gildenrow.Tests.Street;

/// <summary>Pieces that no screen uses yet, each on a template of its own.</summary>
public sealed class SmallPieceTests : WholeGame
{
    public SmallPieceTests() => OpenNewStreet();

    /// <summary>
    /// Includes a Text on the piece's own object, which the templates with a single object rely on.
    /// </summary>
    static string[] Texts(Component piece) => [.. piece.GetAllInChildren<Text>().Select(text => text.text)];

    /// <summary>
    /// Looked up again at each use, so it gives the player's own character and a level set through
    /// it is seen by the pieces.
    /// </summary>
    static Character pimbo => (Character)player.GetUpgradeableFromData(UpgradeableType.Character, Person("pimbo"))!;

    [Fact]
    public void A_small_row_reports_its_person_only_while_it_is_chosen()
    {
        var row = MakePiece<CharacterScreenListPanelItemSmall>("""
            <object id="row">
              <CharacterScreenListPanelItemSmall _nameText="name" _levelText="level" _descriptionText="about" _toggle="row"/><Toggle/>
              <object id="name"><Text/></object><object id="level"><Text/></object><object id="about"><Text/></object>
            </object>
            """);
        List<Character> chosen = [];
        row.Setup(pimbo, chosen.Add);
        // The swap button is pressed once with the toggle off and once with it on. A list with
        // exactly one entry shows that the first press was ignored and the second reported once.
        foreach (var isOn in new[] { false, true })
        {
            row.toggle.isOn = isOn;
            row.HandleSwapButtonPressed();
        }
        Assert.Equal([pimbo], chosen);
        // The third text, the description, is left out of the comparison.
        Assert.Equal(["Pimbo", "Level 1"], Texts(row)[..2]);
    }

    [Fact]
    public void A_permanent_bonus_shows_the_present_level_and_calls_back()
    {
        var bonus = MakePiece<PermanentBonus>("""
            <object id="it"><PermanentBonus _animator="it" _text="it"/><Animator controller="perk"/><Text/></object>
            """);
        var isOver = false;
        // The level must be set before Run, since the text "x2" is expected for the level held at
        // that moment.
        pimbo.level = 2;
        bonus.Run(pimbo, UpgradePerkType.Payout, () => isOver = true);
        // The end of the animation is reported by hand, so the callback is tested without playing
        // the animation.
        bonus.HandleAnimationComplete();
        Assert.Equal(("x2", true), (Texts(bonus)[0], isOver));
    }

    [Fact]
    public void Banners_come_one_after_the_other()
    {
        // Both banners are asked for before a frame is played. The second must wait its turn:
        // Bakery still stands after one second, Cider house three seconds later.
        foreach (var shop in new[] { "Bakery", "Cider house" })
            PresentationService.instance.TriggerManualPresentation("Unlocked!", shop);
        Play("""
            wait 1
            expect banner-text Bakery
            wait 3
            expect banner-text Cider house
            wait-gone banner 3
            """);
    }

    [Fact]
    public void A_display_of_the_whole_cycle_stands_still()
    {
        var milk = (RepeaterData)Person("milk-float");
        progress.AddRepeater(new Repeater(milk), false, "test");
        var display = MakePiece<RepeaterTimerDisplay>("""<object><RepeaterTimerDisplay _displayType="TotalTime"/><Text/></object>""");
        display.Setup(milk);
        // Three seconds of play would change a countdown, while the total time has to stay as it
        // was.
        Play(3);
        var cycle = RepeaterUtilities.GetRepeaterTotalTime(milk, 1);
        Assert.Equal([FormattingUtilities.GetFormattedFriendlyTimeWithSpacesAndLeadingZeros(cycle)], Texts(display));
    }

    [Fact]
    public void Needed_cards_stand_beside_those_that_are_there()
    {
        var noodles = Owned("noodle-cart").businessData!;
        // Three cards in hand against the four passed to Setup give "3/4".
        UserDataService.instance.cards!.AddCards(noodles, 3, false);
        var item = MakePiece<UpgradeBusinessDialogCardItem>("""
            <object id="it">
                <UpgradeBusinessDialogCardItem _icon="picture" _text="it"/><Text/>
                <object id="picture"><Image/></object>
            </object>
            """);
        item.Setup(noodles, 4);
        Assert.Equal("3/4", Texts(item)[0]);
        Assert.Equal(noodles.GetDisplayIcon(), item.GetInChildren<Image>()!.sprite);
    }

    [Fact]
    public void A_business_knows_what_its_next_renovation_brings()
    {
        var noodles = Owned("noodle-cart");
        // Each pair is the present value and the one after the next renovation. Here the first
        // gain doubles, and the second has no next value because this step does not raise it.
        Assert.Equal([("x1", "x2"), ("x1", null)], PerkGain.Of(noodles).Select(gain => (gain.now, gain.next)));
        // The level is written directly, so the multipliers have to be updated by hand before the
        // gains are read. At the top level no gain may promise a next value.
        noodles.cardUpgradeLevel = noodles.businessData!.GetMaxLevel();
        noodles.UpdateUpgradeMultipliers();
        Assert.All(PerkGain.Of(noodles), static gain => Assert.Null(gain.next));
    }

    [Fact]
    public void Both_sides_of_a_trade_have_their_plain_rows()
    {
        // The three cards come back as "3/1" and the seven liquors as "7", beside the traded
        // amounts "x2" and "40".
        UserDataService.instance.cards!.AddCards(Person("pimbo"), 3, false);
        progress.liquors = 7;
        var (cards, cider) = (Row<CardTradeItem>(), Row<CurrencyTradeItem>());
        cards.Setup(Person("pimbo"), 2, isRewardView: false);
        cider.Setup(UserData.Currency.Liquor, 40, isRewardView: false);
        // The first argument is the larger set, so a row may hold further texts, but none of the
        // expected ones may be missing.
        Assert.Subset(Texts(cards).ToHashSet(), new HashSet<string> { "x2", "Pimbo", "3/1", "You have" });
        Assert.Subset(Texts(cider).ToHashSet(), new HashSet<string> { "40", "Cider", "7", "You have" });

        // The same row is set up again as a reward, so Setup must also take away the "You have"
        // left from the first use.
        cards.Setup(Person("calla"), 2, isRewardView: true);
        Assert.DoesNotContain("You have", Texts(cards));

        // Relies on each row's template bearing the name of its type.
        static T Row<T>() where T : Component
        {
            var template = new AssetReferenceTemplate();
            template.SetText(typeof(T).Name);
            return Stage.Create<T>(template.asset!, HudManager.instance.effectsContainer);
        }
    }

    [Fact]
    public void A_trading_item_shows_how_far_its_trade_has_come()
    {
        var item = MakePiece<TradingItem>("""
            <object id="it"><TradingItem _speechBubbleButton="it" _timerText="it" _timerProgressBar="it"/><Button/><Box/><Text/></object>
            """);
        var timer = TimerService.instance!;
        // The trigger lasts four seconds: after two the bar is half full, give or take 0.1 for the
        // frames, and after five in all CollectReady has been called.
        item.tradingTimerRequest = timer.CreateTrigger(timer.now, timer.now.AddSeconds(4), item.CollectReady);
        Play(2);
        Assert.Equal(0.5f, item.Get<Box>()!.fill, 0.1f);
        Play(3);
        Assert.True(item.isCollectReady);
    }

    [Fact]
    public void A_figure_on_its_own_offers_its_trade()
    {
        // The character is owned before the first Setup, so the button missing there can only be
        // due to the missing trade.
        progress.AddCharacter(new Character(Person("elwin")), false, "test");
        var figure = MakePiece<MapTradeCharacter>("""
            <object id="it">
              <MapTradeCharacter _mapSettingsCharacterKey="Elwin" _mainCharacterImage="figure" _tradeBubble="it"/>
              <TradeBubble _tradeButton="figures-offer"/>
              <object id="figure"><Image/></object><object id="figures-offer" size="100 100"><Button/><Box/></object>
            </object>
            """);
        figure.Setup();
        Play("wait 0.1\nwait-gone figures-offer 0.1");
        UserDataService.instance.tradeState!.currentTradeData =
            RuntimeTradeData.Create(Person("elwin"), false, 100, UserData.Currency.Liquor, null,
                4, UserData.Currency.None, Owned("noodle-cart").businessData);
        // The trade was written straight into the state, so Setup is called again to make the
        // figure look at it.
        figure.Setup();
        Assert.True(figure.ShouldShowNotification());
        Play("wait-for figures-offer 0.1");
    }

    [Fact]
    public void A_container_shows_its_figure_once_the_player_has_them()
    {
        var place = MakePiece<MapMainCharacterContainer>("""
            <object>
              <MapMainCharacterContainer/>
              <object id="figure"><MapCharacter _mapSettingsCharacterKey="Elwin" _mainCharacterImage="figure"/><Image/></object>
            </object>
            """);
        place.Setup();
        Assert.False(place.mapCharacter!.sceneObject.activeSelf);
        // Setup is not repeated here: the container has to react to the added character by itself.
        progress.AddCharacter(new Character(Person("elwin")), false, "test");
        Assert.Equal((true, Person("elwin")), (place.mapCharacter.sceneObject.activeSelf, place.abstractCharacterData));
        Play(1);
    }
}
