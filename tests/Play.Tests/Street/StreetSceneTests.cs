/*
 * Checks the scenes on the street itself: reveals, new and renovated houses, sounds, trade bubbles
 * and dialogs. The tests change the player's data directly, start a scene through the screen
 * manager or map, and then play on in small steps to watch what happens in between. Panel and
 * Bubbles find the objects concerned on the map. Every test begins on a new street opened by the
 * constructor.
 */
using System.Reflection;

namespace Gildenrow.Tests.Street;

public sealed class StreetSceneTests : WholeGame
{
    public StreetSceneTests() => OpenNewStreet();

    /// <summary>
    /// The panel is found through the business data, so it works for plots that are not built yet
    /// as well.
    /// </summary>
    static MapPanelItem Panel(string name) => ScreenManager.instance.mapScreen!.GetMapPanelItem(Owned(name).businessData)!;

    /// <summary>
    /// Searches the map's children by name for buttons, so a bubble counts wherever on the map it
    /// hangs.
    /// </summary>
    static List<string> Bubbles() => [.. ScreenManager.instance.mapScreen!.GetAllInChildren<Button>()
        .Select(button => button.sceneObject.name).Where(name => name.Contains("trade"))];

    [Fact]
    public void Somebody_whose_shop_is_not_built_is_presented_on_the_plot()
    {
        var tobben = new Character(Person("tobben"));
        progress.AddCharacter(tobben, false, "test");
        tobben.level = 2;
        var plot = Panel("bakery");
        var (figure, wasSeen) = (plot.GetCharacterObjects()[0], false);

        ScreenManager.instance.StartAbstractCharacterRevealSequence(Person("tobben"));
        // Looks at the plot every tenth of a second for ten seconds and remembers a single
        // sighting, because the figure is gone again when the scene is over. The timer must not be
        // showing as done at that moment.
        for (var step = 0; step < 100; step++)
        {
            Play(0.1f);
            wasSeen |= figure is { activeInHierarchy: true, children.Count: > 0 } && !plot.timer.permanentDisplayDone;
        }

        Assert.True(wasSeen);
        Assert.Equal((false, false), (figure.activeSelf, plot.timer.sceneObject.activeSelf));
    }

    [Fact]
    public void A_renovated_house_that_is_not_built_yet_is_a_plot_again_before_the_street_is_lit()
    {
        var (bakery, house) = (Owned("bakery"), Panel("bakery").businessContainer.GetInChildren<BusinessDisplay>()!);
        // The bakery has a renovation level but is not built. The house may show level 2 during
        // the scene and must return to 0, the empty plot.
        bakery.cardUpgradeLevel = 2;
        ScreenManager.instance.StartBusinessUpgrade(bakery);
        PlayUntil(() => house.level == 2);
        PlayUntil(() => house.level == 0);
        // Still dimmed at this point, which proves that the change back happens out of the
        // player's sight.
        Assert.True(DimScreen.IsActive());
        PlayUntil(() => !DimScreen.IsActive());
        Assert.Equal(1, house.Get<OpacityGroup>()!.alpha);
    }

    [Fact]
    public void A_new_house_shines_where_it_stands_also_in_a_window_that_grows()
    {
        ScreenManager.instance.mapScreen!.ShowBusinessBuild(Owned("flower-stall"));
        Play("wait-for business-sparkle");
        // The window grows while the sparkle is already there, so the effect must follow its place
        // and not keep the position it started with.
        Screen.Resize(Screen.size with { Y = 2800 });
        Play("wait 0.2");
        Assert.Equal(Panel("flower-stall").businessSparkleLoc.worldPosition.Y,
            Helper.OnScreen("business-sparkle").Single().placement.worldPosition.Y, 0.01);
    }

    /// <summary>
    /// Writes down each clip together with the position at which its voice starts, in place of
    /// playing it.
    /// </summary>
    sealed class Listener : ISoundDevice
    {
        public readonly List<(AudioClip clip, float from)> heard = [];

        public void Start(Voice voice) => heard.Add((voice.clip!, voice.position));
        public void Stop(Voice voice) { }
        public void Pause(bool paused) { }
    }

    [Fact]
    public void The_harbour_is_never_heard_from_its_beginning()
    {
        var listener = new Listener();
        Sounds.device = listener;
        // The map is entered twice, each time from the store, so that its ambience has to start
        // again.
        foreach (var screen in new[] { ScreenID.Store, ScreenID.Map, ScreenID.Store, ScreenID.Map })
        {
            ScreenManager.instance.ShowScreen(screen);
            Play(0.5f);
        }
        Sounds.device = null;
        var starts = listener.heard.Where(sound => sound.clip == DataManager.instance.audioConfigurationData.mapScreenAmbience)
            .Select(sound => sound.from).ToArray();
        // Two equal starting positions would fall together into one and fail the count.
        Assert.Equal(2, starts.Distinct().Count());
    }

    [Fact]
    public void The_street_comes_back_with_the_last_scene_that_cleared_it()
    {
        var screens = ScreenManager.instance;
        var (outer, cleared) = (new StagedScene(screens, hideHud: true), new ClearedStreet());
        // An inner scene of each kind begins and ends while the outer ones are still open. Its end
        // must not bring back the HUD or free the street for interruptions; only the end of the
        // last one may.
        new StagedScene(screens, hideHud: true).Dispose();
        new ClearedStreet().Dispose();
        Assert.Equal((true, false), (screens.hideHudOnMap, screens.IsSafeForInterruption()));

        outer.Dispose();
        cleared.Dispose();
        Assert.True(screens.IsSafeForInterruption());
    }

    [Fact]
    public void A_plot_that_the_purses_half_cover_scrolls_out_before_it_shines_above_them()
    {
        var (map, plot, hasShone) = (ScreenManager.instance.mapScreen!, Panel("bakery"), false);
        map.ScrollToBusiness(Owned("bakery").businessData);
        Play("wait 2\ndrag 540 500 540 1120\nwait 2");
        // Makes sure the drag has really brought the plot under the panel; without that the loop
        // below would prove nothing.
        Assert.True(IsCovered());
        map.ShowBusinessBuild(Owned("bakery"));
        // Sixty frames of a thirtieth make two seconds. In no frame may the plot be lifted above
        // the dimmed street while still covered, and it must be lifted at least once.
        for (var frame = 0; frame < 60; frame++)
        {
            Play(1 / 30f);
            var isShining = DimScreen.GetDimScreen() is { } dim && dim.HasLiftedFrom(plot.sceneObject);
            Assert.False(isShining && IsCovered());
            hasShone |= isShining;
        }
        Assert.True(hasShone);

        // Half a unit of overlap is allowed, so rounding at the edge does not count as covered.
        bool IsCovered() => plot.placement.worldRect.yMax > map.notificationsPanel!.placement.worldRect.yMax + 0.5f;
    }

    [Fact]
    public void Only_the_present_trader_has_a_bubble()
    {
        var (trades, state) = (TradeService.instance, UserDataService.instance.tradeState!);
        // The flags are set directly to skip buying and building; together with the two characters
        // they open the way for further traders.
        foreach (var shop in new[] { "flower-stall", "bakery" })
            Owned(shop).purchased = Owned(shop).isBuilt = true;
        foreach (var name in new[] { "mirelle", "tobben" })
            progress.AddCharacter(new Character(Person(name)), false, "test");
        player.seasonIndex = 1;
        // The season has to follow the new index before the trades are gathered, as they depend on
        // it.
        SeasonService.instance.UpdateSeason();
        trades.UpdateAvailableTrades(UserData.Content.Permanent);
        var traders = new HashSet<AbstractCharacterData>();
        // Each new offer replaces the one before, so there must be one bubble after each of the
        // twenty. Three different traders have to turn up among them, or the test would not have
        // seen the bubble move.
        for (var offer = 0; offer < 20; offer++)
        {
            trades.HandleTradeAvailable();
            traders.Add(state.currentTradeData!.tradeCharacter!);
            Assert.Single(Bubbles());
        }
        Assert.Equal(3, traders.Count);

        // With no valid trade left, the old bubble has to go as well.
        trades.availableTradeData!.RemoveAll(trades.IsValidTradeData);
        trades.HandleTradeAvailable();
        Assert.Empty(Bubbles());
    }

    [Fact]
    public void A_capsule_follows_what_the_street_earns()
    {
        var milk = (RepeaterData)Person("milk-float");
        progress.AddRepeater(new Repeater(milk), false, "test");
        Play(1);
        var capsule = ScreenManager.instance.mapScreen!.GetAllInChildren<MapCharacterSlot>()
            .First(slot => slot.abstractCharacterData == milk);

        // 480e9 is 600 seconds at 8e8 a second. The capsule was already on the street before, so
        // it must take up the new income by itself within a few frames.
        progress.cashPerSecond = 8e8;
        Play(0.1f);

        Assert.Contains(FormattingUtilities.GetFormattedNumber(480e9),
            ((IRepeaterSlot)capsule).RepeaterTimer!.GetAllInChildren<Text>(includeInactive: true).Select(text => text.text));
    }

    [Fact]
    public void A_milestone_is_exported_with_its_formula()
    {
        var row = new BreakpointFromCSV();
        var entry = SeasonService.instance.currentSeasonData!.activeBusinesses[0];
        Assert.True(row.InitFromBreakpoint("noodle-cart", entry.breakpoints[0]));
        // The equation has to open with the very name in the row's own variable column, followed
        // by the multiplication.
        Assert.StartsWith(row.modified_variable + " * ", row.modifier_equation);
    }

    [Fact]
    public void A_card_slot_counts_and_opens_its_item()
    {
        // Three cards against the four required give the "3/4" expected on the slot.
        UserDataService.instance.cards!.AddCards(Owned("noodle-cart").businessData!, 3, false);
        ScreenManager.instance.ShowDialogAsync<RenovateRequirementsDialog>("RenovateRequirementsDialog", true, false,
            dialog => dialog.Setup(Owned("noodle-cart")));
        Play("wait 1\nexpect cards/count 3/4\ntap cards\nwait 1\nexpect UpgradeCardItemDialog/title-text Noodle cart");
    }

    [Fact]
    public void A_newcomer_and_a_fifth_level_have_their_stories()
    {
        progress.AddCharacter(new Character(Person("brida")), false, "test");
        ScreenManager.instance.StartAbstractCharacterRevealSequence(Person("brida"));
        // Read supplies script steps for the story, so it is joined between the other lines of the
        // script.
        Play("wait-for continue\ntap continue\n" + Read(4) + "wait 2");
        Assert.False(ScreenManager.instance.inCharacterPlotPoint);
        Play("wait-for OffSeasonUpgradeDialog\nwait 6\nkey escape\nwait 2");

        ((Character)player.GetUpgradeableFromData(UpgradeableType.Character, Person("pimbo"))!).level = 5;
        // Pimbo is already owned; with the level raised to 5 the reveal tells the story of that
        // level.
        ScreenManager.instance.StartAbstractCharacterRevealSequence(Person("pimbo"));
        Play(Read(4) + "wait 8");
        Assert.True(ScreenManager.instance.IsSafeForInterruption());
    }
    [Fact]
    public void Whoever_is_not_on_the_street_has_the_story_of_their_level_too()
    {
        var (brida, isOver) = (Person("brida"), false);
        progress.AddCharacter(new Character(brida) { level = 5 }, false, "test");
        var stories = typeof(AbstractCharacterData).GetField("_upgradeCharacterSequenceDatas",
            BindingFlags.Instance | BindingFlags.NonPublic)!;
        // Brida borrows Pimbo's stories through the private field, so that her fifth level has one
        // to tell although she has no place on the street.
        stories.SetValue(brida, stories.GetValue(Person("pimbo")));

        ScreenManager.instance.StartAbstractCharacterRevealSequence(brida, () => isOver = true);
        Play(Read(4) + "wait-for OffSeasonUpgradeDialog\nwait 6\nkey Escape\nwait 2");

        // The callback must come even though the scene ends in a dialog and not on the street.
        Assert.True(isOver);
    }
}
