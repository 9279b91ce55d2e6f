/*
 * Groups the texts of three dialogs, each in a record of its own, so that remote JSON can replace
 * a single text and leave the others.
 */
namespace Gildenrow;

/// <summary>What the player reads while an account is deleted.</summary>
public sealed class AccountDeletionSettings : Settings
{
    public AccountDeletePromptSettings deletePromptDialogSetting = new();
    public AccountDeleteInProgressSettings deleteInProgressDialogSetting = new();
    public AccountDeleteCompletedSettings deleteCompletedDialogSetting = new();

    /// <summary>
    /// On from construction, where isEnabled would otherwise start as false; remote JSON that names
    /// the field can still switch it off.
    /// </summary>
    public AccountDeletionSettings() => isEnabled = true;

    public AccountDeletePromptSettings DeletePromptDialogSetting => deletePromptDialogSetting;
    public AccountDeleteInProgressSettings DeleteInProgressDialogSetting => deleteInProgressDialogSetting;
    public AccountDeleteCompletedSettings DeleteCompletedDialogSetting => deleteCompletedDialogSetting;
}
