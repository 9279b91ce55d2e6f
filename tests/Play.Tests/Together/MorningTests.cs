/*
 * Plays the game up to a saved street, lets hours or weeks go by and checks which dialogs then
 * open by themselves. Time passes either in a running game, through Sleep, or between Close and
 * ComeBack. The tests play through a DialogWatch, which is built on the base class's Play, and
 * afterwards read its lists of opened dialogs and intrusions.
 */
using Gildenrow.Tests.Monkeys;

namespace Gildenrow.Tests.Together;

/// <summary>After weeks away everything wants to open at once: one dialog at a time, each closable, none twice.</summary>
public sealed class MorningTests : WholeGame
{
    const double Hour = 3600;

    readonly DialogWatch _watch;

    public MorningTests() => _watch = new(Play);

    /// <summary>
    /// The clock moves between pause and resume, so the game meets the whole gap at once when it
    /// wakes. What opens then is played through the watch.
    /// </summary>
    void Sleep(double hours)
    {
        Stage.Pause(true);
        clock.Advance(hours * Hour);
        Stage.Pause(false);
        _watch.Play(2);
    }

    /// <summary>
    /// The first business collects by itself here, so that time away earns something for the
    /// welcome to tell of.
    /// </summary>
    void OpenCollectingStreet()
    {
        PlayTo(2);
        OpenAt(Clock.utcNow);
        player.idleCurrency = 1e6;
        player.businesses![0].PurchaseAutoCollect();
        Settle();
    }

    [Theory]
    [InlineData(true, "")]
    [InlineData(false, "")]
    [InlineData(false, "tap store\nwait 0.5\ntap settings")]
    public void Three_weeks_after_an_evening_at_the_fair(bool isRestart, string leftOpen)
    {
        PlayToBusyFair(FairOpens.AddDays(8));
        Order("offers", "on");
        Author("news.json", """
            {"news": [{"newsId": 12, "forceView": true, "body": "Extra!", "imageUrl": "pimbo", "urlText": "", "url": ""}]}
            """);
        Play(leftOpen + "\nwait 0.5");
        if (isRestart)
        {
            Close();
            ComeBack(23 * 24);
        }
        else
        {
            Sleep(23 * 24);
        }
        // The second round gives a dialog that was already put away the chance to come back.
        for (var round = 0; round < 2; round++)
        {
            _watch.Play(3);
            Assert.True(new Hand(_watch.Play).GoHome());
        }

        Assert.Empty(_watch.intrusions);
        // Sorted by name, so the order of opening isn't checked. The loading dialog may appear or
        // not.
        Assert.Equal(["DailyLoginRewardDialog", "NewsDialog", "WeekendPromoDialog", "WelcomeBackDialogWithAd"],
            _watch.opened.Except(["EventLoadingDialog"]).Order());
        // Except has already dropped repeats above, so a dialog that opened twice shows only here.
        Assert.Distinct(_watch.opened);
        Assert.False(IsAtFair());
        Assert.Empty(errors);
    }

    [Fact]
    public void An_update_with_more_seasons()
    {
        OpenCollectingStreet();
        // As an older version has left it, whose last season this was.
        progress.isLastSeason = true;
        Close();
        ComeBack(20);
        for (var round = 0; round < 2; round++)
        {
            _watch.Play(3);
            Assert.True(new Hand(_watch.Play).GoHome());
        }
        Assert.Empty(_watch.intrusions);
        Assert.Single(_watch.opened, "NewSeasonDialog");
        Assert.Empty(errors);
    }

    [Fact]
    public void The_welcome_waits_behind_an_open_dialog_and_tells_of_both_sleeps()
    {
        OpenCollectingStreet();
        Tap("settings");
        var cash = player.idleCurrency;
        Sleep(2);
        Sleep(3);
        Assert.Equal("SettingsDialog", DialogWatch.shown);

        Play("key Escape\nwait 0.5");
        Assert.Equal("WelcomeBackDialogWithAd", DialogWatch.shown);
        // Nearly all that was gained since before the first sleep must be in the welcome. With the
        // last sleep alone it would be about 3 of 5 hours, or 0.6.
        Assert.InRange(player.idleCurrencyWhileAway / (player.idleCurrency - cash), 0.99, 1);
        Play("expect WelcomeBackDialogWithAd/time 5H : 0M");
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(6, 1)]
    public void A_restart_is_paid_but_welcomed_only_after_five_minutes(int minutes, int welcomes)
    {
        OpenCollectingStreet();
        var cash = player.idleCurrency;
        Close();
        ComeBack(minutes / 60.0);
        // Either end will do, as the one-minute case reaches the street without a welcome.
        PlayUntil(() => IsOnTheStreet() || Dialog<WelcomeBackDialog>() != null);
        Assert.Equal(welcomes, ScreenManager.instance.GetDialogs().Count);
        Assert.True(player.idleCurrency >= cash + player.idleCurrencyWhileAway && player.idleCurrencyWhileAway > 0);
    }
}
