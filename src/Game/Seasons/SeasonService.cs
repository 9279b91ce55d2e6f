namespace Gildenrow;

/// <summary>Keeps the season that plays, and carries the player into the next one.</summary>
public sealed partial class SeasonService : ServiceBase
{
    SeasonData? _currentSeasonData;

    public static SeasonService instance => InScene<SeasonService>.instance;
    public static SeasonService? current => InScene<SeasonService>.current;

    public bool bossFightPending { get; set; }
    public bool endSeasonSequencePending { get; set; }

    /// <summary>Null past the last season.</summary>
    public SeasonData? currentSeasonData
    {
        get
        {
            // Listeners of UpdateSeason read this property too; without the FindSeason check a missing season would recurse for ever.
            if (_currentSeasonData == null && FindSeason() != null)
                UpdateSeason();
            return _currentSeasonData;
        }
        internal set => _currentSeasonData = value;
    }

    public override void Initialize()
    {
        InitLogBreadCrumb("SeasonService");
        base.Initialize();
        UpdateSeason();
    }

    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent) => UpdateSeason();

    public void UpdateSeason()
    {
        UpdateActiveSeasonData();
        if (!CheckForValidSeason())
            return;
        AutomatedBusinessTraveller.current?.HandleNewSeason();
        UserDataService.current?.tradeState?.UpdateTradeState();
    }

    public void UpdateActiveSeasonData()
    {
        _currentSeasonData = FindSeason();
        if (_currentSeasonData == null || UserDataService.instance.contentMode != UserData.Content.Permanent)
            return;
        var (user, count) = (UserData.current!, DataManager.instance.allSeasonDatas!.Count);
        UpdateLastSeason(user, count > 1 && user.seasonIndex == count - 1);
    }

    static SeasonData? FindSeason() =>
        CheckForValidSeason() ? DataManager.instance.allSeasonDatas!.ElementAtOrDefault(UserData.current!.seasonIndex) : null;

    // A player who was in the last season gets it presented as new once an update has added more.
    void UpdateLastSeason(UserData user, bool isLastSeason)
    {
        var hasMoreSeasons = user.isLastSeason && !isLastSeason;
        user.isLastSeason = isLastSeason;
        if (!hasMoreSeasons)
            return;
        if (user.idleCurrency < _currentSeasonData!.startingIdleCurrency)
            user.idleCurrency = _currentSeasonData.startingIdleCurrency;
        // The game notices an update's seasons while it starts, and presents this one when its turn comes.
        OwedStories.Owe(introduction);
    }

    static bool CheckForValidSeason() =>
        DataManager.instance.allSeasonDatas != null && UserData.current?.currentUserDataProgress != null;

    public GoalTargetData? GetGoalTargetData(GoalType type, int index) =>
        index < 0 ? null : currentSeasonData?.GoalsOf(type).ElementAtOrDefault(index);

    public GoalType GetTypeForGoal(GoalTargetData goalTargetData)
    {
        foreach (var type in new[] { GoalType.Easy, GoalType.Medium, GoalType.Hard })
            if (GetGoalIndexForChain(goalTargetData, type) >= 0)
                return type;
        return GoalType.None;
    }

    public int GetGoalIndexForChain(GoalTargetData goalTargetData, GoalType type) =>
        currentSeasonData?.GoalsOf(type).IndexOf(goalTargetData) ?? -1;

    public int GetTotalGoalsForType(GoalType type) => currentSeasonData?.GoalsOf(type).Count ?? 0;
}
