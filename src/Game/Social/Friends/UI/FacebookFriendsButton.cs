/*
 * Shows a button whose title and log-in image follow the log-in state, and whose press goes
 * through the log-in before the friends view opens. The owner calls Setup to fill it, while
 * enabling the component only subscribes it to changes of the friends count. Both ways end in
 * UpdateTitle.
 */
namespace Gildenrow;

/// <summary>Leads to the friends, through the log-in if need be.</summary>
public sealed class FacebookFriendsButton : Component
{
    Image _profilePicture = null!;
    SceneObject _loginImage = null!;
    Text _titleText = null!;

    /// <summary>
    /// Kept so that OnDisabled unsubscribes from the very object OnEnabled subscribed to, even if
    /// UserData.current has changed since.
    /// </summary>
    FacebookConnectState? _state;

    public event Action? onPressed;

    static FacebookConnectService connect => FacebookConnectService.instance;

    protected override void OnEnabled()
    {
        _state = UserData.current?.facebookConnectState;
        _state?.onFriendsCountChanged += UpdateTitle;
    }

    protected override void OnDisabled() => _state?.onFriendsCountChanged -= UpdateTitle;

    public void Setup()
    {
        // Stays hidden until ShowPicture has a sprite, so a request that brings none leaves no
        // stale picture.
        _profilePicture.sceneObject.SetActive(false);
        UpdateTitle(UserData.current!.facebookConnectState.friendsCount);
        if (connect.isLoggedIn)
            connect.RequestUsersFacebookProfile(profile =>
                PictureCacheService.instance?.RequestPicture(profile.pictureUrl, ShowPicture, null), null);
    }

    public void HandlePressed()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        if (!connect.network.isInitialized)
            return;
        // The answer may come when the button is gone, for instance with a dialog closed by
        // onPressed. The view opens all the same; only the refresh needs a living button.
        connect.RequestLogIn(() =>
        {
            FacebookFriendsDialogUtilities.OpenFriendsView();
            if (isAlive)
                Setup();
        }, null);
        onPressed?.Invoke();
    }

    void ShowPicture(Sprite picture, string url)
    {
        if (!isAlive)
            return;
        _profilePicture.sprite = picture;
        _profilePicture.sceneObject.SetActive(true);
    }

    void UpdateTitle(int count)
    {
        var texts = FacebookFriendsConfigurationData.main;
        _titleText.text = connect.isLoggedIn ? texts.friendsListButtonFormat.FormatLocalized(count) : texts.friendsListLoginButton;
        _loginImage.SetActive(!connect.isLoggedIn);
    }
}
