namespace Gildenrow;

// Throws everything away and starts from the loading screen. One step a frame, so that each finds the last one's work done.
public sealed partial class GameController
{
    const string Tag = "#Game Controller# ";

    readonly Queue<Action> _resetGameQueue = new();

    // All is saved, and most services are gone: nobody is left to be told that the player looks away or leaves.
    bool _isBetweenGames;

    public override void ResetGame()
    {
        if (_resetGameQueue.Count > 0)
        {
            Log.Error(Tag + "An attempt was made to reset while midway through a reset!");
            return;
        }
        _resetGameQueue.Enqueue(LeaveTheStage);
        _resetGameQueue.Enqueue(ForgetEverything);
        _resetGameQueue.Enqueue(StartAgain);
    }

    /// <summary>For a game that is out of step with the server: only a new start compares the two saves.</summary>
    public static void OfferRestart(Action? onDeclined = null, Action? onClosed = null) =>
        ScreenManager.instance.ShowDialogThen<YesNoDialog>("YesNoDialog", dialog =>
        {
            var texts = UILocalizationSettings.main;
            dialog.Initialize(texts.restartPromptTitle, texts.restartPromptDescription,
                texts.restartPromptYesLabel, texts.restartPromptNoLabel, static () => instance.ResetGame(), onDeclined);
        }, onClosed);

    /// <summary>When it isn't the player who asks for it.</summary>
    public static void OfferRestartWhenFree(Action? onDeclined = null) => SafeForDialogSequenceService.instance.QueueSequence(
        new(null, ScreenID.Map, end => OfferRestart(onDeclined, end), nameof(OfferRestart)));

    protected override void OnLateFrame()
    {
        if (_resetGameQueue.TryDequeue(out var step))
            step();
    }

    // Saves first, as the last save may be seconds old. A caller that wants to discard this game has blocked saving.
    void LeaveTheStage()
    {
        if (isInitialized)
            UserService.instance.SaveDataLocalSync();
        // The start may still be under way: its next step would meet a game without a player, or begin tasks that outlive this one.
        StopAllRoutines();
        Preloader.current?.StopAllRoutines();
        ConnectionTester.StopConnectionPolling();
        SingularService.UnsetCustomerID();
        TaskManager.Reset();
        GenericStore.instance.Reset();
        ScreenManager.current?.ShowScreen(ScreenID.None);
        Scenes.Load(GameScenes.Reset);
        _isBetweenGames = true;
    }

    void ForgetEverything()
    {
        ResetQueue.RunResetSteps();
        foreach (var child in sceneObject.children.ToArray())
            child.Destroy();
        AssetManager.Instance.UnloadAllBundles();
        base.ResetGame();
    }

    void StartAgain()
    {
        Vantry.Instance.deferSendingEvents = true;
        Vantry.Instance.Cleanup();
        sceneObject.Destroy();
        Scenes.Load(GameScenes.Loading);
    }

    void ReportBrokenReset()
    {
        if (_resetGameQueue.Count > 0)
            Log.Error(Tag + "Destroyed GameController during an intermediate stage of the reset process.\n"
                + "This is breaking the reset process. Ensure that a reset step is not destroying the game controller inadvertently.\n"
                + "For example: GameController.instance.sceneObject.Destroy();");
    }
}
