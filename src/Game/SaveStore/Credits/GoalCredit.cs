/*
 * Completes the goal named by a type and a level, through the goal state that tracks it.
 * Initialize fills the two keys, goal turns them into target data, and lane searches the progress
 * for the state tracking that target. These lookups run inside RetrieveValueFromContent, so new
 * uses of them should be wrapped likewise.
 */
namespace Gildenrow;

/// <summary>A goal that counts as done.</summary>
public sealed class GoalCredit(UserData.Content content) : Credit
{
    GoalType _goalType = GoalType.None;
    int _level = -1;

    public override int priority => 4;

    // A gift completes a goal through the lane that shows it, so a goal without a lane isn't promised either.
    public override bool isValid => IsCurrent(content) && _goalType != GoalType.None && _level >= 0
        && UserDataService.instance.RetrieveValueFromContent(content, () =>
            lane != null && !GoalService.instance.IsGoalCompleted(_goalType, _level));

    GoalTargetData? goal => SeasonService.instance.GetGoalTargetData(_goalType, _level);

    GoalState? lane => goal is { } target
        ? ProgressOf(content)!.goalStates.FirstOrDefault(state => state.GetTrackedGoal() == target)
        : null;

    public override void Initialize(JsonData jsonData)
    {
        // An unknown type name becomes None and a missing level -1; either one makes isValid
        // false.
        _goalType = Enum.TryParse<GoalType>((string)jsonData["type"], out var goalType) ? goalType : GoalType.None;
        _level = jsonData.ContainsKey("level") ? (int)jsonData["level"] : -1;
    }

    public override void Give(UserData userData)
    {
        if (!IsCurrent(content))
            return;

        // If no lane shows the goal by now, nothing is completed, yet the HUD is still refreshed.
        UserDataService.instance.RetrieveValueFromContent(content, () => lane)?.CompleteViaCredit();
        ScreenManager.instance.GetMapScreen()?.goalDisplay?.UpdateHud();
    }

    public override Sprite? GetCreditIcon() => UserDataService.instance.RetrieveValueFromContent(content, () =>
        GoalService.instance.GetGoalFromGoalTargetData(goal)?.GetGoalIcon());

    public override string GetCreditText() => texts.creditDialogGoalText.FormatLocalized(_goalType.ToString());
}
