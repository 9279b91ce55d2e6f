namespace Gildenrow;

/// <summary>Who made the game. However it closes, the settings come back.</summary>
public sealed class GameCreditsDialog : DialogBase
{
    Text developer = null!, audio = null!, writing = null!, fontTitle = null!, fontContent = null!;
    SceneObject _aboutFont = null!;
    string _fontPage = "";

    public void Setup()
    {
        var texts = UILocalizationSettings.main;
        developer.text = texts.creditsDialogDeveloper;
        audio.text = texts.creditsDialogAudio;
        writing.text = texts.creditsDialogWriting;
        fontTitle.text = texts.creditsDialogFontTitle;
        fontContent.text = texts.creditsDialogFontContent;
        _aboutFont.SetActive(_fontPage != "");
    }

    public void HandleFontInfoButtonPressed() => Machine.OpenAddress(_fontPage);

    public override void OnClosed(DialogBase dialog)
    {
        base.OnClosed(dialog);
        SettingsDialog.Open();
    }
}
