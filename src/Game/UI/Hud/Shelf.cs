using System.Numerics;

namespace Gildenrow;

/// <summary>
/// The band below the purses on which the map's tiles stand in one row, so that none lies on the street.
/// They close ranks towards both ends, and shrink when there are too many: those with a time only as long as it can be read.
/// </summary>
public sealed class Shelf : Component
{
    // A time's letters are 24 high at the least, and below 22 they are too small for a small window.
    const float LeastScaleOfTimes = 22 / 24f;
    // As long as the screen that leaves can still be seen below the tiles.
    const float SecondsToCome = 0.15f;

    OpacityGroup _content = null!;
    Placement _row = null!;
    float _arrival;

    // With the map, when another screen is left.
    protected override void OnEnabled() => _arrival = 0;

    protected override void OnLateFrame()
    {
        _content.alpha = HudManager.current?.topHudAlpha ?? 0;
        _content.takesTaps = _content.alpha > 0;

        _arrival = Math.Min(1, _arrival + FrameTime.unscaledDelta / SecondsToCome);

        float room = _row.size.X, timed = 0, plain = 0;
        foreach (var place in ShelfPlace.all)
            if (place.showsTime)
                timed += place.Measure();
            else
                plain += place.Measure();
        var scaleOfTimes = Math.Clamp(room / (timed + plain), LeastScaleOfTimes, 1);
        var scaleOfOthers = Math.Min(1, (room - timed * scaleOfTimes) / plain);
        var spare = room - timed * scaleOfTimes - plain * scaleOfOthers;
        var left = _row.rect.xMin;
        foreach (var place in ShelfPlace.all)
        {
            var scale = place.showsTime ? scaleOfTimes : scaleOfOthers;
            var first = left + place.tileWidth * scale / 2;
            place.MoveTo(_row.ToWorld(new Vector2(place.isMiddle ? Math.Clamp(0, first, first + Math.Max(0, spare)) : first, 0)), scale);
            place.Get<OpacityGroup>()?.alpha = _arrival;
            left += place.width * scale + (place.isMiddle ? spare : 0);
        }
    }
}
