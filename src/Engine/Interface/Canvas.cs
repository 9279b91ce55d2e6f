using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>
/// Draws what is below it as one surface, in the tree's order or in an order of its own.
/// Switched off it draws nothing, while places and routines go on.
/// </summary>
public sealed class Canvas : Component
{
    int _order;
    bool _overrideOrder;
    string _drawingLayer = "Default";

    public int order { get => _order; set => Change(ref _order, value); }
    public bool overrideOrder { get => _overrideOrder; set => Change(ref _overrideOrder, value); }
    public string drawingLayer { get => _drawingLayer; set => Change(ref _drawingLayer, value); }

    static void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Stage.TreeChanged();
    }

    protected override void OnEnabled() => Stage.TreeChanged();
    protected override void OnDisabled() => Stage.TreeChanged();
}
