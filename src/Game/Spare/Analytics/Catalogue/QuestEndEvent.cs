/*
 * The success flag only picks the event name, "questEnd" or "questFail".
 */
namespace Gildenrow;

public sealed class QuestEndEvent(string? name, string? chainName, int chainStepNumber, int chainTotalSteps, bool success)
    : QuestEvent(success ? "questEnd" : "questFail", name, chainName, chainStepNumber, chainTotalSteps);
