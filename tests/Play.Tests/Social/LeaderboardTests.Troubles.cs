/*
 * Plays the board and the store against a server that refuses calls or has features switched off.
 * RefuseCrew puts a Refuser in front of the crew's leaderboard calls and records them, while Order
 * changes the server's social switch. The tests then reopen the board or wait, and check what the
 * player sees and whether the server was asked again.
 */
namespace Gildenrow.Tests.Social;

// What the server refuses or has switched off.
public sealed partial class LeaderboardTests
{
    /// <summary>
    /// The Refuser is built on the transport in use at the moment of the call, so call this only
    /// after the game has its network.
    /// </summary>
    static Refuser RefuseCrew(string error, int times)
    {
        var refuser = new Refuser(WebRequest.transport, "leaderboard", error, times);
        UseNetwork(refuser);
        return refuser;
    }

    [Fact]
    public void AFullCrewIsAskedFourTimesASecondApart()
    {
        OpenBoardWith(10);
        // The first four refusals use up one opening of the board and bring the dialog. The other
        // three hit the second try, whose fourth call is answered: 4 + 3 + 1 makes the 8 counted
        // below.
        var refuser = RefuseCrew("BUCKET_FULL", 4 + 3);
        Play("key Escape\nwait 0.4\ntap leaderboard\nwait-for BasicDialog/ok\nwait 0.4\nexpect ok-text Try again");
        Assert.Equal(4, refuser.asked.Count);
        // Each call is paired with the next one, so four calls give three gaps, each of about a
        // second.
        Assert.All(refuser.asked.Zip(refuser.asked.Skip(1)), pair => Assert.InRange((pair.Second - pair.First).TotalSeconds, 0.9, 1.5));
        Play("tap BasicDialog/ok");
        PlayUntil(() => Rows("crew") == 100);
        Assert.Equal((8, null), (refuser.asked.Count, Dialog<BasicDialog>()));
    }

    [Fact]
    public void TheServerCanTakeAwayAvatarsTheCrewsTabAndTheCrew()
    {
        OpenBoardWith(10);
        Play("tap tab-friends");
        Connect();
        FeatureSettings.instance.SetFeature(FeatureSettings.Feature.NonFriendLeaderboardAvatar, false);
        ReopenBoard();
        Assert.Equal(100, Rows("crew"));
        Assert.Empty(Helper.Named("crew")!.GetAllInChildren<LeaderboardAvatar>());

        // The refusal itself is silent. Not shown, the crew is still asked for; switched off, it isn't.
        foreach (var (refusal, isAskedAgain) in ((string, bool)[])[("FEATURE_DRYRUN", true), ("FEATURE_KILLED", false)])
        {
            var refuser = RefuseCrew(refusal, int.MaxValue);
            // The first opening lets the game learn of the refusal. The list is then cleared, so
            // only calls of the second opening count.
            ReopenBoard();
            refuser.asked.Clear();
            ReopenBoard();
            // The friends' board keeps its six rows, whatever happens to the crew's.
            Assert.Equal((isAskedAgain, 6, null), (refuser.asked.Count > 0, Rows("friends"), Dialog<BasicDialog>()));
            Assert.False(Helper.Named("tab-crew")!.Get<LeaderboardTab>()!.isEnabled);
        }

        void ReopenBoard() => Play("key Escape\nwait 0.4\ntap leaderboard\nwait 1");
    }

    [Fact]
    public void TheUnifiedBoardRanksOnlyTheCrewAndFollowsTheLogIn()
    {
        OpenBoardWith(10);
        Assert.Equal((100, 100), Ask());
        Play("tap tab-friends");
        Connect();
        // The five friends are listed without being ranked, so the list grows from 100 to 105 and
        // the ranked count stays.
        Assert.Equal((105, 100), Ask());
        FacebookConnectService.instance.LogOut();
        Assert.Equal((100, 100), Ask());

        (int listed, int ranked) Ask()
        {
            LeaderboardResults board = default;
            UnifiedLeaderboardService.instance.RequestLeaderboardEntries((_, found) => board = found, null, LeaderboardDateTargets.UtcNow);
            // The answer must not arrive within the call itself, so a caller can't count on
            // results right after asking.
            Assert.False(board.HasResults());
            PlayUntil(() => board.HasResults());
            Assert.Equal(Enumerable.Range(1, 100), board.entries.Select(entry => entry.rank).Where(rank => rank > 0));
            // A Facebook player carries rank -1, which is why the check above filters for ranks
            // over 0 before it expects 1 to 100 in order.
            Assert.All(board.entries, entry => Assert.Equal(entry.player is AbstractFacebookPlayer, entry.rank == -1));

            var (crew, own) = (GlobalLeaderboardService.Instance, (AbstractPlayer?)null);
            crew.StartRoutine(crew.GetPlayer(found => own = found, static _ => { }));
            PlayUntil(() => own != null);
            // Both services must hand out the very same player object, not just an equal one.
            Assert.Same(board.activeEntry.player, own);
            return (board.entries.Count, board.numberOfRankedEntries);
        }
    }

    [Fact]
    public void TheStoreConnectsOnceTheNetworkIsOnAgain()
    {
        PlayTo(3);
        // Switched off before the game opens, so the network isn't initialized when the store's
        // button is tapped.
        Order("social", "off");
        OpenAt(Clock.utcNow.AddMinutes(1));
        var coins = player.dazeVodaz;
        Play("tap store\nwait 0.5");
        ScreenManager.instance.storeScreen!.ScrollToFrame(Helper.Named("store-connect")!);
        Play("wait 1.5\ntap store-connect\nwait 0.5");
        Play($"expect content {(string)FacebookFriendsConfigurationData.main.facebookNotAvailableBody}\nkey Escape\nwait 0.4");
        // Counts the one expected error and takes it out in the same step, so that the list can be
        // checked for emptiness at the end.
        Assert.Equal(1, errors.RemoveAll(error => error.Contains("not initialized")));

        Order("social", "on");
        var terms = DataManager.instance.coreConfigurationData.tosVersion;
        // The older terms come first: with them the network stays off even after 20 seconds, and
        // only the current version lets it start.
        foreach (var accepted in (int[])[terms - 1, terms])
        {
            player.UpdateTosVersionViewed(accepted);
            SleepUntil(Clock.utcNow.AddSeconds(20));
            Assert.Equal(accepted == terms, FacebookConnectService.instance.network.isInitialized);
        }
        Play("tap store-connect");
        Connect();
        PlayUntil(() => Rows("friends") == 6);
        // Connecting pays 5 coins, and the button that offered it is gone.
        Assert.Equal((coins + 5, null), (player.dazeVodaz, Helper.Named("store-connect")));
        Assert.Empty(errors);
    }
}
