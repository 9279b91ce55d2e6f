/*
 * Lays objects out in a centred grid of equal slots. Display takes the first column rule that
 * matches the count, derives columns and rows, and lets Measure find the slot size and Place the
 * middle of each slot, which then becomes the parent of one object. Positions count from the
 * middle of the area, with Y growing upward. ConditionRule tests a count or the kind of device and
 * can be read from text.
 */
using System.Globalization;
using System.Numerics;

namespace Gildenrow;

/// <summary>
/// Places objects in equal slots that are as large as fits. How many stand in a row depends on their number and on the screen.
/// </summary>
public sealed class AspectRatioGridLayout : Component
{
    /// <summary>
    /// Height divided by width of a slot.
    /// </summary>
    float _aspectRatio = 1;
    // With a height for its rows the grid grows with them, and a dialog around it may follow.
    float _rowHeight;
    /// <summary>
    /// Order matters, as the first match wins; put narrow rules before broad ones.
    /// </summary>
    ColumnRule[] _columnRules = [];

    readonly record struct Grid(Vector2 slot, Vector2 space, Vector2 area)
    {
        /// <summary>The middle of the first slot when the block stands in the middle.</summary>
        public Vector2 Corner(int across, int down)
        {
            // With area width 100, slot width 20, space 10 and two across, the block is 50 wide
            // and the padding 25, so the first middle lies at -15 and the second at 15.
            var padding = (area - new Vector2(across * slot.X + space.X * (across - 1), down * (slot.Y + space.Y))) / 2;
            if (DeviceUtilities.IsIPad() || DeviceUtilities.IsIPadAspectDevice())
                padding.Y /= 2;
            return new Vector2(padding.X + slot.X / 2 - area.X / 2, area.Y / 2 - padding.Y - slot.Y / 2);
        }
    }

    public ColumnRule GetColumnRule(int count) => _columnRules.FirstOrDefault(rule => rule.Match(count)) ?? new ColumnRule();

    public void Display(IReadOnlyList<SceneObject> objects)
    {
        if (objects.Count == 0)
            return;
        var rule = GetColumnRule(objects.Count);
        // Columns below 1 means a single row for all objects.
        var columns = rule.Columns < 1 ? objects.Count : rule.Columns;
        // Rounds up: 7 objects in 3 columns need 3 rows.
        var rows = (objects.Count + columns - 1) / columns;
        // Must come before Measure, which reads the placement's size.
        if (_rowHeight > 0)
            placement.SetHeight(_rowHeight * rows);
        var grid = Measure(rule, columns, rows);
        for (var i = 0; i < objects.Count; i++)
        {
            var slot = new SceneObject($"Slot {i}", sceneObject);
            slot.placement.sizeDelta = grid.slot;
            slot.placement.position = Place(rule, grid, i, objects.Count, columns);
            objects[i].SetParent(slot);
            objects[i].placement.Stretch();
            objects[i].Get<CardStack>()?.SetFillAnchor();
        }
    }

    Grid Measure(ColumnRule rule, int columns, int rows)
    {
        var area = placement.size;
        // Percentages of the area; anything below 1 counts as no space.
        var space = new Vector2(rule.SpacePercentage.X >= 1 ? rule.SpacePercentage.X : 0,
            rule.SpacePercentage.Y >= 1 ? rule.SpacePercentage.Y : 0) * area / 100;
        var widest = (area.X - space.X * columns - 1) / columns;
        // HeightOffsetPercentage is a fraction, unlike the spaces: 0.1 leaves 90 percent of the
        // height.
        var highest = (area.Y - space.Y * rows) / rows * (1 - rule.HeightOffsetPercentage);
        // The tighter limit decides: with ratio 1.5, highest 300 and widest 250, the slot becomes
        // 200 by 300.
        var width = Math.Min(highest / _aspectRatio, widest);
        return new Grid(new Vector2(width, width * _aspectRatio), space, area);
    }

    static Vector2 Place(ColumnRule rule, Grid grid, int index, int count, int columns)
    {
        var offset = rule.PositionOffsetPercentage * grid.area / 100;
        var (row, column, rows) = (index / columns, index % columns, (count + columns - 1) / columns);
        var first = grid.Corner(columns, rows);
        var left = offset.X + first.X;
        // What is left over stands in the middle of its own row.
        if (row == rows - 1 && count % columns != 0)
            left = grid.Corner(count % columns, 1).X;
        // A lone object stands in the middle, moved only by the offset. Without fixed columns the
        // single row keeps to the vertical middle, and a positive Y offset moves down.
        return new Vector2(
            count == 1 ? offset.X : left + (grid.slot.X + grid.space.X) * column,
            (rule.Columns < 1 ? 0 : first.Y - (grid.slot.Y + grid.space.Y) * row) - offset.Y);
    }
}

public readonly record struct ConditionRule(ConditionRule.ConditionFlag Condition, int Count = 0)
{
    public enum ConditionFlag { Equal, LessThan, LessThanEqual, GreaterThan, GreaterThanEqual, IPad, OpenFoldablePhones, TabletsLikeIPad }

    /// <summary>
    /// Device conditions ignore the count.
    /// </summary>
    public bool IsTrue(int count) => Condition switch
    {
        ConditionFlag.Equal => count == Count,
        ConditionFlag.LessThan => count < Count,
        ConditionFlag.LessThanEqual => count <= Count,
        ConditionFlag.GreaterThan => count > Count,
        ConditionFlag.GreaterThanEqual => count >= Count,
        ConditionFlag.IPad => DeviceUtilities.IsIPad(),
        ConditionFlag.OpenFoldablePhones => DeviceUtilities.IsFoldablePhoneOpen(),
        _ => DeviceUtilities.IsDevice(DeviceModel.Tablet),
    };

    /// <summary>
    /// "LessThan=5" gives Count 5 and "IPad" gives 0; an unknown name or a malformed number throws.
    /// </summary>
    internal static ConditionRule Read(string text)
    {
        var parts = text.Split('=');
        return new ConditionRule(Enum.Parse<ConditionFlag>(parts[0]),
            parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0);
    }
}
