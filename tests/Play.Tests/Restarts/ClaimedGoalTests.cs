using Gildenrow.Tests.Monkeys;

namespace Gildenrow.Tests.Restarts;

public sealed class ClaimedGoalTests : WholeGame
{
    static GoalState lane => UserData.current!.currentUserDataProgress!.easyGoalState;

    [Fact]
    public void A_goal_noted_twice_counts_once_and_a_lesson_cut_short_comes_again()
    {
        // As older builds left it: the first goal was claimed twice and is on offer a third time.
        PlayFirstStart();
        UserData.current!.idleCurrency = 1000;
        UserData.current.businesses!.Single(shop => shop.dataName == "flower-stall").Purchase();
        GoalService.instance.GiveAwardsForGoal(GoalService.instance.easyGoal.goalTargetData, "Test", "");
        lane.SetListProperty(new List<object?> { 0, 0 }, "completedGoalIndexes");
        UserData.current.businesses![0].AddCustomers(9, 0);
        Close();
        OpenAt(Clock.utcNow);
        Assert.Equal((1, 1), (UserData.current!.goal, lane.currentGoalIndex));

        GoalService.instance.CompleteGoal(GoalService.instance.easyGoal);
        var hand = new Hand(Play);
        hand.GoHome(static () => Stage.FindAll<Text>().Any(text => text.text == UILocalizationSettings.main.upgradeButtonFree));
        Assert.True(BaseGameController.instance.settings.blockSaving);
        Close();
        OpenGame();
        Assert.True(hand.GoHome());
        Assert.Equal([0, 1], lane.completedGoalIndexes.Take(2));
        Assert.Equal(2, UserData.current!.characters!.Single(person => person.dataName == "pimbo").level);
        Assert.False(GoalService.isStoryOwed);
    }
}
