/*
 * Fills a plain message dialog; title and button are localized settings, while the content is the
 * event service's active teaser message.
 */
namespace Gildenrow;

/// <summary>Shows the message of the event's teaser.</summary>
public sealed class EventComingSoonDialog : DialogBase
{
    Text _titleText = null!, _contentText = null!, _buttonText = null!;

    public void Initialize()
    {
        _titleText.text = UILocalizationSettings.main.comingSoonPopupTitle;
        _contentText.text = EventService.instance.activeTeaserMessage;
        _buttonText.text = UILocalizationSettings.main.gotIt;
    }
}
