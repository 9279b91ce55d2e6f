/*
 * Reports that a goal has begun or is complete, as a Vantry event followed by a BugSnag
 * breadcrumb. Both public methods share one helper, which works out the goal's place in its season
 * and leaves the kind of event to a factory.
 */
namespace Gildenrow;

public partial class GoalService
{
    public void SendGoalBeginVantryEvent(GoalTargetData goalTargetData) =>
        Send(goalTargetData, "GoalBegin", (chain, step, total) => new GoalBeginEvent(goalTargetData, chain, step, total));

    public void SendGoalCompleteEvent(GoalTargetData goalTargetData) =>
        Send(goalTargetData, "GoalComplete", (chain, step, total) => new GoalCompleteEvent(goalTargetData, chain, step, total));

    static void Send(GoalTargetData goalTargetData, string what, Func<string, int, int, GoalEvent> make)
    {
        var seasons = SeasonService.instance;
        // Without a user the index counts as 0. An index of 2 gives a chain such as "Season 3 -
        // Easy", and the breadcrumb's seasonIndex is 3 too.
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
