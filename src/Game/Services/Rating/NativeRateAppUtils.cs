namespace Gildenrow;

/// <summary>A system's own rating prompt. No system of this build has one, so the game's dialogs ask.</summary>
public static class NativeRateAppUtils
{
    public static bool IsRateAppSupported() => false;
    public static bool RequestRateApp() => false;
}
