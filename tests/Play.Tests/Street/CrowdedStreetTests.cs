/*
 * Checks the layout of the street by comparing the rectangles of things in the live scene. Most
 * tests open a street, switch on or tap what they need, let it play for a moment and then measure.
 * OpenCrowdedStreet goes furthest and forces on nearly everything that can lie there, for the test
 * that looks for overlaps. Named finds things by walking the tree, Area measures them and Overlaps
 * returns readable pairs, so a failing Assert.Empty says what lies on what.
 */
namespace Gildenrow.Tests.Street;

/// <summary>What lies on the street: least at the start, most in season 8 on a Saturday, with every tile, bubble and visitor.</summary>
public sealed class CrowdedStreetTests : WholeGame
{
    /// <summary>
    /// What the crowded street must offer as fixed buttons. A name that is missing there fails the
    /// test, so no tile drops out of the overlap check unnoticed.
    /// </summary>
    static readonly string[] Tiles = ["profile", "leaderboard", "corner-shop", "weekend-offer", "offer", "earned-coins", "trunk",
        "pass-button", "fair-enter", "video-ad", "arrow-up", "arrow-down", "multi-buy"];
    static readonly string[] Bubbles = ["collect", "automate", "trade-1", "trade-2"];
    static readonly string[] Quay = ["quay-1", "quay-2", "quay-3", "quay-4", "quay-5"];
    static readonly string[] Signs = ["name-sign", "level-badge", "timer", "payout", "person-1", "person-2"];

    static MapScreen map => ScreenManager.instance.mapScreen!;

    void OpenCrowdedStreet()
    {
        PlayTo(season: 8);
        OpenAt(FairOpens.AddDays(3));
        var player = UserData.current!;
        foreach (var shop in player.businesses!)
            shop.isBuilt = true;
        player.permanentUserDataProgress!.easyGoalState.CompleteGoalIndex(1);
        // The shops and the goal are changed in the user data, then the game is closed and opened
        // again so that the street is built from them.
        Close();
        Order("offers", "on");
        OpenAt(Clock.utcNow.AddMinutes(1));
        // Settling once may not do, as closing one dialog can make room for another, so the wait
        // and the clearing are repeated.
        for (var round = 0; round < 3; round++)
        {
            Play(4);
            Settle();
        }
        // Switched on by hand only after the street has settled, so that the dialogs are gone
        // before the layout is forced.
        Show(map.sceneObject, "earned-coins", "trunk", "arrow-up", "arrow-down", "claim");
        // A goal is either open or ready to be claimed.
        Named(map.sceneObject, "open").ForEach(static goal => goal.SetActive(false));
        Show(Named(HudManager.instance.sceneObject, "store-bubble")[0], "bubble");
        var calla = Bundle.LoadFromAny<Template>("CameraCrew")!;
        foreach (var panel in map.mapBusinessList.panels)
        {
            Show(panel.sceneObject, Bubbles);
            // Only an empty place gets a crew, so a shop that already has one isn't given a
            // second.
            if (Named(panel.sceneObject, "crew-place")[0] is { children.Count: 0 } place)
                Stage.Create(calla, place);
        }
        // Measuring has to wait until what was just switched on has been laid out.
        Play(0.1f);
    }

    [Fact]
    public void The_first_screen_has_no_arrow_to_what_is_in_view()
    {
        PlayFirstStart();
        Play(1);
        Assert.False(Named(map.sceneObject, "arrow-up")[0].activeSelf);
    }

    [Fact]
    public void All_the_friends_fit_on_the_quay()
    {
        OpenNewStreet();
        Show(map.sceneObject, Quay);
        Play(0.1f);
        var places = Named(map.sceneObject, Quay).ConvertAll(static place => Area(place));
        // The row has to begin at the left edge, give or take one unit, and the next check keeps
        // its far end on the screen.
        Assert.InRange(places.Min(static place => place.xMin), 0, 1);
        Assert.InRange(places.Max(static place => place.xMax), 0, Screen.size.X);
    }

    [Fact]
    public void The_shelf_goes_with_the_purses()
    {
        OpenNewStreet();
        var trunk = Named(map.sceneObject, "trunk")[0];
        trunk.SetActive(true);
        Play(0.1f);
        // Shows that the trunk can be touched at first; otherwise the refusal after hiding the
        // purses would prove nothing.
        Assert.True(Helper.CanBeTouched(trunk));
        HudManager.instance.HideTopHud();
        Play(0.1f);
        Assert.False(Helper.CanBeTouched(trunk));
    }

    [Fact]
    public void The_lower_arrow_moves_with_the_goals_beside_it()
    {
        OpenNewStreet();
        // The gap is compared and not the places, because both move while the goals come back.
        static float Distance() => Area("arrow-down").yMin - Area("multi-buy").yMin;
        var atRest = Distance();
        Play("tap businesses\nwait 1\nkey Escape\nwait 0.1");
        Assert.Equal(atRest, Distance(), 1f);
    }

    [Fact]
    public void Goals_that_a_reveal_takes_away_while_they_come_back_are_in_their_place_afterwards()
    {
        OpenNewStreet();
        var place = Area("multi-buy").yMin;
        Play("tap businesses\nwait 1\nkey Escape\nwait 0.1");
        // Confirms that the goals are still on their way a tenth of a second after Escape, since
        // the reveal has to cut into that movement.
        Assert.True(Area("multi-buy").yMin < place);
        // The street stays cleared for the half second inside the using and is given back when it
        // ends.
        using (new ClearedStreet())
            Play(0.5f);
        Play(0.5f);
        Assert.Equal(place, Area("multi-buy").yMin, 1f);
    }

    [Fact]
    public void At_the_fair_buttons_and_labels_keep_off_the_street_too()
    {
        PlayToFair();
        Show(map.sceneObject, "arrow-down", "badges");
        var label = Stage.Create(Bundle.LoadFromAny<Template>("EventLoginRewardBadge")!, Named(map.sceneObject, "badges")[0]);
        Play(0.1f);
        Assert.True(Area(label).yMin >= Area("shelf-band").yMin);

        // The snow's soft edge is no straight line.
        var snow = Area(Named(Named(map.sceneObject, "tracker")[0], "snow")[0]).yMax + 5;
        Assert.All(["multi-buy", "arrow-down"], name => Assert.InRange(Area(name).yMax, 0, snow));
        Assert.Empty(Overlaps(Named(map.sceneObject, "multi-buy", "arrow-down"), Named(map.sceneObject, "fair-info", "next-backing")));
    }

    [Fact]
    public void Nothing_covers_a_button_or_a_shops_sign()
    {
        OpenCrowdedStreet();
        // Buttons of the scrolling street are taken out, as they pass under the fixed ones by
        // design of the scrolling. The visitor mossby is left out too and has its own check at
        // each shop below.
        var fixedButtons = Buttons(HudManager.instance.sceneObject).Concat(Buttons(map.sceneObject))
            .Except(Buttons(map.street.sceneObject)).Where(static button => button.name != "mossby").ToList();
        Assert.Empty(Tiles.Except(fixedButtons.Select(static button => button.name)));
        // The list is held against itself. A button isn't reported on itself, because Below begins
        // with its own root.
        Assert.Empty(Overlaps(fixedButtons, fixedButtons));

        // The street scrolls, so whatever stands still above it would cover every shop in turn.
        var (goals, shelf) = (Area("strip").yMax, Area("shelf-band").yMin);
        // A fixed button must end at or before the goals' yMax, or begin at or after the shelf's
        // yMin. With goals at 200 and shelf at 800, one from 150 to 190 passes and one from 190 to
        // 230 is reported.
        Assert.Empty(fixedButtons.Where(button => Area(button).yMax > goals && Area(button).yMin < shelf).Select(static it => it.name));

        var shops = map.mapBusinessList.sceneObject;
        Assert.Empty(Overlaps(Buttons(shops), [.. Buttons(shops), .. Named(shops, Signs)]));
        Assert.Empty(Overlaps(Named(shops, "payout"), Named(shops, "person-1", "person-2")));

        var mossby = Stage.FindFirst<FloatingAd>()!;
        var visits = RemoteConfigService.instance.FindSettings<FloatingAdSettings>("FloatingAd_Main");
        foreach (var panel in map.mapBusinessList.panels)
        {
            // The visitor is called anew at each shop, because scrolling changes which shop
            // buttons lie under its reach.
            map.ScrollToFrame(panel.sceneObject);
            Play(1);
            mossby.PopUp(visits, static () => { }, static () => { });
            Play(0.5f);
            Assert.Empty(Overlaps(Named(mossby.sceneObject, "reach"), [.. Buttons(shops), .. fixedButtons]));
        }
    }

    static Rectangle Area(SceneObject thing) => Helper.AreaOf(thing);
    static Rectangle Area(string name) => Area(Named(map.sceneObject, name)[0]);

    /// <summary>
    /// Gives the root first and then everything beneath it, depth first, without asking whether a
    /// thing is switched on; Show depends on that to find what is still hidden.
    /// </summary>
    static IEnumerable<SceneObject> Below(SceneObject root) => root.children.SelectMany(Below).Prepend(root);

    /// <summary>
    /// The result follows the tree and not the order of the names, and is empty when nothing
    /// matches, so callers that take [0] throw on a missing name.
    /// </summary>
    static List<SceneObject> Named(SceneObject root, params string[] names) => [.. Below(root).Where(thing => names.Contains(thing.name))];

    static void Show(SceneObject root, params string[] names) => Named(root, names).ForEach(static thing => thing.SetActive(true));

    static List<SceneObject> Buttons(SceneObject root) => [.. root.GetAllInChildren<Button>().Select(static button => button.sceneObject)];

    // Only one person trades at a time, and the store's bubble grows out of its tab.
    static List<string> Overlaps(List<SceneObject> some, List<SceneObject> others) =>
    [
        .. from one in some
           from other in others
           where !Below(one).Contains(other) && !Below(other).Contains(one) && Area(one).Overlaps(Area(other))
           where (one.name, other.name) is not (("trade-1", "trade-2") or ("trade-2", "trade-1"))
           where (one.name, other.name) is not (("bubble", "store") or ("store", "bubble"))
           select $"{one.name} on {other.name}",
    ];
}
