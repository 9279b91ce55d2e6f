using System;
using System.Runtime.InteropServices;

namespace Gildenrow.Desktop;

/// <summary>What only Windows asks of a program with a window.</summary>
static partial class WindowsShell
{
    const uint AnyProcess = uint.MaxValue, ParentProcess = uint.MaxValue;

    /// <summary>A program without a console of its own answers "--help" on that of whoever called it.</summary>
    public static void UseCallersConsole()
    {
        if (OperatingSystem.IsWindows())
            _ = AttachConsole(ParentProcess);
    }

    /// <summary>Only the program that the player has just started may bring a window forward, or let another do it.</summary>
    public static void LetOthersComeForward()
    {
        if (OperatingSystem.IsWindows())
            _ = AllowSetForegroundWindow(AnyProcess);
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(uint process);

    [LibraryImport("user32")]
    private static partial int AllowSetForegroundWindow(uint process);
}
