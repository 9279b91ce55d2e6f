namespace Gildenrow;

/// <summary>Signs in through the game services, which tell the outcome by an event.</summary>
public abstract class GameServicesAuthenticator(AuthenticationType type) : Authenticator(type)
{
    Action<bool, string?>? _onCompletion;

    protected static IGameServices services => TownRegister.current;

    public override string GetGameServiceID() => services.localPlayer?.id ?? "";

    /// <summary>A second call before the answer takes the first one's place.</summary>
    public override void Authenticate(Action<bool, string?>? completion)
    {
        _onCompletion = completion;
        services.onStatusChanged -= HandleStatus;
        services.onStatusChanged += HandleStatus;
        services.Authenticate();
    }

    public override void SignOut(Action<bool, string?>? completion)
    {
        services.SignOut();
        ForgetSignIn();
        completion?.Invoke(true, "");
    }

    void HandleStatus(SignInStatus status, string? error)
    {
        if (error == null && status != SignInStatus.Authenticated)
            return;
        services.onStatusChanged -= HandleStatus;
        _onCompletion?.Invoke(error == null, error);
    }
}
