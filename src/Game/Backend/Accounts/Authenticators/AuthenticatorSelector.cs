namespace Gildenrow;

/// <summary>Makes authenticators, a new one at each call.</summary>
public static class AuthenticatorSelector
{
    public static IAuthenticator GetAuthenticatorType(AuthenticationType type) => type switch
    {
        AuthenticationType.Apple => new SignInAppleAuthenticator(),
        AuthenticationType.Gameservices => new GameCenterAuthenticator(),
        AuthenticationType.Playservices => new GooglePlayAuthenticator(),
        _ => new EmptyAuthenticator(),
    };

    /// <summary>For the service that the player signed in with last.</summary>
    public static IAuthenticator GetUserDataAuthenticatorType() => GetAuthenticatorType(
        Enum.TryParse<AuthenticationType>(UserDataPrefs.gameServiceConnection, true, out var type) ? type : AuthenticationType.Unknown);
}
