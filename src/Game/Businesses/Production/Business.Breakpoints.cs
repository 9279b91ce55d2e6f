namespace Gildenrow;

// Milestones: from so many customers on, the business is better for the rest of the season.
public partial class Business
{
    int _nextBreakpointLevel;
    int _previousBreakpointLevel;
    bool _hasReachedMaxCustomers;
    double _breakpointModifier;

    /// <summary>0 when none is left.</summary>
    public int nextBreakpointLevel => _nextBreakpointLevel;

    /// <summary>The factor by which the last breakpoint changed its value: 2 for a doubled payout.</summary>
    public double breakpointModifier => _breakpointModifier;

    public bool hasReachedMaxCustomers => _hasReachedMaxCustomers;

    public List<BusinessData.Breakpoint> currentBreakpoints => seasonEntry?.breakpoints ?? [];

    public IEnumerable<BusinessData.Breakpoint> unlockedBreakpoints => currentBreakpoints.Where(IsUnlocked);

    ActiveBusinessData? seasonEntry =>
        businessData == null ? null : SeasonService.instance?.currentSeasonData?.GetActiveBusinessData(businessData);

    bool IsUnlocked(BusinessData.Breakpoint breakpoint) => ListPropertyContains(breakpoint.id, BreakpointsKey);

    public void AddUnlockedBreakpoint(BusinessData.Breakpoint breakpoint)
    {
        AddItemToListProperty(breakpoint.id, BreakpointsKey);
        foreach (var action in breakpoint.unlockActions)
            action.Perform();
    }

    public void RemoveUnlockedBreakpoint(BusinessData.Breakpoint breakpoint)
    {
        RemoveItemFromListProperty(breakpoint.id, BreakpointsKey);
        foreach (var action in breakpoint.unlockActions)
            action.Undo();
    }

    public void UpdateBreakpoints()
    {
        var customers = level;
        var breakpoints = currentBreakpoints;
        var reached = breakpoints.Where(b => b.level <= customers && !IsUnlocked(b)).ToList();
        var lost = breakpoints.Where(b => b.level > customers && IsUnlocked(b)).ToList();
        var before = reached.Count > 0 ? GetBreakpointModifierForLevel(customers) : 0;

        reached.ForEach(AddUnlockedBreakpoint);
        // Set before the breakpoints are announced: their listeners show this factor.
        if (before != 0)
            _breakpointModifier = GetBreakpointModifierForLevel(customers) / before;
        foreach (var breakpoint in reached)
            onBreakpointReached?.Invoke(breakpoint);
        foreach (var breakpoint in lost)
            RemoveUnlockedBreakpoint(breakpoint);

        _nextBreakpointLevel = GetNextBreakpoint()?.level ?? 0;
        _previousBreakpointLevel = unlockedBreakpoints.LastOrDefault()?.level ?? 0;
        IsAtMaxCustomerBreakpoint();
    }

    void LoseAllBreakpoints()
    {
        foreach (var breakpoint in unlockedBreakpoints.ToList())
            RemoveUnlockedBreakpoint(breakpoint);
        // The saved list may still name breakpoints of another season, which the loop above doesn't find.
        ClearListProperty(BreakpointsKey);
    }

    /// <summary>The present value of what the milestone at exactly this level changes; 0 without one.</summary>
    public double GetBreakpointModifierForLevel(int level) =>
        currentBreakpoints.Find(b => b.level == level)?.unlockActions.OfType<GiveModifierUnlockAction>().FirstOrDefault()
            ?.modifier?.target?.Evaluate() ?? 0;

    public bool IsAtMaxCustomerBreakpoint() => _hasReachedMaxCustomers = isBuilt && _nextBreakpointLevel == 0;

    public BusinessData.Breakpoint? GetNextBreakpoint() => currentBreakpoints.Find(b => !IsUnlocked(b));

    public int GetNumberOfCompletedBreakpoints(int level) => currentBreakpoints.Count(b => b.level <= level);

    public float NextBreakpointProgressRatio() => GetNextBreakpointProgressRatio(0);

    public float GetNextBreakpointProgressRatio(int addedCustomers) =>
        _nextBreakpointLevel <= 0 || _nextBreakpointLevel == _previousBreakpointLevel ? 1
            : (float)(addedCustomers + level - _previousBreakpointLevel) / (_nextBreakpointLevel - _previousBreakpointLevel);

    public float NextBreakpointProgressRatioWithAddedCustomers(int addedCustomers) =>
        isBuilt ? Math.Min(GetNextBreakpointProgressRatio(addedCustomers), 1) : 0;
}
