/*
 * Chooses which friends-network control the settings show, from the player's connect state and
 * login state, and wires their events to handlers that close the surrounding dialog.
 */
namespace Gildenrow;

/// <summary>The settings row of the friends network: shows one of connect, friends and log out. A press closes the settings.</summary>
public sealed class FriendsSettingsRow : Component
{
    FacebookConnectButton _connectButton = null!;
    FacebookFriendsButton _friendsButton = null!;
    FacebookLogoutButton _logoutButton = null!;

    protected override void OnStarted()
    {
        // Without player data or the connect service nothing is refreshed, hidden or subscribed.
        if (UserData.current?.facebookConnectState is not { } state || FacebookConnectService.current is not { } connect)
            return;
        _connectButton.Refresh();
        // Both buttons need creditReceived and split on isLoggedIn, so at most one of the two is
        // visible.
        _friendsButton.sceneObject.SetActive(state.creditReceived && !connect.isLoggedIn);
        _logoutButton.sceneObject.SetActive(state.creditReceived && connect.isLoggedIn);
        if (_friendsButton.sceneObject.activeSelf)
            _friendsButton.Setup();
        _logoutButton.Setup();
        _connectButton.onConnectFlowBegan += GoToFriends;
        _friendsButton.onPressed += GoToFriends;
        _logoutButton.onPressed += CloseSettings;
    }

    void GoToFriends()
    {
        Vantry.Instance.SendEvent(new ZRWContentModeEvent("leaderboardButton_settings"));
        CloseSettings();
    }

    /// <summary>
    /// The dialog is found among the parents; outside one, nothing happens.
    /// </summary>
    void CloseSettings() => GetInParents<DialogBase>()?.Close();
}
