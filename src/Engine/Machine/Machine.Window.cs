using System;

namespace Gildenrow.Engine;

// The window's focus and title. Both also work without a window.
public static partial class Machine
{
    public static event Action<bool>? onFocusChanged;
    public static event Action? onTitleChanged;

    /// <summary>Whether the system wants to be asked before notices are shown. If not, the game requests them at its start.</summary>
    public static bool asksForNotices { get; set; } = true;

    public static bool hasFocus
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            onFocusChanged?.Invoke(value);
        }
    } = true;

    /// <summary>While it is anything but the product's name, the window flashes.</summary>
    public static string title
    {
        get;
        set
        {
            field = value;
            onTitleChanged?.Invoke();
        }
    } = productName;
}
