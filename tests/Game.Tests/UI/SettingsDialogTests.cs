/*
 * Tests the settings dialog: its switches, links, the copied player id, its tabs and the way to
 * the help dialog and back. AddSettings replaces the whole dialog map, so the settings and help
 * dialogs are the ones that can be opened afterwards. OpenSettings fills the map, opens the dialog
 * and calls Setup. Tests that swap a delegate of the static Machine put the old one back in a
 * finally block, so that a failure does not affect other tests.
 */
namespace Gildenrow.Tests;

public class SettingsDialogTests : ScreenTest
{
    // The screen manager lets go of a dialog's template when it closes.
    static void AddSettings() => Authored.With(DataManager.instance, ("_dialogTemplateMap", new Dictionary<string, AssetReferenceTemplate>
    {
        ["settingsdialog"] = new() { asset = PlainTemplate.Of(typeof(SettingsDialog)) },
        ["helpdialog"] = new() { asset = PlainTemplate.Of(typeof(HelpDialog)) },
    }));

    /// <summary>
    /// The map is filled anew on each call, because closing a dialog uses up its template.
    /// </summary>
    SettingsDialog OpenSettings()
    {
        AddSettings();
        var settings = Open<SettingsDialog>();
        settings.Setup();
        return settings;
    }

    /// <summary>
    /// Parts from PlainTemplate are found under "root.", unlike those in the templates that the
    /// base class generates. A missing part shows up as a null reference where it is used.
    /// </summary>
    static SceneObject Part(DialogBase dialog, string name) => dialog.sceneObject.Find("root." + name)!;
    static bool IsShown(DialogBase dialog, string part) => Part(dialog, part).activeSelf;

    [Fact]
    public void SwitchesFollowThePlayer()
    {
        var settings = OpenSettings();
        Assert.Equal((true, false), (IsShown(settings, "musicON"), IsShown(settings, "musicOFF")));
        // Music is pressed once and ends up off; sound is pressed twice and is on again.
        settings.HandleMusicButtonPressed();
        settings.HandleSoundButtonPressed();
        settings.HandleSoundButtonPressed();
        Assert.Equal((false, true), (UserData.current!.musicOn, UserData.current.sfxOn));
        Assert.Equal((false, true, true), (IsShown(settings, "musicON"), IsShown(settings, "musicOFF"), IsShown(settings, "soundON")));
    }

    [Fact]
    public void APageWithoutAnAddressHasNoButton()
    {
        // An empty address hides the button for its page, while the page with an address keeps its
        // button and opens it.
        DataManager.instance.coreConfigurationData.privacyPolicyUrl = "";
        DataManager.instance.coreConfigurationData.tosUrl = "https://elsewhere.example/terms";
        Uri? opened = null;
        var browser = Machine.openBrowser;
        Machine.openBrowser = address => opened = address;
        try
        {
            var settings = OpenSettings();
            Assert.Equal((true, false), (IsShown(settings, "termsOfServiceButton"), IsShown(settings, "privacyPolicyButton")));
            Part(settings, "termsOfServiceButton").Get<Button>()!.Click();
            Assert.Equal("/terms", opened?.AbsolutePath);
        }
        finally
        {
            Machine.openBrowser = browser;
        }
    }

    [Fact]
    public void TheCopiedIdIsConfirmedForAWhile()
    {
        var copied = "";
        var clipboard = Machine.writeClipboard;
        Machine.writeClipboard = text => copied = text;
        try
        {
            var settings = OpenSettings();
            UILocalizationSettings.main.settingsDialogCopyIDToClipboardSuccessFeedback = new("Copied!");
            var label = Part(settings, "copyIDToClipboardButtonText").Get<Text>()!;
            settings.HandleUserIDPressed();
            Step(0.5f);
            settings.HandleUserIDPressed();
            // Counted from the second press, the confirmation is still there after these nine
            // frames, so that press must have started the time again. Ten more frames clear the
            // text and leave the label white.
            Step(0.1f, frames: 9);
            Assert.Equal((BaseGameController.instance.user!.playerId, "Copied!"), (copied, label.text));
            Step(0.1f, frames: 10);
            Assert.Equal(("", Colour.White), (label.text, label.colour));
        }
        finally
        {
            Machine.writeClipboard = clipboard;
        }
    }

    [Fact]
    public void ATabIsTintedWhileItIsChosen()
    {
        var holder = new SceneObject("tab");
        // The image sits on the tab's own object. Focus and Blur set its colour within the call,
        // so no frame is needed before the check.
        var image = holder.Add<Image>();
        var tab = Authored.With(holder.Add<SettingsTab>(), ("image", image), ("selectedColor", Colour.Black));
        tab.Focus();
        Assert.Equal(Colour.Black, image.colour);
        tab.Blur();
        Assert.Equal(Colour.White, image.colour);
    }

    [Fact]
    public void HelpLeadsBackToTheSettings()
    {
        OpenSettings().HandleHelpButtonPressed();
        Step(frames: 3);
        Assert.Null(screens.GetDialog<SettingsDialog>());
        // The settings template went with the dialog that closed, so it is supplied again before
        // closing the help dialog brings the settings back.
        AddSettings();
        screens.GetDialog<HelpDialog>()!.Close();
        Step(frames: 3);
        Assert.NotNull(screens.GetDialog<SettingsDialog>());
    }
}
