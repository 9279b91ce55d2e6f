/*
 * Shows a message whose texts, buttons and callbacks are set by Initialize. A press on a button
 * goes through CloseWith, which runs the stored callback first and then closes. The back key
 * counts as cancel while the cancel button is enabled, and otherwise follows the base's rule.
 */
namespace Gildenrow;

/// <summary>A message with an OK (or red) button and, if wanted, a cancel button.</summary>
public class BasicDialog : DialogBase
{
    Text _titleText = null!, _contentText = null!, _okButtonText = null!;
    Button _okButton = null!, _cancelButton = null!;
    Button? _redButton;
    Text? _redButtonText;
    Action? _cancelButtonCallback, _okButtonCallback;

    public bool isCancelButtonEnabled { get; private set; }

    public void Initialize(string title, string content, string okButtonText, Action? cancelCallback = null, Action? okCallback = null,
        bool hideCancel = false, bool useRedButton = false, bool useOkButton = true)
    {
        // A dialog that stays for good keeps its message: later calls change neither texts nor
        // callbacks.
        if (staysForGood)
            return;
        UISounds.Play(sounds => sounds.popupOpen);
        _titleText.text = title;
        _contentText.text = content;
        _okButtonText.text = okButtonText;
        _redButtonText?.text = okButtonText;
        (_cancelButtonCallback, _okButtonCallback) = (cancelCallback, okCallback);
        isCancelButtonEnabled = !hideCancel;
        _cancelButton.sceneObject.SetActive(isCancelButtonEnabled);
        // The red button takes precedence: with both flags true, the OK button is hidden.
        _okButton.sceneObject.SetActive(useOkButton && !useRedButton);
        _redButton?.sceneObject.SetActive(useRedButton);
    }

    public void HandleOkButtonPress() => CloseWith(_okButtonCallback);
    public void HandleCancelButtonPress() => CloseWith(_cancelButtonCallback);

    public override void HandleBackButtonPressed()
    {
        if (isCancelButtonEnabled)
            HandleCancelButtonPress();
        else
            base.HandleBackButtonPressed();
    }

    /// <summary>
    /// Lets go of whatever the callbacks captured.
    /// </summary>
    protected override void OnDestroyed() => _cancelButtonCallback = _okButtonCallback = null;
}
