/*
 * Draws into a real SDL window on the dummy video driver, so no display is needed. The constructor
 * starts the video system and makes the window, and Dispose undoes both in reverse order.
 */
using Gildenrow.Desktop;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Gildenrow.Tests.Tools;

public sealed unsafe class MemorySurfaceTests : IDisposable
{
    readonly SDL_Window* _window;

    public MemorySurfaceTests()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy");
        Assert.True(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO), SDL_GetError());
        _window = SDL_CreateWindow("", 270, 480, SDL_WindowFlags.SDL_WINDOW_RESIZABLE);
    }

    public void Dispose()
    {
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    [Fact]
    public void A_window_of_a_new_size_shows_its_last_picture_until_the_next_is_drawn()
    {
        var small = new MemorySurface(_window, CanvasFit.Into(270, 480), last: null);
        small.kept.Canvas.Clear(SKColors.Teal);
        // The picture has to be taken before the surface is disposed.
        using var last = small.Last();
        small.Dispose();

        Assert.True(SDL_SetWindowSize(_window, 800, 960));
        var large = new MemorySurface(_window, CanvasFit.Into(800, 960), last);
        using var shown = SKBitmap.FromImage(large.Read());
        // The second point lies near the lower edge, which a 480 pixel high picture reaches only
        // if it is stretched.
        Assert.Equal((SKColors.Teal, SKColors.Teal), (shown.GetPixel(400, 480), shown.GetPixel(400, 950)));
        large.Dispose();
    }
}
