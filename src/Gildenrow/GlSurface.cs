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
    // Without such a limit the card keeps the pictures of closed screens until they fill 256 MB.
    const int MillisecondsUnused = 300_000;

    readonly SDL_Window* _window;
    readonly SDL_GLContextState* _gl;
    readonly GRContext _context;
    readonly SKSurface _screen, _kept;
    readonly CanvasFit _fit;
    SKImage? _backdrop;
    // None was asked for yet.
    int _swapInterval = -1;

    GlSurface(SDL_Window* window, SDL_GLContextState* gl, GRContext context, SKSurface screen, SKSurface kept, CanvasFit fit)
    {
        _window = window;
        _gl = gl;
        (_context, _screen, _kept, _fit) = (context, screen, kept, fit);
    }

    public override SKSurface kept => _kept;

    /// <summary>Asked for before the window is made.</summary>
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        if (!OperatingSystem.IsMacOS())
            return;
        // By itself macOS gives OpenGL 2.1, for which the drawing library's shaders don't all compile.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
    }

    public static GlSurface? TryOpen(SDL_Window* window, int width, int height, CanvasFit fit)
    {
        var gl = SDL_GL_CreateContext(window);
        if (gl == null)
            return null;
        SDL_GL_MakeCurrent(window, gl);
        if (IsSoftware() && !takesAnyGl)
        {
            SDL_GL_DestroyContext(gl);
            return null;
        }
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
        // A swap that waits for the screen may take a second where another window covers this one. On macOS it waits for a sleeping screen
        // without end, and isn't needed: no frame is torn there.
        var interval = Machine.hasFocus && !OperatingSystem.IsMacOS() ? 1 : 0;
        if (_swapInterval != interval)
            SDL_GL_SetSwapInterval(_swapInterval = interval);
        SDL_GL_SwapWindow(_window);
    }

    public override void DropUnused() => _context.PurgeUnusedResources(MillisecondsUnused);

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
