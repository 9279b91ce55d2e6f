namespace Gildenrow;

// The lessons on costumes and on repeaters. Each plays once, from the season that brings its feature.
public sealed partial class SeasonService
{
    public event Action? OnCostumeFTUEStarted;
    public event Action? OnCostumeFTUEComplete;
    public event Action? OnRepeaterFTUEStarted;
    public event Action? OnRepeaterFTUEComplete;

    static CoreConfigurationData core => DataManager.instance.coreConfigurationData;

    public void TryRunCostumeFTUE(Action? onComplete)
    {
        var player = UserData.current!;
        if (player.permanentSeasonNumber < core.minSeasonForCostumes || player.hasSeenCostumeFTUE)
            onComplete?.Invoke();
        else
            StartRoutine(Explain(() => OnCostumeFTUEStarted?.Invoke(), GiveFirstCostume, () => core.costumesFTUEData,
                () => player.hasSeenCostumeFTUE = true, () =>
            {
                onComplete?.Invoke();
                OnCostumeFTUEComplete?.Invoke();
            }));
    }

    public void TryRunRepeatersFTUE(Action? onComplete)
    {
        var player = UserData.current!;
        if (player.permanentSeasonNumber < core.minSeasonForRepeatersTutorial || player.hasSeenRepeatersFTUE
            || PlatformUtility.isProd && !core.isCollectorsTutorialEnabledOnProd)
            onComplete?.Invoke();
        else
            StartRoutine(Explain(() => OnRepeaterFTUEStarted?.Invoke(), null, () => core.repeatersFTUEData,
                () => player.hasSeenRepeatersFTUE = true, () =>
            {
                onComplete?.Invoke();
                OnRepeaterFTUEComplete?.Invoke();
            }));
    }

    static IEnumerator Explain(Action started, Action? prepare, Func<PlotPointSequenceData?> lesson, Action told, Action done)
    {
        started();
        while (!IsUIReadyForFTUEs())
            yield return null;
        prepare?.Invoke();
        PlotPointDialog.ShowPlotPointSequence(lesson(), null, done, false, onTold: told);
    }

    static void GiveFirstCostume()
    {
        var player = UserData.current!;
        if (core.ftueCostumeData is { } costume && !player.IsUnlocked(UpgradeableType.Costume, costume))
            player.AddUpgradeable(new Costume(costume), true, "Costume FTUE", "CostumeFTUERoutine");
    }

    public static bool IsUIReadyForFTUEs() =>
        PlotPointDialog.activePlotPointCount < 1 && ScreenManager.current is { isLoadingAsyncDialog: false, isDialogOpen: false };
}
