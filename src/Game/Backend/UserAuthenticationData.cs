namespace Gildenrow;

/// <summary>The ids by which a call tells the server who is asking.</summary>
public sealed class UserAuthenticationData
{
    public string gameServiceName { get; set => field = value ?? ""; } = "";
    public string gameServiceId { get; set => field = value ?? ""; } = "";
    public string adId { get; set => field = value ?? ""; } = "";
    public string platform { get; set => field = value ?? ""; } = "";
    public string platformId { get; set => field = value ?? ""; } = "";
    public string cachedUid { get; set => field = value ?? ""; } = "";

    public override string ToString() => string.Join(", ",
        "gameServiceName:", gameServiceName, "gameServiceId:", gameServiceId,
        "adId:", adId, "platform:", platform, "platformId:", platformId);
}

public static class UserDataPrefs
{
    /// <summary>The game service that the player signed in with last.</summary>
    public static string gameServiceConnection
    {
        get => Preferences.GetText(Constants.GAME_SERVICE_NAME, "playservices");
        set => Preferences.SetText(Constants.GAME_SERVICE_NAME, value);
    }
}
