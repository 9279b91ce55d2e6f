/*
 * Plays a new street through scripted taps and waits, and checks what claimed goals do to the
 * player, the money and the goal panel. xUnit makes a new instance of the class for each test, so
 * the constructor gives each one its own street. Tests that need a later goal jump there with
 * ReachGoals. Where a test changes the data directly and then claims, it calls UpdateHud in
 * between, so that the panel shows the claim button when the script taps it.
 */
namespace Gildenrow.Tests.Seasons;

public sealed class SeasonTests : WholeGame
{
    public SeasonTests() => OpenNewStreet();

    static GoalDisplay panel => ScreenManager.instance.mapScreen!.goalDisplay!;

    /// <summary>
    /// Sets both flags directly, so a shop counts as built without its price or its building scene.
    /// </summary>
    void Build(string shop) => (Owned(shop).purchased, Owned(shop).isBuilt) = (true, true);

    [Fact]
    public void A_goal_gives_somebody_new_and_makes_room_for_the_next()
    {
        Build("flower-stall");
        panel.UpdateHud();
        Play("""
            wait 1
            tap claim
            wait 1
            expect footer Mirelle moves in!
            tap GoalClaimedDialog/claim
            wait-for continue 5
            wait 2
            tap continue
            wait 12
            expect goal-easy/title Get 10 customers at the Noodle cart
            expect goal-easy/progress 1/10
            """);
        Assert.True(player.IsUnlocked(UpgradeableType.Character, Person("mirelle")));
        Assert.Equal(1, player.goal);
    }

    [Fact]
    public void Money_counts_when_it_has_landed()
    {
        // Completes the indices 0 to 3, so the claim below is for the fifth easy goal.
        ReachGoals(4);
        Owned("noodle-cart").hasAutoCollect = true;
        panel.UpdateHud();
        Play("""
            wait 1
            tap claim
            wait 1
            expect footer Cider: 50
            tap GoalClaimedDialog/claim
            expect cider-amount 0
            """);
        // The reward is in the data at once, while the counter on screen still says 0. It reads 50
        // three seconds later, so this check has to stand before the next wait.
        Assert.Equal(50, progress.liquors);
        Play("""
            wait 3
            expect cider-amount 50
            """);
    }

    [Fact]
    public void Cards_are_as_many_as_were_shown()
    {
        ReachGoals(6);
        Build("flower-stall");
        // Comes after ReachGoals, which resets the progress of the goal lanes.
        Owned("flower-stall").AddCustomers(49, 0);
        panel.UpdateHud();
        Play("""
            wait 6
            tap claim
            wait 1
            expect footer 4 Flower stall cards
            expect GoalClaimedDialog/card-name FLOWER STALL
            tap GoalClaimedDialog/claim
            """);
        Assert.Equal(4, Owned("flower-stall").GetNumberOfOwnedCards());
    }

    [Fact]
    public void Many_changes_redraw_the_panel_twice()
    {
        ReachGoals(1);
        Play(1);
        var noodles = Owned("noodle-cart");
        var shown = new List<string>();
        // All four changes fall between two steps of play. The first redraws the text at once,
        // from 1/10 to 2/10, and the other three leave it alone until the wait below, when it
        // jumps to 5/10.
        for (var i = 0; i < 4; i++)
        {
            noodles.AddCustomers(1, 0);
            shown.Add(panel.GetGoalDisplayFromData(GoalService.instance.easyGoal.goalTargetData!)!.progressText.text);
        }
        Assert.Equal(["2/10", "2/10", "2/10", "2/10"], shown);
        Play("""
            wait 0.3
            expect goal-easy/progress 5/10
            """);
    }

    [Fact]
    public void Shortcuts_go_the_players_own_way()
    {
        var bakery = Owned("bakery");
        var place = ScreenManager.instance.mapScreen!.GetMapPanelItem(bakery.businessData!)!;
        var goals = GoalService.instance;
        goals.PurchaseBusinessHelper(bakery, place, "Test", "");
        Play("""
            wait-for continue 5
            wait 2
            tap continue
            wait 6
            """);
        goals.UpgradeBusinessHelper(bakery, place, 3, "Test", "");
        // Three levels were asked for and three are there, with no cash left over. Rounding lets a
        // small fraction of a coin pass.
        Assert.Equal((true, 3, 0.0), (bakery.isBuilt, bakery.level, Math.Round(progress.cash)));
    }
}
