/*
 * Tests where placements and layout groups put their children. Most tests build a parent of known
 * size, add children through one helper, let the stage take a step so that the groups do their
 * work, and compare each child's upper left corner and size with numbers worked out by hand. The
 * tests of anchors and of moving to another parent need no step, since placements answer at once.
 */
using System.Linq;
using System.Numerics;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class LayoutTests : StageTest
{
    static SceneObject Child(SceneObject parent, float width, float height)
    {
        var made = new SceneObject("child", parent);
        made.placement.sizeDelta = new Vector2(width, height);
        return made;
    }

    // Upper left corner and size, in the parent's rectangle.
    static (float x, float y, float width, float height) Place(SceneObject child)
    {
        var above = child.parent!.placement.rect;
        var corner = child.placement.localPosition + new Vector2(child.placement.rect.xMin, child.placement.rect.yMax);
        return (corner.X - above.xMin, above.yMax - corner.Y, child.placement.size.X, child.placement.size.Y);
    }

    /// <summary>
    /// The size given is added to the span between the anchors. Stretched, 0 gives the full 400 by
    /// 200; in the third case 400 less 40 gives 360, with 20 on either side, and a height of 60
    /// leaves 70 above. In the second the right edge is 10 inside 400, so a width of 50 starts at
    /// 340.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1, 0, 0, 0, 0, 0, 0, 400, 200)]         // stretched
    [InlineData(1, 1, 1, 1, -10, -10, 50, 40, 340, 10, 50, 40)]  // upper right corner, pivot there
    [InlineData(0, .5, 1, .5, 0, 0, -40, 60, 20, 70, 360, 60)]   // as wide as the parent, with margins
    public void Anchors(float minX, float minY, float maxX, float maxY, float x,
        float y, float width, float height, float left, float top, float w, float h)
    {
        var parent = new SceneObject("parent");
        parent.placement.sizeDelta = new Vector2(400, 200);
        var child = Child(parent, width, height);
        child.placement.anchorMin = new Vector2(minX, minY);
        child.placement.anchorMax = new Vector2(maxX, maxY);
        if (minX == 1)
            child.placement.pivot = Vector2.One;
        child.placement.position = new Vector2(x, y);
        Assert.Equal((left, top, w, h), Place(child));
    }

    [Fact]
    public void A_row_keeps_its_spacing_and_centres_what_is_lower()
    {
        var row = new SceneObject("row");
        row.placement.sizeDelta = new Vector2(400, 100);
        // The first padding number is the left one. The first child starts at 20, the second at 20
        // + 50 + 10 = 80, and in a height of 100 they stand 25 and 40 from the top.
        row.Add<HorizontalGroup>(static group =>
            (group.spacing, group.padding, group.childAlignment) = (10, [20, 0, 0, 0], Alignment.MiddleLeft));
        var children = new[] { Child(row, 50, 50), Child(row, 60, 20) };
        // An inactive child must take no room, or its 999 would push the others away.
        Child(row, 999, 999).SetActive(false);
        Stage.Step(.1f);
        Assert.Equal([(20, 25, 50, 50), (80, 40, 60, 20)], children.Select(Place));
    }

    [Fact]
    public void A_row_places_what_is_created_or_copied_inside_it()
    {
        var row = new SceneObject("row");
        row.placement.sizeDelta = new Vector2(400, 100);
        row.Add<HorizontalGroup>();
        Stage.Step(.1f);
        var created = Stage.Create(new Template("tile", """<object size="50 50"/>"""), row);
        Stage.Step(.1f);
        Assert.Equal((0, 0, 50, 50), Place(created));
        // The copy lands in the same row, behind the tile it was made from.
        var copy = Stage.Copy(created);
        Stage.Step(.1f);
        Assert.Equal((50, 0, 50, 50), Place(copy));
    }

    [Fact]
    public void A_column_gives_its_rest_to_who_wants_it_and_its_fitter_follows()
    {
        var column = new SceneObject("column");
        column.placement.sizeDelta = new Vector2(100, 300);
        column.Add<VerticalGroup>(static group => (group.controlWidth, group.controlHeight, group.expandWidth) = (true, true, true));
        var fixedHeight = Child(column, 10, 10);
        fixedHeight.Add<LayoutElement>(static element => element.preferredHeight = 80);
        var greedy = Child(column, 10, 10);
        // Both ask for 100 of the 300 together. The remaining 200 goes to the flexible one, which
        // grows from 20 to 220.
        greedy.Add<LayoutElement>(static element => (element.preferredHeight, element.flexibleHeight) = (20, 1));
        Stage.Step(.1f);
        Assert.Equal([(0, 0, 100, 80), (0, 80, 100, 220)], new[] { fixedHeight, greedy }.Select(Place));

        // The fitter takes the preferred heights, 80 + 20, so the column shrinks to 100 and
        // nothing is left to share out.
        column.Add<SizeFitter>(static fitter => fitter.vertical = Fit.Preferred);
        Stage.Step(.1f);
        Assert.Equal(100, column.placement.size.Y);
    }

    [Fact]
    public void A_row_without_room_shrinks_and_stays_in_its_place()
    {
        var row = new SceneObject("row");
        row.placement.sizeDelta = new Vector2(200, 40);
        // The children want 100 + 300 in a width of 200, so each gets half: 50 and 150. They then
        // fill the row exactly and centring must not shift them.
        row.Add<HorizontalGroup>(static group => (group.controlWidth, group.childAlignment) = (true, Alignment.MiddleCenter));
        var icon = Child(row, 40, 40);
        icon.Add<LayoutElement>(static element => element.preferredWidth = 100);
        var number = Child(row, 40, 40);
        number.Add<LayoutElement>(static element => element.preferredWidth = 300);
        Stage.Step(.1f);
        Assert.Equal([(0, 0, 50, 40), (50, 0, 150, 40)], new[] { icon, number }.Select(Place));
    }

    [Fact]
    public void A_number_that_grows_pushes_its_icon_aside_at_once()
    {
        var row = new SceneObject("row");
        row.placement.sizeDelta = new Vector2(200, 40);
        row.Add<HorizontalGroup>(static group => (group.spacing, group.childAlignment) = (10, Alignment.MiddleCenter));
        var icon = Child(row, 40, 40);
        var number = Child(row, 20, 40);
        var wanted = number.Add<LayoutElement>(static element => element.preferredWidth = 20);
        number.Add<SizeFitter>(static fitter => fitter.horizontal = Fit.Preferred);
        Stage.Step(.1f);
        wanted.preferredWidth = 80;
        wanted.Changed();
        // One step has to do both: the fitter widens the number to 80, and then the row centres 40
        // + 10 + 80 = 130 in 200. That puts the icon at 35 and the number at 85; placing before
        // resizing would show the old size for a frame.
        Stage.Step(.1f);
        Assert.Equal([(35, 0, 40, 40), (85, 0, 80, 40)], new[] { icon, number }.Select(Place));
    }

    [Fact]
    public void A_grid_wraps_its_cells()
    {
        var grid = new SceneObject("grid");
        grid.placement.sizeDelta = new Vector2(230, 500);
        // Two cells and a gap take 210 of the 230, a third would need 320, so it goes to the next
        // row at 50 + 5. The cell size replaces the children's own 1 by 1.
        grid.Add<GridGroup>(static group => (group.cellSize, group.spacing) = (new Vector2(100, 50), new Vector2(10, 5)));
        var cells = Enumerable.Range(0, 3).Select(_ => Child(grid, 1, 1)).ToArray();
        Stage.Step(.1f);
        Assert.Equal([(0, 0, 100, 50), (110, 0, 100, 50), (0, 55, 100, 50)], cells.Select(Place));
    }

    /// <summary>
    /// A full row of two takes the whole 210, so its second cell stands at 110. One cell alone has
    /// 110 left over and stands at 55, in the first row or in the second, whatever the alignment
    /// asks.
    /// </summary>
    [Theory]
    [InlineData(Alignment.UpperLeft, 1, 55, 0)]
    [InlineData(Alignment.UpperCenter, 1, 55, 0)]
    [InlineData(Alignment.UpperCenter, 2, 110, 0)]
    [InlineData(Alignment.UpperCenter, 3, 55, 55)]
    public void What_is_left_over_stands_in_the_middle_of_its_row_also_alone(Alignment alignment, int count, float x, float y)
    {
        var grid = new SceneObject("grid");
        grid.placement.sizeDelta = new Vector2(210, 500);
        grid.Add<GridGroup>(it => (it.cellSize, it.spacing, it.columns, it.centreLastRow, it.childAlignment) =
            (new Vector2(100, 50), new Vector2(10, 5), 2, true, alignment));
        var cells = Enumerable.Range(0, count).Select(_ => Child(grid, 1, 1)).ToArray();
        Stage.Step(.1f);
        Assert.Equal((x, y, 100, 50), Place(cells[^1]));
    }

    [Fact]
    public void Moving_to_another_parent_can_keep_the_place_in_the_world()
    {
        var from = new SceneObject("from");
        from.placement.position = new Vector2(100, 50);
        from.placement.scale = new Vector2(2);
        var to = new SceneObject("to");
        to.placement.rotation = 90;
        var thing = Child(from, 10, 10);
        thing.placement.position = new Vector2(5, 5);
        // Taken before the move, as the old place can't be worked out afterwards. The old parent
        // is scaled by 2 and the new one turned by 90 degrees, so position, scale and rotation
        // must all be converted for the corners to match.
        var corners = thing.placement.WorldCorners();

        thing.SetParent(to, keepWorldPlacement: true);

        foreach (var (before, after) in corners.Zip(thing.placement.WorldCorners()))
            Assert.True(Vector2.Distance(before, after) < .01f, $"{before} became {after}");
    }
}
