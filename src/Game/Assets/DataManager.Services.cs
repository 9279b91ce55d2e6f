/*
 * Starts the game's services once both the player's data and the design data are there, and
 * settles the event progress before that. LoadServicesAsync waits, updates the event, subscribes
 * the season preload and runs InitializeRoutine as a task of its own. The end of that routine sets
 * isInitialized and raises onInitialized. The event methods change only the player data, and
 * LoadCurrentSeasonData runs whenever the content changes.
 */
namespace Gildenrow;

public partial class DataManager
{
    public IEnumerator LoadServicesAsync()
    {
        while (UserData.current == null || !allDataLoaded)
            yield return null;
        UpdateEventProgressFromData();
        // Removing first keeps a single subscription when this routine runs again. It works across
        // DataManager instances too, because the handler is static and so compares equal.
        UserDataService.instance.onContentChanged -= LoadCurrentSeasonData;
        UserDataService.instance.onContentChanged += LoadCurrentSeasonData;
        var starting = TaskManager.CreateTask(InitializeRoutine());
        yield return starting.Start();
        PassOn(starting);
    }

    IEnumerator InitializeRoutine()
    {
        ServiceManager.instance?.Initialize();
        UserDataService.instance.PostServicesInitialization();
        UserDataService.instance.contentMode = UserData.DEFAULT_CONTENT;
        UserService.instance.Activate();
        UserService.instance.BeginSaveLoop();
        // Set before the event is raised, so that a handler which reads isInitialized finds it
        // true.
        isInitialized = true;
        onInitialized?.Invoke();
        yield break;
    }

    /// <summary>A new event starts from nothing; the same one goes on where the player left it.</summary>
    public void UpdateEventProgressFromData()
    {
        // An unreadable event bundle doesn't mean that there is no event, so the event progress is kept.
        if (eventManagerData == null || UserData.current is not { } player)
            return;

        // An event without an id falls through to the reset below, just as no event does. Only one
        // with an id returns early.
        if (scheduledEventData is { eventID: "" or null })
            Log.Error("#Data Manager# Loaded event data has no event id!");
        else if (scheduledEventData != null)
        {
            StartEvent(player, scheduledEventData);
            return;
        }
        player.eventUserDataProgress?.ResetToDefaultValues(false);
        ClearNextEvent(player);
    }

    // The event service tells one of its runs from the next.
    static void StartEvent(UserData player, ScheduledEventData scheduled)
    {
        var progress = player.eventUserDataProgress;
        if (progress == null || scheduled.IsOwnRun(progress.contentName))
            return;
        progress.ResetToDefaultValues(false);
        progress.contentName = scheduled.eventID;
        if (!player.forceDebugEventTimes)
            ClearNextEvent(player);
    }

    static void ClearNextEvent(UserData player)
    {
        player.nextEventStartTime = DateTime.MinValue;
        player.nextEventEndTime = DateTime.MinValue;
    }

    static void LoadCurrentSeasonData(UserData.Content newContent, UserData.Content oldContent)
    {
        if (UserData.current is not { } player || instance.allSeasonDatas is not { } seasons)
            return;
        // An index outside the list gives null instead of throwing: with 5 seasons, index 5
        // preloads nothing.
        if (seasons.ElementAtOrDefault(player.seasonIndex) is not { } season)
            return;
        season.PreloadGoalTargetData();
        season.PreloadActiveBusinessData();
    }
}
