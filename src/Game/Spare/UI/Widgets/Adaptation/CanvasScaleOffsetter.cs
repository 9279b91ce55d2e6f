using System.Numerics;

namespace Gildenrow;

/// <summary>Keeps its share of the screen when that is taller or wider than the one it was drawn for.</summary>
public sealed class CanvasScaleOffsetter : Component
{
    Vector2 _refRatio = new(1080, 1920);

    protected override void OnCreated() => placement.sizeDelta *= _refRatio.X / _refRatio.Y / (Screen.size.X / Screen.size.Y);
}
