using System.Numerics;

namespace Gildenrow;

/// <summary>
/// The band below the purses on which the map's tiles stand in one row, so that none lies on the street.
/// They close ranks towards both ends, and shrink together when there are too many.
/// </summary>
public sealed class Shelf : Component
{
    OpacityGroup _content = null!;
    Placement _row = null!;

    protected override void OnLateFrame()
    {
        _content.takesTaps = HudManager.current is { isTopHudShown: true };
        _content.alpha = _content.takesTaps ? 1 : 0;

        var wanted = 0f;
        foreach (var place in ShelfPlace.all)
            wanted += place.Measure();
        var scale = Math.Min(1, _row.size.X / wanted);
        var spare = _row.size.X - wanted * scale;
        var left = _row.rect.xMin;
        foreach (var place in ShelfPlace.all)
        {
            var first = left + place.tileWidth * scale / 2;
            place.MoveTo(_row.ToWorld(new Vector2(place.isMiddle ? Math.Clamp(0, first, first + Math.Max(0, spare)) : first, 0)), scale);
            left += place.width * scale + (place.isMiddle ? spare : 0);
        }
    }
}
