namespace Gildenrow;

/// <summary>The map's panel of goals: three lanes, and above them how the season stands.</summary>
public sealed class GoalDisplay : Component
{
    Animator _goalPanelAnimator = null!;
    GoalDisplayItem _easyGoalItem = null!, _mediumGoalItem = null!, _hardGoalItem = null!;
    SceneObject _goalPanel = null!;
    SeasonProgressDisplay _seasonProgress = null!;
    RewardTrackerDisplay? _rewardTracker;
    MultiBuyButton? _multiplier;
    Button? _downArrow;
    float _timeBetweenHudUpdates = 0.2f;
    float _lastHudUpdateTime = float.MinValue, _returnTime;
    bool _isSetup, _isHidden, _updateHudWhenPossible;
    GoalDisplayEvents? _events;

    public RewardTrackerDisplay? rewardTracker => _rewardTracker;
    public MultiBuyButton? multiplier => _multiplier;
    /// <summary>Leads to notifications below the view. It lies on the panel, so it moves and fades with it.</summary>
    public Button? downArrow => _downArrow;
    public Button bossFightButton => _seasonProgress.bossFightButton;
    public List<SceneObject> ListOFGoalsSceneObjects => [.. items.Select(static item => item.sceneObject)];

    GoalDisplayItem[] items => [_easyGoalItem, _mediumGoalItem, _hardGoalItem];

    /// <summary>Also opens the panel again if a map sequence has hidden it.</summary>
    public void Setup()
    {
        if (_isHidden)
            Open();
        if (_isSetup)
            return;
        _events = new GoalDisplayEvents(this);
        if (GoalService.current is { hasCurrentGoals: true } goals)
        {
            goals.CheckGoalRequirements();
            goals.AutomateDisplay(true);
        }
        var isEvent = UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent;
        _rewardTracker?.sceneObject.SetActive(isEvent);
        if (isEvent && EventService.current is { milestoneList: { } milestones } events)
            _rewardTracker?.Setup(milestones, events.GetShouldSkipPlotPoints);
        _seasonProgress.sceneObject.SetActive(!isEvent);
        UpdateHud();
        Open();
        foreach (var item in items)
            item.SetState("Opened");
        _isSetup = true;
    }

    void Open() => Move(false, "Hidden", "GoalPanelOpen");

    public void Cleanup()
    {
        _events?.Dispose();
        _events = null;
        foreach (var item in items)
            item.Cleanup();
        _rewardTracker?.Cleanup();
        _isSetup = false;
    }

    // A reveal may have taken the panel off the street in the middle of its movement.
    protected override void OnEnabled()
    {
        _returnTime = FrameTime.unscaledNow;
        if (_isSetup)
            _goalPanelAnimator.Play(_isHidden ? "Hide" : "Open", 1);
    }

    protected override void OnDestroyed() => _events?.Dispose();

    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        try
        {
            Cleanup();
            Setup();
            Log.Info("GoalDisplay is refreshing since content changed.");
        }
        catch (Exception exception)
        {
            Log.Error("GoalDisplay.OnContentChangedHandler:\n" + exception);
        }
    }

    public void HandleNewSeason()
    {
        _events?.FollowBusinesses();
        _seasonProgress.HandleNewSeason();
        UpdateHud();
    }

    public void SetGoalActive(bool isActive) => sceneObject.SetActive(isActive);

    public void HideGoal() => Move(true, "GoalPanelOpen", "Hidden");

    // Resets the opposite trigger: an inactive animator keeps its triggers for later, and only the last may count.
    void Move(bool isHidden, string former, string trigger)
    {
        _isHidden = isHidden;
        _goalPanelAnimator.ResetTrigger(former);
        _goalPanelAnimator.SetTrigger(trigger);
    }

    public GoalDisplayItem? GetGoalDisplayFromData(GoalTargetData goalTargetData) =>
        items.FirstOrDefault(item => item.goal?.goalTargetData == goalTargetData);

    (GoalDisplayItem item, Goal goal)[] lanes => [(_easyGoalItem, GoalService.instance.easyGoal),
        (_mediumGoalItem, GoalService.instance.mediumGoal), (_hardGoalItem, GoalService.instance.hardGoal)];

    bool showsFormerGoal => lanes.Any(static lane => lane.item.goal is { } last && last != lane.goal);

    bool canUpdate => GoalService.instance.hasGoalsOfStreet
        && (FrameTime.unscaledNow - _lastHudUpdateTime >= _timeBetweenHudUpdates || showsFormerGoal);

    public void UpdateHud()
    {
        _updateHudWhenPossible = !canUpdate;
        if (_updateHudWhenPossible)
            return;
        if (UserDataService.instance.contentMode == UserData.Content.Permanent)
            _seasonProgress.UpdateHud();
        UpdateGoals();
        _lastHudUpdateTime = FrameTime.unscaledNow;
    }

    protected override void OnFrame()
    {
        if (_updateHudWhenPossible && canUpdate)
            UpdateHud();
    }

    void UpdateGoals()
    {
        // Without a goal in one lane the others move together, so the whole row fades over into the new one.
        // Not while the panel itself still fades in: the old row would flash up in its dim.
        if (FrameTime.unscaledNow - _returnTime > ScreenManager.ClosingSeconds && showsFormerGoal
            && ScreenManager.current is { isDialogOpen: false, isDimmed: false } screens)
            Afterimage.Leave(_goalPanel, screens.effectsContainer, 1, ScreenManager.ClosingSeconds);
        foreach (var (item, goal) in lanes)
            Show(item, goal);
        var season = SeasonService.instance.currentSeasonData;
        _goalPanel.SetActive(GoalService.instance.hasCurrentGoals && UserData.current!.goal < season?.totalGoalsInSeason);
    }

    static void Show(GoalDisplayItem item, Goal goal)
    {
        if (item.goal == goal)
        {
            item.Refresh();
            return;
        }
        item.Cleanup();
        item.sceneObject.SetActive(goal.goalTargetType != GoalTargetType.None);
        if (goal.goalTargetType != GoalTargetType.None)
            item.Setup(goal);
    }
}
