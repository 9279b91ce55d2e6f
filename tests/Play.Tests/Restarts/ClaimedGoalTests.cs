/*
 * Writes a goal into the save as completed twice, reopens the game and expects it to count once.
 * Then it completes the next goal and closes the game at two points of the lesson that follows,
 * before and after the promised upgrade. Each round continues from the folder the last one left,
 * so the order of the steps matters.
 */
using Gildenrow.Tests.Monkeys;

namespace Gildenrow.Tests.Restarts;

public sealed class ClaimedGoalTests : WholeGame
{
    /// <summary>
    /// Null while no user is loaded. Once there are characters, Single throws unless exactly one of
    /// them is pimbo.
    /// </summary>
    static int? pimbosLevel => UserData.current?.characters?.Single(static person => person.dataName == "pimbo").level;
    static GoalState lane => UserData.current!.currentUserDataProgress!.easyGoalState;

    [Fact]
    public void A_goal_noted_twice_counts_once_and_a_lesson_cut_short_comes_again()
    {
        // As older builds left it: the first goal was claimed twice and is on offer a third time.
        PlayFirstStart();
        UserData.current!.idleCurrency = 1000;
        UserData.current.businesses!.Single(shop => shop.dataName == "flower-stall").Purchase();
        GoalService.instance.GiveAwardsForGoal(GoalService.instance.easyGoal.goalTargetData, "Test", "");
        // Index 0 stands twice in the list, so a plain count of its entries would give 2 where the
        // reopened game has to say 1.
        lane.SetListProperty(new List<object?> { 0, 0 }, "completedGoalIndexes");
        UserData.current.businesses![0].AddCustomers(9, 0);
        Close();
        OpenAt(Clock.utcNow);
        Assert.Equal((1, 1), (UserData.current!.goal, lane.currentGoalIndex));

        GoalService.instance.CompleteGoal(GoalService.instance.easyGoal);
        var hand = new Hand(Play);
        // Closed before the promised upgrade, the lesson promises it again. Closed after it, the lesson is over.
        foreach (var (end, level) in new (Func<bool>, int)[] { (IsUpgradeOffered, 1), (static () => pimbosLevel == 2, 2) })
        {
            hand.GoHome(end);
            Assert.Equal(level, pimbosLevel);
            // The next opening reads what was saved, so closing at this point tests the lesson
            // only if saving is not blocked.
            Assert.False(BaseGameController.instance.settings.blockSaving);
            Close();
            OpenGame();
        }
        Assert.True(hand.GoHome());
        Assert.Equal([0, 1], lane.completedGoalIndexes.Take(2));
        Assert.Equal(2, pimbosLevel);
        Assert.Empty(progress.owedStories);

        static bool IsUpgradeOffered() =>
            Stage.FindAll<Text>().Any(static text => text.text == UILocalizationSettings.main.upgradeButtonFree);
    }
}
