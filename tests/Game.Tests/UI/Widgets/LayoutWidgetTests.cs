/*
 * Checks the widgets that place or choose other objects: a grid, a line of children, a group of
 * slot templates, tabs, and transforms that depend on the screen. The first two tests build their
 * objects by hand and set authored fields through Authored.With; the others create them from
 * markup, for which the types of the game's assembly are included first. Expected places are
 * worked out from the sizes given in each test, so changing a size changes the rows too.
 */
namespace Gildenrow.Tests;

public class LayoutWidgetTests : GameTest
{
    static SceneObject[] Things(int count) => Enumerable.Range(0, count).Select(number => new SceneObject($"thing {number}")).ToArray();

    static ColumnRule Rule(string text)
    {
        var rule = new ColumnRule();
        rule.SetText(text);
        return rule;
    }

    // 300 x 400, slots as high as wide; a gap is counted for every column.
    [Theory]
    [InlineData(3, "", "-99.7,0 0,0 99.7,0", 99.7f)]
    [InlineData(7, "GreaterThan=3:3", "-99.7,99.7 0,99.7 99.7,99.7 -99.7,0 0,0 99.7,0 0,-99.7", 99.7f)]
    [InlineData(6, "Equal=1:1 GreaterThanEqual=2:3:10,0", "-99.7,34.8 0,34.8 99.7,34.8 -99.7,-34.8 0,-34.8 99.7,-34.8", 69.7f)]
    [InlineData(1, "LessThan=2:1:0,0:10,5", "30,-20", 299)]
    [InlineData(2, "IPad:5 LessThanEqual=2:1:0,0:0,0:0.5", "0,50 0,-50", 100)]
    public void ObjectsStandInEqualSlots(int count, string rules, string places, float size)
    {
        // Each word of the row becomes one rule, in the order written. For six things Equal=1 does
        // not match, so the second rule gives three columns and two rows. With no rules at all,
        // three things still stand side by side.
        var grid = new SceneObject("grid").Add<AspectRatioGridLayout>(grid =>
            Authored.With(grid, ("_columnRules", rules.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Rule).ToArray())));
        grid.placement.SetSize(300, 400);
        var things = Things(count);
        grid.Display(things);
        Assert.Equal(size, things[^1].placement.size.X, 0.1f);
        var expected = places.Split(' ').Select(place =>
            place.Split(',').Select(part => float.Parse(part, System.Globalization.CultureInfo.InvariantCulture)).ToArray()).ToArray();
        // Things become children of slots named by index, so the place is read from the parent.
        // Seven things in three columns leave one for the last row, and it stands in the middle at
        // x = 0.
        Assert.All(things, (thing, index) =>
        {
            Assert.Equal($"Slot {index}", thing.parent!.name);
            Assert.Equal(expected[index][0], thing.parent.placement.position.X, 0.2f);
            Assert.Equal(expected[index][1], thing.parent.placement.position.Y, 0.2f);
        });
    }

    /// <summary>
    /// Children are 100 x 40 with a spacing of 10, so they start at 0, 110 and 220. With wrapping
    /// the third would reach 320 of 300 and goes down by 40 + 10. Centred from top to bottom, three
    /// take 140 of 270, which leaves 65 above the first.
    /// </summary>
    [Theory]
    [InlineData("LeftToRight", "None", "NoScaling", "0,0 110,0 220,0")]
    [InlineData("LeftToRight", "None", "Wrap", "0,0 110,0 0,-50")]
    [InlineData("TopToBottom", "Center", "NoScaling", "0,-65 0,-115 0,-165")]
    [InlineData("RightToLeft", "None", "FillHeight", "0,0 -760,0 -1520,0")]
    public void ALineOfChildren(string layout, string centring, string kind, string places)
    {
        var line = new SceneObject("line");
        line.placement.SetSize(300, 270);
        foreach (var thing in Things(4))
        {
            thing.SetParent(line);
            thing.Add<LayoutElement>(element =>
                (element.preferredWidth, element.preferredHeight, element.ignoreLayout) = (100, 40, thing.name == "thing 3"));
        }
        // Filling a height of 300 scales a child of 40 by 7.5, so its width is 750 and the next
        // one starts 750 + 10 = 760 further left.
        if (kind == "FillHeight")
            line.placement.SetHeight(300);
        line.Add<CustomLayoutGroup>(group => Authored.With(group, ("_spacing", 10f),
            ("_contentLayout", Enum.Parse<CustomLayoutGroup.ContentLayout>(layout)),
            ("_contentCentering", Enum.Parse<CustomLayoutGroup.ContentCentering>(centring)),
            ("_contentWrapping", kind == "Wrap" ? CustomLayoutGroup.ContentWrapping.Wrap : default),
            ("_contentScaling", kind == "FillHeight" ? CustomLayoutGroup.ContentScaling.FillHeight : default)));
        // The fourth child sets ignoreLayout and is left out here; if it were counted, the centred
        // row would start higher than -65.
        Assert.Equal(
            places, string.Join(" ", line.children.Take(3).Select(child => $"{child.placement.position.X},{child.placement.position.Y}")));
    }

    /// <summary>
    /// The layouts are written in the order six, one, three, so the choice cannot rest on their
    /// order. Two things skip the layout for one and take three; eight fit nowhere and get the
    /// largest.
    /// </summary>
    [Theory]
    [InlineData(2, "three")]
    [InlineData(6, "six")]
    [InlineData(8, "six")]
    public void TheSmallestLayoutWithRoomForAllIsShown(int count, string expected)
    {
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        // Slots are named after their layout, as in six0, because _slots refers to them by id and
        // all three layouts share one template.
        static string Layout(string name, int slots) =>
            $"<object id=\"{name}\">"
                + $"<SlotTemplate _slots=\"{string.Join(' ', Enumerable.Range(0, slots).Select(slot => $"{name}{slot}"))}\"/>"
            + string.Concat(Enumerable.Range(0, slots).Select(slot => $"<object id=\"{name}{slot}\"><TemplateSlot/></object>"))
            + "</object>";
        var group = Stage.Create<TemplateGroup>(
            new Template("group", $"<object><TemplateGroup/>{Layout("six", 6)}{Layout("one", 1)}{Layout("three", 3)}</object>"))!;
        var things = Things(count);
        group.DisplayTemplate(things);
        Assert.Equal([expected], group.sceneObject.children.Where(layout => layout.activeSelf).Select(layout => layout.name));
        // With eight things and six slots, two things are left without a parent.
        Assert.Equal(Math.Min(count, 6), things.Count(thing => thing.parent != null));
    }

    [Fact]
    public void OneTabAtATime()
    {
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        var tabs = Stage.Create<TabGroup>(new Template("tabs", """
            <object><TabGroup _selected="b"/>
              <object id="a"><Button/><SingleTab _tabDisplay="page-a"/></object>
              <object id="b"><Button/><SingleTab _tabDisplay="page-b"/></object>
              <object id="page-a"/><object id="page-b"/>
            </object>
            """))!;
        Step();
        string Shown() =>
            string.Join(
                " ", tabs.sceneObject.children.Where(child => child.activeSelf && child.name.StartsWith("page", StringComparison.Ordinal))
                    .Select(child => child.name));
        var (first, focused) = (tabs.sceneObject.Find("a")!.Get<SingleTab>()!, 0);
        first.OnFocus += () => focused++;
        Assert.Equal("page-b", Shown());
        // A disabled tab cannot be selected, even by a direct call, so page b stays.
        first.Enable(false);
        tabs.SelectTab(first);
        Assert.Equal("page-b", Shown());
        first.Enable(true);
        first.Get<Button>()!.Click();
        // The second click lands on the tab that is already selected and must not raise OnFocus
        // again.
        first.Get<Button>()!.Click();
        Assert.Equal(("page-a", 1, first), (Shown(), focused, tabs.selected));
    }

    /// <summary>
    /// Where the component applies, 10 + 20 gives x = 30 and 100 x 0.5 gives a width of 50; where
    /// it does not, 10 and 100 remain. Each component has one row of either kind, differing in a
    /// single setting.
    /// </summary>
    [Theory]
    [InlineData("DeviceModelTransform _device=\"None\"", 10, 100)]
    [InlineData("DeviceModelTransform _device=\"None\" _affectAllOtherDevices=\"true\"", 30, 50)]
    [InlineData("DeviceAspectTransform _specifiedAspectRatio=\"0.5625\"", 30, 50)]
    [InlineData("DeviceAspectTransform _specifiedAspectRatio=\"0.5625\" _activatesOn=\"ThinnerThanSpecified\"", 10, 100)]
    public void SomeScreensHaveAPlaceOfTheirOwn(string component, float x, float width)
    {
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        var thing = Stage.Create(new Template("thing",
            $"<object at=\"10 0\" size=\"100 100\"><{component} _anchoredPosition=\"Additive 20 0\" "
            + "_width=\"Multiplicative 0.5\"/></object>"));
        Assert.Equal((x, width), (thing.placement.position.X, thing.placement.size.X));
    }
}
