/*
 * Asks a question with the texts and callbacks given to Initialize; either button runs its
 * callback, if there is one, and closes, while the back key closes through the base without a
 * callback.
 */
namespace Gildenrow;

/// <summary>A question with two answers. The back key gives none.</summary>
public class YesNoDialog : DialogBase
{
    Text _titleText = null!, _contentText = null!, _yesButtonText = null!, _noButtonText = null!;
    Action? _yesButtonCallback, _noButtonCallback;

    public void Initialize(string title, string content, string yesButtonText, string noButtonText, Action? yesCallback, Action? noCallback)
    {
        _titleText.text = title;
        _contentText.text = content;
        _yesButtonText.text = yesButtonText;
        _noButtonText.text = noButtonText;
        (_yesButtonCallback, _noButtonCallback) = (yesCallback, noCallback);
    }

    /// <summary>
    /// The callback runs before the dialog is marked as closed.
    /// </summary>
    public void HandleYesButtonPress() => CloseWith(_yesButtonCallback);
    public void HandleNoButtonPress() => CloseWith(_noButtonCallback);

    protected override void OnDestroyed() => _yesButtonCallback = _noButtonCallback = null;
}
