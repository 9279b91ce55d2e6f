/*
 * Closes the game at different moments of two introductions, that of a new season and that of the
 * fair, and checks what the next opening shows. A closing before the end must bring the
 * introduction back. Only the last closing comes after the fair's story was played through, and
 * then entering must stay silent.
 */
using Gildenrow.Tests.Monkeys;

namespace Gildenrow.Tests.Restarts;

/// <summary>The story that begins a season or the fair comes again until it was told to its end.</summary>
public sealed class IntroductionTests : WholeGame
{
    static bool isTold => PlotPointDialog.activePlotPointCount > 0;

    [Fact]
    public void A_game_closed_during_an_introduction_tells_it_again()
    {
        PlayTo(4);
        OpenAt(FairOpens.AddHours(1));
        CallTheBoss();
        Tap("boss", "yes");
        Assert.True(new Hand(Play).GoHome(static () => Dialog<NewSeasonDialog>() != null));
        CloseAndOpen();
        PlayUntil(static () => Dialog<NewSeasonDialog>() != null);
        Play("wait 1\ntap go");
        PlayUntil(static () => isTold);
        CloseAndOpen();
        PlayUntil(static () => Dialog<NewSeasonDialog>() != null);
        Settle();

        Tap("fair-enter", "start");
        CloseAndOpen();
        Settle();
        Tap("fair-enter", "start");
        PlayUntil(static () => isTold);
        Settle();

        CloseAndOpen();
        Settle();
        Tap("fair-enter", "start");
        // The story gets three seconds to begin, since an assert right after the tap could pass
        // too early.
        Play(3);
        Assert.False(isTold);
        Assert.Equal((4, true), (player.permanentUserDataProgress!.seasonIndex, IsAtFair()));
    }

    void CloseAndOpen()
    {
        Close();
        OpenGame();
    }
}
