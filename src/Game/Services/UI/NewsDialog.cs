/*
 * Shows one news item with its picture and link, and reports viewing, link visits and closing to
 * the analytics. Setup requests the news; success leads to Show with the given or first item,
 * failure to Show with null. Show stores the item in _currentNews, which the picture callbacks,
 * the link button and the closing event then rely on.
 */
namespace Gildenrow;

/// <summary>One piece of the Gazette with its picture.</summary>
public sealed class NewsDialog : DialogBase
{
    Text _title = null!, _body = null!, _urlButtonText = null!;
    Image _image = null!;
    Button _urlButton = null!;
    SceneObject? _imageLoadingEffect;
    Sprite? _defaultImage;
    NewsData? _currentNews;

    /// <summary>
    /// Gives "none" before an item is shown or when there is none. The invariant format keeps the
    /// id the same in every culture.
    /// </summary>
    string currentId => _currentNews == null ? "none" : FormattableString.Invariant($"{_currentNews.id}");

    /// <summary>
    /// Shows the given news item, or the newest. The template's own text stands until it arrives, and when there is none.
    /// </summary>
    public void Setup(NewsData? openToNewsData)
    {
        // Must be saved before LoadPicture empties the image; it is the fallback when no picture
        // comes.
        _defaultImage = _image.sprite;
        _imageLoadingEffect?.SetActive(false);
        _urlButton.sceneObject.SetActive(false);
        NewsService.instance.GetNews(() => Show(openToNewsData ?? NewsService.instance.news.FirstOrDefault()), () => Show(null));
    }

    void Show(NewsData? news)
    {
        // The answer may arrive after the dialog is gone.
        if (!isAlive)
            return;
        _currentNews = news;
        if (news != null)
        {
            (_title.text, _body.text, _urlButtonText.text) = (news.title, news.text, news.buttonText);
            _title.sceneObject.SetActive(news.title != "");
            _urlButton.sceneObject.SetActive(news.buttonUrl != "");
            LoadPicture(news);
            NewsService.instance.MarkNewsAsSeen(news);
        }
        Vantry.Instance.SendEvent(new ZRWActionEvent("viewNews", currentId));
    }

    void LoadPicture(NewsData news)
    {
        _imageLoadingEffect?.SetActive(true);
        _image.sprite = null;
        PictureCacheService.instance!.RequestPicture(news.imageUrl, (picture, _) => ShowPicture(news, picture),
            _ => ShowPicture(news, null));
    }

    void ShowPicture(NewsData news, Sprite? picture)
    {
        // A late picture is dropped if the dialog is gone or another item has become current, so
        // it can't appear beside the wrong text.
        if (!isAlive || news != _currentNews)
            return;
        _imageLoadingEffect?.SetActive(false);
        _image.sprite = picture ?? _defaultImage;
    }

    public void HandleUrlButtonPressed()
    {
        // Fails to match for no item as well as for a null or empty address.
        if (_currentNews is not { buttonUrl: { Length: > 0 } address })
            return;
        UISounds.Play(sounds => sounds.openMenu);
        Vantry.Instance.SendEvent(new ZRWActionEvent("visitNewsPage", address));
        Machine.OpenAddress(address);
    }

    public override void OnClosed(DialogBase dialog)
    {
        Vantry.Instance.SendEvent(new ZRWActionEvent("closeNews", currentId));
        base.OnClosed(dialog);
    }
}
