/*
 * Lets a running game find a reason to start afresh, once by the server's order and once because
 * the server is back after a start without it. In both cases the dialog must appear only at the
 * right time, the restart must really happen, and the currency set beforehand must still be there.
 */
namespace Gildenrow.Tests.Restarts;

/// <summary>A running game learns that it has to start afresh.</summary>
public sealed class RestartOfferTests : WholeGame
{
    [Theory]
    [InlineData("tap ok")]
    [InlineData("key Escape")]
    public void A_forced_reload_waits_for_a_free_street_and_loses_nothing(string answer)
    {
        PlayFirstStart();
        player.idleCurrency = 4321;
        Play(62);
        Tap("settings");
        Order("reboot");
        // The settings stay open all this time, so the order must be held back until Escape frees
        // the street.
        Play(65);
        Assert.Null(Dialog<BasicDialog>());

        Play("key Escape");
        PlayUntil(() => Dialog<BasicDialog>() != null);
        Play($"wait 0.5\n{answer}");
        // Waits for the old game to go. Without this, the wait for the street could be met by the
        // game that is still running.
        PlayUntil(() => BaseGameController.current is not { isInitialized: true });
        PlayUntil(IsOnTheStreet);
        Assert.Equal(4321, player.idleCurrency);
        // A second dialog within this time would mean that the order is still in force after the
        // restart.
        Play(65);
        Assert.Null(Dialog<BasicDialog>());
    }

    [Fact]
    public void Who_started_without_the_account_is_offered_a_restart_once_the_server_is_back()
    {
        PlayFirstStart();
        SignInAnew();
        Close();
        var server = WebRequest.transport;
        UseNetwork(new NobodyThere());
        OpenGame();
        PlayUntil(IsOnTheStreet);
        player.idleCurrency = 4321;
        Play(30);
        Assert.Null(Dialog<YesNoDialog>());

        // Putting back the transport kept above is all that changes, so the offer must come from
        // the running game noticing the server.
        WebRequest.transport = server;
        PlayUntil(() => Dialog<YesNoDialog>() != null, 60);
        Play("wait 0.5\ntap yes");
        PlayUntil(() => BaseGameController.current is not { isInitialized: true });
        PlayUntil(IsOnTheStreet);
        Assert.Equal((4321, false), (player.idleCurrency, GenericStore.instance.blockRemoteDataSave));
    }
}
