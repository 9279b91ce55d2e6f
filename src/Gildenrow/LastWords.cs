using System;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>Tells why there is no game: on the console, and on a box of the system for a player who sees no console.</summary>
static class LastWords
{
    public static int Say(string text, bool onBox)
    {
        Console.Error.WriteLine(text);
        if (onBox)
            unsafe
            {
                SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, Engine.Machine.productName, text, null);
            }
        return 1;
    }
}
