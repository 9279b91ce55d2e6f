namespace Gildenrow;

/// <summary>The running pass: keeps the earned flags in step with points and premium, and carries out claims.</summary>
public sealed partial class SeasonPassController : IDisposable
{
    static SeasonPassController? _instance;

    readonly SeasonPassRewarder _seasonPassRewarder = new();
    SeasonPassChallengeSettings? _settings;
    bool _isPayingOut;

    /// <summary>A new, empty one after each pass.</summary>
    public static SeasonPassController instance => _instance ??= new();

    public bool IsInitialized { get; private set; }

    /// <summary>The pass can be looked at, played and bought: it has begun, and its last payout isn't worked out yet.</summary>
    public bool isOpen => IsInitialized && !_isPayingOut;

    /// <summary>Makes the dialog discard its task cards at its next set-up.</summary>
    public bool NeedForceReset { get; set; }
    public SeasonPassGoalsManager GoalsManager { get; } = new();

    static SeasonPassStatusRepo status => SeasonPassService.GetProgressRepository();

    public void Initialize(SeasonPassChallengeSettings settings)
    {
        if (settings.Track(RewardSettingType.Free).Count != settings.Track(RewardSettingType.Paid).Count)
            throw new InvalidOperationException($"The tracks of the pass {settings.ChallengeID} differ in length.");
        if (settings.DailyResetTimeInMinutes <= 0)
            throw new InvalidOperationException($"The days of the pass {settings.ChallengeID} have no length.");
        Release();
        _settings = settings;
        var now = SeasonPassService.GetServerTime();
        var isTimeReset = status.resetDailyGoalsTime < now;
        if (isTimeReset)
            status.resetDailyGoalsTime = now.AddMinutes(settings.DailyResetTimeInMinutes);
        SeasonPassEvents.OnGoalCompleted += GoalsManager.OnCompleteGoal;
        SeasonPassEvents.OnPointsChanged += HandlePointsChanged;
        SeasonPassEvents.OnPremiumStatusChange += HandlePremiumStatusChange;
        GoalsManager.Initialize(settings, isTimeReset);

        // A reward may have added points while no pass was running.
        if (status.challengePoints > 0)
            UpdateEarnedRewardsStatus();
        IsInitialized = true;
        SeasonPassEvents.RaiseSeasonStarted();
        PlaySeasonPassFtue();
        SeasonPassEvents.RaiseSeasonPassControllerInitialized();
    }

    public void Dispose()
    {
        Release();
        if (_instance == this)
            _instance = null;
        SeasonPassEvents.RaiseSeasonPassControllerDisposed();
    }

    void Release()
    {
        SeasonPassEvents.OnGoalCompleted -= GoalsManager.OnCompleteGoal;
        SeasonPassEvents.OnPointsChanged -= HandlePointsChanged;
        SeasonPassEvents.OnPremiumStatusChange -= HandlePremiumStatusChange;
        GoalsManager.Dispose();
        (_settings, IsInitialized, _isPayingOut) = (null, false, false);
    }

    public static TimeSpan GetTimeLeftInSeason() => SeasonPassService.instance?.GetTimeLeftInSeason() ?? TimeSpan.Zero;
    public static bool IsCurrentSeasonPassEnded() => GetTimeLeftInSeason() <= TimeSpan.Zero;

    public List<ChallengeGoalEntry> GetActiveGoals() => GoalsManager.ActiveGoals;
    public List<ChallengeGoalEntry> GetUnclaimedTasks() => GoalsManager.UnclaimedTasks;

    public ChallengeGoalEntry[] GetAllCompletedDefaultGoals() => GoalsManager.DefaultGoal is { } goal
        ? [.. Enumerable.Repeat(new ChallengeGoalEntry(ChallengeGoalType.Default, goal), status.completedDefaultGoalsCounter)] : [];

    /// <summary>The unclaimed tasks, with the repeating one once for each of its completions, however often this is asked.</summary>
    public List<ChallengeGoalEntry> GatherUnclaimedTasks()
    {
        var tasks = GetUnclaimedTasks();
        tasks.AddRange(GetAllCompletedDefaultGoals().Skip(tasks.Count(entry => entry.type == ChallengeGoalType.Default)));
        return tasks;
    }

    /// <summary>How many rewards wait. The repeating task's join the list only when the player looks at it.</summary>
    public int CountUnclaimedTasks() =>
        GetUnclaimedTasks().Count(entry => entry.type != ChallengeGoalType.Default) + GetAllCompletedDefaultGoals().Length;

    /// <summary>A step's place in its quest, from 0, and the quest's length; both 0 for a task of no active quest.</summary>
    public (int position, int count) GetQuestLaneInfo(string questId) => GoalsManager.ActiveQuestLanes.Values
        .Select(quest => (position: quest.lane.FindIndex(data => data.Id == questId), quest.lane.Count))
        .FirstOrDefault(found => found.position >= 0);

    /// <summary>What the tier would bring now.</summary>
    public CrateItemDataBase? GetCrateItem(ChallengeProgressBarReward reward) => _seasonPassRewarder.GenerateCrateReward(reward, out _);
    public CrateItemDataBase? GetCrateItem(Reward reward) => _seasonPassRewarder.GenerateItem(reward);

    public void ClaimGoal(ChallengeGoal goal)
    {
        GoalsManager.ClaimGoal(goal);
        _seasonPassRewarder.CreditPlayerForGoal(goal);
        SeasonPassEvents.RaiseGoalClaimed(goal);
    }

    public void ClaimUnclaimedTasks()
    {
        // A claim's reward may finish another task, which then joins the list.
        var tasks = GatherUnclaimedTasks();
        for (var i = 0; i < tasks.Count; i++)
            ClaimGoal(tasks[i].goal);
        GoalsManager.ResetUnClaimedTasks();
    }

    /// <summary>Claims the remaining tasks at the end of a pass, which is no longer open from then on.</summary>
    public void ClaimFinishedTasks()
    {
        _isPayingOut = true;
        ClaimUnclaimedTasks();
        // The first tier may cost nothing: whoever has no points has reached it too.
        UpdateEarnedRewardsStatus();
    }

    /// <param name="tier">Counted from 1.</param>
    public void ClaimReward(ChallengeProgressBarReward reward, int tier)
    {
        if (status.HasClaimedReward(reward.Id))
        {
            Log.Warning($"#SeasonPassController# Reward {reward.Id} has already been claimed!");
            return;
        }
        foreach (var item in reward.Rewards)
            Vantry.Instance.SendEvent(
                new SeasonMilestoneRewardEvent(_settings?.ChallengeID, reward.RewardSettingType, tier, item.displayName, item.count));
        _seasonPassRewarder.GiveRewardToPlayer(reward);
        SeasonPassEvents.RaiseRewardClaimed(reward);
    }

    public static void ClaimPremiumPass()
    {
        status.hasPremium = true;
        SeasonPassEvents.RaisePremiumStatusChange(true);
    }

    void HandlePointsChanged(int newPoints, int oldPoints) => UpdateEarnedRewardsStatus();
    void HandlePremiumStatusChange(bool hasPremium) => UpdateEarnedRewardsStatus();

    void UpdateEarnedRewardsStatus()
    {
        if (_settings == null)
            return;
        var points = status.challengePoints;
        foreach (var (free, paid) in _settings.Track(RewardSettingType.Free).Zip(_settings.Track(RewardSettingType.Paid)))
        {
            var isReached = points >= free.RequiredPoints;
            status.SetRewardEarned(free.Id, isReached);
            status.SetRewardEarned(paid.Id, isReached && status.hasPremium);
            points = isReached ? points - free.RequiredPoints : 0;
        }
    }
}
