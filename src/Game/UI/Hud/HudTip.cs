using System.Numerics;

namespace Gildenrow;

/// <summary>Tells beside a pressed tile why it does nothing yet.</summary>
public sealed class HudTip : Component
{
    const float Distance = 12;

    Text _text = null!;
    Animator _animator = null!;

    public static HudTip? current => InScene<HudTip>.current;

    /// <summary>Below tiles of the upper half and above those of the lower, always inside the canvas.</summary>
    public void Show(SceneObject pressed, string text)
    {
        var canvas = placement.parent!;
        var (tile, size, room) = (pressed.placement.worldRect, placement.size, canvas.rect);
        var (lower, upper) = (canvas.ToLocal(tile.min), canvas.ToLocal(tile.max));
        var spare = (room.width - size.X) / 2 - Distance;
        var isAbove = lower.Y + upper.Y < 0;
        placement.localPosition = new Vector2(Math.Clamp((lower.X + upper.X) / 2, -spare, spare),
            isAbove ? upper.Y + Distance + size.Y / 2 : lower.Y - Distance - size.Y / 2);
        _text.text = text;
        // From its beginning, also while it still tells of another tile.
        _animator.Play("Notify");
    }
}
