using System;
using System.Diagnostics;
using System.IO;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>What the game asks of the machine it runs on. The window fills in what only it knows.</summary>
public static partial class Machine
{
    static string? _dataFolder;

    /// <summary>The one writable folder. The player may keep files of his own there, so the game deletes by exact names.</summary>
    public static string dataFolder
    {
        // Not looked at here: the name is needed most when the folder can't be made.
        get => _dataFolder ??= Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Gildenrow");
        set => _dataFolder = Path.GetFullPath(value);
    }

    /// <summary>Where the packed content lies that came with the game.</summary>
    public static string contentFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    public static string productName => "Gildenrow";
    public static string appVersion { get; set; } = "1.0.0";
    public static string deviceName { get; set; } = Environment.MachineName;
    public static string deviceModel =>
        $"{Environment.OSVersion.Platform} {System.Runtime.InteropServices.RuntimeInformation.OSArchitecture}";
    public static string operatingSystem => System.Runtime.InteropServices.RuntimeInformation.OSDescription;
    public static int memoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    /// <summary>What draws: "OpenGL" with its version, or something else that is always good enough.</summary>
    public static string graphicsDevice { get; set; } = "Memory";
    public static string language => System.Globalization.CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;

    // The game follows its Android flows: the back key and the exit dialog depend on these answers.
    public static bool isAndroid => true;
    public static bool isEditor => false;

    /// <summary>False for a start with --debug.</summary>
    public static bool isProduction { get; set; } = true;

    /// <summary>The canvas: 1080 wide, at least 1920 high.</summary>
    public static Vector2 screenSize { get; set; } = new(1080, 1920);
    /// <summary>Canvas units to an inch.</summary>
    public static float screenDpi { get; set; } = 200;

    public static Rectangle safeArea => new(0, 0, screenSize.X, screenSize.Y);

    public static Func<string> readClipboard { get; set; } = static () => "";
    public static Action<string> writeClipboard { get; set; } = static _ => { };

    public static event Action? onQuitAsked;
    /// <summary>Raised when the game asks for the whole screen.</summary>
    public static event Action? onFullScreenAsked;

    public static void GoFullScreen() => onFullScreenAsked?.Invoke();

    public static void Quit() => onQuitAsked?.Invoke();

    /// <summary>Opens a web page in the player's browser. Anything but http and https is refused: it could start programs.</summary>
    public static bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warning("Only web addresses are opened.");
            return false;
        }
        try
        {
            if (showOwnPage?.Invoke(uri) != true)
                openBrowser(uri);
            return true;
        }
        catch (Exception failure)
        {
            Log.Warning($"{uri.Host} couldn't be opened: {failure.Message}");
            return false;
        }
    }

    /// <summary>Asked first: true when the game has shown the page itself.</summary>
    public static Func<Uri, bool>? showOwnPage { get; set; }

    /// <summary>Replaceable, so that a test opens no browser.</summary>
    public static Action<Uri> openBrowser { get; set; } =
        static uri => Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose();
}
