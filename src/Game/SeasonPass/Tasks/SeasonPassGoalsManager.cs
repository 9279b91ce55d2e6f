namespace Gildenrow;

/// <summary>Decides which tasks are active: the day's lane, the repeating one and a step of each quest. Finished ones wait here.</summary>
public sealed class SeasonPassGoalsManager : IDisposable
{
    readonly List<Task> _resetWatchers = [];
    SeasonPassChallengeSettings _settings = new();
    int _unseenGoalsCount;

    public event Action<List<ChallengeGoalEntry>>? ActiveGoalsChanged;

    /// <summary>In the order in which they are shown.</summary>
    public List<ChallengeGoalEntry> ActiveGoals { get; } = [];
    public List<ChallengeGoalEntry> UnclaimedTasks { get; private set; } = [];
    public List<ChallengeGoal> ActiveDailyLane { get; } = [];
    public OrderedDictionary<string, (int index, List<ChallengeGoalDataSettings> lane)> ActiveQuestLanes { get; } = [];
    public ChallengeGoal? DefaultGoal { get; private set; }

    static SeasonPassStatusRepo status => SeasonPassService.GetProgressRepository();

    /// <param name="isTimeReset">The day's lane is out of date.</param>
    public void Initialize(SeasonPassChallengeSettings settings, bool isTimeReset)
    {
        _settings = settings;
        if (settings.GoalsSettings.Values.Any(group => group.GoalsLane.Values.Any(lane => lane.Count == 0)))
            throw new InvalidOperationException($"The pass {settings.ChallengeID} has a lane without tasks.");
        SetupDailyGoals(isTimeReset);
        DefaultGoal = ChallengeGoalFactory.CreateChallengeGoal(Lanes(ChallengeGoalType.Default)[nameof(ChallengeGoalType.Default)][0]);
        AddToActiveGoals(ChallengeGoalType.Default, DefaultGoal, isNew: true);
        SetupQuestGoals();
        CheckForUnClaimedActiveTasks();
        foreach (var type in new[] { ChallengeGoalType.Daily, ChallengeGoalType.Quest })
            OfferCompleted(type, Lanes(type).Values.SelectMany(lane => lane));
        OnSimulatedTime();
        ActiveGoalsChanged?.Invoke(ActiveGoals);
        _unseenGoalsCount = 0;
    }

    public void Dispose()
    {
        _resetWatchers.ForEach(watcher => watcher.Stop());
        foreach (var entry in ActiveGoals.Concat(UnclaimedTasks))
            entry.goal.Dispose();
        foreach (var list in new IList[] { _resetWatchers, ActiveGoals, UnclaimedTasks, ActiveDailyLane })
            list.Clear();
        ActiveQuestLanes.Clear();
        (DefaultGoal, _unseenGoalsCount) = (null, 0);
    }

    /// <summary>Starts one more watcher of the daily reset.</summary>
    public void OnSimulatedTime() => _resetWatchers.Add(new Task(WatchForDailyReset()));

    public int GetUnseenGoalsCount() => _unseenGoalsCount;
    public void AddToUnseenGoals() => SetUnseenGoals(_unseenGoalsCount + 1);
    public void ResetUnseenGoals() => SetUnseenGoals(0);

    public void ResetUnClaimedTasks()
    {
        UnclaimedTasks = [];
        SeasonPassEvents.RaiseOnAnyGoalsChanged();
    }

    public void OnCompleteGoal(ChallengeGoal goal)
    {
        if (!TryFind(ActiveGoals, goal, out var entry))
            return;
        if (entry.type == ChallengeGoalType.Default)
        {
            status.completedDefaultGoalsCounter++;
            entry.goal.SetProgress(0);
            ReportView(entry.goal);
            SeasonPassEvents.RaiseOnAnyGoalsChanged();
            return;
        }
        if (!UnclaimedTasks.Contains(entry))
            UnclaimedTasks.Add(entry);
        if (entry.type == ChallengeGoalType.Quest)
            AdvanceQuest(entry);
        else
            SeasonPassEvents.RaiseOnAnyGoalsChanged();
    }

    /// <summary>The task stays in the list until <see cref="ResetUnClaimedTasks"/>.</summary>
    public void ClaimGoal(ChallengeGoal goal)
    {
        if (!TryFind(UnclaimedTasks, goal, out var entry))
            return;
        if (entry.type == ChallengeGoalType.Default)
            status.completedDefaultGoalsCounter = 0;
        else
            entry.goal.OnGoalClaimed();
        SeasonPassEvents.RaiseOnAnyGoalsChanged();
    }

    Dictionary<string, List<ChallengeGoalDataSettings>> Lanes(ChallengeGoalType type) => _settings.GoalsSettings[type.ToString()].GoalsLane;

    void SetupDailyGoals(bool isTimeReset)
    {
        var lanes = Lanes(ChallengeGoalType.Daily);
        // The saved lane may lie beyond those of a newer version of the pass.
        var isNew = isTimeReset || status.currentDailyGoalLaneIndex == -1 || status.currentDailyGoalLaneIndex >= lanes.Count;
        if (isNew)
            status.currentDailyGoalLaneIndex = status.currentDailyGoalLaneIndex + 1 is var next && next < lanes.Count ? next : 0;
        var lane = lanes[FormattableString.Invariant($"{status.currentDailyGoalLaneIndex + 1}")];
        if (isNew)
        {
            // When a lane's day comes round again, its unclaimed tasks from last time are offered before they are reset.
            OfferCompleted(ChallengeGoalType.Daily, lane);
            foreach (var data in lane)
            {
                status.SetGoalProgress(data.Id, 0);
                status.SetGoalState(data.Id, ChallengeGoalState.InProgress);
            }
        }
        ActiveDailyLane.AddRange(lane.Select(ChallengeGoalFactory.CreateChallengeGoal).OfType<ChallengeGoal>());
        foreach (var goal in ActiveDailyLane)
            AddToActiveGoals(ChallengeGoalType.Daily, goal, isNew);
    }

    void SetupQuestGoals()
    {
        // A newer version of the pass may lack a saved quest.
        var lanes = Lanes(ChallengeGoalType.Quest);
        status.activeQuests = status.activeQuests.FindAll(lanes.ContainsKey);
        var isNew = status.activeQuests.Count == 0;
        if (isNew)
            status.activeQuests = _settings.StartingQuestIds;
        foreach (var id in status.activeQuests)
        {
            var lane = lanes[id];
            var open = lane.FindIndex(data => status.GetGoalState(data.Id) != ChallengeGoalState.Claimed);
            StartQuestStep(id, lane, open < 0 ? lane.Count - 1 : open, isNew);
        }
    }

    // The lane is entered first: a step that the player has already met completes while it is added.
    void StartQuestStep(string id, List<ChallengeGoalDataSettings> lane, int index, bool isNew)
    {
        ActiveQuestLanes[id] = (index, lane);
        AddToActiveGoals(ChallengeGoalType.Quest, ChallengeGoalFactory.CreateChallengeGoal(lane[index]), isNew);
    }

    void AdvanceQuest(ChallengeGoalEntry done)
    {
        var (id, (index, lane)) = ActiveQuestLanes.First(quest => ReferenceEquals(quest.Value.lane[quest.Value.index], done.goal.GoalData));
        ActiveGoals.Remove(done);
        ActiveGoalsChanged?.Invoke(ActiveGoals);
        SeasonPassEvents.RaiseOnAnyGoalsChanged();
        if (index + 1 < lane.Count)
            StartQuestStep(id, lane, index + 1, isNew: true);
        else
            status.activeQuests = status.activeQuests.FindAll(open => open != id);
    }

    void AddToActiveGoals(ChallengeGoalType type, ChallengeGoal? goal, bool isNew)
    {
        if (goal == null)
            return;
        ActiveGoals.Add(new(type, goal));
        goal.InitializeGoal();
        ActiveGoalsChanged?.Invoke(ActiveGoals);
        AddToUnseenGoals();
        if (isNew)
            ReportView(goal);
    }

    // Each completed step of a quest brings in the next, which may have been completed before the restart too.
    void CheckForUnClaimedActiveTasks()
    {
        while (ActiveGoals.Except(UnclaimedTasks).FirstOrDefault(IsCompleted).goal is { } goal)
            goal.OnGoalComplete();

        static bool IsCompleted(ChallengeGoalEntry entry) => entry.goal.GoalProgress.State == ChallengeGoalState.Completed;
    }

    /// <summary>Brings back finished tasks that are no longer active: an earlier day's, or the last of a quest.</summary>
    void OfferCompleted(ChallengeGoalType type, IEnumerable<ChallengeGoalDataSettings> tasks)
    {
        foreach (var data in tasks)
            if (status.IsGoalWaiting(data.Id) && !UnclaimedTasks.Exists(entry => entry.goal.GoalData.Id == data.Id)
                && ChallengeGoalFactory.CreateChallengeGoal(data) is { } goal)
                UnclaimedTasks.Add(new(type, goal));
    }

    // On the game's clock, which also goes on while the machine sleeps.
    IEnumerator WatchForDailyReset()
    {
        var (saved, settings) = (status, _settings);
        while (true)
        {
            yield return new WaitUntil(() => SeasonPassService.GetServerTime() is var now
                && now >= saved.resetDailyGoalsTime && settings.HoldsAt(now));
            // Only a clock that was put right leaves a date from before the pass. Those days aren't gone through one by one.
            var due = saved.resetDailyGoalsTime < settings.startTime ? SeasonPassService.GetServerTime() : saved.resetDailyGoalsTime;
            saved.resetDailyGoalsTime = due.AddMinutes(settings.DailyResetTimeInMinutes);
            ReplaceDailyGoals();
        }
    }

    void ReplaceDailyGoals()
    {
        foreach (var entry in ActiveDailyLane.Select(goal => new ChallengeGoalEntry(ChallengeGoalType.Daily, goal)))
        {
            ActiveGoals.Remove(entry);
            if (!UnclaimedTasks.Contains(entry))
                entry.goal.Dispose();
        }
        ActiveDailyLane.Clear();
        SetupDailyGoals(isTimeReset: true);
        var sorted = ActiveGoals.OrderBy(entry => entry.type != ChallengeGoalType.Daily).ThenBy(entry => entry.type).ToArray();
        ActiveGoals.Clear();
        ActiveGoals.AddRange(sorted);
        ActiveGoalsChanged?.Invoke(ActiveGoals);
    }

    void SetUnseenGoals(int count)
    {
        _unseenGoalsCount = count;
        SeasonPassEvents.RaiseOnAnyGoalsChanged();
    }

    static bool TryFind(List<ChallengeGoalEntry> entries, ChallengeGoal goal, out ChallengeGoalEntry found)
    {
        found = entries.Find(entry => entry.goal.GoalData.Id == goal.GoalData.Id);
        if (found == default)
            Log.Error($"Goal with id {goal.GoalData.Id} not found");
        return found != default;
    }

    static void ReportView(ChallengeGoal goal) => SeasonPassUtility.Report("seasonTaskView", goal.GoalData.Id);
}
