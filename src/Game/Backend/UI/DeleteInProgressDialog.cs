namespace Gildenrow;

/// <summary>Has no button: there is no way back.</summary>
public sealed class DeleteInProgressDialog : DialogBase
{
    Text title = null!, bodyText = null!;

    public void Setup(AccountDeletionSettings settings)
    {
        title.text = settings.deleteInProgressDialogSetting.headerText;
        bodyText.text = settings.deleteInProgressDialogSetting.messageText;
    }

    public override void HandleBackButtonPressed() { }
}
