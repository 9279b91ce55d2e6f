namespace Gildenrow;

/// <summary>Shown while the account is being deleted. It can't be closed.</summary>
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
