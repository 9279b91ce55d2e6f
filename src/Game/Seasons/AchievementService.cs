namespace Gildenrow;

/// <summary>Unlocks one achievement for each season reached while signed in. Nothing is saved: the game services keep them.</summary>
public class AchievementService : ServiceBase
{
    const float LOAD_RETRY_INTERVAL = 10;
    const double Complete = 100;

    readonly HashSet<string> _unlockedAchievements = [];

    // The achievement at the head of the queue is the one being reported.
    readonly Queue<string> _pendingUnlocks = new();

    public static AchievementService instance => InScene<AchievementService>.instance;

    static IGameServices services => TownRegister.current;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(AchievementService));
        base.Initialize();
        AwardPreviousAchievements();
    }

    public bool IsAchievementUnlocked(string id) => _unlockedAchievements.Contains(id);

    public void TryAwardSeasonCompleteAchievement(SeasonData season)
    {
        if (season.achievementReferenceName.Length > 0)
            UnlockAchievement(season.achievementReferenceName);
    }

    /// <summary>Dropped while nobody is signed in; a later sign-in doesn't send it.</summary>
    public void UnlockAchievement(string id)
    {
        if (!services.isAuthenticated || IsAchievementUnlocked(id))
            return;
        _pendingUnlocks.Enqueue(id);
        if (_pendingUnlocks.Count == 1)
            services.ReportProgress(id, Complete, HandleReported);
    }

    // A failed report makes way, so that it doesn't hold up those behind it.
    void HandleReported(string? error)
    {
        var id = _pendingUnlocks.Dequeue();
        if (error == null)
        {
            _unlockedAchievements.Add(id);
        }
        else
        {
            Log.Warning($"Received error trying to report achievement progress: {error}");
            StartRoutine(Retry(() => UnlockAchievement(id)));
        }
        if (_pendingUnlocks.TryPeek(out var next))
            services.ReportProgress(next, Complete, HandleReported);
    }

    void AwardPreviousAchievements()
    {
        if (services.isAuthenticated && DataManager.instance.isInitialized && BaseGameController.instance is { isInitialized: true })
            services.LoadAchievements(HandleLoaded);
        else
            StartRoutine(Retry(AwardPreviousAchievements));
    }

    void HandleLoaded(IReadOnlyList<AchievementProgress> achievements, string? error)
    {
        if (error == null)
        {
            _unlockedAchievements.UnionWith(achievements.Where(static one => one.percentage >= Complete).Select(static one => one.id));
            return;
        }
        Log.Warning($"Received error loading achievements: {error}");
        StartRoutine(Retry(AwardPreviousAchievements));
    }

    static IEnumerator Retry(Action attempt)
    {
        yield return new WaitSeconds(LOAD_RETRY_INTERVAL);
        attempt();
    }
}
