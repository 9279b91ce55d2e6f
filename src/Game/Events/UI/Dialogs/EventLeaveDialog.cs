/*
 * Asks the player to confirm a step and runs the callback given to Initialize when the OK button
 * is pressed.
 */
namespace Gildenrow;

/// <summary>Asks before the way back to town.</summary>
public sealed class EventLeaveDialog : DialogBase, IEventDialog, IDuplicatable
{
    Text _titleText = null!, _contentText = null!, _cancelButtonText = null!, _okButtonText = null!;
    SceneObject _okButton = null!, _cancelButton = null!;
    Action? _leaveCallback;

    public void Initialize(Action leaveCallback)
    {
        var texts = EventCommonLocalizationSettings.main;
        _titleText.text = texts.returnToTownTitle;
        _contentText.text = texts.returnToTownContent;
        _cancelButtonText.text = texts.stayButton;
        _okButtonText.text = texts.leaveButton;
        _leaveCallback = leaveCallback;
    }

    public void OnOkButtonPressed()
    {
        // Close comes before the callback, so whatever the callback opens follows the closing of
        // this dialog.
        Close();
        _leaveCallback?.Invoke();
    }

    public SceneObject GetConfirmButton() => _okButton;
    public SceneObject GetCancelButton() => _cancelButton;
    /// <summary>
    /// There is no close button of its own, so the cancel button is given for both.
    /// </summary>
    public SceneObject GetCloseButton() => _cancelButton;

    /// <summary>
    /// Without an Animator the pattern meets null and the dialog counts as ready. With one, a
    /// stateTime of 0.4 is too early and 1 is enough.
    /// </summary>
    public bool IsReadyToDuplicate() => Get<Animator>() is not { stateTime: < 1 };
    public SceneObject CreateVisualDuplicate() => Stage.Copy(_cancelButton);
}
