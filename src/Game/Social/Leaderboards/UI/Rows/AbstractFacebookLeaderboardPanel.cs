namespace Gildenrow;

/// <summary>A friend's row, with the picture that the friends network has of them.</summary>
public abstract class AbstractFacebookLeaderboardPanel : AbstractLeaderboardPanel
{
    Image _profilePicture = null!;
    SceneObject _loadingAnimator = null!, _placeholder = null!;

    string? _wantedUrl;

    protected override void RenderLoadState()
    {
        _wantedUrl = null;
        ShowPicture(null, isLoading: true);
        base.RenderLoadState();
    }

    protected override void RenderPlayer(LeaderboardEntryRenderData record)
    {
        base.RenderPlayer(record);
        var url = _wantedUrl = (record.player as AbstractFacebookPlayer)?.pictureUrl ?? "";
        ShowPicture(null, isLoading: url.Length > 0);
        if (url.Length > 0)
            PictureCacheService.instance?.RequestPicture(url, (picture, _) => Answer(picture), _ => Answer(null));

        // The row may show another player by now.
        void Answer(Sprite? picture)
        {
            if (isAlive && _wantedUrl == url)
                ShowPicture(picture, isLoading: false);
        }
    }

    void ShowPicture(Sprite? picture, bool isLoading)
    {
        _profilePicture.sprite = picture;
        _profilePicture.sceneObject.SetActive(picture != null);
        _loadingAnimator.SetActive(isLoading);
        _placeholder.SetActive(picture == null && !isLoading);
    }
}
