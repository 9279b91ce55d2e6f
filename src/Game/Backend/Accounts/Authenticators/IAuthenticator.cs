namespace Gildenrow;

/// <summary>One sign-in service, as the account linking sees it. Completions get the success and, without it, the reason.</summary>
public interface IAuthenticator
{
    bool IsAuthenticated();
    void Authenticate(Action<bool, string?>? completion);
    void SignOut(Action<bool, string?>? completion);

    /// <summary>Asks the service anew whether the player is signed in.</summary>
    IEnumerator CheckIfAuthenticated(Action? onComplete);

    string GetGameServiceName();

    /// <summary>Empty when there is no account.</summary>
    string GetGameServiceID();

    AuthenticationType GetAuthenticatorType();
}
