using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Gildenrow.Engine;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>Lets the game outlive what an X11 server refuses, and save when that server itself has gone.</summary>
static unsafe partial class DisplayErrors
{
    /// <summary>
    /// By default such an error ends the program at once. SDL meets one when it asks for the frame that the window manager has
    /// just taken off the window: while that manager restarts, or while the game closes.
    /// </summary>
    public static void Outlive()
    {
        if (SDL_GetCurrentVideoDriver() != "x11")
            return;
        XSetErrorHandler(&Note);
        XSetIOErrorHandler(&TakeLeave);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Note(nint display, Refusal* refusal)
    {
        Log.Warning($"The display refused request {refusal->request} with error {refusal->error}.");
        return 0;
    }

    // A session's end may close the display before it tells the game. Xlib ends the program as soon as this returns, and may come
    // here again on the way, when no managed code can run any more.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int TakeLeave(nint display)
    {
        XSetIOErrorHandler(null);
        Log.Warning("The display has gone.");
        Stage.Quit();
        return 0;
    }

    // Xlib's XErrorEvent.
    [StructLayout(LayoutKind.Sequential)]
    readonly struct Refusal
    {
        public readonly int type;
        public readonly nint display;
        public readonly CULong resource, serial;
        public readonly byte error, request, detail;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, Refusal*, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}
