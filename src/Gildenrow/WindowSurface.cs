using System;
using System.Collections.Generic;
using System.IO;
using Gildenrow.Engine;
using SDL;
using SkiaSharp;

namespace Gildenrow.Desktop;

/// <summary>The picture of the canvas, which stays between frames, and the way it gets into the window.</summary>
public abstract class WindowSurface : IDisposable
{
    /// <summary>Keeps what was drawn: only changed rectangles are drawn again.</summary>
    public abstract SKSurface kept { get; }
    /// <summary>Shows it; only these rectangles differ from the last time.</summary>
    public abstract void Present(IReadOnlyList<SKRectI> changed);
    /// <summary>Takes over the picture that lies behind the canvas, as large as the window. It is seen after the next refresh.</summary>
    public abstract void ShowBehind(SKImage backdrop);
    /// <summary>Takes off the graphics card what hasn't been drawn for some minutes. Called in every frame, and while there are none.</summary>
    public virtual void DropUnused() { }
    /// <summary>Redraws the whole window, margins included, after the system has discarded its content.</summary>
    public virtual void Refresh() { }
    /// <summary>The last frame, for a surface of another size; none where a new frame comes before the window shows anything.</summary>
    public virtual SKImage? Last() => null;
    /// <summary>The pixels of the window itself, margins included.</summary>
    public abstract SKImage Read();
    public abstract void Dispose();

    /// <summary>Also an OpenGL that the processor plays.</summary>
    public static bool takesAnyGl { get; set; }

    /// <summary>
    /// False where no graphics processor is in sight: asking OpenGL for one would take longer than the rest of the start.
    /// </summary>
    public static bool mayHaveGl =>
        takesAnyGl || !OperatingSystem.IsLinux() || Array.Exists(["/dev/dri", "/dev/nvidia0", "/dev/dxg"], Path.Exists);

    /// <summary>OpenGL where it works, else memory that the window shows.</summary>
    public static unsafe WindowSurface Open(SDL_Window* window, int width, int height, CanvasFit fit, SKImage? last)
    {
        if (mayHaveGl && GlSurface.TryOpen(window, width, height, fit) is { } gl)
            return gl;
        Machine.graphicsDevice = "Memory";
        return new MemorySurface(window, fit, last);
    }
}
