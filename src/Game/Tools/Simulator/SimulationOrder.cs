namespace Gildenrow;

/// <summary>What the command line or a test asks of the simulator's scene. What is left open stays as the scene has it.</summary>
public sealed record SimulationOrder
{
    /// <summary>The scene's components read it when they are created.</summary>
    public static SimulationOrder current { get; set; } = new();

    public TimeSpan? duration { get; init; }
    public int? runs { get; init; }
    public int? seed { get; init; }

    /// <summary>When every run begins; the device's time if not given.</summary>
    public DateTime? startUtc { get; init; }

    /// <summary>None is the default player, who acts by the input actions.</summary>
    public PlayerHabit? player { get; init; }

    /// <summary>Plays the event's content instead of the permanent one.</summary>
    public bool isEvent { get; init; }

    /// <summary>The folder in which the start's own folder is made.</summary>
    public string? reports { get; init; }

    /// <summary>Plays all runs without a window, as fast as the machine can, and ends the stage.</summary>
    public Pacing Play()
    {
        Load();
        return Finish();
    }

    /// <summary>Loads the scene and the design data, up to the first moment of the first run.</summary>
    public void Load()
    {
        current = this;
        GameScenes.Register();
        Scenes.Load(GameScenes.Simulator);
        var controller = (HeadlessGameController)BaseGameController.instance;
        BareGame.Await(() => controller.isInitialized || controller.loadFailure != null);
        if (controller.loadFailure is { } failure)
            throw new InvalidOperationException("The design data doesn't load.", failure);
    }

    /// <summary>Plays what is left of the loaded runs.</summary>
    public static Pacing Finish()
    {
        while (TimerService.instance!.isSimulationRunning)
            Stage.Step(0);
        Stage.Quit();
        return Simulator.instance.pacing;
    }

    /// <summary>Takes the scene and its game away, so that the process can play another order.</summary>
    public static void Unload()
    {
        Stage.Quit();
        ResetQueue.RunResetSteps();
        GenericStore.instance.Reset();
        Vantry.Instance.Cleanup();
        AssetManager.Instance.UnloadAllBundles();
        TaskManager.Reset();
        Stage.Clear();
        current = new();
    }
}
