/*
 * Caches a layout for one room and a size for one width on behalf of Text, which must call Forget
 * when its words or style change, as neither key covers them.
 */
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>The arranged letters of a text, kept while text and room stay.</summary>
sealed class ShownText
{
    TextLayout? _layout;
    Vector2 _room;
    Vector2? _measured;
    float _measuredFor;

    public TextLayout Arrange(Text text, Vector2 room)
    {
        if (_layout != null && _room == room)
            return _layout;
        // Disposes the layout handed out before, so callers must not keep one across a change of
        // room.
        _layout?.Dispose();
        _room = room;
        return _layout = text.Arrange(room);
    }

    public Vector2 Measure(Text text, float width)
    {
        if (_measured is { } known && _measuredFor == width)
            return known;
        _measuredFor = width;
        var free = text.Measure(0);
        // Too narrow a width changes only the height: free 300 by 40, measured at 200, stays 300
        // wide.
        _measured = width > 0 && width < free.X ? new Vector2(free.X, text.Measure(width).Y) : free;
        return _measured.Value;
    }

    public void Forget()
    {
        _layout?.Dispose();
        _layout = null;
        _measured = null;
    }
}
