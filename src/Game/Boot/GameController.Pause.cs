namespace Gildenrow;

// Where the player's leaving and coming back reach the game.
public sealed partial class GameController
{
    protected override void OnPause(bool paused)
    {
        if (!isInitialized)
            return;
        if (paused)
        {
            Vantry.Instance.SendEvent(new SessionEndEvent("", "", "Lost Focus"));
            InvokeOnApplicationPause(true);
            return;
        }
        Vantry.Instance.SendEvent(new SessionBeginEvent());
        BannerAdController.instance.HandleVantryEvent();
        if (TimerService.instance is not { } clock)
            return;
        if (clock.ExtendedPauseDuration())
        {
            StopForTimeSkip();
            return;
        }
        clock.ForceUpdateNow();
        InvokeOnApplicationPause(false);
    }

    // Nobody sleeps that long: the clock was turned. What it would earn must not reach the save.
    void StopForTimeSkip()
    {
        Vantry.Instance.SendEvent(new ZRWActionEvent("System Time Skip", "GameController.HandleApplicationPause"));
        settings.blockSaving = true;
        screens.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog =>
        {
            screens.ShowOverlay(Colour.Black, 1);
            var texts = UILocalizationSettings.main;
            dialog.Initialize(texts.error, texts.reloadGame, "", hideCancel: true);
            dialog.GetInChildren<Button>()?.sceneObject.SetActive(false);
        });
    }

    // Saved before the player's data is laid down: that undoes what was unlocked.
    protected override void OnQuit()
    {
        InvokeOnApplicationQuit();
        if (isInitialized)
        {
            UserService.instance.SaveDataLocalSync();
            UserService.instance.Deactivate();
        }
        Vantry.Instance.Cleanup();
    }
}
