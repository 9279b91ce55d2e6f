using System.Numerics;

namespace Gildenrow;

/// <summary>As wide as the screen, but no wider than that.</summary>
public sealed class MaxWidthSetter : Component
{
    int maxWidth = 1080;

    protected override void OnFrame() => placement.sizeDelta = new Vector2(Math.Min(Screen.size.X, maxWidth), placement.sizeDelta.Y);
}
