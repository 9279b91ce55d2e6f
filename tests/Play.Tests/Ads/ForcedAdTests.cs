using System.Net.Http;
using System.Threading;
using Gildenrow.Tests.Services;

namespace Gildenrow.Tests.Ads;

/// <summary>Banner and interstitial, which the shipped server leaves off.</summary>
public sealed class ForcedAdTests : LaterGame
{
    // The game's own server, with one thing changed in its replies.
    sealed class Rewritten(HttpMessageInvoker server, string shipped, string switchedOn) : HttpMessageHandler
    {
        protected override async System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(HttpRequestMessage request,
            CancellationToken cancel)
        {
            var reply = await server.SendAsync(request, cancel).ConfigureAwait(false);
            if (request.Method != HttpMethod.Post)
                return reply;
            var text = await reply.Content.ReadAsStringAsync(cancel).ConfigureAwait(false);
            reply.Content = new StringContent(text.Replace(shipped, switchedOn));
            return reply;
        }
    }

    static void SwitchOn(string key) => UseNetwork(new Rewritten(WebRequest.transport, $"\"{key}\":false", $"\"{key}\":true"));

    void OpenFreeTrunk()
    {
        UserData.current!.lastCrateCollectTime = DateTime.MinValue;
        Run("tap store\nwait 0.3");
        ScreenManager.instance.storeScreen!.ScrollToTrunkList(0, CrateType.Timer);
        Run("wait 1\ntap season-timer/open\nwait-for crowbar\nwait 1\ndrag 900 1100 950 700\nwait 2");
        while (Dialog<CrateDialog>() != null)
            Run("key Escape\nwait 0.2");
    }

    [Theory]
    [InlineData(true, 1, true)]
    [InlineData(true, 0, false)]
    [InlineData(false, 1, false)]
    public void A_film_follows_the_free_trunk_when_the_server_says_so_and_notices_were_asked_for(bool isOn, int wasAsked, bool follows)
    {
        PlayTo(2);
        if (isOn)
            SwitchOn("showInterstitialAdsMain");
        Preferences.SetNumber("displayedDialog", wasAsked);
        OpenAt(Clock.utcNow);
        WaitForFilm();
        OpenFreeTrunk();
        Assert.Equal(follows, Projector.instance.isPlaying);
        if (follows)
            WatchFilm();
        Assert.Equal(0, UserData.current!.userStatsState.numberOfVideoAdsWatched);
    }
}
