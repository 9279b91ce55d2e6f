/*
 * Runs single script actions against a real game, mostly as "do" lines through Play, and checks
 * what they changed. Each test opens a new street and sets cash, levels or goals directly, so that
 * the action meets the case in question. Actions that must fail are stepped by hand through
 * FailureOf, and the last test runs a whole script through a ScriptPerformer. What an action taps
 * has to be on the screen, hence the short waits before many of them.
 */
namespace Gildenrow.Tests.Tools;

/// <summary>The actions and the turns of actions that the first season's script doesn't come to.</summary>
public sealed class PlayerActionTests : WholeGame
{
    static MapPanelItem Panel(string name) => ScreenManager.instance.mapScreen!.GetMapPanelItem(Owned(name).businessData!)!;

    /// <summary>
    /// Takes a single step, so the action has to fail before its first yield; otherwise the
    /// assertion fails.
    /// </summary>
    static string FailureOf(IEnumerator action) => Assert.ThrowsAny<Exception>(() => action.MoveNext()).Message;

    [Fact]
    public void Every_name_of_the_table_is_in_its_template()
    {
        OpenNewStreet();
        Assert.All(PlayerActions.Names.Values, name =>
        {
            // The template is built under an inactive parent, and so the searches below have to
            // include inactive parts.
            var shelf = new SceneObject("shelf", active: false);
            var made = Stage.Create(Bundle.LoadFromAny<Template>(name.template)!, shelf);
            var paths = made.GetAllInChildren<Component>(includeInactive: true).Select(part => PathOf(part.sceneObject));
            var words = made.GetAllInChildren<Text>(includeInactive: true).Select(text => text.text);
            // Two rows name only a part of a name, and one a label.
            Assert.True(name.path is "says-" or "Dialog(Clone)"
                ? paths.Any(path => path.Contains(name.path))
                : paths.Any(path => path.EndsWith("/" + name.path)) || words.Contains(name.path));
        });

        // Builds the path from the root down, with a slash before each name, so even a root's name
        // can be matched.
        static string PathOf(SceneObject? thing) => thing == null ? "" : $"{PathOf(thing.parent)}/{thing.name}";
    }

    [Fact]
    public void A_script_outlives_scene_loads_and_a_reset()
    {
        OpenNewStreet();
        Close();
        OpenGame();
        Play($"do InitializeGame\ndo WaitForSceneToBe {GameScenes.Main}\ndo ReadOn");
        // Kept to prove that the reset made a new controller while the script that asked for it
        // went on.
        var before = BaseGameController.instance;
        Play($"""
            call {before.name} GameController ResetGame
            do WaitForSceneToBe {GameScenes.Main}
            do ReadOn
            do TapSettingsButton
            wait-for SettingsDialog
            do ClearScreen
            wait-gone SettingsDialog 0
            """);
        Assert.NotSame(before, BaseGameController.current);
        Assert.Empty(errors);
    }

    [Fact]
    public void A_price_with_a_denomination_is_saved_up_for_and_paid()
    {
        OpenNewStreet();
        progress.cash = 1_229_999;
        Play("wait 1");
        // The wallet's display cuts off and doesn't round: 1,229,999 reads as 1.22 million, that
        // is 1,220,000 in full.
        Assert.Equal((1.22, 1_220_000), (TestPlayerData.PlayerCash, TestPlayerData.PlayerCashInFull));
        Play("do PurchaseBusiness \"Flower stall\" 1230000");
        Assert.True(Owned("flower-stall").isBuilt);
        // Cash and price together give the cash at the moment of buying. At most 10 above the
        // price means that the action bought as soon as it could.
        Assert.InRange(progress.cash + Owned("flower-stall").businessData!.buyingCost, 1_230_000, 1_230_010);
    }

    [Fact]
    public void A_pass_over_the_street_buys_customers_only_where_a_shop_stands()
    {
        // A high level and some cash, so that money for purchases isn't what holds the action
        // back. All levels are compared afterwards, and none may have changed.
        OpenNewStreet();
        (Owned("noodle-cart").level, progress.cash) = (200, 5000);
        var levels = player.businesses!.Select(business => business.level).ToArray();
        Play("wait 5\ndo HavexCustomers");
        var collected = progress.cash;
        Play("do CollectTotalNumIdleCurrency");
        Assert.Equal(levels, player.businesses!.Select(business => business.level));
        Assert.True(progress.cash > collected && collected > 5000);
    }

    [Fact]
    public void What_a_dim_leaves_in_the_light_is_bought()
    {
        OpenNewStreet();
        progress.cash = 1000;
        var (dim, plot) = (DimScreen.GetOrCreateDimScreen()!, Panel("flower-stall"));
        dim.createDuplicateAndSetDim(plot.buyButton.sceneObject);
        // Buying takes the dim away, as a lesson would, and so gives the action its end.
        plot.buyButton.onClick.Add(dim.removeDim);
        Play("do FTUEBuyBusinnessTutoral\ndo ReadOn");
        Assert.True(Owned("flower-stall").isBuilt);

        ReachGoals(1);
        var (cart, second) = (Owned("noodle-cart"), DimScreen.GetOrCreateDimScreen()!);
        // The light goes out at level 4. The exact level below shows that the action stops buying
        // as soon as the dim is gone.
        cart.onCustomersAdded += (_, _) => (cart.level >= 4 ? second : null)?.removeDim();
        Play("wait 1\ndo FtueGetMoreCustomers");
        Assert.Equal(4, cart.level);
    }

    [Fact]
    public void Somebody_is_upgraded_for_a_goal_and_the_next_goal_is_put_away()
    {
        OpenNewStreet();
        ReachGoals(2);
        // The cards and the liquors let the action upgrade dakko, which is how it works this goal.
        UserDataService.instance.cards!.AddCards(Person("dakko"), 3, false);
        progress.liquors = 60;
        Play("wait 1\ndo CompleteGoal easy");
        Assert.Equal(2, Person("dakko").level);

        var goal = GoalService.instance.easyGoal;
        // The dialog is shown by hand; the limit of 0 below demands that it is gone when the
        // action returns.
        ScreenManager.instance.ShowDialogAsync<NewGoalDialog>("NewGoalDialog", true, false, dialog => dialog.Setup(goal));
        Play("do ClaimNewGoalDialog\nwait-gone NewGoalDialog 0");
    }

    [Fact]
    public void A_goal_that_cannot_be_worked_says_so()
    {
        OpenNewStreet();
        Assert.Equal("Selected Mode: Null", FailureOf(PlayerActions.CompleteGoal("Hard")));
        player.seasonIndex = 1;
        // The index alone was changed, so the service has to take up the new season before its
        // goals are reached.
        SeasonService.instance.UpdateSeason();
        ReachGoals(2);
        Play("wait 1");
        Assert.Equal("CompleteGoal can't work a goal of the kind CollectCards", FailureOf(PlayerActions.CompleteGoal("Easy")));
    }

    [Fact]
    public void The_performer_stops_at_the_first_failure_and_tells_it()
    {
        OpenNewStreet();
        var performer = Stage.Create<ScriptPerformer>(new Template("it", """<object><ScriptPerformer _script="first-season"/></object>"""));
        string? outcome = null;
        // Subscribed before any time is played, so the outcome can't be missed. The script waits
        // for "accept", which a street that is already open no longer shows.
        performer.onEnded += failure => outcome = failure;
        PlayUntil(() => !performer.isAlive, 70);
        Assert.Contains("\"accept\" didn't come", outcome);
    }
}
