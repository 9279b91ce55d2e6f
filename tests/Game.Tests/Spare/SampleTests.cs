/*
 * Runs example components for central update managers and for a small fight with exchangeable
 * parts. The update tests compare managers and ways of calling by the work done: calls counted, or
 * distance moved by each body. The fight test wires the scene by hand, adds the objects that
 * supply names and rules, and then steps once so that the game can set itself up. Later checks
 * rely on that step.
 */
using System.Numerics;
using Quenmark.Core.Examples;

namespace Gildenrow.Tests.Core;

public sealed class SampleTests : GameTest
{
    [Fact]
    public void A_manager_calls_as_often_as_the_stage()
    {
        // Both managers must behave alike, so the same three objects, one for each kind of step,
        // are made anew for each.
        foreach (var manager in
            new GlobalUpdateManager[] { new SceneObject("List").Add<GlobalUpdateManagerList>(),
                new SceneObject("Chain").Add<GlobalUpdateManagerLinkedList>() })
        {
            CountingObject[] things =
            [
                new SceneObject("a").Add<UpdateObjectTest>(),
                new SceneObject("b").Add<FixedStepObjectTest>(),
                new SceneObject("c").Add<LateStepObjectTest>()
            ];
            foreach (var thing in things)
                thing.Subscribe(manager, 3);
            // Eight frames leave room for the 3 passed to Subscribe.
            Step(0.02f, 8);
            Assert.All(things, thing => Assert.True(thing.IsTestFinished));
            foreach (var thing in things)
                thing.Unsubscribe(manager);
            // ToArray fixes the counts at this moment. A lazy Select would read the counters again
            // later and compare them with themselves, so a call after Unsubscribe would go
            // unnoticed.
            var calls = things.Select(thing => thing.ManagerCount).ToArray();
            Step(0.02f, 3);
            Assert.Equal(calls, things.Select(thing => thing.ManagerCount));
        }
    }

    [Theory]
    [InlineData(TestType.PerObjectCallbacks)]
    [InlineData(TestType.ManagedComponents)]
    [InlineData(TestType.ManagedPlainObjects)]
    public void All_ways_of_calling_do_the_same_work(TestType way)
    {
        var manager = new SceneObject("Manager");
        manager.Add<GlobalUpdateManagerList>();
        manager.Add<GlobalUpdateManagerPerformanceTest>(test =>
        {
            // The fields are set by name, so renaming one in the component breaks this only at run
            // time.
            foreach (var (field, value) in new Dictionary<string, object>
            {
                ["_testType"] = way,
                ["_nbObjectsToCreate"] = 2,
                ["_testUpdate"] = true,
                ["_testFixedStep"] = true,
                ["_testLateStep"] = true,
            })
                ReflectionUtils.GetFieldInfo(test, field)!.SetValue(test, value);
        });
        // Three frames must bring three calls of each kind. Fixed steps have to keep pace with the
        // frames, as their bodies must reach 3 as well.
        Step(0.0201f, 3);
        var bodies = Helper.Called("Body").ToArray();
        // Two objects for each of the three kinds of step make six bodies, and each ends at 3, 3
        // whichever way of calling was chosen.
        Assert.Equal(6, bodies.Length);
        Assert.All(bodies, body => Assert.Equal(new Vector2(3), body.placement.localPosition));
    }

    [Fact]
    public void The_bound_resolver_decides_the_fight()
    {
        var game = new SceneObject("Game");
        // The sheets and buttons stand in for a laid-out screen; the logic needs its fields filled
        // before the first step.
        CharacterUI CreateSheet(string name) => new SceneObject(name, game).Add<CharacterUI>(sheet =>
            (sheet._name, sheet._class, sheet._atq) = (CreateText("Name"), CreateText("Class"), CreateText("Atq")));
        Text CreateText(string name) => new SceneObject(name, game).Add<Text>();
        Button CreateButton(string name) => new SceneObject(name, game).Add<Button>();

        var logic = game.Add<GameLogicExample>(logic =>
        {
            (logic._fightPanel, logic._resultPanel) = (new SceneObject("Fight", game), new SceneObject("Result", game));
            (logic._fightButton, logic._nextEnemyButton) = (CreateButton("Hit"), CreateButton("Next"));
            (logic._playerUI, logic._enemyUI, logic._result) = (CreateSheet("Player"), CreateSheet("Enemy"), CreateText("Outcome"));
        });
        // One name in each list, and equal bounds of 7 for the enemy's attack, leave nothing to
        // chance, so exact texts can be expected.
        game.Add<RandomCharacterDataProvider>(provider =>
        {
            (provider._playerNames, provider._enemyNames) = (["Alma"], ["Mossby"]);
            (provider._minEnemyAtq, provider._maxEnemyAtq) = (7, 7);
        });
        // Fixes the winner by rule, which is why the result can be checked without setting the
        // player's attack.
        game.Add<CustomizableContextExample>(context => context._playerAlwaysWinCombat = true);
        game.Add<LoaderExample>(loader => loader._gameLogic = logic);
        Step();
        Assert.Equal("Name: Alma", logic._playerUI._name.text);
        Assert.Equal(("Name: Mossby", "Atq: 7"), (logic._enemyUI._name.text, logic._enemyUI._atq.text));
        Assert.True(logic._fightPanel.activeSelf);
        // The fight is settled within the click, so the panel and the result can be checked
        // without another step.
        logic._fightButton.onClick.Invoke();
        Assert.Equal((false, "Result: Player"), (logic._fightPanel.activeSelf, logic._result.text));
    }
}
