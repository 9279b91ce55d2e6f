/*
 * One button that serves as sign-in or sign-out, depending on the state of PlatformSyncService.
 * Setup stores the callbacks and UpdateButton picks label and handler; neither handler refreshes
 * the button, so the owner calls UpdateButton after a change.
 */
namespace Gildenrow;

/// <summary>Signs in to the second service, or out of it. The settings keep it hidden on this platform.</summary>
public sealed class SignInWithAppleButton : Component
{
    Button _button = null!;
    Text _titleText = null!;
    Action? _onAuthenticate, _onSignOut;

    public Button Button => _button;

    static PlatformSyncService sync => PlatformSyncService.instance;

    public void Setup(bool isActive, Action? onAuthenticate, Action? onSignOut)
    {
        sceneObject.SetActive(isActive);
        (_onAuthenticate, _onSignOut) = (onAuthenticate, onSignOut);
        if (isActive)
            UpdateButton();
    }

    public void UpdateButton()
    {
        // Handlers add up, so without clearing them a second update could leave both sign-in and
        // sign-out on one click.
        Reset();
        var labels = DataManager.instance.AppleSignInConfigurationData;
        // Both parts are needed: a player authenticated through another service still gets the
        // sign-in label here.
        var isSignedIn = sync.GetAuthenticatorType() == AuthenticationType.Apple && sync.IsPlayerAuthenticated();
        _titleText.text = isSignedIn ? labels.SignedInWithAppleButtonText : labels.SignInWithAppleButtonText;
        _button.onClick.Add(isSignedIn ? SignOut : SignIn);
    }

    public void Reset() => _button.onClick.Clear();

    /// <summary>
    /// A failure is only logged; the callback hears of successes alone.
    /// </summary>
    void SignIn() => sync.AuthenticateWithGameServices(AuthenticationType.Apple, (success, error) =>
    {
        if (success)
            _onAuthenticate?.Invoke();
        else
            Log.Warning("Sign-In Failed with error: " + error);
    });

    void SignOut()
    {
        sync.UnlinkGameServicesId();
        _onSignOut?.Invoke();
    }
}
