/*
 * Labels a button that, pressed while logged in, opens the log-out question and then raises
 * onPressed without waiting for the answer.
 */
namespace Gildenrow;

public sealed class FacebookLogoutButton : Component
{
    Text _titleText = null!;

    public event Action? onPressed;

    public void Setup() => _titleText.text = FacebookFriendsConfigurationData.main.friendsListLogoutButton;

    public void HandlePressed()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        // Without a log-in, neither the question nor onPressed follows.
        if (!FacebookConnectService.instance.isLoggedIn)
            return;
        FacebookFriendsDialogUtilities.ShowFacebookLogoutDialog();
        onPressed?.Invoke();
    }
}
