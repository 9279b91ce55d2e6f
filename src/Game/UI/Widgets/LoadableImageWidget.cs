/*
 * Shows a picture fetched by its address, and separately the state of an approval.
 * LoadableImageWidget counts its requests in _request, and uses an answer only if its number is
 * still the latest and the widget is alive. Success and failure both end the loading effect, but
 * failure also hides the whole object.
 */
namespace Gildenrow;

/// <summary>A picture from the web, with an effect while it loads.</summary>
public sealed class LoadableImageWidget : Component
{
    Image _loadableImage = null!;
    SceneObject? _loadingEffect;
    int _request;

    public void Initialize(Sprite placeholder, string url,
        Action<Image, Sprite, string>? onImageLoaded = null, Action? onError = null, bool hideOnLoad = false)
    {
        // Stays visible until the picture arrives, unless hideOnLoad is set.
        _loadableImage.sprite = placeholder;
        Initialize(url, onImageLoaded, onError, hideOnLoad);
    }

    public void Initialize(string url, Action<Image, Sprite, string>? onImageLoaded = null, Action? onError = null, bool hideOnLoad = false)
    {
        // A late answer must not cover what was asked for since.
        var request = ++_request;
        bool IsCurrent() => isAlive && request == _request;

        // The count has gone up already, so an empty address also makes earlier requests void.
        if (url == "" || PictureCacheService.instance is not { } pictures)
        {
            Fail(onError);
            return;
        }
        if (hideOnLoad)
            _loadableImage.enabled = false;
        _loadingEffect?.SetActive(true);
        pictures.RequestPicture(url, (picture, _) =>
        {
            if (!IsCurrent())
                return;
            _loadingEffect?.SetActive(false);
            // Undoes hideOnLoad, whether this request set it or an earlier one that was overtaken.
            _loadableImage.enabled = true;
            _loadableImage.sprite = picture;
            onImageLoaded?.Invoke(_loadableImage, picture, url);
        }, _ =>
        {
            if (IsCurrent())
                Fail(onError);
        }, loadFromCache: true);
    }

    void Fail(Action? onError)
    {
        _loadingEffect?.SetActive(false);
        sceneObject.SetActive(false);
        onError?.Invoke();
    }
}

/// <summary>Waiting, accepted or declined.</summary>
public sealed class LoadingApprovalIcon : Component
{
    Image _approvalIcon = null!;
    Sprite _approvedSprite = null!, _declinedSprite = null!;
    SceneObject _loadingSpinner = null!;

    public void Hide() => Show(null, false);
    public void SetLoading() => Show(null, true);
    public void SetAccepted() => Show(_approvedSprite, false);
    public void SetRejected() => Show(_declinedSprite, false);

    /// <summary>
    /// The callers pass an answer, the spinner or neither, so the two don't show together.
    /// </summary>
    void Show(Sprite? answer, bool isLoading)
    {
        _loadingSpinner.SetActive(isLoading);
        _approvalIcon.sceneObject.SetActive(answer != null);
        if (answer != null)
            _approvalIcon.sprite = answer;
    }
}
