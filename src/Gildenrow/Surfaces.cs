using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using Gildenrow.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>The picture of the canvas, which stays between frames, and the way it gets into the window.</summary>
abstract class WindowSurface : IDisposable
{
    /// <summary>Keeps what was drawn: only changed rectangles are drawn again.</summary>
    public abstract SKSurface kept { get; }
    /// <summary>Shows it; only these rectangles differ from the last time.</summary>
    public abstract void Present(IReadOnlyList<SKRectI> changed);
    /// <summary>The pixels of the window itself, margins included.</summary>
    public abstract SKImage Read();
    public abstract void Dispose();

    /// <summary>OpenGL where it works, else memory that the window shows.</summary>
    public static unsafe WindowSurface Open(SDL_Window* window, int width, int height, CanvasFit fit) =>
        GlSurface.TryOpen(window, width, height, fit) is { } gl ? gl : new MemorySurface(window, fit);
}

sealed unsafe class GlSurface : WindowSurface
{
    readonly SDL_Window* _window;
    readonly SDL_GLContextState* _gl;
    readonly GRContext _context;
    readonly SKSurface _screen, _kept;
    readonly CanvasFit _fit;

    GlSurface(SDL_Window* window, SDL_GLContextState* gl, GRContext context, SKSurface screen, SKSurface kept, CanvasFit fit)
    {
        _window = window;
        _gl = gl;
        (_context, _screen, _kept, _fit) = (context, screen, kept, fit);
    }

    public override SKSurface kept => _kept;

    public static GlSurface? TryOpen(SDL_Window* window, int width, int height, CanvasFit fit)
    {
        var gl = SDL_GL_CreateContext(window);
        if (gl == null)
            return null;
        SDL_GL_MakeCurrent(window, gl);
        if (IsSoftware())
        {
            SDL_GL_DestroyContext(gl);
            return null;
        }
        SDL_GL_SetSwapInterval(1);
        // Through GLX the drawing library crashes when names that begin with "egl" are answered.
        using var glInterface = GRGlInterface.CreateOpenGl(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        var context = glInterface == null ? null : GRContext.CreateGl(glInterface);
        if (context == null)
        {
            SDL_GL_DestroyContext(gl);
            return null;
        }
        const uint rgba8 = 0x8058;
        var target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, rgba8));
        var screen = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        var kept = SKSurface.Create(context, budgeted: true, new SKImageInfo(fit.width, fit.height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (screen != null && kept != null)
            return new GlSurface(window, gl, context, screen, kept, fit);
        context.Dispose();
        SDL_GL_DestroyContext(gl);
        return null;
    }

    // An OpenGL that the processor plays is ten times slower than drawing in memory.
    static bool IsSoftware()
    {
        const uint renderer = 0x1F01;
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        var name = getString == null ? null : Marshal.PtrToStringUTF8(getString(renderer));
        return name == null || name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("SwiftShader") || name.Contains("GDI Generic");
    }

    public override void Present(IReadOnlyList<SKRectI> changed)
    {
        Draw();
        SDL_GL_SwapWindow(_window);
    }

    void Draw()
    {
        _screen.Canvas.Clear(Painter.ground);
        _screen.Canvas.DrawSurface(_kept, _fit.corner.X, _fit.corner.Y);
        _context.Flush();
    }

    public override SKImage Read()
    {
        Draw();
        using var shown = _screen.Snapshot();
        return shown.ToRasterImage(true);
    }

    public override void Dispose()
    {
        _kept.Dispose();
        _screen.Dispose();
        _context.Dispose();
        SDL_GL_DestroyContext(_gl);
    }
}

sealed unsafe class MemorySurface : WindowSurface
{
    readonly SDL_Renderer* _renderer;
    readonly SDL_Texture* _texture;
    readonly SKSurface _kept;
    readonly CanvasFit _fit;

    public MemorySurface(SDL_Window* window, CanvasFit fit)
    {
        _fit = fit;
        // In any other order of colours drawing takes ten times as long.
        var isBlueFirst = SKImageInfo.PlatformColorType == SKColorType.Bgra8888;
        _renderer = SDL_CreateRenderer(window, (Utf8String)null);
        _texture = SDL_CreateTexture(_renderer, isBlueFirst ? SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888 : SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, SDL_TextureAccess.SDL_TEXTUREACCESS_STREAMING, fit.width, fit.height);
        _kept = SKSurface.Create(new SKImageInfo(fit.width, fit.height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
    }

    public override SKSurface kept => _kept;

    public override void Present(IReadOnlyList<SKRectI> changed)
    {
        using var pixels = _kept.PeekPixels();
        foreach (var area in changed)
        {
            var part = new SDL_Rect { x = area.Left, y = area.Top, w = area.Width, h = area.Height };
            SDL_UpdateTexture(_texture, &part, pixels.GetPixels(area.Left, area.Top), pixels.RowBytes);
        }
        Draw();
        SDL_RenderPresent(_renderer);
    }

    void Draw()
    {
        var place = new SDL_FRect { x = _fit.corner.X, y = _fit.corner.Y, w = _fit.width, h = _fit.height };
        SDL_SetRenderDrawColor(_renderer, Painter.ground.Red, Painter.ground.Green, Painter.ground.Blue, 255);
        SDL_RenderClear(_renderer);
        SDL_RenderTexture(_renderer, _texture, null, &place);
    }

    public override SKImage Read()
    {
        Draw();
        var shown = SDL_RenderReadPixels(_renderer, null);
        var plain = SDL_ConvertSurface(shown, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888);
        if (plain == null)
            throw new InvalidOperationException($"The window can't be read: {SDL_GetError()}");
        var image = SKImage.FromPixelCopy(new SKImageInfo(plain->w, plain->h, SKColorType.Rgba8888, SKAlphaType.Opaque), plain->pixels, plain->pitch);
        SDL_DestroySurface(plain);
        SDL_DestroySurface(shown);
        return image;
    }

    public override void Dispose()
    {
        _kept.Dispose();
        SDL_DestroyTexture(_texture);
        SDL_DestroyRenderer(_renderer);
    }
}
