using System;
using System.Numerics;
using Gildenrow.Engine;
using SDL;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>Gives the mouse the system's pointer for what lies under it.</summary>
sealed unsafe class MouseCursor : IDisposable
{
    PointerShape _shown;
    SDL_Cursor* _cursor;

    /// <summary>On the canvas. None while the mouse is outside the window.</summary>
    public Vector2? position { get; set; }

    /// <summary>Each frame: a dialog may open, or a button wake, under a mouse that lies still.</summary>
    public void Update()
    {
        if (position is not { } point || Pointer.ShapeAt(point) is var shape && shape == _shown)
            return;
        var before = _cursor;
        _shown = shape;
        _cursor = SDL_CreateSystemCursor(shape switch
        {
            PointerShape.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
            PointerShape.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
            _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
        });
        SDL_SetCursor(_cursor);
        SDL_DestroyCursor(before);
    }

    public void Dispose() => SDL_DestroyCursor(_cursor);
}
