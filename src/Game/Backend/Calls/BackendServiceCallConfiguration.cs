namespace Gildenrow;

/// <summary>Where each kind of build finds its servers.</summary>
public sealed class EnvironmentUri
{
    public string rootUri_DEV = "", rootUri_PROD = "";
    public string[] rootUri_STAGE = [];
}

/// <summary>Where the server is, what signs the calls, and how patient they are.</summary>
public sealed partial class BackendServiceCallConfiguration : DataAsset
{
    const string ResourcePath = "Data/Settings/BackendSettings";

    static BackendServiceCallConfiguration? _main;

    EnvironmentUri _mobileUri = new(), _steamUri = new(), _gameroomUri = new();
    BackendServiceCallTimeTuple _serviceCallTimeTuple = new();
    string _storePage = "";

    // From this machine's settings, never from authored data: a key that ships with the game would be no secret.
    string _secretKey = "";

    public static BackendServiceCallConfiguration main =>
        _main is { isAlive: true }
            ? _main
            : _main = Resources.Load<BackendServiceCallConfiguration>(ResourcePath) ?? Create<BackendServiceCallConfiguration>();

    public BackendServiceCallTimeTuple serviceCallTimeTuple => _serviceCallTimeTuple;

    /// <summary>Whether the game brought its server along. When that one is silent, nobody can be blamed for it.</summary>
    public bool isOwnServer { get; private set; }

    /// <summary>What this machine's settings say: the server to use, and the secret it shares with the game.</summary>
    public void Use(string address, string secret, bool isOwnServer)
    {
        _mobileUri = new() { rootUri_DEV = address, rootUri_STAGE = [address], rootUri_PROD = address };
        _secretKey = secret;
        this.isOwnServer = isOwnServer;
    }

    public string secretKey
    {
        get
        {
            if (_secretKey.Length == 0)
                Log.Error("No SecretKey available for environment");
            return _secretKey;
        }
    }

    public string rootUri
    {
        get
        {
            if (PlatformUtility.isSteam)
                return AddressIn(_steamUri);
            if (PlatformUtility.isFacebookGameroom)
                return AddressIn(_gameroomUri);
            if (PlatformUtility.isMobile)
                return AddressIn(_mobileUri);
            Log.Error("No Uri available for platform");
            return "";
        }
    }

    /// <summary>Where a newer game can be had.</summary>
    public string storePage => Resolve(_storePage);

    /// <summary>What already is a whole address stays as it is.</summary>
    public string Resolve(string route) =>
        Uri.TryCreate(route, UriKind.Absolute, out var whole) && !whole.IsFile ? route
        : Uri.TryCreate(rootUri, UriKind.Absolute, out var root) && Uri.TryCreate(root, route, out var address) ? address.AbsoluteUri
        : "";

    static string AddressIn(EnvironmentUri uris)
    {
        if (PlatformUtility.isDev)
            return uris.rootUri_DEV;
        if (PlatformUtility.isStage)
            return StageAddress(uris.rootUri_STAGE, ManifestInfoHelper.stageServerIndex);
        if (PlatformUtility.isProd)
            return uris.rootUri_PROD;
        Log.Error("No Uri available for environment");
        return "";
    }

    internal static string StageAddress(string[] addresses, int index)
    {
        if (addresses.Length == 0)
        {
            Log.Error("No stage urls found.");
            return "";
        }
        if (index >= 0 && index < addresses.Length)
            return addresses[index];
        Log.Warning("Stage server index is invalid. Defaulting to first stage server.");
        return addresses[0];
    }
}
