/*
 * Checks the sheet that asks the player something: requests queue up, a judge may refuse an
 * answer, and a reset drops what is left. Noting makes buttons that write what they were given
 * into _answers, which the tests compare at the end.
 */
namespace Gildenrow.Tests;

public sealed class SheetTests : WholeGame
{
    readonly List<string> _answers = [];

    /// <summary>
    /// Records the label, the typed text and the switches. Without text and switches only the label
    /// is left after trimming.
    /// </summary>
    SheetButton Noting(string label) =>
        new(label, answer => _answers.Add($"{label} {answer.text} {string.Join(',', answer.switches)}".Trim()));

    [Fact]
    public void The_terms_can_be_read_on_the_loading_screen_without_a_server()
    {
        UseNetwork(new NobodyThere());
        OpenGame();
        Play("wait-for accept 30\nwait 2");
        Play("tap terms-text\nwait-for sheet-no\nexpect sheet-title Terms of use");
        // No free point means that the sheet covers the accept button completely.
        Assert.Null(Helper.FreePoint(Helper.Named("accept")!));

        Play("wait 0.5\nscroll sheet-window -3\nwait 1");
        Assert.InRange(Helper.Named("sheet-window")!.Get<ScrollView>()!.verticalPosition, 0, 0.9f);
        Play("tap sheet-no\nwait-gone sheet-no\ntap accept");
    }

    [Fact]
    public void Requests_take_turns_and_the_back_key_reaches_nothing_beneath()
    {
        PlayFirstStart();
        Play("wait 2\ntap settings\nwait 1");
        var withdrawn = new SheetContent("Never", "", Noting("never"));
        Sheet.Show(new SheetContent("First", "", Noting("no"))
        {
            buttons = [Noting("yes") with { judge = static (answer, say) => say(answer.text == "" ? "Type something." : null) }],
            switches = [("one", true), ("two", true)],
            field = ("", "", 4),
        });
        Sheet.Show(withdrawn);
        Sheet.Show(new SheetContent("Second", "", Noting("no")));
        // Withdrawn while it still waits behind the first, so it must neither show nor answer.
        Sheet.Withdraw(withdrawn);

        Play("""
            wait 0.1
            tap sheet-first
            expect sheet-refusal Type something.
            tap sheet-switch-2
            tap sheet-field
            type ABCDEF
            tap sheet-first
            expect sheet-title Second
            key Escape
            wait-gone sheet-no
            wait 1
            """);
        // The field takes 4 signs, so ABCDEF becomes ABCD, and the tap turned the second switch
        // off. The refused first try leaves no entry, and Escape on the second sheet counts as its
        // no.
        Assert.Equal(["yes ABCD True,False", "no"], _answers);
        Assert.NotNull(ScreenManager.instance.GetDialog<SettingsDialog>());
    }

    [Fact]
    public void The_last_refusal_is_out_of_sight_while_the_next_answer_is_judged()
    {
        PlayFirstStart();
        Action<string?> say = null!;
        // The judge only keeps the callback, so the test decides when the answer comes and can
        // look at the sheet in between.
        Sheet.Show(new SheetContent("Code", "", Noting("no")) { buttons = [Noting("yes") with { judge = (_, answer) => say = answer }] });
        (float, float) Seen() => (Helper.Named("sheet-refusal")!.Get<Text>()!.colour.a, Helper.Named("sheet-panel")!.placement.size.Y);

        Play("wait 0.5\ntap sheet-first");
        say("Nobody knows it.");
        Play(0.1f);
        var (_, height) = Seen();
        Play("tap sheet-first\nwait 0.1");
        // The refusal turns invisible but keeps its room, so the panel doesn't change its height
        // while the answer is judged.
        Assert.Equal((0, height), Seen());
        say("Nobody knows it.");
        Play(0.1f);
        Assert.Equal((1, height), Seen());
    }

    [Fact]
    public void A_reset_drops_it_without_an_answer()
    {
        PlayFirstStart();
        Sheet.Show(new SheetContent("Left over", "", Noting("no")));
        // The reset removes the sheet without calling its no button, so no answer may be noted.
        BaseGameController.instance.ResetGame();
        Play(1);
        Assert.Null(Sheet.shown);
        Assert.Empty(_answers);
    }
}
