namespace Gildenrow;

/// <summary>How the game saves and asks. Intervals in seconds.</summary>
public sealed class GameSettings
{
    readonly HashSet<object> _savingBlockers = [];

    /// <summary>True while any holder blocks saving. Setting false, as a finished load does, releases every holder.</summary>
    public bool blockSaving
    {
        get => isStopped || _savingBlockers.Count > 0;
        set
        {
            if (value)
                _savingBlockers.Add(this);
            else
                _savingBlockers.Clear();
        }
    }

    /// <summary>The game was stopped: nothing frees saving again.</summary>
    public bool isStopped { get; private set; }

    /// <summary>For <see cref="GameController.StopGame"/> alone, which also tells the player.</summary>
    internal void Stop() => isStopped = true;

    /// <summary>For as long as something runs that must not be saved half done; released in a finally.</summary>
    public void BlockSaving(object holder) => _savingBlockers.Add(holder);

    public void ReleaseSaving(object holder) => _savingBlockers.Remove(holder);

    public float localSaveAttemptSeconds = 5, remoteSaveAttemptSeconds = 60, remoteOnlySaveAttemptSeconds = 60;
    /// <summary>How often the street is saved here while nobody looks at it.</summary>
    public float unwatchedSaveSeconds = 60;
    public float minRemoteUpdateLeaderboardDataAttemptSeconds = 5, maxRemoteUpdateLeaderboardDataAttemptSeconds = 60;
    public bool showBusinessDebugText;
    public int InProgressCallInterval = 7, ErrorCallInterval = 10;
    public bool enableJavaNativeLogs, logServiceCalls;
    public int tapsPerFrame, maxStrike;
}

public sealed class BuildSettings
{
    /// <summary>The game's server has one secret, for calls and for events.</summary>
    public VantryConfig GetVantryConfig() => new()
    {
        appId = VantryConfig.APP_ID,
        appSecret = BackendServiceCallConfiguration.main.secretKey,
        clientVersion = Machine.appVersion,
        platformRevenueCutPercent = 0.3f,
    };

    public VantryConfig GetSimulatorConfig() => new() { isDevGame = true };
}

/// <summary>Keys of partner services; the game needs none to run.</summary>
public sealed partial class CredentialsInfo : DataAsset
{
    public const string RESOURCES_PATH = "BuildInfo/credentialsInfo";

    static CredentialsInfo? _instance;

    public static CredentialsInfo instance =>
        _instance is { isAlive: true }
            ? _instance
            : _instance = Resources.Load<CredentialsInfo>(RESOURCES_PATH) ?? Create<CredentialsInfo>();

    /// <summary>For the pricing partner. Its stand-in asks for none.</summary>
    public string wappierAPIKey = "";

    /// <summary>Signs the caches of this installation; they never leave it.</summary>
    public string encryptedFileSecretKey => DeviceKey.Get();
}

public sealed class MaintenanceModeException(string message) : Exception(message);

/// <summary>Lets the loading screen wait a moment for a sign-in that nobody sees.</summary>
public sealed class SilentBootRaceHandler(bool isSilentBoot = false)
{
    volatile bool _waitForGameServices = isSilentBoot;

    public bool isSilentBoot { get; } = isSilentBoot;
    public bool waitForGameServices => _waitForGameServices;

    public void StopWaitingForGameServices() => _waitForGameServices = false;
}
