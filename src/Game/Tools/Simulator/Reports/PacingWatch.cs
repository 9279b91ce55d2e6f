/*
 * Measures how long seasons, goals and first purchases take in one run. The constructor opens the
 * run in Pacing and subscribes, the handlers note times against the marks kept in the fields, and
 * Dispose unsubscribes from the same services and businesses. It has to be disposed while
 * UserData.current is still the user it began with.
 */
namespace Gildenrow;

/// <summary>Follows one run in town by the game's own events, whoever plays it, and notes its figures.</summary>
sealed class PacingWatch : IDisposable
{
    readonly Pacing _pacing;
    TimeSpan _seasonStart, _firstSeasonEnd, _lastGoal;

    public PacingWatch(Pacing pacing)
    {
        _pacing = pacing;
        pacing.BeginRun();
        // Stops one short of the count, so the last season gets no line for its length; NoteSeason
        // notes when it begins instead.
        for (var season = 1; season < DataManager.instance.allPermanentSeasonsData.Count; season++)
            pacing.ExpectTime($"season {season}");
        UserDataService.instance.onAscensionFinished += NoteSeason;
        GoalService.instance.onGoalCompleted += NoteGoal;
        foreach (var business in user.businesses!)
        {
            business.onBusinessBuilt += NoteBuilt;
            business.onAutoCollectPurchased += NoteAutomated;
        }
    }

    static UserData user => UserData.current!;
    static TimeSpan time => TimerService.instance!.simulationTime;

    public void Dispose()
    {
        UserDataService.instance.onAscensionFinished -= NoteSeason;
        GoalService.instance.onGoalCompleted -= NoteGoal;
        foreach (var business in user.businesses!)
        {
            business.onBusinessBuilt -= NoteBuilt;
            business.onAutoCollectPurchased -= NoteAutomated;
        }
    }

    void NoteSeason()
    {
        // The index has already moved on here, so counted from 0 it equals the number of the
        // season just finished: 1 after the first.
        _pacing.NoteTime($"season {user.seasonIndex}", time - _seasonStart);
        // Seasons 2 and 3 last only a few sittings each, so they are paced together.
        if (user.seasonIndex == 3)
            _pacing.NoteTime("seasons 2 and 3", time - _firstSeasonEnd);
        if (user.seasonIndex == 1)
            _firstSeasonEnd = time;
        // Resetting _lastGoal too makes a season's first wait for a goal count from the season's
        // start.
        _seasonStart = _lastGoal = time;
        if (user.isLastSeason)
            _pacing.NoteTime($"season {user.seasonIndex + 1} begins", time);
    }

    // The climb ends in season 8: the next one has no goals.
    void NoteGoal(Goal goal)
    {
        if (user.seasonIndex == 7)
            _pacing.NoteLongest("longest wait for a goal in season 8", time - _lastGoal);
        _lastGoal = time;
    }

    void NoteBuilt(Business business)
    {
        // NoteTime keeps the first time in a run, so reaching two again later changes nothing.
        if (user.businesses!.Count(static other => other.isBuilt) == 2)
            _pacing.NoteTime("second shop built", time);
    }

    /// <summary>
    /// Raised for every automation, but only the run's first is kept.
    /// </summary>
    void NoteAutomated(Business business) => _pacing.NoteTime("first shop automated", time);
}
