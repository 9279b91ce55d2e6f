/*
 * Fills the credits with localized texts, opens the font licence on request and brings the
 * settings back on closing.
 */
namespace Gildenrow;

/// <summary>Who made the game. However it closes, the settings come back.</summary>
public sealed class GameCreditsDialog : DialogBase
{
    Text title = null!, developer = null!, audio = null!, writing = null!, fontTitle = null!, fontContent = null!;

    public void Setup()
    {
        var texts = UILocalizationSettings.main;
        title.text = texts.creditsDialogTitle;
        developer.text = texts.creditsDialogDeveloper;
        audio.text = texts.creditsDialogAudio;
        writing.text = texts.creditsDialogWriting;
        fontTitle.text = texts.creditsDialogFontTitle;
        fontContent.text = texts.creditsDialogFontContent;
    }

    public void HandleFontInfoButtonPressed() => Machine.OpenAddress(Pages.FontLicence);

    /// <summary>
    /// Hooks the closing itself rather than a button, so each way out passes here. The settings
    /// open as a new request, since their credits handler closed the earlier dialog.
    /// </summary>
    public override void OnClosed(DialogBase dialog)
    {
        base.OnClosed(dialog);
        SettingsDialog.Open();
    }
}
