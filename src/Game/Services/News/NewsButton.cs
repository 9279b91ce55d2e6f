/*
 * Opens the news dialog and shows a mark while NewsService reports unseen news. The mark is
 * refreshed after the first fetch and whenever the dialog closes.
 */
namespace Gildenrow;

/// <summary>Opens the Gazette; marked while something in it wasn't read.</summary>
public sealed class NewsButton : Component
{
    Text _buttonText = null!;
    SceneObject _notification = null!;

    protected override void OnStarted()
    {
        if (NewsService.current is not { } service)
            return;
        _buttonText.text = UILocalizationSettings.main.newsButtonText;
        Get<Button>()!.onClick.Add(HandlePressed);
        // Success and failure share a callback, since ShowMark reads the result from the service.
        service.GetNews(ShowMark, ShowMark);
    }

    void HandlePressed()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        NewsService.instance.ShowNewsDialog(OpenNewsSource.manual, ShowMark);
    }

    void ShowMark()
    {
        // The answer may arrive after the button has been destroyed.
        if (isAlive)
            _notification.SetActive(NewsService.instance.hasUnseenNews);
    }
}
