/*
 * Shows the account's code with a copy button, or a hint to sign in when there is no code. The
 * choice is made once, when SetTexts runs at creation.
 */
namespace Gildenrow;

/// <summary>Explains how the street gets to another device, with the account's code when there is one.</summary>
public sealed class LinkSamePlatformDialog : LinkDialogBase
{
    Text _okButtonText = null!, _codeText = null!, _copyText = null!;
    SceneObject _codeContainer = null!, _signInHint = null!;

    protected override void SetTexts(UILocalizationSettings texts)
    {
        _content.text = texts.linkSamePlatformAndroidContent;
        _okButtonText.text = texts.okButton;
        // Null means no code, and exactly one of the container and the hint is visible.
        var code = TownRegister.current.accountCode;
        _codeText.text = code ?? "";
        _copyText.text = texts.settingsDialogCopyIDToClipboardButton;
        _codeContainer.SetActive(code != null);
        _signInHint.SetActive(code == null);
    }

    public void HandleCopyPressed()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        // Copies what the label shows, so the label must hold the bare code without any
        // decoration.
        Machine.writeClipboard(_codeText.text);
        _copyText.text = UILocalizationSettings.main.settingsDialogCopyIDToClipboardSuccessFeedback;
    }
}
