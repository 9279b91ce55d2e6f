/*
 * Swaps the network for one where nobody answers and checks that the game still starts and that
 * its dialogs can still be left. Each entry of the two lists is a path of buttons, which
 * OpenAndEscape taps in turn before it presses Escape until the game is home again. The list for
 * the hill has to run before LeaveFair and the one for the town after it.
 */
namespace Gildenrow.Tests.Together;

public sealed class NoServerTests : WholeGame
{
    // The taps that lead to a dialog.
    static readonly string[] OnTheHill = ["fair-info", "fair-leave", "video-ad", "cider-add StoreFirstPackCard/buy"];
    static readonly string[] InTown =
    [
        "settings help", "settings credits", "settings sign-in", "settings rate-us", "settings news",
        "settings delete-account", "settings terms", "settings web-shop", "leaderboard", "fair-enter", "pass-button activate buy-premium",
    ];

    static bool isHome => ScreenManager.instance.IsSafeForInterruption();

    [Fact]
    public void A_start_without_the_server_is_one_error_of_the_backend()
    {
        PlayTo(4);
        UseNetwork(new NobodyThere());
        OpenAt(Clock.utcNow.AddHours(1));
        Assert.Single(errors, static error => error.StartsWith("#Backend#"));
    }

    [Fact]
    public void Escape_alone_leads_back_from_every_dialog_when_the_server_has_gone()
    {
        PlayToBusyFair(FairOpens.AddDays(1));
        WaitForFilm();
        UseNetwork(new NobodyThere());
        Play("tap leaderboard\nwait-for BasicDialog\nwait 1\nkey Escape\nwait-gone BasicDialog 1");
        Assert.True(new Monkeys.Hand(Play).GoHome());
        Array.ForEach(OnTheHill, OpenAndEscape);
        LeaveFair();
        Array.ForEach(InTown, OpenAndEscape);
    }

    void OpenAndEscape(string way)
    {
        foreach (var button in way.Split(' '))
        {
            Tap(button);
            Play(1);
        }
        // Waits for a dialog first, because the loop below ends at once while the game still
        // counts as home.
        PlayUntil(static () => !isHome, 5);
        for (var press = 0; press < 6 && !isHome; press++)
            Play("key Escape\nwait 0.6");
        Assert.True(isHome, $"{way} ends at {DialogWatch.shown}.");
    }
}
