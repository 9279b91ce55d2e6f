namespace Gildenrow.Tests.PlotPoints;

/// <summary>However a sequence goes, its caller is told and the game can be saved again.</summary>
public sealed class SequenceRunTests : ScreenTest
{
    readonly List<string> _steps = [];
    bool _isOver;

    public SequenceRunTests() => Authored.With(DataManager.instance, ("_dialogTemplateMap", new Dictionary<string, AssetReferenceTemplate>
    {
        ["plotpointdialog"] = new() { asset = new Template("PlotPointDialog", """
            <object><PlotPointDialog dialogGroup="story" tapArea="go-on" templateHolder="story"/>
              <object id="story"><OpacityGroup/><object id="go-on"><Box/><Button click="HandlePlayerTap"/></object></object>
            </object>
            """) },
    }));

    sealed class Act(Func<IPlotPointDelegate, IEnumerator> play) : PlotPointAction
    {
        public override IEnumerator Perform(IPlotPointDelegate plotPoint) => play(plotPoint);
    }

    Act Say(string what) => new(_ => Note(what));

    IEnumerator Note(string what)
    {
        _steps.Add(what);
        yield break;
    }

    static IEnumerator Fail()
    {
        yield return null;
        throw new InvalidOperationException("on purpose");
    }

    static bool isSaving => !BaseGameController.instance.settings.blockSaving;
    static PlotPointDialog story => ScreenManager.instance.GetDialog<PlotPointDialog>()!;

    void Play(params PlotPointAction[] actions)
    {
        PlotPointDialog.ShowOverlaySequence(
            Authored.With(DataAsset.Create<PlotPointSequenceData>("test"), ("_actions", actions.ToList())), null, () => _isOver = true);
        Step(0.1f, 4);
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
        Assert.Equal(2, errors.Count);
    }

    [Fact]
    public void A_tap_goes_on_and_nothing_is_saved_meanwhile()
    {
        Play(new Act(plotPoint => plotPoint.WaitForInput()), Say("read"));
        Assert.Equal((1, false, false), (PlotPointDialog.activePlotPointCount, isSaving, _isOver));
        story.HandlePlayerTap();
        Step();
        AssertOver("read");
    }

    [Fact]
    public void Closed_from_outside_it_is_over_as_well()
    {
        Play(new Act(plotPoint => plotPoint.WaitForInput()), Say("never"));
        screens.CloseAllDialogs();
        Step();
        AssertOver();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_does_something_else_has_ended_the_lesson(bool leaves)
    {
        screens.ShowScreen(ScreenID.Map);
        Play(new Act(plotPoint => plotPoint.ForPlayer(() => false)), Say("never"));
        Assert.True(story.ignoreTaps);
        if (leaves)
            screens.ShowScreen(ScreenID.Store);
        Step(leaves ? 0.1f : PlotPointWaits.PlayersPatience, 2);
        AssertOver();
    }

    [Fact]
    public void Without_a_dialog_the_caller_goes_on()
    {
        AddDialogs();
        Play(Say("never"));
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
        Assert.Equal(8, scene.actions.GetFlatActionList().Count());
    }
}
