using System.Numerics;

namespace Gildenrow;

/// <summary>Keeps a visitor at the map's edge clear of the street's buttons and signs, also while the street is scrolled.</summary>
public sealed class StreetGap : Component
{
    const float Step = 10;

    // _body is the visitor's area; _window is the part of the map between the shelf and the goals.
    Placement _body = null!, _window = null!;
    Placement? _street;
    float _streetY;

    /// <summary>Moves up or down to the nearest height at which the least is covered.</summary>
    public void Find(Placement street)
    {
        var taken = street.sceneObject.GetAllInChildren<Button>(includeInactive: true).Select(static button => button.placement.worldRect)
            .Concat(street.sceneObject.GetAllInChildren<Text>().Select(static text => text.placement.worldRect)).ToList();
        var (body, window) = (_body.worldRect, _window.worldRect);
        var best = (covered: float.MaxValue, way: 0f);
        for (var y = window.yMin; y + body.height <= window.yMax; y += Step / Screen.UnitsPerWorld)
        {
            var place = new Rectangle(body.x, y, body.width, body.height);
            var covered = taken.Sum(area => Shared(area, place));
            if (covered < best.covered || covered == best.covered && Math.Abs(y - body.y) < Math.Abs(best.way))
                best = (covered, y - body.y);
        }
        placement.worldPosition += new Vector2(0, best.way);
        (_street, _streetY) = (street, street.worldPosition.Y);
    }

    protected override void OnLateFrame()
    {
        if (_street == null || _street.worldPosition.Y == _streetY)
            return;
        placement.worldPosition += new Vector2(0, _street.worldPosition.Y - _streetY);
        _streetY = _street.worldPosition.Y;
    }

    static float Shared(Rectangle one, Rectangle other) =>
        Math.Max(0, Math.Min(one.xMax, other.xMax) - Math.Max(one.xMin, other.xMin))
        * Math.Max(0, Math.Min(one.yMax, other.yMax) - Math.Max(one.yMin, other.yMin));
}
