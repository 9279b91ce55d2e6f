/*
 * Decides whether the costume and repeater lessons are due and plays them as overlay stories.
 * QueueLessons puts both in the sequence queue, and each either finishes at once or goes through
 * Explain, which raises the started event, prepares, and hands the story to PlotPointDialog. The
 * seen flags in the player's data keep a told lesson from returning, while one that is put off
 * comes back through QueueLessons.
 */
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
        // Who has put it on after turning away from the lesson has found the way.
        player.hasSeenCostumeFTUE |= DataManager.instance.allCharacterDatas
            .Any(static person => person.currentCostumeData is { } worn && worn == core.ftueCostumeData);
        // A lesson that isn't due still calls onComplete, because that is how the queued sequence
        // learns that it has ended.
        if (player.permanentSeasonNumber < core.minSeasonForCostumes || player.hasSeenCostumeFTUE)
            onComplete?.Invoke();
        else
            Explain(() => OnCostumeFTUEStarted?.Invoke(), GiveFirstCostume, core.costumesFTUEData,
                () => player.hasSeenCostumeFTUE = true, () =>
            {
                // The sequence is reported as ended before the event is raised, so listeners run
                // after that.
                onComplete?.Invoke();
                OnCostumeFTUEComplete?.Invoke();
            });
    }

    public void TryRunRepeatersFTUE(Action? onComplete)
    {
        var player = UserData.current!;
        // The production test binds tighter than the others: the switch counts on production only.
        if (player.permanentSeasonNumber < core.minSeasonForRepeatersTutorial || player.hasSeenRepeatersFTUE
            || PlatformUtility.isProd && !core.isCollectorsTutorialEnabledOnProd)
            onComplete?.Invoke();
        else
            Explain(() => OnRepeaterFTUEStarted?.Invoke(), null, core.repeatersFTUEData,
                () => player.hasSeenRepeatersFTUE = true, () =>
            {
                onComplete?.Invoke();
                OnRepeaterFTUEComplete?.Invoke();
            });
    }

    /// <summary>Those that are due come as soon as the street is free.</summary>
    public void QueueLessons(float pause = 0)
    {
        // Fixed once here, so the pause counts from the queueing and not from each check of the
        // condition.
        var earliest = FrameTime.now + pause;
        Queue(nameof(TryRunCostumeFTUE), TryRunCostumeFTUE);
        Queue(nameof(TryRunRepeatersFTUE), TryRunRepeatersFTUE);

        void Queue(string name, Action<Action?> lesson) => SequenceService.instance.QueueSequence(end => lesson(end), () =>
            FrameTime.now >= earliest && UserDataService.instance.contentMode == UserData.Content.Permanent && OwedStories.isRightMoment, name);
    }

    void Explain(Action started, Action? prepare, PlotPointSequenceData? lesson, Action told, Action done)
    {
        // Raised before prepare, so listeners run before GiveFirstCostume has added anything.
        started();
        prepare?.Invoke();
        PlotPointDialog.ShowOverlaySequence(lesson, onComplete: done, onTold: told, onPutOff: QueueLessons);
    }

    static void GiveFirstCostume()
    {
        var player = UserData.current!;
        // A lesson that was put off can come through here again, and this check keeps the costume
        // from being added twice.
        if (core.ftueCostumeData is { } costume && !player.IsUnlocked(UpgradeableType.Costume, costume))
            player.AddUpgradeable(new Costume(costume), true, "Costume FTUE", "CostumeFTUERoutine");
    }
}
