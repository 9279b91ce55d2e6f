/*
 * Setup resets the icon, builds the background and then shows the picture at once if the data
 * holds it, or fetches it. A fetch runs behind a spinner and ends in the picture or an error
 * button, and its reply counts only while the icon still shows the avatar it was asked for. Badge,
 * dimmer, ring and shine follow from the avatar's status and its background. Since Setup drops the
 * listeners, a caller must subscribe to OnDisplayTapped after it.
 */
namespace Gildenrow;

/// <summary>An avatar on its background, wherever one is shown. It fetches the picture by itself.</summary>
public sealed class AvatarIconDisplay : Component
{
    const float BadgeSeconds = 0.5f;
    // On a smaller one the ring would lie on the frame.
    const float SmallestWithRing = 140;

    Image _avatarImage = null!, _ringImage = null!;
    SceneObject _backgroundContainer = null!, _backgroundDimmer = null!, _newBadge = null!, _loadingSpinner = null!,
        _loadingErrorIconButton = null!, _carrierNetworkDownloaderButton = null!, _shineObject = null!;
    OpacityGroup _imageOpacity = null!;
    Button _mainButton = null!;
    SceneObject _tapArea = null!;
    float _imageFadeTime = 0.75f;

    AvatarData? _data;
    AvatarBackgroundData? _avatarBackgroundData;
    Action<AvatarIconDisplay>? _onDisplayTapped;
    /// <summary>
    /// The name of the background that stands in the container now; empty when there is none.
    /// </summary>
    string _backgroundName = "", _errorString = "";
    bool _hideBadge;

    /// <summary>Every Setup drops the listeners. Without any, taps reach what the icon lies on.</summary>
    public event Action<AvatarIconDisplay>? OnDisplayTapped
    {
        // Goes through Listen, so that the button and the tap area switch on with the first
        // listener and off with the last.
        add => Listen(_onDisplayTapped + value);
        remove => Listen(_onDisplayTapped - value);
    }

    public AvatarData? GetAvatarData() => _data;
    public AvatarBackgroundData? GetAvatarBackgroundData() => _avatarBackgroundData;

    /// <param name="overrideHidden">Shows a locked avatar as if it were the player's.</param>
    public void Setup(AvatarData? data, bool hideBadges, bool overrideHidden)
    {
        (_data, _hideBadge) = (data, hideBadges);
        // Clears what the previous avatar left, such as a running fade, a spinner or an error
        // button, before anything new is shown.
        Reset();
        if (data == null)
        {
            ShowNobody();
            return;
        }
        // Must come before the picture, because ShowPicture takes the ring from the background's
        // data.
        SetupBackground(data.GetBackgroundName());
        if (data.avatarTexture is { } picture)
            ShowPicture(picture);
        else
            FetchPicture();
        UpdateSeenStatusBadge();

        var isDark = !data.IsUnlocked() && !overrideHidden;
        _backgroundDimmer.SetActive(isDark);
        // Black turns picture and ring into a silhouette; white shows their own colours.
        _avatarImage.colour = _ringImage.colour = isDark ? Colour.Black : Colour.White;
        _shineObject.SetActive(_avatarBackgroundData is { enableShine: true });
    }

    /// <summary>Where any reward may be shown: the icon appears for an avatar, and makes way for everything else.</summary>
    public bool ShowIfAvatar(CrateItemDataBase? item)
    {
        var avatar = (item as AvatarCrateItemData)?.avatarData;
        // A null item, another kind of item and an avatar item without its data all give null
        // here, and all hide the icon.
        sceneObject.SetActive(avatar != null);
        if (avatar != null)
            Setup(avatar, hideBadges: true, overrideHidden: true);
        return avatar != null;
    }

    /// <summary>
    /// Null data leads to the placeholder picture with no background.
    /// </summary>
    public void ClearData() => Setup(null, true, false);

    /// <summary>
    /// The badge pops up for an unlocked avatar that hasn't been seen. Otherwise a visible badge
    /// shrinks away, and a hidden one stays as it is. After Reset it is hidden, so Setup itself
    /// never plays the shrinking.
    /// </summary>
    public void UpdateSeenStatusBadge()
    {
        var badge = _newBadge.placement;
        // Ends a running tween first, so that two of them don't work on the same scale.
        Tween.Stop(_newBadge);
        if (!_hideBadge && _data != null && _data.IsUnlocked() && !_data.HasBeenSeen())
        {
            _newBadge.SetActive(true);
            badge.scale = new(0);
            Tween.Scale(badge, 1, BadgeSeconds).Ease(Easing.BackOut);
        }
        else if (_newBadge.activeSelf)
        {
            badge.scale = new(1);
            // Hides the badge only when the tween is done, or the shrinking couldn't be seen.
            Tween.Scale(badge, 0, BadgeSeconds).Ease(Easing.BackIn).OnDone(() => _newBadge.SetActive(false));
        }
    }

    public void HandleTapped() => _onDisplayTapped?.Invoke(this);

    public void HandleDownloadPressed()
    {
        // Removes the button first, so that it can't start the same download twice. The spinner is
        // already turning.
        _carrierNetworkDownloaderButton.SetActive(false);
        LoadPicture();
    }

    public void HandleErrorPressed()
    {
        // Copied from the field, which a later failure may overwrite before the dialog is set up.
        // It holds the error's text.
        var address = _errorString;
        ScreenManager.instance.ShowDialogAsync<BasicDialog>(nameof(BasicDialog), true, false,
            dialog => dialog.Initialize("Loading Error", address, "ok"));
    }

    void Listen(Action<AvatarIconDisplay>? listeners)
    {
        _onDisplayTapped = listeners;
        // Both take the same value: with no listener neither is active.
        _tapArea.SetActive(_mainButton.enabled = listeners != null);
    }

    void Reset()
    {
        Listen(null);
        // A fade left running would go on changing the opacity that the next line sets to 1.
        Tween.Stop(_imageOpacity);
        (_imageOpacity.alpha, _avatarImage.sprite, _avatarImage.colour) = (1, null, Colour.White);
        foreach (var part in (SceneObject[])[_backgroundDimmer, _loadingSpinner, _carrierNetworkDownloaderButton, _loadingErrorIconButton,
            _ringImage.sceneObject, _shineObject, _newBadge])
            part.SetActive(false);
    }

    void ShowNobody()
    {
        _avatarImage.sprite = DataManager.instance.coreConfigurationData.artConfigurationData.placeholderAvatarIcon;
        ClearBackground();
    }

    void ClearBackground()
    {
        (_backgroundName, _avatarBackgroundData) = ("", null);
        // Walks through a copy, so that removing children can't disturb the loop.
        foreach (var child in _backgroundContainer.children.ToArray())
            child.DestroyNow();
    }

    void SetupBackground(string backgroundName)
    {
        // The same background is kept rather than built again when only the avatar changes. A name
        // that wasn't found is remembered too, so asking for it again logs no second error.
        if (backgroundName == _backgroundName)
            return;
        ClearBackground();
        (_backgroundName, _avatarBackgroundData) = (backgroundName, DataManager.instance.GetAvatarBackgroundData(backgroundName));
        if (_avatarBackgroundData?.background is { } template)
            Stage.Create(template, _backgroundContainer);
        else
            Log.Error("#Avatars#Background not found: " + backgroundName);
    }

    // The download button is for mobile data, which on a desktop only the tester's mode pretends.
    void FetchPicture()
    {
        // In network mode the spinner and the download button show together, and nothing is loaded
        // until the button is pressed.
        _loadingSpinner.SetActive(true);
        if (AvatarReviewUtility.ConnectionMode == AvatarReviewConnectionMode.network)
            _carrierNetworkDownloaderButton.SetActive(true);
        else
            LoadPicture();
    }

    // By the time the picture arrives, the icon may be destroyed or show another avatar.
    void LoadPicture()
    {
        // Remembers which avatar was asked for. If the icon moves from A to B while A loads, A's
        // reply no longer matches _data and is dropped.
        var asked = _data;
        asked?.LoadTexture(picture =>
        {
            if (isAlive && _data == asked)
                HandlePictureLoaded(picture);
        }, error =>
        {
            if (isAlive && _data == asked)
                HandlePictureFailed(error);
        });
    }

    void HandlePictureLoaded(Sprite picture)
    {
        // In this review mode a picture that did arrive is treated as a failure, which lets a
        // tester see the error button.
        if (AvatarReviewUtility.ConnectionMode == AvatarReviewConnectionMode.broken)
        {
            HandlePictureFailed("Error goes here");
            return;
        }
        _loadingSpinner.SetActive(false);
        ShowPicture(picture);
        // Without a fade time the picture stays at the full opacity that Reset gave it.
        if (_imageFadeTime <= 0)
            return;
        _imageOpacity.alpha = 0;
        Tween.Fade(_imageOpacity, 1, _imageFadeTime).Ease(Easing.Linear);
    }

    void HandlePictureFailed(string error)
    {
        // Kept for HandleErrorPressed, which shows it when the player presses the error button.
        _errorString = error;
        _loadingSpinner.SetActive(false);
        _loadingErrorIconButton.SetActive(true);
    }

    void ShowPicture(Sprite picture)
    {
        _avatarImage.sprite = picture;
        _ringImage.sprite = _avatarBackgroundData?.ring;
        // Needs a ring in the background's data and enough width: at 140 the ring shows, at 139 it
        // doesn't.
        _ringImage.sceneObject.SetActive(_ringImage.sprite != null && placement.size.X >= SmallestWithRing);
    }
}
