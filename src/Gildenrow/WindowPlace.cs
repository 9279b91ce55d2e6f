using System;
using System.Globalization;
using System.Linq;
using Gildenrow.Engine;
using SDL;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>Where the window stood when it was closed, so that it comes back there.</summary>
/// <param name="bar">The height of its title bar, which lies above it.</param>
/// <param name="scale">That of its screen.</param>
readonly record struct WindowPlace(SDL_Rect area, int bar, float scale, bool isMaximised)
{
    const string Key = "windowPlace";
    // A title bar is shown when so much of it can be grabbed.
    const int LeastGrip = 96, ThinnestBar = 8;

    public void Keep() => Preferences.SetText(Key, string.Create(CultureInfo.InvariantCulture,
        $"{area.x} {area.y} {area.w} {area.h} {bar} {scale} {(isMaximised ? 1 : 0)}"));

    /// <summary>None at the first start, and where no screen shows the title bar any more.</summary>
    public static WindowPlace? Kept()
    {
        var parts = Preferences.GetText(Key).Split(' ')
            .Select(static part => float.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : 0).ToArray();
        if (parts is not [var x, var y, > 0 and var width, > 0 and var height, >= 0 and var bar, > 0 and var scale, var maximised])
            return null;
        var area = new SDL_Rect { x = (int)x, y = (int)y, w = (int)width, h = (int)height };
        return new WindowPlace(area, (int)bar, scale, maximised == 1).OnScreen();
    }

    // A window that is too large for its screen, as after a larger one was unplugged, fills it.
    unsafe WindowPlace? OnScreen()
    {
        var grip = area with { y = area.y - bar, h = Math.Max(bar, ThinnestBar) };
        using var screens = SDL_GetDisplays();
        for (var i = 0; i < screens?.Count; i++)
        {
            SDL_Rect room, seen;
            if (!SDL_GetDisplayUsableBounds(screens[i], &room) || !SDL_GetRectIntersection(&room, &grip, &seen)
                || seen.w < LeastGrip || seen.h < ThinnestBar)
                continue;
            var fitting = area;
            if (area.w > room.w)
                (fitting.x, fitting.w) = (room.x, room.w);
            if (area.h > room.h - bar)
                (fitting.y, fitting.h) = (room.y + bar, room.h - bar);
            return this with { area = fitting };
        }
        return null;
    }
}
