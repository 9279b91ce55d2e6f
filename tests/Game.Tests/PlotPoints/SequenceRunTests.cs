/*
 * Plays plot point sequences through PlotPointDialog and checks what is left when they finish,
 * fail, time out or are closed. Play starts a sequence and steps a few frames; its actions write
 * into _steps, and the sequence's callback sets _isOver. A test then taps, fidgets or closes the
 * dialog, and AssertOver compares _steps and checks that the callback came, saving is allowed and
 * the dialog is gone. The last tests play nothing: they check how groups are flattened, lines
 * counted and references compared.
 */
namespace Gildenrow.Tests.PlotPoints;

/// <summary>However a sequence goes, its caller is told and the game can be saved again.</summary>
public sealed class SequenceRunTests : ScreenTest
{
    readonly List<string> _steps = [];
    bool _isOver;

    /// <summary>
    /// Puts a map with a single, minimal template in the place of the data manager's own, so the
    /// dialog can open without the game's assets. Its key is the dialog's type name in lower case,
    /// and tapArea has to name the object whose button calls HandlePlayerTap.
    /// </summary>
    public SequenceRunTests() => Authored.With(DataManager.instance, ("_dialogTemplateMap", new Dictionary<string, AssetReferenceTemplate>
    {
        ["plotpointdialog"] = new() { asset = new Template("PlotPointDialog", """
            <object><PlotPointDialog dialogGroup="story" tapArea="go-on" templateHolder="story"/>
              <object id="story"><OpacityGroup/><object id="go-on"><Box/><Button click="HandlePlayerTap"/></object></object>
            </object>
            """) },
    }));

    /// <summary>
    /// Lets a test write a step as a lambda. The lambda runs inside Perform, so one that throws
    /// does so before there is an enumerator to advance.
    /// </summary>
    sealed class Act(Func<IPlotPointDelegate, IEnumerator> play) : PlotPointAction
    {
        public override IEnumerator Perform(IPlotPointDelegate plotPoint) => play(plotPoint);
    }

    Act Say(string what) => new(_ => Note(what));

    /// <summary>
    /// As an iterator it writes its note when the sequence first advances it, not when Perform
    /// returns, so _steps shows what was really played. It ends without yielding and so asks for no
    /// frame.
    /// </summary>
    IEnumerator Note(string what)
    {
        _steps.Add(what);
        yield break;
    }

    /// <summary>
    /// Yields once before it throws, so the exception comes out of a later advance and not out of
    /// Perform.
    /// </summary>
    static IEnumerator Fail()
    {
        yield return null;
        throw new InvalidOperationException("on purpose");
    }

    static bool isSaving => !BaseGameController.instance.settings.blockSaving;
    /// <summary>
    /// Becomes null once the dialog is gone, in spite of the exclamation mark, and AssertOver
    /// relies on that.
    /// </summary>
    static PlotPointDialog story => ScreenManager.instance.GetDialog<PlotPointDialog>()!;

    void Play(params PlotPointAction[] actions)
    {
        PlotPointDialog.ShowOverlaySequence(
            Authored.With(DataAsset.Create<PlotPointSequenceData>("test"), ("_actions", actions.ToList())), null, () => _isOver = true);
        // Four frames of 0.1 seconds let the quick steps finish and a waiting one begin before the
        // test goes on.
        Step(0.1f, 4);
    }

    // Somebody is there, and does something else.
    void Fidget(float seconds)
    {
        // Each round is one key press and one second, so the time passes with somebody present. A
        // fraction rounds up: 2.5 gives three rounds.
        for (var left = seconds; left > 0; left--)
        {
            Input.Press(Key.ShiftJ);
            Step(1);
        }
    }

    void AssertOver(params string[] steps)
    {
        Assert.Equal(steps, _steps);
        Assert.True(_isOver && isSaving);
        Assert.Equal(0, PlotPointDialog.activePlotPointCount);
        Assert.Null(story);
    }

    [Fact]
    public void A_step_that_fails_is_left_out()
    {
        Play(Say("first"), new Act(_ => Fail()), new Act(_ => throw new InvalidOperationException("at once")), Say("last"));
        AssertOver("first", "last");
        // Both ways to fail are reported, the throw from a later advance and the throw from
        // Perform itself, and neither keeps "last" from playing.
        Assert.Equal(2, errors.Count);
    }

    [Fact]
    public void A_tap_goes_on_and_nothing_is_saved_meanwhile()
    {
        Play(new Act(plotPoint => plotPoint.WaitForInput()), Say("read"));
        // While the step waits, one plot point is active, saving is blocked and the caller has
        // heard nothing.
        Assert.Equal((1, false, false), (PlotPointDialog.activePlotPointCount, isSaving, _isOver));
        story.HandlePlayerTap();
        Step();
        AssertOver("read");
    }

    [Theory]
    [InlineData("closed")]
    [InlineData("closed by force")]
    [InlineData("destroyed")]
    [InlineData("waited out")]
    [InlineData("played to its end")]
    public void Only_a_lesson_that_reaches_its_end_leaves_its_dim_and_finger(string ending)
    {
        var (dim, finger) = (new SceneObject("dim").Add<DimScreen>().sceneObject, new SceneObject("finger"));
        (PlotPointDialog.dimScreen, PlotPointDialog.floatingFinger) = (dim, finger);
        var isWhole = false;
        // The condition reads the captured variable again while it waits, so setting isWhole
        // further down is what lets this step end.
        Play(new Act(plotPoint => plotPoint.For(() => isWhole)), Say("last"));
        // The dialog exists only after Play, so the handler can't be attached earlier. It writes
        // into _steps, which makes the expected list either "last" or "cut short", never both.
        story.onCutShort += () => _steps.Add("cut short");
        switch (ending)
        {
            case "closed": screens.CloseAllDialogs(); break;
            case "closed by force": screens.ForceCloseAllDialog(); break;
            case "destroyed": story.sceneObject.Destroy(); break;
            // Nobody closes anything here: the player stays active until the default patience has
            // run out.
            case "waited out": Fidget(PlotPointWaits.Patience); break;
            default: isWhole = true; break;
        }
        Step(frames: 2);
        AssertOver(isWhole ? "last" : "cut short");
        // Both objects outlive the dialog after a whole lesson, where a later one may still need
        // them; every other ending has to destroy them.
        Assert.Equal((isWhole, isWhole), (dim.isAlive, finger.isAlive));
    }

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(false, true, true)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void Only_a_lesson_whose_gift_was_not_taken_has_to_come_again(bool hasGift, bool isTaken, bool isTold)
    {
        // The first step never ends by itself, so each case finishes through patience. The second
        // step decides whether the lesson counts as one with a gift: WaitForTimerCrateClosed makes
        // it one, RemoveDim doesn't.
        var lesson = Lesson(new Act(plotPoint => Give(plotPoint)), hasGift ? new WaitForTimerCrateClosed() : new RemoveDim());
        PlotPointDialog.ShowOverlaySequence(lesson, null, () => _isOver = true, onTold: () => _steps.Add("told"));
        Step(frames: 2);
        // Unlike the plain sequence above, one marked as a lesson leaves saving allowed while it
        // runs.
        Assert.True(isSaving);
        // With MarkTold the caller hears "told" within two frames, long before the lesson ends.
        // The final check expects a single "told", so the ending must not report it again.
        Assert.Equal(isTaken ? ["told"] : [], _steps);
        Fidget(PlotPointWaits.Patience + 1);
        // A lesson without a gift counts as told even when it merely ran out. With a gift that was
        // not taken, onTold stays silent although the sequence is over.
        AssertOver(isTold ? ["told"] : []);

        IEnumerator Give(IPlotPointDelegate plotPoint)
        {
            if (isTaken)
                plotPoint.MarkTold();
            yield return plotPoint.For(static () => false);
        }
    }

    static PlotPointSequenceData Lesson(params PlotPointAction[] actions) =>
        Authored.With(DataAsset.Create<PlotPointSequenceData>("lesson"), ("_actions", actions.ToList()), ("_isLesson", true));

    [Fact]
    public void Going_where_the_thing_is_done_is_no_giving_up_but_leaving_is()
    {
        screens.ShowScreen(ScreenID.Map);
        Play(new WaitForTimerCrateClosed(), Say("never"));
        screens.ShowScreen(ScreenID.Store);
        Step(frames: 2);
        // Opening the store from the map keeps the wait alive, with taps ignored and the trunk
        // card's error dialogs switched off. Going back to the map ends the lesson without
        // "never", and the switch has to be on again afterwards.
        Assert.Equal((true, false), (story.ignoreTaps, TimerTrunkCard.showErrorDialogs));
        screens.ShowScreen(ScreenID.Map);
        Step(frames: 2);
        AssertOver();
        Assert.True(TimerTrunkCard.showErrorDialogs);
    }

    [Theory]
    [InlineData(typeof(WaitForDialogOpen), null, 30)]
    [InlineData(typeof(WaitForDialogClose), null, 30)]
    [InlineData(typeof(WaitForCharacterReveal), null, 30)]
    [InlineData(typeof(WaitForScreenOpen), null, 30)]
    [InlineData(typeof(MakeUpgradeFree), null, 30)]
    [InlineData(typeof(WaitForOpenCrate), null, 120)]
    [InlineData(typeof(WaitForDialogOpen), 5f, 5)]
    [InlineData(typeof(WaitForGoalComplete), 600f, 600)]
    public void A_wait_that_the_player_lets_run_out_ends_the_lesson(Type wait, float? patience, float seconds)
    {
        screens.inCharacterRevealSequence = true;
        // A null leaves the action its own limit, 30 or 120 seconds in these cases; a number
        // replaces it, so the same WaitForDialogOpen gives up after 5.
        var action = Authored.With((PlotPointAction)Activator.CreateInstance(wait)!, ("_patience", patience));
        Play(action is WaitForScreenOpen ? Authored.With(action, ("_screenId", ScreenID.Store)) : action, Say("never"));
        // With a limit of 30, 29 active seconds pass, then 900 idle ones that must not count, then
        // 2 more active ones. That makes 31, and only then may the lesson end.
        Fidget(seconds - 1);
        // A quarter of an hour without a touch doesn't count.
        Step(100, 9);
        Assert.False(_isOver);
        Fidget(2);
        AssertOver();
        Assert.Empty(errors);
    }

    [Fact]
    public void A_wait_without_a_limit_counts_the_collects_of_its_own_business()
    {
        var cart = new AssetReferenceBusinessData { asset = noodles };
        // A patience of zero means no limit here, not an immediate end. The wait needs three
        // collects, and they have to come from noodles.
        Play(Authored.With(new WaitForCollect(), ("_business", cart), ("_count", 3), ("_patience", 0f)), Say("collected"));
        Step(100, 10);
        Automated(flowers);
        Wait(20);
        Automated(noodles);
        Wait(4);
        // Flowers have run for 20 and noodles for 4, and the wait is still open. Another 9 bring
        // noodles to their third collect.
        Assert.False(_isOver);
        Wait(9);
        Step();
        AssertOver("collected");
    }

    [Fact]
    public void A_reset_in_the_middle_of_a_wait_puts_its_switches_back_and_tells_nobody()
    {
        var repeater = new AssetReferenceRepeaterData { asset = DataAsset.Create<RepeaterData>("cart") };
        Play(Authored.With(new WaitForCollectFromRepeater(), ("_repeater", repeater)));
        Assert.Equal((true, false), Switches());
        Stage.Clear();
        // Clearing the stage restores both static switches, which would otherwise leak into the
        // next game, but doesn't call the sequence's callback.
        Assert.Equal(((false, true), false), (Switches(), _isOver));

        static (bool, bool) Switches() =>
            (RepeaterUtilities.forceCollectFromRepeaterIfConnectionErrors, RepeaterUtilities.showCollectFromRepeaterErrors);
    }

    sealed class Group(params PlotPointAction[] held) : PlotPointGroupAction
    {
        public override IEnumerable<PlotPointAction> subActions => held;
    }

    [Fact]
    public void No_frame_passes_in_a_group_unless_one_of_its_steps_waits()
    {
        Act Tap() => new(plotPoint => plotPoint.WaitForInput());
        // One Step after the first tap has to pass the empty group and play "a", the nested "b"
        // and "c", then stop at the second tap. If groups cost a frame each, "c" would not be
        // there yet.
        Play(Tap(), new Group(), new Group(Say("a"), new Group(Say("b")), Say("c"), Tap(), Say("d")));
        story.HandlePlayerTap();
        Step();
        Assert.Equal(["a", "b", "c"], _steps);
        story.HandlePlayerTap();
        Step();
        AssertOver("a", "b", "c", "d");
    }

    [Fact]
    public void A_wait_that_runs_out_inside_a_group_ends_the_group_too()
    {
        // The limit of 0.1 seconds runs out inside the group. Neither the rest of the group nor
        // the step after it may play, so giving up reaches through the group to the whole
        // sequence.
        Play(new Group(Say("first"), new Act(plotPoint => plotPoint.For(() => false, 0.1f)), Say("never")), Say("never"));
        Step(0.1f, 2);
        AssertOver("first");
    }

    [Fact]
    public void A_group_is_listed_before_what_it_holds()
    {
        PlotPointAction a = Say("a"), b = Say("b"), c = Say("c"), d = Say("d"), inner = new Group(c), outer = new Group(b, inner);
        // Depth first, with each group ahead of its content: outer comes before b, and inner
        // before c.
        Assert.Equal([a, outer, b, inner, c, d], new[] { a, outer, d }.GetFlatActionList());
    }

    [Fact]
    public void Without_a_dialog_the_caller_goes_on()
    {
        AddDialogs();
        Play(Say("never"));
        // The callback has to come and saving must not stay blocked even though no dialog could
        // carry the sequence.
        Assert.True(_isOver && isSaving);
    }

    [Fact]
    public void Lines_are_counted_over_the_sets_of_a_scene()
    {
        var lines = Enumerable.Range(0, 5).Select(_ => new Dialogue()).ToArray();
        DialogueSet Set(params Dialogue[] held) => Authored.With(new DialogueSet(), ("_lines", held.ToList()));
        var scene = Authored.With(new PlotPointSequenceData(),
            ("_actions", new List<PlotPointAction> { Set(lines[..3]), new RemoveDim(), Set(lines[3..]) }));
        Assert.Equal((5, 4, -1),
            (scene.GetTotalDialogActions(), scene.GetDialogActionIndex(lines[3]), scene.GetDialogActionIndex(new Dialogue())));
        // Two sets, one RemoveDim and five lines make 8.
        Assert.Equal(8, scene.actions.GetFlatActionList().Count());
    }

    [Fact]
    public void A_new_group_comes_with_its_first_step_and_both_know_their_sequence()
    {
        var scene = new PlotPointSequenceData();
        var made = new[] { typeof(SceneSetup), typeof(DialogueSet), typeof(Slide) }
            .Select(type => PlotPointAction.Create(type, scene)).ToList().GetFlatActionList().ToList();
        // Three created actions flatten to five, because SceneSetup brings a SetTemplate and
        // DialogueSet a Dialogue, while Slide comes alone.
        Assert.Equal(["SceneSetup", "SetTemplate", "DialogueSet", "Dialogue", "Slide"], made.Select(action => action.GetType().Name));
        Assert.All(made, action => Assert.Same(scene, action.owningData));
    }

    [Fact]
    public void References_are_equal_when_they_name_the_same_thing()
    {
        PlotPointObjectReference[] references =
            [PlotPointCharacterReference.Create("pimbo"), PlotPointCharacterReference.Create("Template"), PlotPointRootReference.Create()];
        // Distinct keeps the first of equal items, so six references shrink to these three only if
        // each clone has the equality and the hash code of its source, and the three differ among
        // themselves.
        Assert.Equal(references, references.Concat(references.Select(reference => reference.Clone())).Distinct());
    }
}
