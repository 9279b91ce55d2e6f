/*
 * Carries the type from which a service's name is made, and supplies a default check that asks
 * nothing and answers after one frame.
 */
namespace Gildenrow;

/// <summary>What all authenticators share.</summary>
public abstract class Authenticator(AuthenticationType type) : IAuthenticator
{
    public abstract bool IsAuthenticated();
    public abstract void Authenticate(Action<bool, string?>? completion);
    public abstract void SignOut(Action<bool, string?>? completion);
    public abstract string GetGameServiceID();

    /// <summary>
    /// Playservices gives "playservices". AuthenticatorSelector parses the remembered name back
    /// into the enum, so the two must keep matching.
    /// </summary>
    public string GetGameServiceName() => type.ToString().ToLowerInvariant();
    public AuthenticationType GetAuthenticatorType() => type;

    public virtual IEnumerator CheckIfAuthenticated(Action? onComplete)
    {
        yield return null;
        onComplete?.Invoke();
    }

    /// <summary>The next start tries the silent sign-in again.</summary>
    protected static void ForgetSignIn() => Preferences.Delete(Constants.HAS_AUTHENTICATED);
}
