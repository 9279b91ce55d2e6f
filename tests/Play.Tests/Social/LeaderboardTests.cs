/*
 * Plays the leaderboard, its friends' tab, the pictures to share and the blocker for failed saves
 * through the whole game, by scripts of taps and waits. Most board tests begin with OpenBoardWith,
 * whose tickets decide the rank, and may go on to Connect for the friends. For the rewards, the
 * game is closed and opened after the fair's end; CollectMilestones has to come before
 * AwaitResults, since the results follow the presents. Clock times and coins are compared across
 * such restarts.
 */
using System.IO;

namespace Gildenrow.Tests.Social;

public sealed partial class LeaderboardTests : WholeGame
{
    static EventSummaryState summary => player.eventSummaryState;
    static EventGameState state => EventService.instance.currentState;
    /// <summary>
    /// A board that isn't on the stage counts as 0 rows, so this can be polled while the board is
    /// still opening.
    /// </summary>
    static int Rows(string board) => Helper.Named(board)?.Get<LeaderboardScroller>()!.count ?? 0;

    /// <summary>
    /// Returns once all 100 crew rows are there and the introduction has been seen, so a caller can
    /// tap right away. The tests use 1e15 tickets for a paid rank and 10 for one past the last
    /// tier.
    /// </summary>
    void OpenBoardWith(double tickets)
    {
        PlayToFair();
        UserDataService.instance.AddIdleCurrency(tickets);
        Play(1);
        Settle();
        Play("tap leaderboard\nwait-for crew");
        ReadOn(() => player.hasSeenRewardedLeaderboardFTUE && Rows("crew") == 100);
        Play("wait 1.2\nexpect tab-crew-text Crew #1");
    }

    /// <summary>
    /// Needs a screen with a connect button on its way. The switches are script lines put before
    /// the confirming tap, so they must end with a line break of their own.
    /// </summary>
    void Connect(string switches = "")
    {
        Play("wait-for connect\nwait 0.4");
        Play($"tap connect\nwait-for sheet-first\nwait 0.4\n{switches}tap sheet-first");
        Play("wait-for connect\nwait 0.4\nexpect connect-text Thank you!\ntap connect\nwait 0.4");
    }

    void CollectMilestones()
    {
        Play("wait-for fair-presents\ntap fair-presents\nwait 4");
        // The friends' gift may have come meanwhile.
        Dialog<BaseCreditDialog>()?.Close();
        Play("wait 0.3\ntap collect-all");
        Assert.True(summary.hasCollectedRewards);
    }

    void AwaitResults()
    {
        // Each turn presses back on the topmost dialog and plays 0.3 seconds, so the search gives
        // up after 400 turns or 120 seconds. Giving up doesn't fail by itself; the wait for the
        // rows below does.
        for (var left = 400; left > 0 && Dialog<EventResultsLeaderboardDialog>() == null; left--)
        {
            ScreenManager.instance.GetDialogs().LastOrDefault()?.HandleBackButtonPressed();
            Play(0.3f);
        }
        PlayUntil(() => Rows("crew") == 100);
        Play(1.2f);
    }

    [Fact]
    public void AnAvatarOnTheBoardOpensTheStatsAndOnesOwnTheProfile()
    {
        OpenBoardWith(1e15);
        // Avatars without a free point to touch are dropped by OfType. Of the rest, the one with
        // the second largest Y is taken.
        var rival = Helper.Named("crew-list")!.GetAllInChildren<LeaderboardAvatar>().Select(avatar => Helper.FreePoint(avatar.sceneObject))
            .OfType<System.Numerics.Vector2>().OrderByDescending(point => point.Y).ElementAt(1);
        Play($"tap {rival.X:0} {rival.Y:0}\nwait-for playing-since\nwait 0.5");
        Assert.NotEqual("---", Helper.Named("people-owned")!.Get<Text>()!.text);
        Play("key Escape\nwait 0.4\ntap edit-avatar\nwait-for avatar-juna\nwait 0.5\ntap avatar-juna\nkey Escape\nwait 0.5");
        Assert.Equal("juna", AvatarService.instance.GetEquippedAvatarId());
        Assert.Contains(Stage.FindAll<LeaderboardAvatar>(),
            avatar => avatar.GetInChildren<AvatarIconDisplay>()?.GetAvatarData()?.avatarId == "juna");
    }

    [Fact]
    public void Who_is_last_stands_on_the_board_once()
    {
        OpenBoardWith(0);
        Play("key Escape");
        SleepUntil(Clock.utcNow.AddDays(3));
        Settle();
        Play("tap leaderboard\nwait 3");
        // Counts only texts that are active, so a hidden spare row with the same name doesn't
        // disturb the result.
        Assert.Single(Helper.Named("crew")!.GetAllInChildren<Text>(), static text => text.text == "Me" && text.isActiveAndEnabled);
    }

    [Fact]
    public void ARankIsWonAtTheFairAndPaidOnce()
    {
        // Set before the game opens, because the board names the closing time in local time: 12:00
        // UTC is 17:30 in Kolkata.
        LiveIn("Asia/Kolkata");
        OpenBoardWith(1e15);
        Play("tap rewards\nwait-for subtitle\nwait 0.5\nexpect subtitle The best 50 of your crew win something! What counts is your rank on Monday, 17:30.");
        Play("key Escape\nwait 0.4\ntap tab-friends");
        var coins = player.dazeVodaz;
        Connect();
        Assert.Equal(coins + 5, player.dazeVodaz);
        PlayUntil(() => Rows("friends") == 6);
        Assert.Equal(5, player.facebookConnectState.friendsCount);
        Play("key Escape\nwait 0.4");
        Close();

        // Five seconds after the close the game opens with the presents still to collect, and only
        // then waits for the leaderboard's rewards.
        OpenAt(FairCloses.AddSeconds(5));
        CollectMilestones();
        PlayUntil(() => state == EventGameState.WaitingForLeaderboardRewards);
        AwaitResults();
        var rank = EventService.instance.leaderboardResults.activeEntry.rank;
        // The amount paid below, 10 coins, is tested for this range of ranks only.
        Assert.InRange(rank, 11, 50);

        // Who closes the game now finds the results again.
        Close();
        ComeBack(hoursLater: 0.1);
        PlayUntil(IsOnTheStreet);
        AwaitResults();
        Play("tap tab-friends");
        PlayUntil(() => Rows("friends") == 6);
        Assert.Contains(Helper.Named("friends-list")!.GetAllInChildren<Text>(),
            static row => row.text == Helper.Named("name-3")!.Get<Text>()!.text);
        // Read again, as the milestones may have paid coins in between. Opening the reward must
        // not change the sum; only the tap on collect adds the 10.
        coins = player.dazeVodaz;
        Play("key Escape\nwait-for collect\nwait 0.5");
        Assert.Equal(coins, player.dazeVodaz);
        Play("tap collect");
        Assert.Equal(coins + 10, player.dazeVodaz);
        // Takes the last event of this kind, so nothing that sends another may come between the
        // tap and this line.
        var heard = ((CallRecorder)SwrveService.platform).CallsOf("NamedEvent")[^1];
        Assert.Equal(("ZRW.CollectLeaderboardRewards.4", summary.eventID), (heard.subject, heard["EventID"]));
        Settle();
        Close();

        // A further start must neither pay again nor offer the presents again, while the rank
        // stays in the profile.
        OpenAt(Clock.utcNow.AddMinutes(1));
        Assert.Equal(coins + 10, player.dazeVodaz);
        Assert.Null(Helper.Named("fair-presents"));
        Play($"tap profile\nwait 1\nexpect best-rank {rank}");
        Close();
        // A week later the next fair is open, and its summary must start with the reward
        // uncollected.
        OpenAt(FairOpens.AddDays(7).AddHours(1));
        EnterFair();
        Assert.False(summary.hasCollectedLeaderboardRewards);
        Assert.Empty(errors);
    }

    [Fact]
    public void ARankPastTheLastTierGetsNothingAndMayPlayAgain()
    {
        OpenBoardWith(10);
        Close();
        // The game stays closed until the next fair has been open for an hour, so the old presents
        // and results come first. After continue the state is Playable again, with no coins paid.
        OpenAt(FairOpens.AddDays(7).AddHours(1));
        CollectMilestones();
        AwaitResults();
        var coins = player.dazeVodaz;
        Play("tap continue\nwait 1");
        Assert.Equal((coins, EventGameState.Playable), (player.dazeVodaz, state));
    }

    [Fact]
    public void FriendsInTownNeedTheirPermissionAndPayTheCreditOnce()
    {
        PlayTo(3);
        OpenAt(Clock.utcNow.AddMinutes(1));
        var coins = player.dazeVodaz;
        Play("tap settings\nwait 0.5");
        Play("tap friends-connect");
        Assert.Contains("leaderboardbutton_settings",
            ((CallRecorder)FirebaseAnalytics.platform).CallsOf("LogEvent").Select(static call => call.subject));
        // The extra tap changes the second switch in the sheet before it is confirmed. The game
        // then asks once more and shows the sheet again before the six friends' rows can appear.
        Connect("tap sheet-switch-2\n");
        Play("wait-for yes\nwait 0.4\ntap yes\nwait-for sheet-first\nwait 0.4\ntap sheet-first\nwait 0.5\ntap leaderboard");
        PlayUntil(() => Rows("friends") == 6);
        Play(0.5f);
        Close();

        OpenAt(Clock.utcNow.AddMinutes(1));
        Assert.True(FacebookConnectService.instance.isLoggedIn);
        FacebookConnectService.instance.RequestFacebookFriends(null, null);
        Play(0.5f);
        // The board asks again for names and faces that are known.
        Order("social", "broken");
        Play("tap leaderboard\nwait-for red\nwait 0.4\ntap red\nwait 0.4");
        Assert.Null(Dialog<FacebookFriendsDialog>());
        Order("social", "on");
        var answer = ((LocalFriendsNetwork)FacebookConnectService.instance.network).answer;
        // The profile request is left hanging while the player signs out. The cache is cleared
        // first, so the request has to go to the network.
        answer.outcome = LateAnswer.Outcome.Hangs;
        FacebookConnectService.instance.ClearCachedData();
        FacebookConnectService.instance.RequestUsersFacebookProfile(null, null);
        Play("tap settings\nwait 0.5\ntap friends-sign-out\nwait-for yes\nwait 0.4\ntap yes\nwait 0.4");
        // The late answer arrives after the sign-out and must not bring back the friends or the
        // app id.
        answer.outcome = LateAnswer.Outcome.Succeeds;
        Play(0.5f);
        Assert.Equal((0, ""), (player.facebookConnectState.friendsCount, player.facebookConnectState.facebookAppId));
        Play("tap settings\nwait 0.5\ntap friends-find\nwait-for sheet-first\nwait 0.4\ntap sheet-first");
        PlayUntil(() => Rows("friends") == 6);
        // Signing in a second time pays nothing: the sum is still only 5 over the start.
        Assert.Equal(coins + 5, player.dazeVodaz);
        // These errors come from the stretch with the broken server and are expected here.
        errors.RemoveAll(error => error.Contains("Error loading facebook friends"));
    }

    [Fact]
    public void Friends_that_are_found_before_there_is_a_name_wait_for_it()
    {
        OpenNewStreet();
        player.hasSeenPlayerProfileFTUE = false;
        Play("tap settings\nwait 0.5\ntap friends-connect");
        Connect();
        // Connecting from the settings leaves no dialog open, even without a name. Only the later
        // search for friends brings the message.
        Assert.False(ScreenManager.instance.isDialogOpen);
        Play("""
            tap settings
            wait 0.5
            tap friends-sign-out
            wait-for yes
            wait 0.4
            tap yes
            wait 0.4
            tap settings
            wait 0.5
            tap friends-find
            wait-for sheet-first
            wait 0.4
            tap sheet-first
            wait-for BasicDialog
            wait 0.4
            expect content You get a name in season 2.
            """);
    }

    [Fact]
    public void APictureIsSavedOnlyWhenThePlayerAgrees()
    {
        OpenGame();
        Tap("accept");
        Play("wait-for next-button\ntap share\nwait-for decline\nwait 0.5");
        Play("tap decline\nwait-for next-button");
        var shared = Path.Combine(Machine.dataFolder, "Shared");
        // Declining must not even create the folder.
        Assert.False(Directory.Exists(shared));

        // A file with the folder's name makes the save fail on any machine. Once it is deleted,
        // the same taps succeed.
        File.WriteAllText(shared, "in the folder's way");
        Play("tap share\nwait-for do-it\nwait 0.5\ntap do-it\nwait-for sheet-no\nwait 0.4");
        Assert.Equal("Picture not saved", Sheet.shown!.title);
        File.Delete(shared);
        Play("tap sheet-no\nwait 0.4\ntap share\nwait-for do-it\nwait 0.5\ntap do-it\nwait-for sheet-no\nwait 0.4");
        // Exactly one picture is saved, and the sheet names its path.
        Assert.Contains(Assert.Single(Directory.GetFiles(shared)), Sheet.shown!.text);
        Play("tap sheet-no\nwait-for next-button");
    }

    [Fact]
    public void TwoFailedSavesInARowRaiseOneBlockerUntilOneSucceeds()
    {
        PlayFirstStart();
        var saves = Stage.FindFirst<UserService>()!;
        // Three failures are reported in a row, yet only one dialog may stand, and Escape must not
        // close it.
        for (var failures = 0; failures < 3; failures++)
            saves.HandleSaveDataComplete(new(default, "failed"), StoreServiceType.Remote);
        Play("wait-for content\nkey Escape");
        Assert.Single(ScreenManager.instance.GetDialogs());

        // A link closes the message, but opens no way to the street.
        BaseGameController.instance.settings.BlockSaving(this);
        Play("link gildenrow://open?screen=Map\nwait 1");
        Assert.Empty(ScreenManager.instance.GetDialogs());
        Assert.False(Helper.CanBeTouched(Helper.Named("settings")!));
        // One more failure is enough to bring the message back, as no save has succeeded since.
        saves.HandleSaveDataComplete(new(default, "failed"), StoreServiceType.Remote);
        Play("wait-for content");
        // A null error reports a save that worked. It lifts the blocker although it is of another
        // store type than the failures.
        saves.HandleSaveDataComplete(null, StoreServiceType.Local);
        Play("wait 0.3\ntap settings\nwait-for music");
    }
}
