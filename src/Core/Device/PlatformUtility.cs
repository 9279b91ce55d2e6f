namespace Quenmark.Core;

public enum Platform
{
    None = 0, Android = 1, iOS = 2, Mobile = 3, FacebookGameroomPC = 4, FacebookGameroomOSX = 8, FacebookGameroom = 12,
    SteamPC = 16, PC = 20, SteamOSX = 32, OSX = 40, Steam = 48, Standalone = 60, All = 63,
}

/// <summary>For which platform and environment this build answers; the game's flows are the phone's.</summary>
public static class PlatformUtility
{
    public static bool isMobile => true;
    public static bool isAndroid => true;
    public static bool isiOS { get; set; }
    public static bool isSteam => false;
    public static bool isPC => false;
    public static bool isOSX => false;
    public static bool isFacebookGameroom => false;
    public static bool isStandalone => false;
    public static bool isEditor => Machine.isEditor;
    public static bool isWindowsEditor => false;
    public static bool isOSXEditor => false;
    public static bool isHeadlessMode => false;
    public static bool isDev => !isProd;
    public static bool isStage => false;
    public static bool isProd => Machine.isProduction;

    public static Platform GetPlatform() => Platform.Android;

    public static bool IsPlatform(Platform platform) => platform is Platform.Android or Platform.Mobile or Platform.All;
}
