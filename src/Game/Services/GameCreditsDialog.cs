/*
 * Fills the credits from the legal sheet and returns the player to the settings. Setup pairs
 * headings, lines and sections by position and stops at the shortest of the three. OnClosed opens
 * the settings again, so closing all dialogs once can leave one open.
 */
namespace Gildenrow;

/// <summary>Who made the game. However it closes, the settings come back.</summary>
public sealed class GameCreditsDialog : DialogBase
{
    Text[] _headings = [], _lines = [];
    Text fontContent = null!;

    public void Setup()
    {
        var sections = Sheet.Words("legal")["credits"]["sections"].elements;
        foreach (var (heading, line, section) in _headings.Zip(_lines, sections))
            (heading.text, line.text) = ((string)section["heading"], (string)section["text"]);
        fontContent.text = UILocalizationSettings.main.creditsDialogFontContent;
    }

    public void HandleFontInfoButtonPressed() => Machine.OpenAddress(Pages.FontLicence);

    public override void OnClosed(DialogBase dialog)
    {
        base.OnClosed(dialog);
        SettingsDialog.Open();
    }
}
