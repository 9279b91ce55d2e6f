namespace Gildenrow;

/// <summary>Owns the second sign-in service and lets it answer once a frame.</summary>
public sealed class SignInWithAppleService : Component
{
    public ISecondSignIn appleAuthManager { get; set; } = new SecondSignIn();

    protected override void OnFrame() => appleAuthManager.DeliverAnswers();

    /// <summary>Answers the user's id, or an error code.</summary>
    public void Login(Action<string, string?> completion) => appleAuthManager.Login(userId =>
    {
        Preferences.SetText(Constants.APPLE_USERID, userId);
        completion(userId, null);
    }, errorCode => completion("", errorCode));

    public void QuickLogin(Action? onComplete, Action? onError) =>
        appleAuthManager.QuickLogin(_ => onComplete?.Invoke(), _ => onError?.Invoke());

    public void GetCredentialState(string userID, Action<CredentialState> completion, Action? onError) =>
        appleAuthManager.GetCredentialState(userID, completion, _ => onError?.Invoke());

    public void SetCredentialsRevokedCallback(Action? callback) => appleAuthManager.onCredentialsRevoked = callback;
}
