/*
 * Keeps the definition of a boss from older seasons and the observed state of its fight. BossState
 * stores the boss by name through its properties, while the reference itself is a plain field.
 * After a content change it looks the name up in the current season's data to fill that reference
 * again. Setup and Deactivate add and remove the handler for this, so they have to be called in
 * pairs.
 */
namespace Gildenrow;

/// <summary>A boss of older seasons; only old saves and data still know it.</summary>
public class BossData : DataAsset
{
    LocalizableString _displayName = new();
    AssetReferenceTemplate? _characterTemplate;
    Sprite? _largeSprite;
    Sprite? _smallSprite;
    LocalizableString _description = new();
    int _bossHealth;
    int _bossFightDuration;
    LocalizableString _playerLostDescription = new();
    LocalizableString _dakkosDescription = new();
    LocalizableString _vosslersDescription = new();
    LocalizableString _pimboDescription = new();

    public string displayName => _displayName.GetLocalized();
    public Template? characterTemplate => _characterTemplate?.asset;
    public Sprite? largeSprite => _largeSprite ??= PictureOf("Large");
    public Sprite? smallSprite => _smallSprite ??= PictureOf("Small");
    public string description => _description.GetLocalized();
    public int bossHealth => _bossHealth;
    public int bossFightDuration => _bossFightDuration;
    public string playerLostDescription => _playerLostDescription.GetLocalized();
    public string dakkosDescription => _dakkosDescription.GetLocalized();
    public string vosslersDescription => _vosslersDescription.GetLocalized();
    public string pimboDescription => _pimboDescription.GetLocalized();

    /// <summary>
    /// Builds a temporary figure from the character template and reads the sprite of the named
    /// child's Image. A missing template, child or Image gives null. The properties keep just a
    /// sprite that was found, so after a null the next read builds a figure again.
    /// </summary>
    Sprite? PictureOf(string child)
    {
        if (characterTemplate is not { } template)
            return null;
        var figure = Stage.Create(template);
        try
        {
            return figure.Find(child)?.Get<Image>()?.sprite;
        }
        finally
        {
            // Runs on an exception too, so no temporary figure stays on the stage.
            figure.DestroyNow();
        }
    }
}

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
            // Setting null drops the reference but keeps the name, so a later content change can
            // still find the boss by it.
            if (value != null)
                currentBossName = value.name;
            _currentBoss = value;
        }
    }

    public void Setup() => UserDataService.instance.onContentChanged += OnContentChangedHandler;
    public void Deactivate() => UserDataService.instance.onContentChanged -= OnContentChangedHandler;

    void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        try
        {
            UpdateCurrentBoss();
        }
        catch (Exception exception)
        {
            Debug.LogError("BossState.OnContentChangedHandler:\n" + exception);
        }
    }

    void UpdateCurrentBoss()
    {
        // With no saved name, no boss in the season or a different name, the former reference
        // stays as it is.
        if (!string.IsNullOrEmpty(currentBossName) && SeasonService.instance.currentSeasonData?.bossDataForEvents is { } boss
            && boss.name == currentBossName)
            currentBoss = boss;
    }

    public void Reset(bool clearList)
    {
        // These assignments go through the setters and so notify observers. With clearList false,
        // the list of finished events outlives the reset.
        bossSpwanTime = DateTime.MinValue;
        (currentBossName, bossSpawningBusiness, isBossActive, cashBlocked) = (null, null, false, 0);
        if (clearList)
            ClearListProperty(FinishedBossEvents);
    }
}
