/*
 * Fills the title, message, button and image from the settings handed to Setup, and switches a
 * solid background on or off.
 */
namespace Gildenrow;

/// <summary>The game's own word before the system asks about tracking.</summary>
public sealed class ATTSoftPromptDialog : DialogBase
{
    Text _titleText = null!, _messageText = null!, _buttonText = null!;
    SceneObject _solidBackground = null!;
    LoadableImageWidget _loadableImage = null!;

    public void Setup(ATTSoftPromptSettings settings, bool obscureBackground)
    {
        (_titleText.text, _messageText.text, _buttonText.text) = (settings.TitleText, settings.MessageText, settings.ButtonText);
        // Settings without an image address pass an empty string, so the widget is initialised
        // either way.
        _loadableImage.Initialize(settings.ImageUrl ?? "");
        _solidBackground.SetActive(obscureBackground);
    }
}
