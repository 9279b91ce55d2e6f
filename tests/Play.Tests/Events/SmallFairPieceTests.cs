/*
 * Builds single pieces for the fair from small templates and checks them inside a running game.
 * The first two tests open a street, make one piece with MakePiece and drive it through its own
 * methods or by a tap. The last one makes objects for two content modes and goes to the fair and
 * back with EnterFair and LeaveFair. Where a piece needs frames to answer, Play runs between the
 * change and its check.
 */
namespace Gildenrow.Tests.Events;

/// <summary>Pieces for the fair that no screen uses yet, each on a template of its own.</summary>
public sealed class SmallFairPieceTests : WholeGame
{
    /// <summary>
    /// The rules under "any" hold in whatever state the graph is, so the number in State alone
    /// decides: 2 leads to Complete from Incomplete as well as from Active.
    /// </summary>
    const string NotchStates = """
        {
          "start": "Incomplete",
          "any": [
            {"to": "Incomplete", "trigger": "Update", "when": {"State": 0}},
            {"to": "Active", "trigger": "Update", "when": {"State": 1}},
            {"to": "Complete", "trigger": "Update", "when": {"State": 2}}
          ],
          "states": {"Incomplete": {}, "Active": {}, "Complete": {}}
        }
        """;

    [Fact]
    public void A_notch_shows_its_amount_and_keeps_its_state_while_it_is_hidden()
    {
        OpenNewStreet();
        var notch = MakePiece<MilestoneNotch>("""
            <object id="it">
              <MilestoneNotch _targetIcon="icon" _notchImage="icon" _targetCountDisplay="it" _animator="it"/><Animator/><Text/>
              <object id="icon"><Image/></object>
            </object>
            """);
        var animator = notch.Get<Animator>()!;
        animator.controller = AnimatorController.Parse("notch", NotchStates);
        notch.Setup(null, 2_500_000);
        // The amount is cut to whole millions: 2,500,000 is shown as 2M, not rounded up to 3M.
        Assert.Equal("2M", notch.Get<Text>()!.text);

        notch.SetState(MilestoneNotch.State.Active, skipTransitions: true);
        Assert.Equal("Active", animator.currentState);
        notch.SetState(MilestoneNotch.State.Complete, skipTransitions: false);
        Play(0.1f);
        Assert.Equal("Complete", animator.currentState);

        // The graph starts at Incomplete, so a notch that forgot its state while hidden would show
        // that instead of Complete.
        notch.sceneObject.SetActive(false);
        notch.sceneObject.SetActive(true);
        Play(0.1f);
        Assert.Equal("Complete", animator.currentState);
    }

    [Fact]
    public void The_button_of_a_finished_fair_has_its_label_and_passes_a_tap_on()
    {
        OpenNewStreet();
        var button = MakePiece<EventCompleteButton>("""
            <object id="it" size="200 100"><EventCompleteButton _eventCompleteText="it"/><Button/><Box/><Text/></object>
            """);
        var taps = 0;
        button.Initialize(() => taps++);
        Play("wait 0.1\ntap piece(Clone)");
        Assert.Equal(("Presents!", 1), (button.Get<Text>()!.text, taps));
    }

    [Fact]
    public void An_object_of_the_town_leaves_for_the_fair_and_comes_back_by_itself()
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        var (town, hill) = (ActiveIn("Permanent"), ActiveIn("TimeLimitedEvent"));
        // A third object, made and destroyed at once, must not disturb the two that stay.
        ActiveIn("Permanent").Destroy();
        Play(0.1f);
        Assert.Equal((true, false), (town.activeSelf, hill.activeSelf));
        EnterFair();
        Assert.Equal((false, true), (town.activeSelf, hill.activeSelf));
        LeaveFair();
        Assert.Equal((true, false), (town.activeSelf, hill.activeSelf));

        static SceneObject ActiveIn(string content) =>
            MakePiece<ContentDependantActivator>($"""<object><ContentDependantActivator activeContentModes="{content}"/></object>""")
                .sceneObject;
    }
}
