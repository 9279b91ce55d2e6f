namespace Gildenrow;

/// <summary>The offer to connect, which is there until its credit is paid.</summary>
public sealed class FacebookConnectButton : BaseFacebookConnectOffer
{
    public event Action? onConnectFlowBegan;

    /// <summary>With the error, or none.</summary>
    public event Action<FacebookConnectServiceError?>? onConnectFlowEnded;

    public void Refresh()
    {
        sceneObject.SetActive(UserData.current is { facebookConnectState.canShowFacebookConnectButton: true });
        Setup();
    }

    public void HandlePressed()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        FacebookConnectService.instance.RequestLogIn(HandleConnected, HandleError);
        onConnectFlowBegan?.Invoke();
    }

    void HandleConnected()
    {
        if (isAlive)
            Refresh();
        FacebookFriendsDialogUtilities.OpenFriendsView();
        onConnectFlowEnded?.Invoke(null);
    }

    // Who cancelled knows why nothing happens.
    void HandleError(FacebookConnectServiceError error)
    {
        Vantry.Instance.SendEvent(new ZRWContentModeEvent("facebookConnect_error"));
        if (error.facebookConnectError != FacebookConnectError.LoginCanceled)
            FacebookFriendsDialogUtilities.ShowErrorDialog(error);
        onConnectFlowEnded?.Invoke(error);
    }
}
