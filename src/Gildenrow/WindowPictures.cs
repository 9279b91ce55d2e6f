using System;
using Gildenrow.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>What the window shows beside the stage: its icon, and the harbour in its margins.</summary>
static unsafe class WindowPictures
{
    const int IconSize = 256;

    public static void SetIcon(SDL_Window* window)
    {
        using var drawn = Cover("app-icon", new SKImageInfo(IconSize, IconSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var plain = new SKBitmap(drawn.Info.WithAlphaType(SKAlphaType.Unpremul));
        drawn.ReadPixels(plain.Info, plain.GetPixels());
        var icon = SDL_CreateSurfaceFrom(IconSize, IconSize, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, plain.GetPixels(), plain.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    public static SKImage Harbour(int width, int height) =>
        Cover("harbour", new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));

    // Fills the whole size and keeps its shape: what doesn't fit is cut off at the sides or the top.
    static SKImage Cover(string name, SKImageInfo size)
    {
        var picture = Resources.Load<Sprite>(name) ?? throw new InvalidOperationException($"The picture {name} is missing.");
        var drawn = picture.size * Math.Max(size.Width / picture.size.X, size.Height / picture.size.Y);
        using var surface = SKSurface.Create(size);
        picture.Draw(surface.Canvas, SKRect.Create((size.Width - drawn.X) / 2, size.Height - drawn.Y, drawn.X, drawn.Y));
        return surface.Snapshot();
    }
}
