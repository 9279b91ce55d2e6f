using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using Gildenrow.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

sealed unsafe class GlSurface : WindowSurface
{
    readonly SDL_Window* _window;
    readonly SDL_GLContextState* _gl;
    readonly GRContext _context;
    readonly SKSurface _screen, _kept;
    readonly CanvasFit _fit;
    SKImage? _backdrop;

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
        using var glInterface = GRGlInterface.CreateOpenGl(static name =>
            name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        var context = glInterface == null ? null : GRContext.CreateGl(glInterface);
        if (context == null)
        {
            SDL_GL_DestroyContext(gl);
            return null;
        }
        const uint rgba8 = 0x8058;
        var target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, rgba8));
        var screen = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        var kept = SKSurface.Create(context, budgeted: true,
            new SKImageInfo(fit.width, fit.height, SKColorType.Rgba8888, SKAlphaType.Premul));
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
        return name == null || name.Contains("llvmpipe") || name.Contains("softpipe")
            || name.Contains("SwiftShader") || name.Contains("GDI Generic");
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

    public override void ShowBehind(SKImage backdrop)
    {
        _backdrop?.Dispose();
        _backdrop = backdrop;
    }

    void Draw()
    {
        _screen.Canvas.Clear(Painter.ground);
        if (_backdrop != null)
            _screen.Canvas.DrawImage(_backdrop, 0, 0, SKSamplingOptions.Default);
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
        _backdrop?.Dispose();
        _kept.Dispose();
        _screen.Dispose();
        _context.Dispose();
        SDL_GL_DestroyContext(_gl);
    }
}
