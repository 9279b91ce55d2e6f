/*
 * Gives quest events one parameter layout: two texts through Texts, then both chain numbers.
 */
namespace Gildenrow;

public abstract class QuestEvent(string eventName, string? name, string? chainName, int chainStepNumber, int chainTotalSteps)
    : VantryEvent(eventName,
        [.. Texts(("name", name), ("chainName", chainName)), ("chainStepNumber", chainStepNumber), ("chainTotalSteps", chainTotalSteps)]);
