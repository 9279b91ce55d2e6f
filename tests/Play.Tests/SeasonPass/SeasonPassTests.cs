/*
 * Follows the season pass through introduction, tasks, purchase, rewards and expiry, with
 * restarts, sleeps and a missing server in between. Most tests begin with PlayToPass, which brings
 * a player to the March pass, and then move the clock with SleepUntil or with Close and OpenAt.
 * They act through scripted taps and read the outcome from the stored status, the button on the
 * street and the player's purse. Close has to come before each OpenAt that stands for a restart,
 * and a transport that a test replaces is put back before the server is needed again.
 */
using System.Reflection;
using Gildenrow.Tests.Monkeys;

namespace Gildenrow.Tests.SeasonPass;

public sealed class SeasonPassTests : WholeGame
{
    /// <summary>
    /// The edges between passes: the March pass ends where April begins, and the April pass where
    /// May begins.
    /// </summary>
    static readonly DateTime April = new(2026, 4, 1, 0, 0, 0, DateTimeKind.Utc), May = April.AddMonths(1);

    /// <summary>
    /// This and the properties below fetch their object at each use, so they follow the game
    /// through a restart.
    /// </summary>
    static SeasonPassStatusRepo status => SeasonPassService.GetProgressRepository();
    static SeasonPassController pass => SeasonPassController.instance;
    static SeasonPassButton button => SeasonPassButton.buttonObject!.Get<SeasonPassButton>()!;
    static PlayTill till => (PlayTill)ServiceLocator.instance.GetService<PlatformPurchasingService>()!.till;
    /// <summary>
    /// The purse bar moves between parents: "top" on the street, "purses" while the pass shows it.
    /// A wrong name here means a dialog didn't give it back.
    /// </summary>
    static string placeOfPurse => HudManager.instance.softCurrencyBar!.sceneObject.parent!.name;
    /// <summary>
    /// Finished tasks whose points aren't claimed yet, sorted so that they can be compared with a
    /// fixed list. The default goal doesn't appear among them.
    /// </summary>
    static string[] waiting => [.. pass.GetUnclaimedTasks().Select(entry => entry.goal.GoalData.Id).Order()];

    void PlayToPass()
    {
        PlayTo(7);
        ComeBack(0);
        MeetPass("pass-2026-03");
    }

    /// <summary>
    /// Returns only when the pass with this id is open, its introduction has been seen and its
    /// button shows, so the tests can tap at once.
    /// </summary>
    void MeetPass(string id)
    {
        Settle();
        PlayUntil(() => pass.isOpen && status.challengeId == id, 70);
        Settle();
        Assert.True(status.hasSeenFTUE && button.isShown);
    }

    void OpenPass() => Play("wait 1\ntap pass-button\nwait-for close-pass\nwait 0.6");
    /// <summary>
    /// Needs the pass to be open already. The first choice on the payment sheet pays; sheet-no
    /// would call it off.
    /// </summary>
    void BuyPremium() => Play("tap activate\nwait 0.5\ntap buy-premium\nwait-for sheet-first\nwait 0.4\ntap sheet-first\nwait-for hooray");

    /// <summary>
    /// Marks the five goals of each lane as done without playing them, so the display must be
    /// updated before the boss can be tapped. GoHome stops at the introduction of the pass instead
    /// of closing it.
    /// </summary>
    void WinSeason()
    {
        foreach (var lane in player.permanentUserDataProgress!.goalStates)
            for (var goal = 0; goal < 5; goal++)
                lane.CompleteGoalIndex(goal);
        ScreenManager.instance.mapScreen!.goalDisplay!.UpdateHud();
        Play("wait 1\ntap boss\nwait 1\ntap yes");
        Assert.True(new Hand(Play).GoHome(() => Dialog<SeasonPassFTUEDialog>() != null));
        Play("wait-for start-pass");
        // The index counts from zero, so this is the seventh season; the caller has to start in
        // the sixth.
        Assert.Equal(6, player.seasonIndex);
    }

    /// <summary>
    /// Moves the trunk tasks without showing a trunk, and so without the cards and cider that would
    /// move other tasks.
    /// </summary>
    static void OpenCrates(int count)
    {
        for (var crate = 0; crate < count; crate++)
            UserDataService.instance.AddCrate(CrateType.Timer, 1);
    }

    [Fact]
    public void AMonthFromTheIntroductionToTheNextPass()
    {
        PlayTo(6);
        OpenAt(Start);
        Assert.False(button.isShown);
        // Forgets the introduction, so that winning the season has to bring it up.
        status.hasSeenFTUE = false;
        WinSeason();
        Play("wait 0.5\nexpect SeasonPassFTUEDialog(Clone) Spring concert\ntap start-pass\nwait 1.5");
        Play("tap pass-button\nwait-for close-pass\nwait 1");
        Assert.Equal(7, Stage.FindObject("tasks")!.GetAllInChildren<GoalCard>().Count);

        Play("key escape\nwait 0.5");
        for (var trunk = 0; trunk < 5; trunk++)
        {
            OpenFreeTrunk();
            Assert.True(new Hand(Play).GoHome());
        }

        // What lay in the trunks may have finished the day's task for cider too.
        Assert.Equal(["daily-1-1"], waiting.Except(["daily-1-3"]));
        // Five trunks also complete the default goal. It isn't in waiting, so the count is one
        // higher.
        Play($"expect pass-count {waiting.Length + 1}");
        // The default goal gives 5 points and each task 20. One task makes 25, shown as 25/45
        // after the claim; two make 45, which fills the tier and shows the next as 0/50.
        var points = 5 + 20 * waiting.Length;
        OpenPass();
        Play($"expect points-earned {points}\nkey escape");
        // Opened a second time to show that looking at the pass claims nothing: the points to be
        // earned are unchanged.
        OpenPass();
        Play($"expect points-earned {points}\ntap claim-tasks\nwait 2.4\nexpect filling {(points < 45 ? $"{points}/45" : "0/50")}");
        Assert.Empty(pass.GetAllCompletedDefaultGoals());
        var cider = player.softCurrency;
        var claim = Helper.FreePoint(Dialog<SeasonPassDialog>()!.GetGoalRewardDisplay(0, RewardSettingType.Free, false)!.ClaimButton);
        // Two taps on the same spot in quick succession, and the reward of 50 cider must be paid
        // only once.
        Play($"tap {claim!.Value.X:0} {claim.Value.Y:0}\ntap {claim.Value.X:0} {claim.Value.Y:0}\nwait 0.2");
        Assert.Equal(cider + 50, player.softCurrency);

        Play("wait 2\ntap daze-coins-add\nwait 1");
        Assert.Equal(ScreenID.Store, ScreenManager.instance.currentScreenID);
        // Escape in the store leads back to the pass, not to the street; only then is it closed,
        // and the purse must return to the top.
        Play("key escape\nwait-for close-pass\nwait 0.3\ntap close-pass");
        Assert.Equal("top", placeOfPurse);

        SleepUntil(Clock.utcNow.AddHours(25));
        Settle();
        // A day later the second day's tasks have taken over, and the first of them leads the
        // list.
        Assert.Equal("daily-2-1", pass.GetActiveGoals()[0].goal.GoalData.Id);
        OpenPass();
        // Calls the purchase off at the payment sheet first, which must leave the player without
        // premium but able to buy again.
        Play("tap activate\nwait 0.5\ntap buy-premium\nwait-for sheet-no\nwait 0.4\ntap sheet-no\nwait-gone buy-premium");
        Assert.False(status.hasPremium);
        Play(0.5f);
        BuyPremium();
        Play("wait 0.5\ntap buy-premium\nwait 0.5\nexpect claim-tier\ntap close-pass");
        // Tops up to exactly 1710 whatever was earned so far, enough for the last tier.
        SeasonPassUtility.AddPoints(1710 - status.challengePoints);
        Play(5);
        Assert.Empty(errors);

        Close();
        var server = WebRequest.transport;
        UseNetwork(new NobodyThere());
        OpenAt(Clock.utcNow.AddMinutes(1));
        PlayUntil(() => pass.isOpen);
        // Without a server the pass has to open from what is stored, with points and premium
        // intact.
        Assert.Equal((1710, true), (status.challengePoints, status.hasPremium));
        OpenPass();
        Play("key escape");
        Close();
        WebRequest.transport = server;

        // Starts a minute before the end, so the pass runs out while the game is open.
        OpenAt(April.AddMinutes(-1));
        SleepUntil(April);
        Play(6);
        Settle();
        var before = (player.softCurrency, player.dazeVodaz);
        Play("expect pass-timer FINISHED\ntap pass-button\nwait 0.5\nkey escape");
        // All that was left unclaimed on both tracks is paid in one go, the costume checked below
        // included.
        Assert.Equal((before.softCurrency + 5550, before.dazeVodaz + 250), (player.softCurrency, player.dazeVodaz));
        Assert.Contains(player.costumes!, costume => costume.GetDataAsset()!.GetDataName() == "juna--jazz");
        Assert.False(button.isShown);

        MeetPass("pass-2026-04");
        // The new month starts from nothing: points and premium of the old pass don't carry over,
        // and premium can be bought again.
        Assert.Equal((0, false), (status.challengePoints, status.hasPremium));
        OpenPass();
        BuyPremium();
        Assert.True(status.hasPremium);
    }

    [Fact]
    public void FinishedTasksOutliveDaysAndRestartsAndAYearLaterThePassStillPays()
    {
        PlayToPass();
        OpenCrates(4);
        // Four trunks finish the day's task but not yet the default goal, so the count is 1.
        Play("expect pass-count 1");
        UserDataService.instance.cards!.AddCards(player.businesses![0].GetDataAsset()!, 800, false);
        // The quest puts up one task at a time, so the cards come in four goes, the 800 above and
        // these three, to finish cards-1 to cards-4.
        foreach (var count in new[] { 400, 600, 800 })
            UserDataService.instance.cards!.AddCards(player.businesses![0].GetDataAsset()!, count, false);
        string[] finished = ["cards-1", "cards-2", "cards-3", "cards-4", "daily-1-1"];
        Assert.Equal(finished, waiting);
        Assert.Empty(errors);
        Close();
        OpenAt(Start.AddHours(30));
        PlayUntil(() => pass.isOpen);
        // Thirty hours on, another day's tasks are running, but the finished one of the first day
        // still waits for its claim.
        Assert.Equal(finished, waiting);
        Close();

        // Without a server nothing is known of the old pass but its cache, and here not even that.
        System.IO.Directory.Delete(folder + "ChallengeSettings", recursive: true);
        var server = WebRequest.transport;
        UseNetwork(new NobodyThere());
        OpenAt(Start.AddHours(31));
        // This error is expected, so the list isn't checked for emptiness afterwards. The old pass
        // must be kept for as long as its settings are unknown.
        PlayUntil(() => errors.Contains("SeasonPassService: oldSettings is null"));
        Assert.Equal("pass-2026-03", status.challengeId);
        Close();
        WebRequest.transport = server;

        OpenAt(Start.AddYears(1));
        PlayUntil(() => button.isShown);
        // The five finished tasks were never claimed; their points are added when the pass ends.
        Assert.Equal(140, status.challengePoints);
        var before = (player.softCurrency, player.dazeVodaz);
        Play("tap pass-button\nwait 0.5");
        // Closes the offer without collecting. The next tap on the button must bring it back, or
        // the reward would be lost.
        ScreenManager.instance.CloseAllDialogs();
        Play("wait 1\ntap pass-button\nwait 0.5\ntap collect-owed\nwait 0.2");
        Assert.Equal((before.softCurrency + 120, before.dazeVodaz + 10), (player.softCurrency, player.dazeVodaz));
        Assert.True(status.IsDefault());
        // Collecting wipes the status, so even a finished task reads as just begun.
        Assert.Equal(ChallengeGoalState.InProgress, status.GetGoalState("cards-4"));
    }

    [Fact]
    public void WhoeverHasNoPointsStillGetsTheFirstTier()
    {
        PlayToPass();
        Close();
        OpenAt(April.AddMinutes(1));
        PlayUntil(() => button.isShown);
        var cider = player.softCurrency;
        Play("wait 1\ntap pass-button\nwait 0.5\ntap collect-owed\nwait 0.2");
        // The first tier costs no points, so its 50 cider are owed to a player with none.
        Assert.Equal(cider + 50, player.softCurrency);
    }

    [Fact]
    public void APassThatEndsWhileItsPlayerIsAtTheFairPaysInTown()
    {
        PlayTo(7);
        OpenAt(May.AddHours(-4));
        MeetPass("pass-2026-04");
        SeasonPassUtility.AddPoints(200);
        EnterFair();
        // The pass ends during the fair, where its button must stay hidden; the offer to collect
        // waits until the player is back in town.
        SleepUntil(May);
        Play(7);
        Assert.False(button.isShown);
        LeaveFair();
        var before = (player.softCurrency, player.dazeVodaz);
        Play("wait 1\ntap pass-button\nwait 0.5\ntap collect-owed\nwait 0.2");
        Assert.Equal((before.softCurrency + 120, before.dazeVodaz + 10), (player.softCurrency, player.dazeVodaz));
        // The next pass opens only once the old one has been collected.
        MeetPass("pass-2026-05");
        Assert.Empty(errors);
    }

    [Fact]
    public void AnUpdateMayDropQuestsAndDaysOfARunningPass()
    {
        // Stores a quest and a day that the pass doesn't have, beside one quest that it has.
        PlayToPass();
        (status.activeQuests, status.currentDailyGoalLaneIndex) = (["juggling", "trades"], 31);
        Close();
        OpenAt(Start.AddHours(1));
        PlayUntil(() => pass.isOpen);
        // The unknown quest is dropped, the unknown day falls back to the first, and trades goes
        // on.
        Assert.Equal(["daily-1-1", "daily-1-2", "daily-1-3", "default", "trades-1"],
            pass.GetActiveGoals().Select(entry => entry.goal.GoalData.Id));
    }

    [Fact]
    public void AnOpenPassFollowsItsTasksThroughASleepOfSeveralDays()
    {
        PlayToPass();
        OpenPass();
        OpenCrates(2);
        Play("expect tasks 2/3");
        // The day's number grows with the days slept: from day 1, three days lead to 4 and one
        // more to 5. The extra minute makes sure that the edge is passed.
        foreach (var (days, lane) in new[] { (3, 4), (1, 5) })
        {
            SleepUntil(Clock.utcNow.AddDays(days).AddMinutes(1));
            Play(2);
            // Reads the cards of the open dialog itself, which must change without being opened
            // again.
            Assert.Equal([$"daily-{lane}-1", $"daily-{lane}-2", $"daily-{lane}-3", "default", "cards-1", "deliveries-1", "trades-1"],
                Helper.Named("tasks")!.GetAllInChildren<GoalCard>().Select(card => card.goal!.GoalData.Id));
        }

        SleepUntil(April);
        // At the end of the month the open pass stays on screen until the player closes it, but
        // premium is no longer for sale.
        Play("wait 2\nexpect close-pass\ntap activate\nwait 1\nexpect buy-premium Not for sale\nkey escape\nwait 0.5\ntap close-pass");
        Assert.Empty(errors);
    }

    [Fact]
    public void AnAvatarLiesOnItsBackgroundAndIsWonFromItsTile()
    {
        PlayToPass();
        var avatar = AvatarService.instance.avatarDataList.First(candidate => candidate.CanUnlock());
        // Replaces the first free reward in the settings in memory. It has to happen before
        // OpenPass, which draws the tiles from them.
        SeasonPassUtility.settings!.Track(RewardSettingType.Free)[0].Rewards[0] =
            new(RewardType.Avatar, CardType.None, UserData.Content.Permanent, avatar.avatarId, "", 1);
        OpenPass();
        var icon = Dialog<SeasonPassDialog>()!.GetInChildren<AvatarIconDisplay>()!;
        Assert.Equal((avatar, true), (icon.GetAvatarData(), icon.GetAvatarBackgroundData() != null));
        Play("tap claim-tier\nwait-for NewAvatarDialog\nwait 2");
        // The purse goes back to the top while the new avatar is shown, and into the pass again
        // once that is closed.
        Assert.Equal("top", placeOfPurse);
        Play("key escape\nwait 2");
        Assert.Equal("purses", placeOfPurse);
        Play("tap close-pass");
        Assert.True(avatar.IsUnlocked());
        Assert.Empty(errors);
    }

    [Fact]
    public void TheTenthTierRemindsOfPremiumAndAPassThatOwesNothingJustGoes()
    {
        PlayToPass();
        SeasonPassUtility.AddPoints(585);
        OpenPass();
        // One escape puts away the offer of premium, the next one the pass.
        Play("wait-for buy-premium\nwait 0.5\nkey escape\nwait 0.5\nkey escape\nwait-gone close-pass");
        // Counted from zero, so 9 is the tenth tier.
        Assert.Equal(9, status.currentMilestoneIndex);

        ScreenManager.instance.ShowScreen(ScreenID.DaysChallenge);
        Play("wait 0.5\ntap close-days\nwait 0.5\nexpect multi-buy");
        // Takes away far more points than there are and marks the free first tier as claimed.
        // Nothing is owed then, so the end must clear the status without waiting for a tap.
        SeasonPassUtility.AddPoints(-9999);
        status.SetRewardClaimed("Free_0", true);
        SeasonPassService.instance!.ForceEndSeasonPass();
        PlayUntil(status.IsDefault);
        Assert.False(button.isShown);
        Assert.Empty(errors);
    }

    [Fact]
    public void ATileStepsAsideForItsShowAndAnOwnedCostumeBecomesCards()
    {
        PlayToPass();
        SeasonPassController.ClaimPremiumPass();
        SeasonPassUtility.AddPoints(1710);
        var prize = SeasonPassUtility.settings!.Track(RewardSettingType.Paid)[^1];
        var costume = (CostumeCrateItemData)pass.GetCrateItem(prize)!;
        // Gives the costume beforehand, so that the pass finds it already owned when its tier is
        // claimed.
        costume.RewardPlayer(1, "", "");
        OpenPass();
        Play("tap claim-tier\nwait-gone close-pass");
        // A quick next tap was meant for the pass, not for the street that shows meanwhile.
        Assert.Null(Helper.FreePoint(Helper.OnScreen("multi-buy").First()));
        Play("wait-for close-pass\nwait 0.5");
        Assert.True(status.HasClaimedFallback(prize.Id));
        Assert.Equal(10, UserDataService.instance.cards!.GetCardAmount(costume.costumeData!.GetLegacyCardType()));
        // Claiming the same reward again, even with another amount, must add nothing to the 10
        // cards.
        pass.ClaimReward(prize, 20);
        Assert.Equal(10, UserDataService.instance.cards!.GetCardAmount(costume.costumeData!.GetLegacyCardType()));
        Play("tap close-pass\nwait 1\ntap pass-button\nwait-for close-pass");
        Assert.Empty(errors);
    }

    [Fact]
    public void TheCostumeIsRevealedAndThePassComesBack()
    {
        PlayToPass();
        SeasonPassController.ClaimPremiumPass();
        SeasonPassUtility.AddPoints(1710);
        LetLessonWait();
        OpenPass();
        // The costume is new to this player, so it gets its reveal. After escape the pass returns
        // by itself: the script waits for it without tapping its button.
        Play("tap claim-tier\nwait-for NewCostumeDialog(Clone)\nwait 4\nkey escape\nwait-for close-pass\nwait 1\ntap close-pass");
        Play("wait 1\ntap pass-button\nwait-for close-pass");
        Assert.Empty(errors);
    }

    [Fact]
    public void TheServerSwitchesThePassOffAndOnAgainWithoutALoss()
    {
        PlayToPass();
        SeasonPassUtility.AddPoints(50);
        Close();
        Author("features.json", """{"seasonPassEnabled": false}""");
        OpenAt(Start.AddHours(1));
        // Waits for the switched-off state, since a hidden button alone could mean that the pass
        // hasn't loaded yet.
        PlayUntil(() => SeasonPassService.instance!.state is DisableSeasonPassServiceState);
        Assert.False(button.isShown);
        Close();
        Author("features.json", """{"seasonPassEnabled": true}""");
        OpenAt(Start.AddHours(2));
        PlayUntil(() => button.isShown);
        Assert.Equal(50, status.challengePoints);

        OpenPass();
        // The reset comes while the pass holds the purse, which must be back at the top in the new
        // game.
        BaseGameController.instance.ResetGame();
        Play(1);
        Settle();
        PlayUntil(() => button.isShown);
        Assert.Equal("top", placeOfPurse);
    }

    [Fact]
    public void PremiumThatWasPaidBeforeARestartArrivesAndNewerAssetsAskForAnUpdate()
    {
        PlayToPass();
        OpenPass();
        Play("tap activate\nwait 1");
        // Set before the purchase, so the payment begins but premium doesn't arrive. The next
        // start has to deliver it.
        till.hangs = true;
        Play("tap buy-premium\nwait-for sheet-first\nwait 0.4\ntap sheet-first\nwait 1");
        Assert.False(status.hasPremium);
        Close();
        OpenAt(Start.AddHours(1));
        PlayUntil(() => status.hasPremium);
        // Premium opens the paid track as well, so the first tier now owes a reward on each.
        Assert.Equal(["Free_0", "Paid_0"], status.GetUnclaimedRewardsID());

        Author("assets.json", """{"assetVersion": "1.0.10"}""");
        // Goes through JSON to get a copy, so the settings in use keep their version while the new
        // ones ask for a newer one.
        var newer = JsonData.Parse(JsonMapper.ToJson(SeasonPassUtility.settings));
        newer["assetBundleVersion"] = "1.0.10";
        SeasonPassService.instance!.ForceStartNewSeasonPass(new SeasonPassParser().Parse(newer)!);
        Play("wait-for BasicDialog(Clone)\nexpect BasicDialog(Clone) Time for an update\nwait 0.2");
        // The button goes until the update, but the premium that was paid for stays.
        Assert.Equal((false, true), (button.isShown, status.hasPremium));
    }

    [Fact]
    public void ALessonWaitsForTheClaimAndThenForTheOffer()
    {
        // Sets a private field by reflection and returns the object, so it can be used inside an
        // expression. The owner must be the class that declares the field: a search from a derived
        // class doesn't find private fields of its base.
        static T With<T>(T thing, Type owner, string field, object value)
        {
            owner.GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(thing, value);
            return thing;
        }
        static Dim Dim(string target) => With(new Dim(), typeof(LessonAction), "_target", target);

        PlayToPass();
        OpenPass();
        // Two parts in a row: scroll to the reward, dim the rest and point at it, then do the same
        // for the activate button. Each highlight waits for the player.
        List<PlotPointAction> actions =
        [
            new ScrollToChallengeGoalReward(), Dim("ChallengeGoalRewardDisplay"), new HighlightChallengeGoalRewardDisplay(),
            Dim("SeasonPassActivateButton"), new HighlightSeasonPassActivateButton(),
        ];
        var isOver = false;
        PlotPointDialog.ShowOverlaySequence(With(new PlotPointSequenceData(), typeof(PlotPointSequenceData), "_actions", actions), null,
            () => isOver = true);
        Play("wait 4\ntap claim-tier\nwait 2");
        var bobbing = Dialog<SeasonPassDialog>()!.ActivateButton.Get<MoveAnimation>()!;
        // The claim ends only the first part. The lesson isn't over, and the activate button
        // mustn't bob by itself meanwhile.
        Assert.Equal((true, false, false), (status.HasClaimedReward("Free_0"), bobbing.enabled, isOver));
        Play("tap activate\nwait 1\ntap close\nwait 0.5\ntap close-pass");
        // Opening the offer ends the second part, and the dimming must be gone with it.
        Assert.True(isOver && !DimScreen.IsActive());
        Assert.Empty(errors);
    }
}
