/*
 * Decides once, at start, which button the settings show. The connect button judges for itself in
 * Refresh; the other two need the credit received and differ by the log-in state. Each press then
 * closes the surrounding dialog.
 */
namespace Gildenrow;

/// <summary>The one button of the friends network that the settings show. Pressing it leaves them.</summary>
public sealed class FriendsSettingsRow : Component
{
    FacebookConnectButton _connectButton = null!;
    FacebookFriendsButton _friendsButton = null!;
    FacebookLogoutButton _logoutButton = null!;

    protected override void OnStarted()
    {
        if (UserData.current?.facebookConnectState is not { } state || FacebookConnectService.current is not { } connect)
            return;
        _connectButton.Refresh();
        _friendsButton.sceneObject.SetActive(state.creditReceived && !connect.isLoggedIn);
        _logoutButton.sceneObject.SetActive(state.creditReceived && connect.isLoggedIn);
        if (_friendsButton.sceneObject.activeSelf)
            _friendsButton.Setup();
        _logoutButton.Setup();
        // Listens to the beginning of the flow, not its end, so the settings close without waiting
        // for the log-in.
        _connectButton.onConnectFlowBegan += CloseSettings;
        _friendsButton.onPressed += CloseSettings;
        _logoutButton.onPressed += CloseSettings;
    }

    void CloseSettings() => GetInParents<DialogBase>()?.Close();
}
