/*
 * Leaves a purchase hanging at the till, loses the server and restarts into a boss fight, then
 * brings the server back so that the purchase arrives during the fight. The cider and the till's
 * open transactions are compared twice, in the fight and after another restart.
 */
using Gildenrow.Tests.Monkeys;

namespace Gildenrow.Tests.Together;

/// <summary>A purchase that was left open arrives when the server comes back: in a boss fight, while nothing is saved.</summary>
public sealed class PurchaseInFightTests : WholeGame
{
    static FinaleBossFightDialog? fight => ScreenManager.instance.GetOverlayDialog<FinaleBossFightDialog>();

    void Restart()
    {
        Close();
        OpenAt(Clock.utcNow.AddMinutes(1));
        Play(4);
    }

    [Fact]
    public void It_leaves_the_fight_alone_and_is_paid_once_when_the_game_closes_on_it()
    {
        PlayTo(3);
        OpenAt(Clock.utcNow.AddMinutes(1));
        Play(4);
        // Both are kept from before the purchase: the transport to bring back later, the cider to
        // measure the payment by.
        var (server, cider) = (WebRequest.transport, progress.liquors);
        ((PlayTill)StoreService.instance!.storeController!).hangs = true;
        Play("tap cider-add\nwait 1.5\ntap StoreFirstPackCard/buy\nwait-for sheet-first\ntap sheet-first\nwait 1");
        UseNetwork(new NobodyThere());
        Restart();
        CallTheBoss();
        Tap("boss", "yes");
        // Stops on the way home as soon as the fight's countdown is over.
        Assert.True(new Hand(Play).GoHome(static () => fight is { countdownComplete: true }));

        WebRequest.transport = server;
        ConnectionTester.ForceConnectionTest(static _ => { });
        PlayUntil(() => progress.liquors > cider);
        Play(2);
        // The cider is already there, but the till must still hold the transaction while the fight
        // goes on.
        Assert.Equal(("FinaleBossFightDialog", 1), (DialogWatch.shown, new TillLedger().transactions.Count));
        Restart();
        // Paid twice across the restart, it would be 500 more instead of 250.
        Assert.Equal((cider + 250, 0), (progress.liquors, new TillLedger().transactions.Count));
    }
}
