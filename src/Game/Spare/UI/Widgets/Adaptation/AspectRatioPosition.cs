/*
 * Compares the screen's width divided by its height with the authored entries once, on creation.
 */
namespace Gildenrow;

/// <summary>Stands elsewhere on screens of certain shapes.</summary>
public sealed class AspectRatioPosition : Component
{
    const float Tolerance = 0.001f;

    List<AspectRatioPositionData> _aspectRatioPositions = [];

    protected override void OnCreated()
    {
        // The first fitting entry wins; with none, the object stays where it is.
        if (_aspectRatioPositions.Find(entry => Math.Abs(entry.aspect - Screen.size.X / Screen.size.Y) < Tolerance) is { } fitting)
            placement.position = fitting.anchoredPosition;
    }
}
