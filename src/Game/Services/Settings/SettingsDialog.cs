/*
 * Fills the settings dialog and handles its switches, links, id copying and the buttons that lead
 * to other dialogs. Open shows the dialog and runs Setup, which sets the texts, then the switches,
 * the account controls from the other part of this class, and the links. The switches keep no
 * state of their own: a press changes UserData and redraws from it. Copying the id starts a
 * routine that borrows the copy button's label and gives its text and colour back.
 */
namespace Gildenrow;

/// <summary>Music and sound, the player's id, and the ways to help and to the pages of the game.</summary>
public sealed partial class SettingsDialog : DialogBase
{
    const float FeedbackFadeSeconds = 0.5f;

    Text title = null!, helpButtonText = null!, creditsButtonText = null!, moreGamesButtonText = null!,
        privacyPolicyButtonText = null!, termsOfServiceButtonText = null!, copyIDToClipboardButtonText = null!,
        userIDLabelText = null!, versionLabelText = null!, assetVersionLabelText = null!;
    Button facebookButton = null!, discordButton = null!, instagramButton = null!, moreGamesButton = null!, privacyPolicyButton = null!,
        termsOfServiceButton = null!, manageSubscriptionButton = null!;
    SceneObject musicON = null!, musicOFF = null!, soundON = null!, soundOFF = null!;
    /// <summary>
    /// Seconds that the success text stays before the normal label fades back in.
    /// </summary>
    float copyIDToClipboardSuccessFeedbackTime = 1;
    /// <summary>
    /// Read from the label in Setup, before this setup's first copy can change it. ShowCopied
    /// treats it as the colour to return to.
    /// </summary>
    Colour copyIDToClipboardOriginalColour;
    /// <summary>
    /// The latest ShowCopied routine, finished or not; null until the first copy.
    /// </summary>
    RoutineHandle? _feedback;

    /// <summary>
    /// Falls back to an empty string, so the label and the clipboard never receive null.
    /// </summary>
    static string playerId => BaseGameController.current?.user?.playerId ?? "";

    public static void Open() =>
        ScreenManager.instance.ShowDialogAsync<SettingsDialog>("SettingsDialog", true, false, dialog => dialog.Setup());

    public void Setup()
    {
        var texts = UILocalizationSettings.main;
        title.text = texts.settingsDialogTitle;
        helpButtonText.text = texts.settingsDialogHelpButton;
        creditsButtonText.text = texts.settingsDialogCreditsButton;
        moreGamesButtonText.text = texts.settingsDialogMoreGamesButton;
        privacyPolicyButtonText.text = texts.settingsDialogPrivacyPolicyButton;
        termsOfServiceButtonText.text = texts.settingsDialogTermsOfServiceButton;
        copyIDToClipboardButtonText.text = texts.settingsDialogCopyIDToClipboardButton;
        copyIDToClipboardOriginalColour = copyIDToClipboardButtonText.colour;
        userIDLabelText.text = texts.settingsDialogUserIDLabel.FormatLocalized(playerId);
        versionLabelText.text = UILocalizationSettings.GetClientVersion();
        assetVersionLabelText.text = UILocalizationSettings.GetAssetVersion();
        ShowSwitches();
        SetupAccount();
        SetupLinks(DataManager.instance.coreConfigurationData);
    }

    void ShowSwitches()
    {
        // Without player data both switches show as on.
        var (isMusicOn, isSoundOn) = (UserData.current?.musicOn ?? true, UserData.current?.sfxOn ?? true);
        musicON.SetActive(isMusicOn);
        musicOFF.SetActive(!isMusicOn);
        soundON.SetActive(isSoundOn);
        soundOFF.SetActive(!isSoundOn);
    }

    // A page that doesn't exist has no button.
    void SetupLinks(CoreConfigurationData settings)
    {
        // Each pass has its own button and address, so every click handler keeps the address of
        // its own button.
        foreach (var (button, address) in new[]
        {
            (facebookButton, settings.facebookUrl), (discordButton, settings.discordUrl), (instagramButton, settings.instagramUrl),
            (moreGamesButton, MoreGamesUrl(settings)), (privacyPolicyButton, settings.privacyPolicyUrl),
            (termsOfServiceButton, settings.tosUrl), (manageSubscriptionButton, settings.androidManageSubscriptionUrl),
        })
        {
            button.sceneObject.SetActive(address != "");
            // Without clearing, a second Setup would leave two handlers and one click would open
            // the page twice.
            button.onClick.Clear();
            button.onClick.Add(() =>
            {
                UISounds.Play(sounds => sounds.closeMenu);
                Machine.OpenAddress(address);
            });
        }
    }

    /// <summary>
    /// iOS is tested first, then Android; anything else gets the PC address.
    /// </summary>
    static string MoreGamesUrl(CoreConfigurationData settings) =>
        PlatformUtility.isiOS ? settings.iOSMoreGamesUrl : Machine.isAndroid ? settings.androidMoreGamesUrl : settings.pcMoreGamesUrl;

    public void HandleMusicButtonPressed() => Switch(player => player.musicOn = !player.musicOn);
    public void HandleSoundButtonPressed() => Switch(player => player.sfxOn = !player.sfxOn);

    /// <summary>
    /// Changes the player first and redraws afterwards, so the switches show the new value. Without
    /// a player nothing is changed, but the sound is still requested and both switches show as on.
    /// </summary>
    void Switch(Action<UserData> turn)
    {
        if (UserData.current is { } player)
            turn(player);
        UISounds.Play(sounds => sounds.onOffButton);
        ShowSwitches();
    }

    public void HandleHelpButtonPressed()
    {
        ScreenManager.instance.ShowDialogAsync<HelpDialog>("HelpDialog", true, false);
        Close();
    }

    public void HandleRateButtonPressed()
    {
        // Uses the native request where supported. Otherwise the game's own dialog opens, with
        // false selecting its variant for the settings instead of the one for a story.
        if (NativeRateAppUtils.IsRateAppSupported())
            NativeRateAppUtils.RequestRateApp();
        else
            ScreenManager.instance.ShowDialogAsync<RateGameDialog>(RateGameDialog.Key, true, false, static dialog => dialog.Setup(false));
        Close();
    }

    public void HandleNoticesButtonPressed()
    {
        PlayCloseSound();
        LocalNotificationService.instance.OpenSystemSettings();
    }

    public void HandleCreditsButtonPressed()
    {
        ScreenManager.instance.ShowDialogAsync<GameCreditsDialog>("GameCreditsDialog", false, true, static dialog => dialog.Setup());
        // The credits open the settings again when they close, so the player returns here.
        Close();
    }

    public void HandleUserIDPressed()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        Machine.writeClipboard(idsToCopy);
        // Two routines at once would both write the label, so a second press stops the first and
        // starts over.
        _feedback?.Stop();
        _feedback = StartRoutine(ShowCopied());
    }

    IEnumerator ShowCopied()
    {
        var (label, texts) = (copyIDToClipboardButtonText, UILocalizationSettings.main);
        // A routine stopped in mid-fade leaves the label partly transparent; this restores it
        // before the success text shows.
        label.colour = copyIDToClipboardOriginalColour;
        label.text = texts.settingsDialogCopyIDToClipboardSuccessFeedback;
        yield return new WaitSeconds(copyIDToClipboardSuccessFeedbackTime);
        label.text = texts.settingsDialogCopyIDToClipboardButton;
        // Fades the normal label in from transparent. For an original alpha of 1, 0.1 seconds
        // gives 0.1 / 0.5 = 0.2, and 0.25 seconds gives 0.5.
        for (var time = 0f; time < FeedbackFadeSeconds; time += FrameTime.delta)
        {
            label.colour = copyIDToClipboardOriginalColour.WithAlpha(copyIDToClipboardOriginalColour.a * time / FeedbackFadeSeconds);
            yield return null;
        }
        // The last pass of the loop stays below full alpha, so the exact colour is set here.
        label.colour = copyIDToClipboardOriginalColour;
    }
}
