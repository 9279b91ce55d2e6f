namespace Gildenrow;

/// <summary>For game services that may keep their player signed in after the game's sign-out.</summary>
public sealed class GameCenterAuthenticator() : GameServicesAuthenticator(AuthenticationType.Gameservices)
{
    bool _authenticationStatusOverridden;

    public override bool IsAuthenticated() => !_authenticationStatusOverridden && services.localPlayer is { isAuthenticated: true };

    public override void SignOut(Action<bool, string?>? completion)
    {
        _authenticationStatusOverridden = true;
        base.SignOut(completion);
    }
}
