/*
 * Wraps a goal so that callers can ask for its type, icon, text and amounts without knowing which
 * requirement field it uses. CreateGoalTarget picks a GoalKind, and GoalTarget hands each call to
 * that kind's functions along with the goal data. A null goal, or one that no kind accepts, gets
 * NoGoalTarget, so callers need no null check.
 */
namespace Gildenrow;

/// <summary>Measures, words and pictures what a goal asks for.</summary>
public interface IGoalTarget
{
    GoalTargetType GetGoalTargetType();
    Sprite? GetGoalIcon(bool useLarge);
    string GetRequirementText();
    void GetAmounts(out double current, out double required);
}

public static class GoalUtility
{
    /// <summary>
    /// Array.Find takes the first match, so the order of GoalKind.All decides for a goal that
    /// several kinds would accept.
    /// </summary>
    public static IGoalTarget CreateGoalTarget(GoalTargetData? goalTargetData) =>
        goalTargetData != null && Array.Find(GoalKind.All, kind => kind.isAsked(goalTargetData)) is { } found
            ? new GoalTarget(found, goalTargetData) : new NoGoalTarget();

    /// <summary>
    /// The cases are tried from the top: a goal with both a crate and a currency counts as Crate.
    /// </summary>
    public static GoalRewardType GetGoalRewardType(GoalTargetData? goalTargetData) => goalTargetData switch
    {
        null => GoalRewardType.None,
        { rewardCharacter: not null } => GoalRewardType.Character,
        { rewardCrate: not null } => GoalRewardType.Crate,
        { rewardAsset: not null } => GoalRewardType.Cards,
        { rewardCurrency: UserData.Currency.None } => GoalRewardType.None,
        _ => GoalRewardType.Currency,
    };
}

/// <summary>An empty lane.</summary>
public sealed class NoGoalTarget : IGoalTarget
{
    public GoalTargetType GetGoalTargetType() => GoalTargetType.None;
    public Sprite? GetGoalIcon(bool useLarge) => null;
    public string GetRequirementText() => "";
    public void GetAmounts(out double current, out double required) => current = required = 0;
}

sealed class GoalTarget(GoalKind kind, GoalTargetData goalTargetData) : IGoalTarget
{
    public GoalTargetType GetGoalTargetType() => kind.type;
    public Sprite? GetGoalIcon(bool useLarge) => kind.icon(goalTargetData, useLarge);
    public string GetRequirementText() => kind.text(goalTargetData);
    public void GetAmounts(out double current, out double required) => (current, required) = kind.amounts(goalTargetData);
}
