/*
 * Covers the map as a whole: which side and template each shop gets, how scrolling and scenes hold
 * up the queue of presentations, and when the arrows show. The common thread is
 * queue.delaySequence, which is set while the map is busy and has to be released however that
 * ends, or later presentations would go on waiting. The template tests read the layer of each
 * object, since PlainTemplate writes the template's name there.
 */
using System.Numerics;

namespace Gildenrow.Tests;

public class MapScreenTests : MapTest
{
    [Fact]
    public void BusinessesStandOnAlternatingSidesFromTheQuayUpwards()
    {
        Assert.Equal([BusinessOrientation.Right, BusinessOrientation.Left, BusinessOrientation.Right],
            map.mapBusinessList.panels.Select(panel => panel.businessOrientation));
        Assert.Equal(["bakery", "flowers", "noodles"], Panel(noodles).sceneObject.parent!.children.Select(panel => panel.name));
    }

    // The numbers are places in the lists of templates: normal panels, then panels for the top.
    [Theory]
    [InlineData(5, false, "n0 n1 n2 n3 n0", "e0 s3 s2 s1 s0")]
    [InlineData(4, false, "n0 n1 n2 n1", "e1 s2 s1 s0")]
    [InlineData(6, true, "n0 n1 n2 n3 n4 t3", "e5 e2 s3 s2 s1 s0")]
    public void WhichTemplateForWhom(int count, bool isLastOnTop, string panels, string strips)
    {
        // Only the last shop can be a top one. With six shops and isLastOnTop, the first five take
        // n0 to n4 and the sixth takes t3 from the list of end panels.
        var street = Enumerable.Range(0, count)
            .Select(i => Authored.Make<BusinessData>("shop-" + i, ("_isTopBusiness", isLastOnTop && i == count - 1))).ToList();
        var settings = DataManager.instance.permanentMapConfigurationData;
        // The letters tell the four lists apart: n and t for panels, s and e for the ground. The
        // strips are expected in reverse, with the end pieces first and s0 last.
        Fill(settings.mapPanelItemTemplates, "n", typeof(MapPanelItem), typeof(MapPanelBusinessUpgradeController));
        Fill(settings.mapPanelItemEndTemplates, "t", typeof(MapPanelItem), typeof(MapPanelBusinessUpgradeController));
        Fill(settings.mapPanelBGTemplates, "s", typeof(Box));
        Fill(settings.mapPanelBGEndTemplates, "e", typeof(Box));

        map.mapBusinessList.Setup(street);
        var ground = map.GetInChildren<MapScreenPanelBGList>()!;
        ground.Clear();
        ground.Setup(street);
        Assert.Equal(panels, string.Join(" ", map.mapBusinessList.panels.Select(panel => panel.sceneObject.layer)));
        Assert.Equal(strips, string.Join(" ", ground.strips.Select(strip => strip.sceneObject.layer)));
    }

    /// <summary>
    /// Fills the cache with six templates, numbered 0 to 5, so the digit in a layer is the index
    /// that was chosen.
    /// </summary>
    static void Fill(MapPanelTemplateList? list, string name, params Type[] components) => Authored.With(list!, ("_cachedTemplates",
        Enumerable.Range(0, 6).Select(Template? (i) => PlainTemplate.Of(name + i, components)).ToList()));

    [Fact]
    public void ANewScrollCompletesTheOldOne()
    {
        var done = "";
        map.GetInChildren<ScrollView>()!.verticalPosition = 1;
        map.ScrollToFrame(Panel(bakery).sceneObject, () => done += "a");
        Assert.True(queue.delaySequence);
        map.ScrollToBusiness(noodles, () => done += "b");
        // The second scroll calls the first one's callback at once, without a frame in between.
        // The later "ab" also shows that it isn't called again.
        Assert.Equal("a", done);
        Step(0.1f, 15);
        Assert.Equal(("ab", false), (done, queue.delaySequence));
    }

    [Fact]
    public void LeavingTheMapLetsPresentationsGoOn()
    {
        // No frame runs before the check, so the change of screen itself has to release the queue,
        // not the end of the scroll.
        map.ScrollToFrame(Panel(bakery).sceneObject);
        screens.ShowScreen(ScreenID.Store);
        Assert.False(queue.delaySequence);
    }

    // However a scene ends, the street comes back. Left alone it fails here: nothing is there that could dim the street.
    [Theory]
    [InlineData("fails")]
    [InlineData("is left")]
    [InlineData("loses its panel")]
    public void ASceneClearsUpAfterItself(string how)
    {
        var (started, ended) = (0, 0);
        // Counted rather than flagged, so a scene that ends twice, once by interruption and once
        // by itself, would fail.
        map.onMapScreenSequenceStarted += () => started++;
        map.onMapScreenSequenceComplete += () => ended++;
        Panel(flowers).BuyButtonTapped();
        // As the news of the new business leaves it.
        screens.ShowOverlay(new(0, 0, 0), 1);
        screens.keepOverlayActive = true;
        // Three frames bring the scene under way, so that leaving the screen or losing the panel
        // interrupts it in the middle.
        Step(0.1f, 3);
        if (how == "is left")
            screens.ShowScreen(ScreenID.Store);
        else if (how == "loses its panel")
            map.HandleNewSeason();
        // Three seconds pass before the checks. In the "fails" case nothing else happens, and the
        // scene has to end by itself.
        Step(0.1f, 30);
        Assert.Equal((1, 1, false, false), (started, ended, screens.inBusinessSparkleSequence, queue.delaySequence));
        Assert.True(Flowers.isBuilt);
        Assert.Equal((false, false), (overlay.activeSelf, screens.keepOverlayActive));
        // Whatever became of the scene, the house must show the level the business really has.
        Assert.Equal(Flowers.GetUpgradeLevel(), Panel(flowers).GetInChildren<BusinessDisplay>(includeInactive: true)!.level);
    }

    [Fact]
    public void AnUpgradeThatCannotBeShownLeavesTheRealPayout()
    {
        Noodles.cardUpgradeLevel = 2;
        screens.StartBusinessUpgrade(Noodles);
        // While the override is above 0 the timer shows a payout that isn't the current one, so it
        // has to be back at 0 once the upgrade is over.
        Assert.True(Panel(noodles).timer.payoutDisplayOverride > 0);
        Step(0.1f, 20);
        Assert.Equal(0, Panel(noodles).timer.payoutDisplayOverride);
    }

    [Fact]
    public void ArrowsPointAtTheNearestWishOutsideTheView()
    {
        var (up, down) = (new SceneObject("up"), new SceneObject("down").Add<Button>());
        var goals = new SceneObject("goals");
        goals.SetActive(false);
        Authored.With(map, ("_goalDisplay", goals.Add<GoalDisplay>(made => Authored.With(made, ("_downArrow", down)))));
        var panel = map.sceneObject.Add<MapNotificationsPanel>(made => Authored.With(made, ("_mapScreen", map), ("_upArrow", up)));
        // Places a thing y view heights from the middle of the map. The edges are at 0.5 and -0.5,
        // so 0.8 lies above the view and -0.8 below it.
        SceneObject At(float y)
        {
            var thing = new SceneObject("wish " + y);
            thing.placement.position = new Vector2(0, map.placement.worldRect.center.Y + y * map.placement.worldRect.height);
            return thing;
        }
        string Arrows() => (up.activeSelf ? "up " : "") + (down.sceneObject.activeSelf ? "down" : "");

        // Exactly on the upper edge still counts as inside, so no arrow shows.
        panel.AddNotification("inside", At(0.5f));
        Assert.Equal("", Arrows());
        panel.AddNotification("above", At(0.8f));
        panel.AddNotification("below", At(-0.8f));
        Assert.Equal("up down", Arrows());
        // Hiding the arrows keeps the notifications: after showing them again and removing
        // "above", the one below still has its arrow.
        panel.ShowArrows(false);
        Assert.Equal("", Arrows());
        panel.ShowArrows(true);
        panel.RemoveNotification("above");
        Assert.Equal("down", Arrows());
        // Names are unique, and removing one that has already gone throws, so callers have to keep
        // adding and removing in pairs.
        Assert.Throws<ArgumentException>(() => panel.AddNotification("below", At(1)));
        Assert.Throws<KeyNotFoundException>(() => panel.RemoveNotification("above"));
    }
}
