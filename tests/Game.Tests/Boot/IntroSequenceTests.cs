/*
 * Plays an intro of two panels and checks when the back key may move it on. `Begin` builds the
 * sequence from authored fields and starts it, `PressBack` sends the key and runs a step so that
 * it is noticed, and the children of `_panels` show which panel stands.
 */
namespace Gildenrow.Tests.Boot;

public sealed class IntroSequenceTests : GameTest
{
    readonly SceneObject _panels = new("panels"), _next = new("next");

    static AssetReferenceIntroSequenceData Panel(string name) => new()
    {
        asset = Authored.With(DataAsset.Create<IntroSequenceData>(name),
            ("_panelTemplate", new AssetReferenceTemplate { asset = new Template(name, "<object/>") })),
    };

    IntroSequence Begin()
    {
        // Comes before `Authored.With`, which looks fields up through `AuthoredTypes`.
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        var intro = new SceneObject("Intro").Add<IntroSequence>(made => Authored.With(made, ("_sequenceContainer", _panels),
            ("_nextButtonContainer", _next), ("_nextButtonTransform", _next.placement),
            ("_sequenceClips", new[] { Panel("first"), Panel("second") })));
        intro.BeginSequence();
        return intro;
    }

    void PressBack()
    {
        Input.Press(Key.Escape);
        Step();
    }

    [Fact]
    public void Each_panel_stands_a_moment_before_the_next_one_can_be_asked_for()
    {
        var intro = Begin();
        // Pressed too early, so the first panel has to stay.
        PressBack();
        Assert.Equal(["first(Clone)"], _panels.children.Select(panel => panel.name));
        Step(frames: 10);
        Assert.True(_next.activeSelf);

        // A picture is taken while the button would appear: it waits for both.
        PressBack();
        Assert.Equal(["second(Clone)"], _panels.children.Select(panel => panel.name));
        intro.SetNextButtonActive(false, this);
        Step(frames: 12);
        Assert.False(_next.activeSelf);
        // The panel's own wait ran out during the twelve frames, so releasing the button shows it
        // at once, without another step.
        intro.SetNextButtonActive(true, this);
        Assert.True(_next.activeSelf);
        PressBack();
        Assert.True(intro.isFinished);
        Assert.Empty(_panels.children);
    }
}
