using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Gildenrow.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>The window: passes on what the player does, and shows the stage only when it changed.</summary>
sealed unsafe class GameWindow : IDisposable
{
    const float LongestFrame = .25f, ShownWhileHurrying = 1 / 20f;
    const int FramesWhenStill = 10, FramesInBackground = 6;
    // After so long without input the frame rate is halved, and a large window's falls further, as each frame draws more pixels.
    // It is longer than an ad, so that none is affected.
    const float UntouchedSeconds = 15;
    const int UsualPixels = 540 * 960;
    const SDL_WindowFlags Away = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    static GameWindow? _running;

    readonly SDL_Window* _window;
    // The real clock is kept because the simulator replaces Clock.current, and its jumps are no sleep.
    readonly Clock _wallClock = Clock.current;
    readonly MouseCursor _cursor = new();
    // A size from the command line is for one run: such a window neither comes back to its old place nor changes it.
    readonly bool _keepsPlace;
    WindowSurface _surface = null!;
    Painter _painter = null!;
    CanvasFit _fit;
    WindowPlace _place;
    // From a press on the harbour beside the canvas to the canvas's edge, where it counts. What follows it is moved as far.
    Vector2 _aside;
    long? _lastMove;
    // While a Wayland window opens: when it showed its first picture, or was last told of another screen.
    long? _arrival;
    bool _closing, _minimised, _isDressed;
    long _lastInput = Stopwatch.GetTimestamp(), _lastWheel, _lastPaint, _lastChange, _lastStep;
    DateTime _lastFrame = Clock.utcNow;

    public GameWindow((int width, int height)? size)
    {
        _keepsPlace = size == null;
        var kept = _keepsPlace ? WindowPlace.Kept() : null;
        var area = kept?.area ?? Anywhere(size ?? UsualSize());
        GlSurface.Prepare();
        if (WindowSurface.mayHaveGl)
            _window = Create(area, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (_window == null)
            _window = Create(area, 0);
        if (_window == null)
            throw new InvalidOperationException($"No window could be opened: {SDL_GetError()}");
        if (kept is { isMaximised: true })
            SDL_MaximizeWindow(_window);
        SetLeastSize(area.w, area.h);
        SDL_ShowWindow(_window);
        // On Wayland the size comes a moment later, and the library misses it while it makes the memory for the first picture.
        if (kept is { isMaximised: true } && WindowPlace.isOnWayland)
            SDL_SyncWindow(_window);
        _place = kept ?? ReadPlace();
        if (!WindowPlace.isOnWayland)
            FollowScreen();
        Measure();
        Machine.readClipboard = static () => SDL_GetClipboardText() ?? "";
        Machine.writeClipboard = static text => SDL_SetClipboardText(text);
        Machine.onTitleChanged += ShowTitle;
        Machine.onQuitAsked += Close;
        Painter.onScreen = () => _surface.Last();
        Machine.onFullScreenAsked += () => SDL_SetWindowFullscreen(_window, true);
        Stage.onDraw += Draw;
    }

    static (int width, int height) UsualSize()
    {
        SDL_Rect room;
        var screen = SDL_GetPrimaryDisplay();
        return CanvasFit.WindowFor(SDL_GetDisplayUsableBounds(screen, &room) ? room.h : int.MaxValue, WindowPlace.ScaleOf(screen));
    }

    static SDL_Rect Anywhere((int width, int height) size) =>
        new() { x = (int)SDL_WINDOWPOS_UNDEFINED, y = (int)SDL_WINDOWPOS_UNDEFINED, w = size.width, h = size.height };

    // It begins at its place, because a window manager cuts a new window to the screen on which it appears.
    static SDL_Window* Create(SDL_Rect area, SDL_WindowFlags graphics)
    {
        var wanted = SDL_CreateProperties();
        SDL_SetStringProperty(wanted, SDL_PROP_WINDOW_CREATE_TITLE_STRING, Machine.productName);
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_X_NUMBER, area.x);
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_Y_NUMBER, area.y);
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_WIDTH_NUMBER, area.w);
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_HEIGHT_NUMBER, area.h);
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_FLAGS_NUMBER, (long)(graphics | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN));
        var window = SDL_CreateWindowWithProperties(wanted);
        SDL_DestroyProperties(wanted);
        return window;
    }

    void SetLeastSize(int width, int height)
    {
        var scale = WindowPlace.ScaleOf(SDL_GetDisplayForWindow(_window));
        SDL_SetWindowMinimumSize(_window, Math.Min(width, (int)(360 * scale)), Math.Min(height, (int)(640 * scale)));
    }

    WindowPlace ReadPlace()
    {
        SDL_Rect area;
        int bar;
        SDL_GetWindowPosition(_window, &area.x, &area.y);
        SDL_GetWindowSize(_window, &area.w, &area.h);
        SDL_GetWindowBordersSize(_window, &bar, null, null, null);
        var screen = SDL_GetDisplayForWindow(_window);
        var room = WindowPlace.RoomOn(screen);
        return new WindowPlace(area, bar, WindowPlace.ScaleOf(screen), isMaximised: false, (room.w, room.h));
    }

    // Looked at once the window stands still: its new size arrives before the news that it was maximised. And not before it has
    // arrived: the desktop cuts a new window to its screen, and that size is not the player's choice.
    void NotePlace(bool atOnce = false)
    {
        if (_lastMove is not { } moved || _arrival != null || !atOnce && IsRecent(moved))
            return;
        _lastMove = null;
        var state = SDL_GetWindowFlags(_window);
        if ((state & Away) != 0)
            return;
        if ((state & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0)
        {
            _place = _place with { isMaximised = true };
            return;
        }
        var place = ReadPlace();
        var isAsBefore = (place.area.w, place.area.h) == (_place.area.w, _place.area.h);
        _place = isAsBefore ? place with { scale = _place.scale } : place;
    }

    void KeepPlace()
    {
        NotePlace(atOnce: true);
        if (_keepsPlace)
            _place.Keep();
    }

    // On Wayland a window learns only with its first picture on which screen it is. Until GNOME has shown that picture, it names
    // the other screens, too.
    void Arrive()
    {
        if (_arrival is not { } told || IsRecent(told, seconds: .1f))
            return;
        _arrival = null;
        FollowScreen();
    }

    void FollowScreen()
    {
        var itsScreen = SDL_GetDisplayForWindow(_window);
        var screen = WindowPlace.Lit(itsScreen);
        var (room, scale) = (WindowPlace.RoomOn(screen), WindowPlace.ScaleOf(screen));
        if (room.w == 0 || screen == itsScreen && scale == _place.scale && (room.w, room.h) == _place.screen)
            return;
        // The noted place is the one before the screen changed, but a window on its way to another screen has left it.
        var area = _place.area;
        if (!_place.isMaximised && (SDL_GetWindowFlags(_window) & Away) == 0)
            SDL_GetWindowPosition(_window, &area.x, &area.y);
        _place = (_place with { area = area, screen = screen == itsScreen ? _place.screen : WindowPlace.Gone })
            .FitInto(room, scale, WindowPlace.unseenBars);
        // With a new least size a maximised window on Wayland would take its former size, too.
        var isMaximised = _place.isMaximised || (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;
        if (isMaximised && WindowPlace.isOnWayland)
            return;
        SetLeastSize(_place.area.w, _place.area.h);
        if (_place.isMaximised)
            return;
        SDL_SetWindowSize(_window, _place.area.w, _place.area.h);
        if ((_place.area.x, _place.area.y) != (area.x, area.y))
            SDL_SetWindowPosition(_window, _place.area.x, _place.area.y);
    }

    /// <summary>Icon and margins, once the game's content is open.</summary>
    public void Dress()
    {
        _isDressed = true;
        // On Windows the program's own is shown, which has a picture for each size.
        if (!OperatingSystem.IsWindows())
            WindowPictures.SetIcon(_window);
        FillMargins();
    }

    void FillMargins()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        if (_isDressed && width > _fit.width)
            _surface.ShowBehind(WindowPictures.Harbour(width, height));
        _surface.Refresh();
    }

    // While the game loads, every frame that waits or draws is time lost.
    static bool isHurrying => FrameTime.targetFrameRate == 0;

    /// <summary>Runs until the window is closed or <paramref name="goOn"/> says no.</summary>
    public void Run(Func<bool> goOn)
    {
        _lastStep = Stopwatch.GetTimestamp();
        _running = this;
        SDL_AddEventWatch(&WatchHold, 0);
        while (!_closing && goOn())
        {
            TakeEvents();
            NotePlace();
            Arrive();
            Step();
            if (_minimised)
                Wait(1000);
            else if (!isHurrying)
                Rest(_lastStep);
        }
        SDL_RemoveEventWatch(&WatchHold, 0);
        _running = null;
        Stage.Quit();
    }

    void Step()
    {
        var now = Stopwatch.GetTimestamp();
        var passed = (float)Stopwatch.GetElapsedTime(_lastStep, now).TotalSeconds;
        _lastStep = now;
        NoticeSleep();
        Notices.RingDue();
        _surface.DropUnused();
        if (_minimised)
            return;
        Stage.Step(Math.Min(passed, LongestFrame));
        FollowTyping();
        _cursor.Update();
    }

    // As long as the player holds the title bar or an edge, Windows and macOS keep this thread inside the library, which goes on asking
    // for new pictures.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool WatchHold(nint user, SDL_Event* what)
    {
        if (what->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && what->window.data1 == 1)
            _running?.StepWhileHeld();
        return true;
    }

    // Of what has happened meanwhile, only a new size can't wait until the window is let go.
    void StepWhileHeld()
    {
        if (!isHurrying && Stopwatch.GetElapsedTime(_lastStep).TotalSeconds < 1.0 / highestRate)
            return;
        // macOS reports the press that holds the edge, too. In the new size it would hit something else.
        if (OperatingSystem.IsMacOS())
            SDL_FlushEvent((uint)SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN);
        if (SDL_HasEvent((uint)SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED))
        {
            SDL_FlushEvent((uint)SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED);
            Measure();
        }
        Step();
    }

    void Draw()
    {
        var now = Stopwatch.GetTimestamp();
        var pause = isBehind ? 1f / FramesWhenStill : isHurrying ? ShownWhileHurrying : 0;
        if (Stopwatch.GetElapsedTime(_lastPaint, now).TotalSeconds < pause)
            return;
        _lastPaint = now;
        if (!_painter.Paint())
            return;
        _surface.Present(_painter.changed);
        if (_lastChange == 0 && WindowPlace.isOnWayland)
            _arrival = Stopwatch.GetTimestamp();
        _lastChange = now;
    }

    // Raises a pause before the game's clock moves. The wall clock is used because the monotonic one may stop during a sleep.
    void NoticeSleep()
    {
        var now = _wallClock.Read();
        var slept = (now - _lastFrame).TotalSeconds > Stage.SleepSeconds;
        _lastFrame = now;
        if (!slept || _minimised)
            return;
        Stage.Pause(true);
        Stage.Pause(false);
    }

    void ShowTitle()
    {
        SDL_SetWindowTitle(_window, SDL_GetCurrentVideoDriver() == "x11" ? InAscii(Machine.title) : Machine.title);
        var isCalling = Machine.title != Machine.productName;
        // On macOS the icon would jump until the player comes.
        var call = OperatingSystem.IsMacOS() ? SDL_FlashOperation.SDL_FLASH_BRIEFLY : SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED;
        SDL_FlashWindow(_window, isCalling ? call : SDL_FlashOperation.SDL_FLASH_CANCEL);
    }

    // On X11 SDL silently drops a title with a letter that the process's locale lacks, and .NET leaves that locale at ASCII.
    static string InAscii(string title) => string.Concat(title.Select(static letter => letter switch
    {
        '–' or '—' => '-',
        '’' or '‘' => '\'',
        _ => char.IsAscii(letter) ? letter : '?',
    }));

    // Whatever happens ends a rest, but a mouse that reports a thousand moves a second gets no more frames than any other input, and
    // wakes nobody before the next one is due.
    void Rest(long frameStart)
    {
        if (Left(frameRate) is > 0 and var left)
            Wait(left);
        if (Left(highestRate) is > 0 and var least)
            SDL_Delay((uint)least);

        int Left(int rate) => (int)(1000.0 / rate - Stopwatch.GetElapsedTime(frameStart).TotalMilliseconds);
    }

    static int highestRate => 2 * FrameTime.targetFrameRate;

    // The wheel also turns a list that lies open behind another window.
    bool isBehind => !Machine.hasFocus && !IsRecent(_lastWheel);

    // A still picture gets few frames; any input raises the rate again at once.
    int frameRate =>
        isBehind ? FramesInBackground
        : IsRecent(_lastInput) || Stage.isLively ? highestRate
        : !IsRecent(_lastChange) && !Stage.isClockHeld ? FramesWhenStill
        : IsRecent(_lastInput, UntouchedSeconds) ? FrameTime.targetFrameRate
        : untouchedRate;

    int untouchedRate => Math.Clamp(FrameTime.targetFrameRate * UsualPixels / (2 * _fit.width * _fit.height),
        FramesWhenStill, Math.Max(FramesWhenStill, FrameTime.targetFrameRate / 2));

    static bool IsRecent(long time, float seconds = 1) => Stopwatch.GetElapsedTime(time).TotalSeconds < seconds;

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
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                _cursor.position = null;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED or SDL_EventType.SDL_EVENT_WINDOW_RESIZED
                or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                _lastMove = Stopwatch.GetTimestamp();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED or SDL_EventType.SDL_EVENT_DISPLAY_DESKTOP_MODE_CHANGED
                or SDL_EventType.SDL_EVENT_DISPLAY_USABLE_BOUNDS_CHANGED:
                FollowScreen();
                break;
            // Later the player moves it.
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED when WindowPlace.isOnWayland && FrameTime.unscaledNow < 1:
                _arrival = Stopwatch.GetTimestamp();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                KeepPlace();
                Machine.hasFocus = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                Machine.hasFocus = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                _painter.Invalidate();
                _surface.Refresh();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                _minimised = true;
                Machine.hasFocus = false;
                Pointer.LetGo();
                _aside = default;
                Stage.Pause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN when _minimised:
                _minimised = false;
                _lastMove = Stopwatch.GetTimestamp();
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
            // macOS reports a press beside the window, too, at the place where the mouse has left it.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when what.button.windowID == 0:
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when what.button.Button == SDLButton.SDL_BUTTON_LEFT:
                var press = At(what.button.x, what.button.y);
                _aside = _fit.Hold(press) - press;
                Pointer.Press(press + _aside);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when what.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Pointer.Release(At(what.button.x, what.button.y) + _aside);
                _aside = default;
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                _cursor.position = At(what.motion.x, what.motion.y);
                Pointer.Move(_cursor.position.Value + _aside);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                _lastWheel = _lastInput;
                var place = At(what.wheel.mouse_x, what.wheel.mouse_y);
                // Over the harbour it turns what lies in the middle, since lists don't reach the canvas's edge.
                if (_fit.Hold(place) != place)
                    place.X = _fit.canvas.X / 2;
                Pointer.Scroll(place, new Vector2(what.wheel.x, what.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Input.PlaceFinger((ulong)what.tfinger.fingerID, At(what.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Input.PlaceFinger((ulong)what.tfinger.fingerID, null);
                break;
            // The key left of 1 goes by its place: each keyboard prints another sign on it.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when what.key.scancode == SDL_Scancode.SDL_SCANCODE_GRAVE:
                if (!what.key.repeat)
                    Input.Press(Key.BackQuote);
                break;
            // A held key goes on only inside a line of text.
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                if (KeyOf(what.key.key, what.key.mod) is var key and not Key.None && (!what.key.repeat || key >= Key.Backspace))
                    Input.Press(key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Type(Marshal.PtrToStringUTF8((nint)what.text.text) ?? "");
                break;
        }
    }

    void FollowTyping()
    {
        if (InputField.isTyping == SDL_TextInputActive(_window))
            return;
        if (InputField.isTyping)
            SDL_StartTextInput(_window);
        else
            SDL_StopTextInput(_window);
    }

    // Windows reports AltGr, which many keyboards need for letters, as Ctrl with Alt.
    static Key KeyOf(SDL_Keycode code, SDL_Keymod held) =>
        (held & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 && (held & SDL_Keymod.SDL_KMOD_ALT) == 0
        ? EditingKeyOf(code)
        : KeyOf(code, withLeftShift: held.HasFlag(SDL_Keymod.SDL_KMOD_LSHIFT));

    static Key EditingKeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_A => Key.SelectAll,
        SDL_Keycode.SDLK_C => Key.Copy,
        SDL_Keycode.SDLK_X => Key.Cut,
        SDL_Keycode.SDLK_V => Key.Paste,
        _ => Key.None,
    };

    static Key KeyOf(SDL_Keycode code, bool withLeftShift) => code switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_J when withLeftShift => Key.ShiftJ,
        SDL_Keycode.SDLK_K when withLeftShift => Key.ShiftK,
        SDL_Keycode.SDLK_L when withLeftShift => Key.ShiftL,
        _ => Key.None,
    };

    // A finger's place comes as a part of the window.
    Vector2 At(SDL_TouchFingerEvent finger)
    {
        int width, height;
        SDL_GetWindowSize(_window, &width, &height);
        return At(finger.x * width, finger.y * height);
    }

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
        using var last = _surface?.Last();
        _painter?.Dispose();
        _surface?.Dispose();
        _surface = WindowSurface.Open(_window, width, height, _fit, last);
        _painter = new Painter(_surface.kept, _fit.width, _fit.height);
        // A whole street takes four times the canvas. Beside it there is room for the dialogs of the moment.
        PictureCache.limit = 7L * _fit.width * _fit.height * 4;
        FillMargins();
    }

    void Close() => _closing = true;

    public void ComeForward()
    {
        if (_minimised)
            SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
    }

    /// <summary>What the window shows now, read back from it.</summary>
    public void Save(string file)
    {
        using var pixels = _surface.Read();
        using var png = pixels.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, png.ToArray());
    }

    public void Dispose()
    {
        KeepPlace();
        Machine.onTitleChanged -= ShowTitle;
        Machine.onQuitAsked -= Close;
        Painter.onScreen = null;
        Stage.onDraw -= Draw;
        _cursor.Dispose();
        _painter.Dispose();
        _surface.Dispose();
        SDL_DestroyWindow(_window);
    }
}
