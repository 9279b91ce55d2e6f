/*
 * Shows the game without a graphics context: Skia draws into the pixels of an SDL surface, and SDL
 * copies from there into the window's own surface. Copy moves rectangles from canvas to window
 * places and notes them in _areas; Present then tells SDL to show just those. The constructor and
 * ShowBehind only fill the window's surface, which reaches the screen with Refresh or, for the
 * changed areas, with Present.
 */
using System;
using System.Collections.Generic;
using Gildenrow.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>Drawn in memory, from where the changed rectangles are copied into the window.</summary>
public sealed unsafe class MemorySurface : WindowSurface
{
    // In any other order of colours drawing takes ten times as long.
    static readonly SDL_PixelFormat Format = SKImageInfo.PlatformColorType == SKColorType.Bgra8888
        ? SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888
        : SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888;

    readonly SDL_Window* _window;
    readonly SDL_Surface* _drawn;
    readonly SKSurface _kept;
    readonly CanvasFit _fit;
    /// <summary>
    /// In window coordinates. It grows but never shrinks, so only as many entries as the last Copy
    /// had rectangles are valid.
    /// </summary>
    SDL_Rect[] _areas = new SDL_Rect[16];

    /// <param name="last">What the window showed at its last size. Stretched, it stands there until the next frame is drawn.</param>
    public MemorySurface(SDL_Window* window, CanvasFit fit, SKImage? last)
    {
        _window = window;
        _fit = fit;
        _drawn = SDL_CreateSurface(fit.width, fit.height, Format);
        // Shares the pixels of _drawn instead of owning any: whatever is drawn here can be copied
        // by SDL at once.
        _kept = SKSurface.Create(new SKImageInfo(fit.width, fit.height, SKImageInfo.PlatformColorType, SKAlphaType.Premul),
            _drawn->pixels, _drawn->pitch);
        // Copied straight: the detour over an OpenGL that the processor plays costs more than the drawing.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        // The whole window is filled, as the canvas may leave borders that Copy doesn't reach.
        var shown = Shown();
        SDL_FillSurfaceRect(shown, null, SDL_MapSurfaceRGB(shown, Painter.ground.Red, Painter.ground.Green, Painter.ground.Blue));
        _kept.Canvas.Clear(Painter.ground);
        if (last != null)
            _kept.Canvas.DrawImage(last, new SKRect(0, 0, fit.width, fit.height), new SKSamplingOptions(SKFilterMode.Linear));
        Copy([whole]);
    }

    public override SKSurface kept => _kept;

    SKRectI whole => new(0, 0, _fit.width, _fit.height);

    SDL_Surface* Shown()
    {
        // Asked for anew each time, because SDL replaces this surface when the window changes its
        // size. It belongs to the window and isn't destroyed here.
        var shown = SDL_GetWindowSurface(_window);
        return shown != null ? shown : throw new InvalidOperationException($"The window shows nothing: {SDL_GetError()}");
    }

    public override void Present(IReadOnlyList<SKRectI> changed)
    {
        // Must come first: it fills _areas and may put a longer array in its place, which is
        // pinned only afterwards.
        Copy(changed);
        fixed (SDL_Rect* areas = _areas)
            SDL_UpdateWindowSurfaceRects(_window, areas, changed.Count);
    }

    void Copy(IReadOnlyList<SKRectI> changed)
    {
        var shown = Shown();
        if (_areas.Length < changed.Count)
            _areas = new SDL_Rect[changed.Count];
        for (var i = 0; i < changed.Count; i++)
        {
            var source = new SDL_Rect { x = changed[i].Left, y = changed[i].Top, w = changed[i].Width, h = changed[i].Height };
            // The canvas begins at the corner of the fit: with a corner of (20, 0) a change at (5,
            // 7) lands at (25, 7).
            var place = source with { x = source.x + (int)_fit.corner.X, y = source.y + (int)_fit.corner.Y };
            SDL_BlitSurface(_drawn, &source, shown, &place);
            _areas[i] = place;
        }
    }

    // The backdrop is copied only once: later frames overwrite nothing but the canvas area.
    public override void ShowBehind(SKImage backdrop)
    {
        // Takes over the backdrop and disposes it. Its pixels must lie in memory in the order of
        // Format, as SDL reads them in place without a copy.
        using (backdrop)
        {
            using var pixels = backdrop.PeekPixels();
            var source = SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, Format, pixels.GetPixels(), pixels.RowBytes);
            SDL_BlitSurface(source, null, Shown(), null);
            SDL_DestroySurface(source);
        }
        // The backdrop has just covered the canvas area too, so the canvas is laid over it again.
        Copy([whole]);
    }

    public override SKImage Last() => _kept.Snapshot();

    public override void Refresh() => SDL_UpdateWindowSurface(_window);

    public override SKImage Read()
    {
        // On a little-endian machine this format has its bytes in the order of Rgba8888, whatever
        // format the window uses.
        var plain = SDL_ConvertSurface(Shown(), SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888);
        if (plain == null)
            throw new InvalidOperationException($"The window can't be read: {SDL_GetError()}");
        var image = SKImage.FromPixelCopy(
            new SKImageInfo(plain->w, plain->h, SKColorType.Rgba8888, SKAlphaType.Opaque), plain->pixels, plain->pitch);
        SDL_DestroySurface(plain);
        return image;
    }

    public override void Dispose()
    {
        // Goes before _drawn, whose pixels it draws into.
        _kept.Dispose();
        SDL_DestroySurface(_drawn);
    }
}
