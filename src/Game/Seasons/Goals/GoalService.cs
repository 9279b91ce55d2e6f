/*
 * Keeps an easy, a medium and a hard lane and announces goals that can be claimed. UpdateGoals
 * builds the lanes from the saved goal states and fills the empty ones from the season's lists.
 * IncrementGoal changes only the saved states, so UpdateGoals has to follow before the lanes show
 * it. CheckGoalRequirements raises onGoalReady at a limited rate, and OnFrame makes up for a check
 * that was refused. _progress remembers which progress the lanes were built from, which holds
 * checks back while another one is current.
 */
namespace Gildenrow;

/// <summary>Runs the three goal lanes of the content that plays.</summary>
public sealed partial class GoalService : ServiceBase
{
    const float TimeBetweenRequirementsChecks = 0.2f;

    /// <summary>
    /// The lowest float makes the time since the last check huge, so the first one isn't held up by
    /// the interval.
    /// </summary>
    float _lastCheckRequirementsTime = float.MinValue;
    /// <summary>
    /// True while a refused check is waiting for OnFrame.
    /// </summary>
    bool _checkRequirementsWhenPossible;
    UserProgressData? _progress;

    public event Action? onHideGoal;
    public event Action<Goal?>? onGoalReady;
    public event Action<Goal>? onGoalCompleted;

    public static GoalService instance => InScene<GoalService>.instance;
    public static GoalService? current => InScene<GoalService>.current;

    public Goal easyGoal { get; private set; } = new(null, GoalType.Easy);
    public Goal mediumGoal { get; private set; } = new(null, GoalType.Medium);
    public Goal hardGoal { get; private set; } = new(null, GoalType.Hard);
    public bool automateDisplay { get; private set; }

    /// <summary>
    /// The order matters: when several goals can be claimed, GetClaimableGoal returns the one from
    /// the easiest lane.
    /// </summary>
    Goal[] goals => [easyGoal, mediumGoal, hardGoal];

    public bool hasCurrentGoals => goals.Any(goal => goal.goalTargetType != GoalTargetType.None);
    public bool hasClaimableGoal => GetClaimableGoal() != null;

    /// <summary>Keeps what the lanes track and fills the empty ones.</summary>
    public void UpdateGoals(bool sendVantryEvent)
    {
        if (UserData.current?.currentUserDataProgress is not { } progress)
            return;
        _progress = progress;
        // All three lanes are read before any is filled, because FirstIn skips goals that a lane
        // shows. Otherwise the easy lane could take a goal that the hard one already tracks.
        easyGoal = new(progress.easyGoalState.GetTrackedGoal(), GoalType.Easy);
        mediumGoal = new(progress.mediumGoalState.GetTrackedGoal(), GoalType.Medium);
        hardGoal = new(progress.hardGoalState.GetTrackedGoal(), GoalType.Hard);

        // The easy lane is open even at 0, which is also the value without a season; medium opens
        // at 2 and hard at 3.
        var lanes = SeasonService.current?.currentSeasonData?.maxSimultaneousGoals ?? 0;
        // Each result is assigned before the next lane is filled, so two lanes don't pick the same
        // goal.
        easyGoal = Fill(easyGoal, progress.easyGoalState, true, sendVantryEvent);
        mediumGoal = Fill(mediumGoal, progress.mediumGoalState, lanes > 1, sendVantryEvent);
        hardGoal = Fill(hardGoal, progress.hardGoalState, lanes > 2, sendVantryEvent);
    }

    Goal Fill(Goal lane, GoalState state, bool isOpen, bool sendVantryEvent)
    {
        // A closed lane keeps a goal that it already tracks; it just gets no new one.
        if (!isOpen || lane.goalTargetType != GoalTargetType.None || FindAvailable(lane.goalType) is not { } found)
            return lane;
        // Stored in the saved state, from which the next UpdateGoals reads it back.
        state.SetCurrentGoal(found);
        var goal = new Goal(found, lane.goalType);
        if (sendVantryEvent && goal.goalTargetType != GoalTargetType.None)
            SendGoalBeginVantryEvent(found);
        return goal;
    }

    /// <summary>
    /// With skipOthers only the lane's own list is searched, so the result can be null while other
    /// lists still have goals.
    /// </summary>
    public GoalTargetData? GetFirstAvailableEasyGoal(bool skipOthers) => skipOthers ? FirstIn(GoalType.Easy) : FindAvailable(GoalType.Easy);
    public GoalTargetData? GetFirstAvailableMediumGoal(bool skipOthers) =>
        skipOthers ? FirstIn(GoalType.Medium) : FindAvailable(GoalType.Medium);
    public GoalTargetData? GetFirstAvailableHardGoal(bool skipOthers) => skipOthers ? FirstIn(GoalType.Hard) : FindAvailable(GoalType.Hard);

    // Looks in the lane's own list first, then in those of the other lanes.
    GoalTargetData? FindAvailable(GoalType lane)
    {
        // An easy lane whose own list is used up thus goes on with a medium goal, and with a hard
        // one after that.
        GoalType[] order = lane switch
        {
            GoalType.Easy => [GoalType.Easy, GoalType.Medium, GoalType.Hard],
            GoalType.Medium => [GoalType.Medium, GoalType.Easy, GoalType.Hard],
            _ => [GoalType.Hard, GoalType.Medium, GoalType.Easy],
        };
        // Select is lazy, so a later list is searched only if the earlier ones had nothing.
        return order.Select(FirstIn).FirstOrDefault(found => found != null);
    }

    /// <summary>
    /// The index is the goal's position in the unfiltered list, as IsGoalCompleted needs it. Goals
    /// already shown in a lane are passed over.
    /// </summary>
    GoalTargetData? FirstIn(GoalType list) => SeasonService.current?.currentSeasonData?.GoalsOf(list)
        .Where((goal, index) => !IsGoalCompleted(list, index) && GetGoalFromGoalTargetData(goal) == null)
        .FirstOrDefault();

    public bool IsGoalCompleted(GoalType goalType, int goalIndex) => StateOf(goalType)?.IsGoalIndexComplete(goalIndex) ?? false;

    static GoalState? StateOf(GoalType goalType) => UserData.current?.currentUserDataProgress is not { } progress ? null : goalType switch
    {
        GoalType.Easy => progress.easyGoalState,
        GoalType.Medium => progress.mediumGoalState,
        GoalType.Hard => progress.hardGoalState,
        _ => null,
    };

    /// <summary>
    /// Null matches the first lane without a definition, so it finds an empty lane rather than
    /// nothing.
    /// </summary>
    public Goal? GetGoalFromGoalTargetData(GoalTargetData? goalTargetData) =>
        goals.FirstOrDefault(goal => goal.goalTargetData == goalTargetData);
    public Goal? GetClaimableGoal() => goals.FirstOrDefault(goal => goal.CanClaimGoal());
    public bool CanClaimGoal(GoalTargetData goalTargetData) => GetGoalFromGoalTargetData(goalTargetData)?.CanClaimGoal() ?? false;

    /// <summary>Records the goal with the list that it is from, and frees the lane that showed it.</summary>
    public void IncrementGoal(GoalTargetData goalTargetData)
    {
        var seasons = SeasonService.instance;
        // List and lane can differ. A medium goal shown in the easy lane is recorded at its index
        // in the medium list, while the easy lane's state is reset.
        var list = seasons.GetTypeForGoal(goalTargetData);
        var lane = UserData.current?.currentUserDataProgress?.goalStates.FirstOrDefault(state => state.GetTrackedGoal() == goalTargetData);
        StateOf(list)?.CompleteGoalIndex(seasons.GetGoalIndexForChain(goalTargetData, list));
        lane?.ResetGoalProgress();
    }

    /// <summary>At most five times a second; a call in between is made up for.</summary>
    public void CheckGoalRequirements()
    {
        // After a check at 10.0 seconds, a call at 10.1 only sets the flag, and OnFrame runs the
        // check once 0.2 seconds have passed. Several calls in between lead to a single check.
        _checkRequirementsWhenPossible = !canCheck;
        if (_checkRequirementsWhenPossible)
            return;
        // Raised on each check for as long as the goal can be claimed, so listeners must cope with
        // repeated calls.
        foreach (var goal in goals)
            if (goal.CanClaimGoal())
                onGoalReady?.Invoke(goal);
        _lastCheckRequirementsTime = FrameTime.unscaledNow;
    }

    /// <summary>False on the way between town and fair, while the lanes still hold the goals of the street that was left.</summary>
    public bool hasGoalsOfStreet => _progress == UserData.current?.currentUserDataProgress;

    bool canCheck => hasGoalsOfStreet && FrameTime.unscaledNow - _lastCheckRequirementsTime >= TimeBetweenRequirementsChecks;

    protected override void OnFrame()
    {
        // Tests canCheck first, as the call would otherwise just set the flag again.
        if (_checkRequirementsWhenPossible && canCheck)
            CheckGoalRequirements();
    }

    /// <summary>
    /// Listeners get null when no lane shows the goal.
    /// </summary>
    public void ShowGoalReady(GoalTargetData goalTargetData) => onGoalReady?.Invoke(GetGoalFromGoalTargetData(goalTargetData));
    public void HideGoal() => onHideGoal?.Invoke();
    public void AutomateDisplay(bool automate) => automateDisplay = automate;

    public void SendGoalBeginVantryEvent(GoalTargetData goalTargetData) =>
        Send(goalTargetData, "GoalBegin", (chain, step, total) => new GoalBeginEvent(goalTargetData, chain, step, total));

    public void SendGoalCompleteEvent(GoalTargetData goalTargetData) =>
        Send(goalTargetData, "GoalComplete", (chain, step, total) => new GoalCompleteEvent(goalTargetData, chain, step, total));

    static void Send(GoalTargetData goalTargetData, string what, Func<string, int, int, GoalEvent> make)
    {
        var seasons = SeasonService.instance;
        var season = (UserData.current?.seasonIndex ?? 0) + 1;
        // The chain is that of the list the goal is from, not of the lane that shows it, so step
        // and total belong to the same list.
        var type = seasons.GetTypeForGoal(goalTargetData);
        var chain = $"Season {season} - {type}";
        var step = seasons.GetGoalIndexForChain(goalTargetData, type);
        var total = seasons.GetTotalGoalsForType(type);
        // The factory receives the finished chain, step and total, so the event and the breadcrumb
        // below carry the same values.
        Vantry.Instance.SendEvent(make(chain, step, total));
        BugSnagHelper.LogBreadCrumb("[GoalService] " + what, new Dictionary<string, object>
        {
            ["seasonIndex"] = season,
            ["goalName"] = goalTargetData.name,
            ["chainName"] = chain,
            ["chainNumber"] = step,
            ["chainTotal"] = total,
        });
    }
}
