/*
 * Builds the events for the beginning and the end of a goal. The base class gives both the same
 * four parameters, so a begin and its end can be matched by name and chain step.
 */
namespace Gildenrow;

/// <summary>A goal with its place in the season's list.</summary>
public abstract class GoalEvent(string eventName, GoalTargetData goal, string? chainName, int chainStepNumber, int chainTotalSteps)
    : ZRWVantryEvent(eventName,
        ("name", FormatString(goal.name, TextSize)),
        ("chainName", FormatString(chainName, TextSize)),
        ("chainStepNumber", chainStepNumber),
        ("chainTotalSteps", chainTotalSteps))
{
    /// <summary>
    /// Length argument for both texts, the goal's name and the chain's.
    /// </summary>
    const int TextSize = 64;
}

public class GoalBeginEvent(GoalTargetData goal, string? chainName, int chainStepNumber, int chainTotalSteps)
    : GoalEvent("questBegin", goal, chainName, chainStepNumber, chainTotalSteps);

public class GoalCompleteEvent(GoalTargetData goal, string? chainName, int chainStepNumber, int chainTotalSteps)
    : GoalEvent("questEnd", goal, chainName, chainStepNumber, chainTotalSteps);
