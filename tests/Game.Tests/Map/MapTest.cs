/*
 * Sets up the shown map for the tests derived from it. The list of shops moves into a stack 1000
 * high to give the scroll view something to scroll, and the errors logged on the way are dropped,
 * so a test sees only its own.
 */
namespace Gildenrow.Tests;

/// <summary>The street of three businesses, shown on its map.</summary>
public abstract class MapTest : ScreenTest
{
    protected readonly MapScreen map;

    protected MapTest()
    {
        new SceneObject("Loot").Add<LootService>();
        screens.ShowScreen(ScreenID.Map);
        map = screens.mapScreen!;
        var scroller = map.GetInChildren<ScrollView>()!;
        scroller.content = new SceneObject("stack", scroller.sceneObject).placement;
        scroller.content.sizeDelta = new(100, 1000);
        map.mapBusinessList.sceneObject.SetParent(scroller.content.sceneObject);
        Cash = 1000;
        Step();
        errors.Clear();
    }

    protected MapPanelItem Panel(BusinessData data) => map.GetMapPanelItem(data)!;

    /// <summary>
    /// Lends 1e6 for the purchase and then puts the old cash back, so neither the price nor
    /// anything earned in those 20 frames shows. The panel is fetched anew at the end.
    /// </summary>
    protected MapPanelItem Built(BusinessData data)
    {
        var before = Cash;
        Cash = 1e6;
        Panel(data).BuyButtonTapped();
        Step(0.1f, 20);
        Cash = before;
        return Panel(data);
    }
}
