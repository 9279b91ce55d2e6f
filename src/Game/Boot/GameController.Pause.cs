namespace Gildenrow;

// Where the player's leaving and coming back reach the game.
public sealed partial class GameController
{
    bool _isSessionOpen;

    void BeginSession()
    {
        _isSessionOpen = true;
        Vantry.Instance.SendEvent(new SessionBeginEvent());
        BannerAdController.instance.HandleVantryEvent();
    }

    // A game that is closed while it pauses has ended its session already.
    void EndSession(string reason)
    {
        if (_isSessionOpen)
            Vantry.Instance.SendEvent(new SessionEndEvent("", "", reason));
        _isSessionOpen = false;
    }

    protected override void OnPause(bool paused)
    {
        if (_isBetweenGames)
            return;
        if (!isInitialized)
        {
            if (!paused)
                WakeWhileLoading();
            return;
        }
        if (paused)
        {
            EndSession("Lost Focus");
            InvokeOnApplicationPause(true);
            return;
        }
        BeginSession();
        ResumeFacebook();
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
        StopGame(UILocalizationSettings.main.error, UILocalizationSettings.main.reloadGame);
    }

    // The counter behind the server's clock may have stopped during the sleep, so the device's clock counts until the server answers
    // again.
    void WakeWhileLoading()
    {
        if (!UnixTimerService.instance.isInitialized)
            return;
        UnixTimerService.instance.AskAgain();
        if (!isMainSceneFinishLoading)
            return;
        // The start's welcome is still to come, and tells of this sleep too.
        UserDataService.instance.absence.isUntold = true;
        UserDataService.instance.absence.Return();
    }

    protected override void OnQuit()
    {
        _resetGameQueue.Clear();
        if (!_isBetweenGames)
        {
            InvokeOnApplicationQuit();
            SaveAndDeactivate();
        }
        EndSession("Quit");
        Vantry.Instance.Cleanup();
    }

    // Saves before Deactivate, which takes back what was unlocked.
    void SaveAndDeactivate()
    {
        if (!isInitialized)
            return;
        UserService.instance.SaveDataLocalSync();
        UserService.instance.Deactivate();
    }
}
