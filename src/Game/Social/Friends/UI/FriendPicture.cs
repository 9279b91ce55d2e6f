/*
 * Switches between a picture, a loading animation and a placeholder, of which one is visible at a
 * time. Requests are not cancelled when the player changes; an answer counts only if its url is
 * still the wanted one.
 */
namespace Gildenrow;

/// <summary>The picture that the friends network has of somebody. It fetches it by itself.</summary>
public sealed class FriendPicture : Component
{
    Image _picture = null!;
    SceneObject _loadingAnimator = null!, _placeholder = null!;

    /// <summary>
    /// Null while ShowLoading is in force, so no late answer matches; empty for a player without a
    /// picture.
    /// </summary>
    string? _wantedUrl;

    public void ShowLoading()
    {
        _wantedUrl = null;
        Show(null, isLoading: true);
    }

    public void Show(AbstractFacebookPlayer? player)
    {
        var url = _wantedUrl = player?.pictureUrl ?? "";
        // Comes before the request, so that an answer given at once is not overwritten by the
        // loading state.
        Show(null, isLoading: url.Length > 0);
        if (url.Length > 0)
            PictureCacheService.instance?.RequestPicture(url, (picture, _) => Answer(picture), _ => Answer(null));

        // Another player may be shown by now.
        void Answer(Sprite? picture)
        {
            if (isAlive && _wantedUrl == url)
                Show(picture, isLoading: false);
        }
    }

    void Show(Sprite? picture, bool isLoading)
    {
        _picture.sprite = picture;
        _picture.sceneObject.SetActive(picture != null);
        _loadingAnimator.SetActive(isLoading);
        _placeholder.SetActive(picture == null && !isLoading);
    }
}
