/*
 * Tests the driver that finds objects, waits for them, calls their methods and clicks them by
 * name, and the script runner that does such work from lines of text. The constructor builds one
 * small scene for each test: a shop with two shopkeepers, a door in it with a bell behind, and an
 * inactive cellar with a mouse. Time passes only through stage steps of a quarter second, so waits
 * of minutes end quickly and their length can be counted exactly.
 */
using System;
using System.Collections;
using System.IO;
using System.Linq;
using Gildenrow.Engine;
using Xunit;
using static Gildenrow.Engine.ObjDriver;

namespace Gildenrow.Tests;

public sealed class DriverTests : StageTest
{
    /// <summary>
    /// A nested class has a plus sign in its full name, and lookups by component need that full
    /// name: plain "Shopkeeper" finds nothing.
    /// </summary>
    const string Clerk = "Gildenrow.Tests.DriverTests+Shopkeeper";
    const float Frame = 0.25f;

    readonly SceneObject _shop, _bell;
    int _rings;

    public DriverTests()
    {
        _shop = new SceneObject("shop");
        // Two components of the same type, in this order, let the tests tell which one a call
        // reaches: the last, with "cake".
        _shop.Add<Shopkeeper>().wares = "bread";
        _shop.Add<Shopkeeper>().wares = "cake";
        _bell = new SceneObject("bell", new SceneObject("door", _shop));
        _bell.Add<Button>().onClick.Add(() => _rings++);
        _ = new SceneObject("mouse", new SceneObject("cellar", _shop, active: false));
    }

    sealed class Shopkeeper : Component
    {
        public string wares { get; set; } = "";

        int Add(int one, int other) => one + other;
        void Refuse() => throw new InvalidOperationException("closed");
    }

    /// <summary>
    /// The public methods here are what a script's "do" step can call by name.
    /// </summary>
    public static class Actions
    {
        public static void Say(string words, double times) => Log.Info($"{words} {times}");

        public static IEnumerator Travel()
        {
            // Loading the scene takes the shop away, so the wait below fails, and its failure must
            // end this routine too before the last line is reached.
            Scenes.Load("harbour");
            yield return new WaitSeconds(1);
            yield return WaitForObject(By.NAME, "shop", 0);
            Assert.Fail("A failure ends every routine that waits on it.");
        }

        public static IEnumerator Dawdle()
        {
            while (true)
                yield return new WaitSeconds(7);
        }
    }

    /// <summary>
    /// Runs a script to its end, one frame after each advance, and returns its answers in one line,
    /// each closed by "|".
    /// </summary>
    static string Play(string steps)
    {
        var answers = new StringWriter { NewLine = "|" };
        for (var script = new ScriptRunner(new StringReader(steps), answers, static _ => { }, typeof(Actions)); script.Advance();)
            Stage.Step(Frame);
        return answers.ToString();
    }

    static string Failure(Action act) => Assert.ThrowsAny<Exception>(act).Message;

    [Fact]
    public void Only_active_objects_are_found_and_a_path_leaves_nothing_out()
    {
        Assert.Equal(["shop", "door", "bell"], Helper.NameOfAllObjsInScene());
        Assert.Equal([Clerk, "Gildenrow.Engine.Button"], Helper.DistinctNameOfObjTypes());
        Assert.Same(_bell, FindObject(By.NAME, "shop/door/bell"));
        // The shop comes twice, once for each of its matching components.
        Assert.Equal([_shop, _shop], FindObjects(By.COMPONENT, Clerk));
        Assert.Equal([_shop, _shop], FindObjsWhichContains(By.COMPONENT, "keeper"));
        // The mouse is in an inactive cellar, and "shop/bell" skips the door, so neither is found.
        Assert.All(["mouse", "shop/bell"], name => Assert.Equal("Object Not Found Exception", Failure(() => FindObject(By.NAME, name))));
        Assert.Equal("Obj Count Zero Exception: No Objects Available ", Failure(() => FindObjects(By.COMPONENT, "Shopkeeper")));
        Assert.Equal("Object Not Found Exception", Failure(() => FindObjects((By)2, "shop")));
    }

    /// <summary>
    /// Each case holds the wait, the seconds it lasts and the message it logs, or null if it
    /// succeeds. They differ on purpose: with a limit of 3, WaitForObject gives up after 4 seconds,
    /// while WaitForSceneToBe with a limit of 2 gives up after 2.
    /// </summary>
    public static TheoryData<Func<IEnumerator>, float, string?> Waits => new()
    {
        { static () => ObjWait(By.NAME, "mouse", 0), 1, "Object Never Appeared" },
        { static () => WaitForObject(By.NAME, "mouse", 3), 4, "Object Never Appeared" },
        { static () => WaitForObject(By.NAME, "bell", 3), 1 + Frame, null },
        {
            static () => Helper.WaitLocateObjsWhichContains(By.NAME, "mou", 10), 6,
            "TimeOut Exception: No Objs found named mou within given time Limit."
        },
        { static () => WaitForObjsWhichContains(By.NAME, "mou", 2.5f), 3, "TimeOut Error: Time Exceeded 2.5 seconds, and obj not found" },
        { static () => WaitForObjsWhichContains(By.NAME, "mou", 0), 0, null },
        { static () => WaitForObjsWhichContains(By.NAME, "ell", 5), 0, null },
        { static () => Helper.WaitForSceneToBe("harbour", 2), 2, "Time Out Exception" },
        { static () => WaitForSceneToBe("harbour", 2).GetEnumerator(), 2, "TimeOut Exception:" },
        { static () => WaitForSceneToBe(Scenes.active, 2).GetEnumerator(), Frame, null },
    };

    [Theory]
    [MemberData(nameof(Waits), DisableDiscoveryEnumeration = true)]
    public void Each_wait_counts_in_its_own_way(Func<IEnumerator> wait, float seconds, string? failure)
    {
        var waited = 0f;
        // A wait that ends inside StartRoutine takes no step and counts 0; otherwise each step
        // adds 0.25, so 1 second is four steps.
        for (var routine = _shop.components[0].StartRoutine(wait()); routine.isRunning; waited += Frame)
            Stage.Step(Frame);
        Assert.Equal((seconds, failure), (waited, logged.SingleOrDefault()?.Message));
    }

    [Fact]
    public void A_named_call_goes_to_the_last_component_and_brings_back_its_result_or_its_failure()
    {
        Assert.Equal("cake", CallComponentMethod<string>(_shop, Clerk, "wares"));
        // Private methods can be called by name too.
        Assert.Equal(5, CallComponentMethod<int>(_shop, Clerk, "Add", 2, 3));
        Assert.True(CallComponentMethod<bool>(_shop, Clerk, "isAlive"));
        Assert.Throws<InvalidCastException>(() => CallComponentMethod<SceneObject>(_shop, Clerk, "wares"));
        // The message is that of the exception thrown inside the method, not of a wrapper around
        // it.
        Assert.Equal("closed", Failure(() => CallComponentMethod(_shop, Clerk, "Refuse")));
        Assert.Equal("Method Not found..Unable to find method   ", Failure(() => CallComponentMethod(_bell, Clerk, "Refuse")));
        Assert.Equal("GameObj is Null", Failure(() => CallComponentMethod(null, Clerk, "Refuse")));
    }

    [Fact]
    public void A_click_reaches_what_no_finger_can()
    {
        _bell.Get<Button>()!.interactable = false;
        // A click goes straight to the button and rings it although it is not interactable; a tap
        // on the same button fails and leaves the count at 1.
        Assert.Equal("ok|failed: Null Ref Exception: Obj does not contain button component |", Play("click shop/bell\nclick door"));
        Assert.StartsWith("failed: ", Play("tap bell"));
        Assert.Equal(1, _rings);
        Assert.Same(objNull, Assert.Throws<DriverException>(() => ButtonInteractable(null)));
    }

    /// <summary>
    /// Quotes keep "good day" together as one argument; without them Say gets three words for two
    /// parameters. A comment line gives no answer, and "quit" answers ok but leaves "tree" unread.
    /// Dawdle goes on for 30 minutes of stage time, which is 7200 frames of 0.25 seconds.
    /// </summary>
    [Theory]
    [InlineData($"call shop {Clerk} wares", "cake|ok|")]
    [InlineData("do Say \"good day\" 1.5\nquit\ntree", "ok|ok|")]
    [InlineData("do Say good day 2", "failed: Say takes (words, times)|")]
    [InlineData("do Fly", "failed: Fly is no action; there are Dawdle Say Travel|")]
    [InlineData("do Travel\n# and on\nwait 1", "failed: Object Never Appeared|ok|")]
    [InlineData("do Dawdle", "failed: it didn't end within 30 minutes|")]
    [InlineData("wait-for mouse 2\nwait-gone mouse", "failed: \"mouse\" didn't come|ok|")]
    [InlineData("tap mouse", "failed: there is no \"mouse\" to be seen|")]
    [InlineData("wait-for", "failed: wait-for needs more words|")]
    [InlineData("drag mouse 0 9", "failed: drag mouse 0 9: there is no \"mouse\" to be seen|")]
    public void Every_step_has_one_answer(string steps, string answers)
    {
        // Travel loads this scene, and its empty builder leaves no shop to be found there.
        Scenes.Register("harbour", static () => { });
        Assert.Equal(answers, Play(steps));
        // Failed steps are told in the answers and must not reach the log as well.
        Assert.Empty(logged);
    }
}
