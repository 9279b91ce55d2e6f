namespace Gildenrow;

/// <summary>The signals between the camera crew and the service that knows when it comes more often.</summary>
public static class SoftCurrencyAdEvent
{
    /// <summary>True when the window of the alternate waits opens, false when it closes.</summary>
    public static event Action<bool>? OnAltSoftCurrencyAdTimerBoolChanged;
    public static event Action? OnRefreshRequested;

    public static void AltSoftCurrencyAdTimerBoolChanged(bool isEnabled) => OnAltSoftCurrencyAdTimerBoolChanged?.Invoke(isEnabled);

    public static void RefreshRequested() => OnRefreshRequested?.Invoke();
}
