/*
 * Passes the quest parameters on under the fixed name "questBegin".
 */
namespace Gildenrow;

public sealed class QuestBeginEvent(string? name, string? chainName, int chainStepNumber, int chainTotalSteps)
    : QuestEvent("questBegin", name, chainName, chainStepNumber, chainTotalSteps);
