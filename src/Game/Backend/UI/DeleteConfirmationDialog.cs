/*
 * Reports that the deletion is complete and raises onOkClicked, which the back key does too, so
 * the subscriber hears of either way out.
 */
namespace Gildenrow;

public sealed class DeleteConfirmationDialog : DialogBase
{
    Text title = null!, bodyText = null!, nextButtonText = null!;

    public event Action? onOkClicked;

    public void Setup(AccountDeletionSettings settings)
    {
        var words = settings.deleteCompletedDialogSetting;
        title.text = words.headerText;
        bodyText.text = words.messageText;
        nextButtonText.text = words.nextButtonText;
    }

    public void OnOkClicked()
    {
        PlayCloseSound();
        onOkClicked?.Invoke();
    }

    public override void HandleBackButtonPressed() => OnOkClicked();
}
