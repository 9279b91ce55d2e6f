/*
 * Holds back the server's answer to a tap, moves the player from the street to the fair, and then
 * lets the answer come. What was asked for on one street must not be paid or opened on the other.
 * The constructor opens the game first, because the sleeper wraps the transport in use by then;
 * each test switches to it just before the tap.
 */
namespace Gildenrow.Tests.Together;

/// <summary>The player taps, and is elsewhere when the server answers.</summary>
public sealed class LateAnswerTests : WholeGame
{
    readonly Sleeper _sleeper;

    public LateAnswerTests()
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        _sleeper = new(WebRequest.transport, static request => request.RequestUri!.AbsolutePath.EndsWith("/time"));
    }

    [Fact]
    public void A_helpers_gift_waits_on_its_own_street()
    {
        progress.AddRepeater(new Repeater(Person("orrins-cart")), false, "", "");
        Play("wait 1\nscroll -40\nwait-for collector-1/collect");
        var cider = progress.liquors;
        UseNetwork(_sleeper);
        Play("tap collector-1/collect\nscroll 40");
        EnterFair();
        // The same property now reads the fair's progress, so this is another number than the one
        // counted on the street.
        var punch = progress.liquors;
        _sleeper.Wake();
        Play(1);
        Assert.Equal(punch, progress.liquors);

        LeaveFair();
        Assert.Equal(cider, progress.liquors);
        Play("scroll -40\nwait 1\ntap collector-1/collect\nwait 2");
        // The gift was not used up by the late answer: it can be collected again, and pays its 15
        // once.
        Assert.Equal(cider + 15, progress.liquors);
    }

    [Fact]
    public void The_free_trunk_waits_in_the_store()
    {
        Play("tap store\nwait 0.3");
        ScreenManager.instance.storeScreen!.ScrollToTrunkList(0, CrateType.Timer);
        Play(1);
        UseNetwork(_sleeper);
        Play("tap season-timer/open\nkey Escape\nwait 1");
        EnterFair();
        _sleeper.Wake();
        Play(1);
        Assert.Null(Dialog<CrateDialog>());
    }
}
