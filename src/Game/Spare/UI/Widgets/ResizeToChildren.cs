/*
 * Measures the direct children on creation and whenever they change, then writes the result to the
 * layout elements. The flags choose which of the six layout fields take it.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Asks the layout for as much room as its largest child takes.</summary>
public sealed class ResizeToChildren : Component
{
    bool _setMinWidth, _setMinHeight, _setPreferredWidth, _setPreferredHeight, _setFlexibleWidth, _setFlexibleHeight;
    /// <summary>
    /// Elements elsewhere that should get the same size as those on this object.
    /// </summary>
    List<LayoutElement> _alsoResizeElements = [];

    protected override void OnCreated() => Resize();
    protected override void OnChildrenChanged() => Resize();

    void Resize()
    {
        // Width and height are taken separately: children of 100 by 20 and 50 by 80 give 100 by
        // 80. Without children both are zero.
        var largest = sceneObject.children.Aggregate(Vector2.Zero, (size, child) => Vector2.Max(size, child.placement.sizeDelta));
        foreach (var element in GetAll<LayoutElement>().Concat(_alsoResizeElements))
        {
            Set(_setMinWidth, ref element.minWidth, largest.X);
            Set(_setMinHeight, ref element.minHeight, largest.Y);
            Set(_setPreferredWidth, ref element.preferredWidth, largest.X);
            Set(_setPreferredHeight, ref element.preferredHeight, largest.Y);
            Set(_setFlexibleWidth, ref element.flexibleWidth, largest.X);
            Set(_setFlexibleHeight, ref element.flexibleHeight, largest.Y);
            // Comes after all six fields, so the layout is told once for each element.
            element.Changed();
        }
    }

    /// <summary>
    /// Takes the field by reference to write straight into the element; an unwanted field keeps its
    /// authored value.
    /// </summary>
    static void Set(bool isWanted, ref float field, float value)
    {
        if (isWanted)
            field = value;
    }
}
