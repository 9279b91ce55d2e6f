using System.Numerics;

namespace Gildenrow;

/// <summary>Keeps a lesson's line beside what the finger points at, and takes it away with the finger.</summary>
public sealed class LessonHint : Component
{
    // Below the target there must be room for the hand, and for the speaker's head, which stands out of the panel.
    const float Gap = 70, RoomOfHand = 296, RoomOfHandFromAbove = 220, SideMargin = 60;

    Canvas _canvas = null!;

    protected override void OnLateFrame()
    {
        if (PlotPointDialog.floatingFinger is not { isAlive: true } hand
            || hand.Get<FloatingFinger>() is not { parentContainer: { isAlive: true } target } finger)
        {
            sceneObject.SetActive(false);
            return;
        }
        // Without a dim it lies among the dialogs, so that one which opens later covers it.
        _canvas.overrideOrder = DimScreen.IsActive();
        _canvas.enabled = finger.isInView && target.activeInHierarchy;
        placement.worldPosition = Screen.ToWorld(GetPlaceBeside(target.placement, Screen.FromWorld(finger.placement.worldPosition),
            Screen.FromWorld(finger.view.min).Y, isHandAbove: finger.placement.scale.Y < 0));
    }

    Vector2 GetPlaceBeside(Placement target, Vector2 fingertip, float floor, bool isHandAbove)
    {
        var (bottom, top) = (Screen.FromWorld(target.worldRect.min).Y, Screen.FromWorld(target.worldRect.max).Y);
        var half = placement.size / 2;
        var above = Math.Max(top + Gap, isHandAbove ? fingertip.Y + RoomOfHandFromAbove : 0) + half.Y;
        var below = Math.Min(bottom - Gap, fingertip.Y - RoomOfHand) - half.Y;
        var x = Math.Clamp(fingertip.X, SideMargin + half.X, Screen.size.X - SideMargin - half.X);
        // Below where it fits: what a button costs and brings is written above it.
        return new(x, below >= floor + half.Y ? below : above);
    }
}
