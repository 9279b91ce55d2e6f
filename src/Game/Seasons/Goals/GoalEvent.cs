namespace Gildenrow;

/// <summary>A goal with its place in the season's list.</summary>
public abstract class GoalEvent(string eventName, GoalTargetData goal, string? chainName, int chainStepNumber, int chainTotalSteps)
    : ZRWVantryEvent(eventName,
        ("name", FormatString(goal.name, TextSize)),
        ("chainName", FormatString(chainName, TextSize)),
        ("chainStepNumber", chainStepNumber),
        ("chainTotalSteps", chainTotalSteps))
{
    const int TextSize = 64;
}

public class GoalBeginEvent(GoalTargetData goal, string? chainName, int chainStepNumber, int chainTotalSteps)
    : GoalEvent("questBegin", goal, chainName, chainStepNumber, chainTotalSteps);

public class GoalCompleteEvent(GoalTargetData goal, string? chainName, int chainStepNumber, int chainTotalSteps)
    : GoalEvent("questEnd", goal, chainName, chainStepNumber, chainTotalSteps);

public partial class GoalService
{
    public void SendGoalBeginVantryEvent(GoalTargetData goalTargetData) =>
        Send(goalTargetData, "GoalBegin", (chain, step, total) => new GoalBeginEvent(goalTargetData, chain, step, total));

    public void SendGoalCompleteEvent(GoalTargetData goalTargetData) =>
        Send(goalTargetData, "GoalComplete", (chain, step, total) => new GoalCompleteEvent(goalTargetData, chain, step, total));

    static void Send(GoalTargetData goalTargetData, string what, Func<string, int, int, GoalEvent> make)
    {
        var seasons = SeasonService.instance;
        var season = (UserData.current?.seasonIndex ?? 0) + 1;
        var type = seasons.GetTypeForGoal(goalTargetData);
        var chain = $"Season {season} - {type}";
        var step = seasons.GetGoalIndexForChain(goalTargetData, type);
        var total = seasons.GetTotalGoalsForType(type);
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
