/*
 * Turns the event's callbacks into pacing figures for a single run. The constructor opens the run
 * in Pacing, names the expected times and subscribes; the handlers then note times, and Dispose
 * adds the totals and unsubscribes. Pacing writes to its newest run, so dispose this watch before
 * another run begins and while UserData.current is still the user it subscribed to.
 */
namespace Gildenrow;

/// <summary>Follows one run at the event and notes its figures. A milestone passed while away counts at the return.</summary>
sealed class EventPacingWatch : IDisposable
{
    readonly Pacing _pacing;
    readonly EventMilestoneListAsset _milestones = DataManager.instance.scheduledEventData!.rewards!.milestones!;
    int _reached;

    public EventPacingWatch(Pacing pacing)
    {
        _pacing = pacing;
        // Must come before anything is noted, since figures go into the run added last.
        pacing.BeginRun();
        for (var milestone = 1; milestone <= _milestones.thresholds.Count; milestone++)
            pacing.ExpectTime($"milestone {milestone}");
        foreach (var business in user.businesses!)
        {
            pacing.ExpectTime(business.dataName + " built");
            business.onBusinessBuilt += NoteBuilt;
        }
        pacing.ExpectTime("last goal");
        GoalService.instance.onGoalCompleted += NoteGoal;
        user.onIdleCurrencyChanged += NoteMilestones;
    }

    static UserData user => UserData.current!;
    static TimeSpan time => TimerService.instance!.simulationTime;

    public void Dispose()
    {
        _pacing.Add("goals", user.goal);
        _pacing.Add("milestones", _reached);
        _pacing.Add("tickets", _milestones.goalVariable);
        foreach (var business in user.businesses!)
            business.onBusinessBuilt -= NoteBuilt;
        GoalService.instance.onGoalCompleted -= NoteGoal;
        user.onIdleCurrencyChanged -= NoteMilestones;
    }

    void NoteBuilt(Business business) => _pacing.NoteTime(business.dataName + " built", time);

    void NoteGoal(Goal goal)
    {
        // Only the completion that brings the count exactly to the season's total is noted.
        if (user.goal == SeasonService.instance.currentSeasonData!.totalGoalsInSeason)
            _pacing.NoteTime("last goal", time);
    }

    void NoteMilestones(UserData changed, double cash, double oldCash)
    {
        // One change of cash can pass several thresholds: with 2 reached and an index of 5,
        // milestones 3, 4 and 5 all get the same time.
        for (var passed = _milestones.GetCurrentThresholdIndex(); _reached < passed;)
            _pacing.NoteTime($"milestone {++_reached}", time);
    }
}
