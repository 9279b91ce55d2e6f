namespace Gildenrow.Tests.Together;

public sealed class NoServerTests : WholeGame
{
    // The taps that lead to a dialog from the hill.
    static readonly string[] Ways =
    [
        "settings", "settings help", "settings credits", "settings sign-in", "settings rate-us", "settings news", "leaderboard",
        "video-ad", "fair-leave", "fair-info", "profile", "cider-add StoreFirstPackCard/buy",
    ];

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
        foreach (var way in Ways)
        {
            foreach (var button in way.Split(' '))
            {
                Tap(button);
                Play(1);
            }
            Assert.False(ScreenManager.instance.IsSafeForInterruption(), $"Nothing opens by {way}.");
            for (var press = 0; press < 5 && !ScreenManager.instance.IsSafeForInterruption(); press++)
                Play("key Escape\nwait 0.6");
            Assert.True(ScreenManager.instance.IsSafeForInterruption(), $"{way} ends at {DialogWatch.shown}.");
        }
    }
}
