/*
 * Keeps the credential state in memory and the user's id in the preferences. A login or a
 * credential query, both through SignInWithAppleService, sets the state that IsAuthenticated
 * reads. A new object starts at NotFound, so it counts as signed out until one of them brings
 * Authorized or Transferred.
 */
namespace Gildenrow;

/// <summary>Signs in through the second service, whose credential can be revoked from outside the game.</summary>
public sealed class SignInAppleAuthenticator() : Authenticator(AuthenticationType.Apple)
{
    Action<bool, string?>? _onCompletion;
    /// <summary>
    /// Outranks the credential state after SignOut, which leaves that state as it was.
    /// </summary>
    bool _authenticationStatusOverridden;
    CredentialState _credentialState = CredentialState.NotFound;

    static SignInWithAppleService service => PlatformSyncService.instance.AppleService;

    public override bool IsAuthenticated() =>
        !_authenticationStatusOverridden && _credentialState is CredentialState.Authorized or CredentialState.Transferred;

    public override string GetGameServiceID() => Preferences.GetText(Constants.APPLE_USERID);

    public override void Authenticate(Action<bool, string?>? completion)
    {
        _onCompletion = completion;
        service.Login(HandleAppleLoginCompletion);
        // The service keeps this callback beyond the login, so it is static and holds on to
        // nothing of this object.
        service.SetCredentialsRevokedCallback(static () => PlatformSyncService.instance.UnlinkGameServicesId());
    }

    public void HandleAppleLoginCompletion(string userID, string? errorCode)
    {
        if (!string.IsNullOrEmpty(errorCode))
        {
            _onCompletion?.Invoke(false, errorCode);
            return;
        }
        // The service has stored the user's id by now, so GetGameServiceID can give it to the
        // completion.
        _credentialState = CredentialState.Authorized;
        _onCompletion?.Invoke(true, "");
    }

    public override void SignOut(Action<bool, string?>? completion)
    {
        _authenticationStatusOverridden = true;
        completion?.Invoke(true, "");
        ForgetSignIn();
        Preferences.SetText(Constants.APPLE_USERID, "");
    }

    /// <summary>A failed query ends the check too, and leaves the state as it was.</summary>
    public override IEnumerator CheckIfAuthenticated(Action? onComplete)
    {
        var userID = GetGameServiceID();
        var isDone = userID.Length == 0;
        if (isDone)
            yield return null;
        service.GetCredentialState(userID, state =>
        {
            (_credentialState, isDone) = (state, true);
            onComplete?.Invoke();
        }, () => isDone = true);
        // SignInWithAppleService delivers the answer in one of its frames, and either callback
        // ends this wait.
        while (!isDone)
            yield return null;
    }
}
