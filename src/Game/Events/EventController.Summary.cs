/*
 * Keeps the summary in step with the player's progress at the event. Entering runs WatchEvent,
 * which creates a summary if the run has none, fills it and subscribes to the changes; leaving
 * writes it once more and unsubscribes. Changes in progress are gathered by WriteChanges, while
 * goals, leaving and quitting write at once through WriteSummary. All of these end in
 * UpdateSummary, which counts the liquor on every call but the earnings only until the event has
 * closed.
 */
using System.ComponentModel;

namespace Gildenrow;

// While the player is at the event its summary follows them, so that it can be paid whenever they come back.
public sealed partial class EventController
{
    const float SecondsBetweenWrites = 1;

    /// <summary>
    /// Null while no visit is being watched, which makes WriteSummary do nothing.
    /// </summary>
    UserProgressData? _watchedProgress;
    IEventMilestoneList? _watchedGoal;
    RoutineHandle? _summaryUpdate;
    bool _hasUnwrittenChanges;

    // A switch raises deactivate, activate, change. Subscribing anew here makes this the last listener of the change.
    void HandleContentActivated()
    {
        // Removing first keeps the handler from being attached twice.
        _service!.onContentChanged -= OnContentChangedHandler;
        _service.onContentChanged += OnContentChangedHandler;
    }

    void HandleContentDeactivated()
    {
        // Must come before StopWatchingEvent, which clears the field that WriteSummary tests.
        WriteSummary();
        StopWatchingEvent();
        _service!.onContentChanged -= OnContentChangedHandler;
    }

    void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        if (newContent == UserData.Content.TimeLimitedEvent)
            WatchEvent();
        else
            _game!.isMainSceneFinishLoading = true;
        // A last push after leaving, as the listeners for further changes are already gone.
        if (oldContent == UserData.Content.TimeLimitedEvent && events.isEventRunning)
            UpdateRemoteLeaderboardData();
    }

    void WatchEvent()
    {
        // A summary of another run is replaced, whereas one of this run is continued. An event
        // without rewards creates none.
        if (scheduledEvent is { rewards: { } authored } current && !summary.IsForCurrentEvent(current))
            Create(current.eventID, authored.milestonesPath, authored.leaderboardRewardsPath);
        // Called directly, because WriteSummary would refuse: the watched progress isn't set yet.
        UpdateSummary();
        (_watchedProgress, _watchedGoal) = (_player!.eventUserDataProgress, scheduledEvent?.rewards?.milestones);
        _watchedProgress?.PropertyChanged += OnPropertyChanged;
        _watchedGoal?.SubscribeToGoalVariable(HandleGoalChanged);
        StartPushing();
        GlobalLeaderboardService.SaveForSeat();
    }

    /// <summary>
    /// Also called when the controller is destroyed, perhaps without a visit, hence the null
    /// checks.
    /// </summary>
    void StopWatchingEvent()
    {
        _watchedProgress?.PropertyChanged -= OnPropertyChanged;
        _watchedGoal?.UnsubscribeFromGoalVariable(HandleGoalChanged);
        (_watchedProgress, _watchedGoal) = (null, null);
        StopRoutine(_summaryUpdate);
        StopPushing();
    }

    public void Create(string eventID, string milestoneListPath, string leaderboardRewardsPath)
    {
        // Must precede Create, which puts the new run in the summary's place. An empty ID means
        // there was no earlier event to record.
        if (summary.eventID.Length > 0)
            UserData.current!.AddCompletedEventID(summary.eventID);
        summary.Create(eventID, milestoneListPath, leaderboardRewardsPath);
        events.DelayedEvaluateState();
    }

    void HandleGoalChanged(IEconomyDependency goal) => WriteSummary();

    void OnPropertyChanged(object? sender, PropertyChangedEventArgs change)
    {
        // Any property leads to a write, but only a new income rate asks for a push.
        if (change.PropertyName == UserProgressData.CASH_PER_SECOND_PROPERTY)
            UpdateRemoteLeaderboardData();
        _hasUnwrittenChanges = true;
        if (_summaryUpdate is not { isRunning: true })
            _summaryUpdate = StartRoutine(WriteChanges());
    }

    // Changes during the wait are written after it; otherwise liquor spent then would still be converted at the payout.
    IEnumerator WriteChanges()
    {
        // Lets the changes of one frame end up in one write.
        yield return null;
        while (_hasUnwrittenChanges)
        {
            // Cleared before writing, so a change during the write or the wait brings another
            // round. Changes at 0, 0.3 and 0.6 seconds give a write in the next frame and one
            // about a second later, then the routine ends.
            _hasUnwrittenChanges = false;
            WriteSummary();
            yield return new WaitSeconds(SecondsBetweenWrites);
        }
    }

    void WriteSummary()
    {
        if (_watchedProgress != null && isInEvent)
            UpdateSummary();
    }

    public void UpdateSummary()
    {
        if (!isInEvent)
        {
            Log.Info("Attempted to update current event summary state while outside event content mode. Ignoring.");
            return;
        }
        CountLiquor();
        // Liquor may still be bought or won after the close. The other figures stand then: they already reckon with the time up to it.
        if (!events.hasClosed)
            CountEarnings();
        summary.ReopenForTheRest();
    }

    static void CountEarnings()
    {
        var progression = UserData.current!.eventUserDataProgress!;
        summary.updatedAt = TimerService.instance!.utcNow;
        summary.idleCurrencyPerSecond = progression.cashPerSecond;
        summary.adBonusEndTime = progression.adBonusEndTimeUtc;
        summary.adBonusValue = DataManager.instance.eventAdBonusData?.GetBaseBonusValue() ?? EventSummaryState.DEFAULT_AD_BONUS_VALUE;
        (summary.eventStartTime, summary.eventEndTime) = events.activeEventManifest is { } dates
            ? (dates.utcStartTime, dates.utcEndTime) : (DateTime.MinValue, DateTime.MinValue);

        var earned = progression.lifeTimeCashEarned;
        // Progress never goes down here: with 500 recorded and 400 earned, the 500 and its
        // projected milestone stay. The time, income, bonus and dates above have been updated by
        // then.
        if (earned < summary.progress)
        {
            Log.Info($"Attempted to overwrite current event summary progress ({summary.progress}) "
                + $"with a lower value ({earned}). Ignoring.");
            return;
        }
        summary.progress = earned;
        // The milestone is projected from the final currency the service calculates, not from what
        // has been earned so far.
        if (events.milestoneList is { } milestones)
            summary.projectedMilestoneProgress = milestones.GetThresholdIndexAtValue(events.CalculateFinalEventIdleCurrency());
    }

    // A gift may bring liquor while the player is in town.
    static void CountLiquor()
    {
        var progression = UserData.current!.eventUserDataProgress!;
        // Progress that belongs to other content than the summary's event must not be counted into
        // it.
        if (progression.contentName != summary.eventID)
            return;
        // What was paid before is taken off: 120 liquor with 100 paid leaves 20, and 80 with 100
        // paid leaves 0, not a debt. The conversion then uses this remainder.
        summary.softCurrency = Math.Max(0, progression.liquors - summary.paidSoftCurrency);
        summary.convertedSoftCurrency =
            DataManager.instance.eventBalance!.ConvertEventSoftCurrencyToPermanentSoftCurrency(summary.softCurrency);
    }
}
