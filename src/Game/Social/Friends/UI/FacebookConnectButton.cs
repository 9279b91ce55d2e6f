namespace Gildenrow;

/// <summary>The offer to connect, which is there until its credit is paid.</summary>
public sealed class FacebookConnectButton : BaseFacebookConnectOffer
{
    public event Action? onConnectFlowBegan;

    /// <summary>Raised with the error, or with null on success.</summary>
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
        // The friends' board needs a name, so without one the thanks are the end of it.
        if (PlayerProfileFTUEHandler.whyLocked == null)
            FacebookFriendsDialogUtilities.OpenFriendsView();
        onConnectFlowEnded?.Invoke(null);
    }

    // No error dialog when the player cancelled the log-in.
    void HandleError(FacebookConnectServiceError error)
    {
        Vantry.Instance.SendEvent(new ZRWContentModeEvent("facebookConnect_error"));
        if (!FacebookFriendsDialogUtilities.IsLoginCancelled(error))
            FacebookFriendsDialogUtilities.ShowErrorDialog(error);
        onConnectFlowEnded?.Invoke(error);
    }
}
