using System;
using System.Diagnostics;
using System.IO;
using System.Numerics;
using System.Runtime.InteropServices;
using Gildenrow.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>The window: passes on what the player does, and shows the stage only when it changed.</summary>
sealed unsafe class GameWindow : IDisposable
{
    const float LongestFrame = .25f, SleepSeconds = 10, ShownWhileHurrying = 1 / 20f;

    readonly SDL_Window* _window;
    WindowSurface _surface = null!;
    Painter _painter = null!;
    CanvasFit _fit;
    bool _closing, _minimised;
    long _lastInput, _lastPainted;

    public GameWindow(int width, int height)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        const SDL_WindowFlags kind = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        _window = SDL_CreateWindow(Machine.productName, width, height, kind | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (_window == null)
            _window = SDL_CreateWindow(Machine.productName, width, height, kind);
        if (_window == null)
            throw new InvalidOperationException($"No window could be opened: {SDL_GetError()}");
        SDL_SetWindowMinimumSize(_window, 360, 640);
        Measure();
        Machine.readClipboard = static () => SDL_GetClipboardText() ?? "";
        Machine.writeClipboard = static text => SDL_SetClipboardText(text);
        Machine.onQuitAsked += Close;
    }

    // While the game loads, every frame that waits or draws is time lost.
    static bool isHurrying => FrameTime.targetFrameRate == 0;

    /// <summary>Runs until the window is closed or <paramref name="goOn"/> says no.</summary>
    public void Run(Func<bool> goOn)
    {
        var last = Stopwatch.GetTimestamp();
        while (!_closing && goOn())
        {
            TakeEvents();
            var now = Stopwatch.GetTimestamp();
            var passed = (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            if (_minimised)
            {
                Wait(1000);
                continue;
            }
            if (passed > SleepSeconds)
            {
                // The machine slept: the game hears of it before any clock moves.
                Stage.Pause(true);
                Stage.Pause(false);
            }
            Stage.Step(Math.Min(passed, LongestFrame));
            if (isHurrying && Stopwatch.GetElapsedTime(_lastPainted, now).TotalSeconds < ShownWhileHurrying)
                continue;
            _lastPainted = now;
            if (_painter.Paint())
                _surface.Present(_painter.changed);
            if (!isHurrying)
                Rest(now);
        }
        Stage.Quit();
    }

    void Rest(long frameStart)
    {
        var lively = Stopwatch.GetElapsedTime(_lastInput).TotalSeconds < 1 || Stage.isLively;
        var length = 1000.0 / (lively ? 60 : 30);
        var left = length - Stopwatch.GetElapsedTime(frameStart).TotalMilliseconds;
        if (left >= 1)
            Wait((int)left);
    }

    void Wait(int milliseconds)
    {
        SDL_Event next;
        if (SDL_WaitEventTimeout(&next, milliseconds))
            Take(next);
    }

    void TakeEvents()
    {
        SDL_Event next;
        while (SDL_PollEvent(&next))
            Take(next);
    }

    void Take(SDL_Event what)
    {
        switch (what.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                Close();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Measure();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                _painter.Invalidate();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                _minimised = true;
                Stage.Pause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN when _minimised:
                _minimised = false;
                Stage.Pause(false);
                break;
            default:
                TakeInput(what);
                break;
        }
    }

    void TakeInput(SDL_Event what)
    {
        _lastInput = Stopwatch.GetTimestamp();
        switch (what.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when what.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Pointer.Press(At(what.button.x, what.button.y));
                FollowTyping();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when what.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Pointer.Release(At(what.button.x, what.button.y));
                FollowTyping();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Pointer.Move(At(what.motion.x, what.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Pointer.Scroll(At(what.wheel.mouse_x, what.wheel.mouse_y), new Vector2(what.wheel.x, what.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                if (KeyOf(what.key.key) is var key and not Key.None)
                    Input.Press(key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Type(Marshal.PtrToStringUTF8((nint)what.text.text) ?? "");
                break;
        }
    }

    void FollowTyping()
    {
        if (InputField.isTyping)
            SDL_StartTextInput(_window);
        else
            SDL_StopTextInput(_window);
    }

    static Key KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        _ => Key.None,
    };

    // Events count in window units, the surface in pixels.
    Vector2 At(float x, float y)
    {
        int width, height, pixelWidth, pixelHeight;
        SDL_GetWindowSize(_window, &width, &height);
        SDL_GetWindowSizeInPixels(_window, &pixelWidth, &pixelHeight);
        return _fit.ToCanvas(x * pixelWidth / Math.Max(1, width), y * pixelHeight / Math.Max(1, height));
    }

    void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        _fit = CanvasFit.Into(width, height);
        Screen.Resize(_fit.canvas);
        _painter?.Dispose();
        _surface?.Dispose();
        _surface = WindowSurface.Open(_window, width, height, _fit);
        _painter = new Painter(_surface.kept, _fit.width, _fit.height);
    }

    void Close() => _closing = true;

    public void ComeForward() => SDL_RaiseWindow(_window);

    /// <summary>What the window shows now.</summary>
    public void Save(string file)
    {
        using var image = _surface.kept.Snapshot();
        using var pixels = image.ToRasterImage(true);
        using var png = pixels.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, png.ToArray());
    }

    public void Dispose()
    {
        Machine.onQuitAsked -= Close;
        _painter.Dispose();
        _surface.Dispose();
        SDL_DestroyWindow(_window);
    }
}
