/*
 * Keeps the state of a season boss as observed properties: when and where it spawned, whether it
 * is active and which boss events are finished. The boss itself is held only in a field, with its
 * name as a property. After Setup, each change of content looks the boss up again by that name,
 * until Deactivate ends this.
 */
namespace Gildenrow;

public class BossState : ObservedObject
{
    const string FinishedBossEvents = "finishedBossEvents";

    BossData? _currentBoss;

    public BossState() => Reset(true);

    public DateTime bossSpwanTime
    {
        get => GetProperty(DateTime.MinValue, "bossSpwanTime");
        set => SetPropertyAndNotify(value, "bossSpwanTime");
    }
    public Business? bossSpawningBusiness
    {
        get => GetProperty<Business?>("bossSpawningBusiness");
        set => SetPropertyAndNotify(value, "bossSpawningBusiness");
    }
    public string? currentBossName
    {
        get => GetProperty<string?>("currentBossName");
        set => SetPropertyAndNotify(value, "currentBossName");
    }
    public bool isBossActive { get => GetProperty(false, "isBossActive"); set => SetPropertyAndNotify(value, "isBossActive"); }
    public double cashBlocked { get => GetProperty(0.0, "cashBlocked"); set => SetPropertyAndNotify(value, "cashBlocked"); }
    public IEnumerable<string> finishedBossEvents => GetEnumerableForListProperty<string>(FinishedBossEvents);

    public BossData? currentBoss
    {
        get => _currentBoss;
        set
        {
            // Setting null clears only the object. The name stays, so UpdateCurrentBoss can still
            // find the boss later.
            if (value != null)
                currentBossName = value.name;
            _currentBoss = value;
        }
    }

    /// <summary>
    /// Pair this with Deactivate, or the service goes on holding and calling this object.
    /// </summary>
    public void Setup() => UserDataService.instance.onContentChanged += OnContentChangedHandler;
    public void Deactivate() => UserDataService.instance.onContentChanged -= OnContentChangedHandler;

    void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        // An exception is logged here so that it doesn't break off the content change for the
        // handlers that follow.
        try
        {
            UpdateCurrentBoss();
        }
        catch (Exception exception)
        {
            Log.Error("BossState.OnContentChangedHandler:\n" + exception);
        }
    }

    /// <summary>
    /// Takes the season's boss only if its name equals the stored one; otherwise currentBoss stays
    /// as it was.
    /// </summary>
    void UpdateCurrentBoss()
    {
        if (!string.IsNullOrEmpty(currentBossName) && SeasonService.instance.currentSeasonData?.bossDataForEvents is { } boss
            && boss.name == currentBossName)
            currentBoss = boss;
    }

    /// <summary>
    /// With false, the list of finished events outlives the reset.
    /// </summary>
    public void Reset(bool clearList)
    {
        bossSpwanTime = DateTime.MinValue;
        (currentBossName, bossSpawningBusiness, isBossActive, cashBlocked) = (null, null, false, 0);
        if (clearList)
            ClearListProperty(FinishedBossEvents);
    }
}
