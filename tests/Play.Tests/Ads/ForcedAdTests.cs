/*
 * Starts the game with a server whose authored files turn on banners or interstitials, and checks
 * what the player then sees. A save is first brought to season 2 with PlayTo; whatever the test
 * authors is written before OpenAt, so that the game meets it as it starts. The shared helpers
 * play the taps and the film.
 */
namespace Gildenrow.Tests.Ads;

/// <summary>Banner and interstitial, which the shipped server leaves off.</summary>
public sealed class ForcedAdTests : WholeGame
{
    [Fact]
    public void A_banner_pushes_the_HUD_down_hides_under_dialogs_and_stays_away_thirty_days_after_a_purchase()
    {
        PlayTo(2);
        Author("player.json", """{"showBannerAds": true}""");
        Author("experiments.json", """
            {"tests": [{"groups": [{"resources": {"BannerAdEligibility": {"isEligible": true, "minimumSeasonRequired": 2}}}]}]}
            """);
        OpenAt(Clock.utcNow);
        // Heights count from the bottom of the screen, so a part's expected centre is the screen's
        // height less its distance from the top, less the shift: 150 with the banner, 0 without.
        void AssertMoved(int down)
        {
            foreach (var (part, fromTop) in new[] { ("top/cash", 64), ("video-ad", 168) })
                Assert.Equal(Screen.size.Y - fromTop - down, Helper.AreaOf(Helper.OnScreen(part).First()).center.Y, 0.5);
        }
        Play("wait-for ad-banner\nwait 0.4");
        AssertMoved(150);
        Play("tap settings\nwait-for SettingsDialog\nwait-gone ad-banner 0\nwait 0.4");
        AssertMoved(0);
        Play("key Escape\nwait-for ad-banner\nwait 0.4\ntap daze-coins-add\nwait 1.5");
        Play("tap coins-500/buy\nwait-for sheet-first\ntap sheet-first");
        Play("wait-for PurchaseSuccessfulDialog\nwait 0.5\nkey Escape\nwait 1");
        Assert.Null(Helper.Named("ad-banner"));

        // The steps add up, since each opening starts from the clock of the one before: 29 days
        // after the purchase the banner is still away, 29 + 2 = 31 days after it is back.
        foreach (var (daysLater, isShown) in new[] { (29, false), (2, true) })
        {
            Close();
            OpenAt(Clock.utcNow.AddDays(daysLater));
            Play(4);
            Assert.Equal(isShown, Helper.Named("ad-banner") != null);
        }
    }

    [Theory]
    [InlineData(true, 1, true)]
    [InlineData(true, 0, false)]
    [InlineData(false, 1, false)]
    public void A_film_follows_the_free_trunk_when_the_server_says_so_and_notices_were_asked_for(bool isOn, int wasAsked, bool follows)
    {
        PlayTo(2);
        if (isOn)
            Author("player.json", """{"showInterstitialAdsMain": true}""");
        Preferences.SetNumber("displayedDialog", wasAsked);
        OpenAt(Clock.utcNow);
        WaitForFilm();
        OpenFreeTrunk();
        Assert.Equal(follows, Projector.instance.isPlaying);
        if (follows)
            WatchFilm();
        // An interstitial isn't counted among the watched reward films, even when it ran to its
        // end.
        Assert.Equal(0, UserData.current!.userStatsState.numberOfVideoAdsWatched);
    }
}
