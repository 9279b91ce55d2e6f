/*
 * Waits until GoalService reports a goal as ready, whichever it is, and ties this to no screen.
 */
namespace Gildenrow;

public sealed class WaitForGoalComplete : EventWait
{
    protected override ScreenID place => ScreenID.None;

    protected override Action? Listen(Action happened)
    {
        void Handle(Goal? goal) => happened();
        var goals = GoalService.instance;
        goals.onGoalReady += Handle;
        return () => goals.onGoalReady -= Handle;
    }
}
