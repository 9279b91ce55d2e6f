using System.Numerics;

namespace Gildenrow;

/// <summary>Makes its object as wide as the screen, up to a maximum.</summary>
public sealed class MaxWidthSetter : Component
{
    int maxWidth = 1080;

    protected override void OnFrame() => placement.sizeDelta = new Vector2(Math.Min(Screen.size.X, maxWidth), placement.sizeDelta.Y);
}
