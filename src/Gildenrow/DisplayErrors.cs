using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Gildenrow.Engine;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>Lets the game outlive what an X11 server refuses.</summary>
static unsafe partial class DisplayErrors
{
    /// <summary>
    /// By default such an error ends the program at once. SDL meets one when it asks for the frame that the window manager has
    /// just taken off the window: while that manager restarts, or while the game closes.
    /// </summary>
    public static void Outlive()
    {
        if (SDL_GetCurrentVideoDriver() == "x11")
            XSetErrorHandler(&Note);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Note(nint display, Refusal* refusal)
    {
        Log.Info($"The display refused request {refusal->request} with error {refusal->error}.");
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
}
