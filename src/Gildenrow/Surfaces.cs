using System;
using System.Collections.Generic;
using System.IO;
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

    /// <summary>False where no graphics processor is in sight: asking OpenGL for one would take longer than the rest of the start.</summary>
    public static bool mayHaveGl { get; } = !OperatingSystem.IsLinux() || Array.Exists(["/dev/dri", "/dev/nvidia0", "/dev/dxg"], Path.Exists);

    /// <summary>OpenGL where it works, else memory that the window shows.</summary>
    public static unsafe WindowSurface Open(SDL_Window* window, int width, int height, CanvasFit fit) =>
        mayHaveGl && GlSurface.TryOpen(window, width, height, fit) is { } gl ? gl : new MemorySurface(window, fit);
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
            Machine.graphicsDevice = "Memory";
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
        const uint renderer = 0x1F01, version = 0x1F02;
        var name = Ask(renderer);
        Machine.graphicsDevice = "OpenGL " + Ask(version);
        return name == null || name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("SwiftShader") || name.Contains("GDI Generic");
    }

    static string? Ask(uint what)
    {
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        return getString == null ? null : Marshal.PtrToStringUTF8(getString(what));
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

/// <summary>Drawn in memory, from where the changed rectangles are copied into the window.</summary>
sealed unsafe class MemorySurface : WindowSurface
{
    readonly SDL_Window* _window;
    readonly SDL_Surface* _drawn;
    readonly SKSurface _kept;
    readonly CanvasFit _fit;
    SDL_Rect[] _areas = new SDL_Rect[16];

    public MemorySurface(SDL_Window* window, CanvasFit fit)
    {
        _window = window;
        _fit = fit;
        // In any other order of colours drawing takes ten times as long.
        var isBlueFirst = SKImageInfo.PlatformColorType == SKColorType.Bgra8888;
        _drawn = SDL_CreateSurface(fit.width, fit.height, isBlueFirst ? SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 : SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888);
        _kept = SKSurface.Create(new SKImageInfo(fit.width, fit.height, SKImageInfo.PlatformColorType, SKAlphaType.Premul), _drawn->pixels, _drawn->pitch);
        // Copied straight: the detour over an OpenGL that the processor plays costs more than the drawing.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        var shown = Shown();
        SDL_FillSurfaceRect(shown, null, SDL_MapSurfaceRGB(shown, Painter.ground.Red, Painter.ground.Green, Painter.ground.Blue));
        SDL_UpdateWindowSurface(window);
    }

    public override SKSurface kept => _kept;

    SDL_Surface* Shown()
    {
        var shown = SDL_GetWindowSurface(_window);
        return shown != null ? shown : throw new InvalidOperationException($"The window shows nothing: {SDL_GetError()}");
    }

    public override void Present(IReadOnlyList<SKRectI> changed)
    {
        var shown = Shown();
        if (_areas.Length < changed.Count)
            _areas = new SDL_Rect[changed.Count];
        for (var i = 0; i < changed.Count; i++)
        {
            var source = new SDL_Rect { x = changed[i].Left, y = changed[i].Top, w = changed[i].Width, h = changed[i].Height };
            var place = source with { x = source.x + (int)_fit.corner.X, y = source.y + (int)_fit.corner.Y };
            SDL_BlitSurface(_drawn, &source, shown, &place);
            _areas[i] = place;
        }
        fixed (SDL_Rect* areas = _areas)
            SDL_UpdateWindowSurfaceRects(_window, areas, changed.Count);
    }

    public override SKImage Read()
    {
        var plain = SDL_ConvertSurface(Shown(), SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888);
        if (plain == null)
            throw new InvalidOperationException($"The window can't be read: {SDL_GetError()}");
        var image = SKImage.FromPixelCopy(new SKImageInfo(plain->w, plain->h, SKColorType.Rgba8888, SKAlphaType.Opaque), plain->pixels, plain->pitch);
        SDL_DestroySurface(plain);
        return image;
    }

    public override void Dispose()
    {
        _kept.Dispose();
        SDL_DestroySurface(_drawn);
    }
}
