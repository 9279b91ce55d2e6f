namespace Gildenrow;

// When the server wants another game or another session, the player is asked at once and the caller hears nothing.
public sealed partial class BackendServiceCallManager
{
    const string UpdateTitle = "UPDATE AVAILABLE!";
    const string UpdateMessage = "<size=40>A new version is available in the store.\nPlease update your game now!</size>";
    const string UpdateButton = "<size=40>GO TO STORE</size>";

    public void ForceUpdateRelease()
    {
        Preloader.instance?.StopLoadingVisuals();
        if (!GameController.StopGame(UpdateTitle, UpdateMessage, UpdateButton, OnOpenAppStoreURLClicked))
            Debug.LogError(Tag + "ForceUpdateRelease: Can't find a suitable dialog to display force update popup.");
        HudManager.instance?.HideHud();
    }

    public void OnOpenAppStoreURLClicked() => Machine.OpenAddress(settings.storePage);

    public void PromptInvalidSessionGameReset()
    {
        var texts = UILocalizationSettings.main;
        if (!GameController.StopGame(texts.reloadGameTitle, texts.sessionKeyInvalidReloadGame, texts.reloadButton, StartOver))
            Debug.LogError(Tag + "The session has ended, and there is nothing to say it on.");
    }

    // Saving stays blocked through the reset: a last save would overwrite what was played in the newer session.
    static void StartOver() => BaseGameController.instance?.ResetGame();
}
