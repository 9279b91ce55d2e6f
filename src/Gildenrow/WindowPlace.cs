using System;
using System.Globalization;
using System.Linq;
using Gildenrow.Engine;
using SDL;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>Where the window stood when it was closed, so that it comes back there.</summary>
/// <param name="bar">The height of its title bar, which lies above it.</param>
/// <param name="scale">What its size was made for: the scale of its screen, or less where that left no room.</param>
/// <param name="screen">The size of that screen without its panels; zero where an earlier version kept the place.</param>
public readonly record struct WindowPlace(SDL_Rect area, int bar, float scale, bool isMaximised, (int w, int h) screen = default)
{
    const string Key = "windowPlace";
    /// <summary>The <see cref="screen"/> of a window that has lost its own. No other is the same.</summary>
    public static readonly (int w, int h) Gone = (-1, -1);

    // A title bar is shown when so much of it can be grabbed.
    const int LeastGrip = 96, ThinnestBar = 8;

    public static bool isOnWayland => SDL_GetCurrentVideoDriver() == "wayland";

    /// <summary>What the title bar and the panels usually take of a screen on Wayland, which tells no program of them.</summary>
    public static int unseenBars => isOnWayland ? 96 : 0;

    public void Keep() => Preferences.SetText(Key, string.Create(CultureInfo.InvariantCulture,
        $"{area.x} {area.y} {area.w} {area.h} {bar} {scale} {(isMaximised ? 1 : 0)} {screen.w} {screen.h}"));

    /// <summary>None at the first start, and where no screen shows the title bar any more.</summary>
    public static WindowPlace? Kept()
    {
        var parts = Preferences.GetText(Key).Split(' ')
            .Select(static part => float.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : 0).ToArray();
        if (parts is not [var x, var y, > 0 and var width, > 0 and var height, >= 0 and var bar, > 0 and var scale, var maximised, .. var screen])
            return null;
        var area = new SDL_Rect { x = (int)x, y = (int)y, w = (int)width, h = (int)height };
        var size = screen is [var across, var down] ? ((int)across, (int)down) : default;
        return new WindowPlace(area, (int)bar, scale, maximised == 1, size).OnScreen();
    }

    unsafe WindowPlace? OnScreen()
    {
        var grip = area with { y = area.y - bar, h = Math.Max(bar, ThinnestBar) };
        using var screens = SDL_GetDisplays();
        for (var i = 0; i < screens?.Count; i++)
        {
            SDL_Rect room, seen;
            if (SDL_GetDisplayUsableBounds(screens[i], &room) && SDL_GetRectIntersection(&room, &grip, &seen)
                && seen.w >= LeastGrip && seen.h >= ThinnestBar)
                return FitInto(room, ScaleOf(screens[i]), unseenBars);
        }
        return null;
    }

    /// <summary>
    /// On a screen that shows everything larger, the window keeps its share of the player's view, as far as there is room for
    /// its shape. It may lie over the edge, where the player left it, but not when its size or the screen's has changed.
    /// </summary>
    /// <param name="leastTaken">What title bar and panels take of the room's height at least.</param>
    public WindowPlace FitInto(SDL_Rect room, float itsScale, int leastTaken = 0)
    {
        var itsScreen = (room.w, room.h);
        // Where a screen's panels are unknown, a window higher than the screen came from a larger one, and was noted as it was.
        var isTooHigh = leastTaken > 0 && area.h > room.h;
        if (scale == itsScale && screen == itsScreen && !isTooHigh)
            return this;
        var isSameScreen = screen == default || screen == itsScreen;
        var taken = Math.Max(bar, leastTaken);
        room = room with { y = room.y + taken, h = room.h - taken };
        var shown = Math.Min(itsScale, scale * Math.Min((float)room.w / area.w, (float)room.h / area.h));
        var growth = shown / scale;
        var (width, height) = ((int)MathF.Round(area.w * growth), (int)MathF.Round(area.h * growth));
        var fitting = isSameScreen && (width, height) == (area.w, area.h) ? area : new SDL_Rect
        {
            x = Math.Clamp(area.x, room.x, room.x + room.w - width),
            y = Math.Clamp(area.y, room.y, room.y + room.h - height),
            w = width,
            h = height,
        };
        return this with { area = fitting, scale = shown, screen = itsScreen };
    }

    /// <summary>That screen, or another if it is switched off: X11 lists it still, but without any room.</summary>
    public static SDL_DisplayID Lit(SDL_DisplayID screen)
    {
        using var screens = SDL_GetDisplays();
        for (var i = 0; i < screens?.Count && RoomOn(screen).w == 0; i++)
            screen = screens[i];
        return screen;
    }

    /// <summary>The screen without its panels.</summary>
    public static unsafe SDL_Rect RoomOn(SDL_DisplayID screen)
    {
        SDL_Rect room;
        return SDL_GetDisplayUsableBounds(screen, &room) ? room : default;
    }

    /// <summary>How much larger that screen shows everything.</summary>
    public static float ScaleOf(SDL_DisplayID screen) => SDL_GetDisplayContentScale(screen) is > 0 and var scale ? scale : 1;
}
