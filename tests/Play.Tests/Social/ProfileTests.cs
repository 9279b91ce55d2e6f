/*
 * Plays the player's name and avatar through the whole game: choosing, paying, winning at the fair
 * or as a login present, and what remains after a restart. The server's database and word list are
 * prepared through files in the test's folder, and its absence is played by swapping the
 * transport. Many tests close the game in the middle of a change and then check that the next
 * start finishes it once, with the right sum of coins.
 */
using System.IO;
using Gildenrow.Server;

namespace Gildenrow.Tests.Social;

public sealed class ProfileTests : WholeGame
{
    static AvatarService avatars => AvatarService.instance;

    // Puts away whatever comes first.
    void Await<T>() where T : DialogBase
    {
        // The condition does work of its own: each time it is asked, it answers the topmost dialog
        // unless the awaited one is open, then looks again. It may therefore be asked any number
        // of times.
        ReadOn(() =>
        {
            if (Dialog<T>() == null)
                AnswerTopDialog();
            return Dialog<T>() != null;
        });
        Play(1);
    }

    void TypeName(string name)
    {
        Play("wait-for name-field\nwait 0.4\ntap name-field");
        // Sixteen Backspaces empty the field, since no name is longer than that. Without them the
        // new name would be added to the old one.
        Play(string.Concat(Enumerable.Repeat("key Backspace\n", 16)) + $"type {name}\nkey Enter\nwait 0.3");
    }

    void OpenProfile() => Play("tap profile\nwait-for avatar-holmar\nwait 0.5");

    void Restart()
    {
        Close();
        OpenAt(Clock.utcNow.AddMinutes(1));
    }

    /// <summary>
    /// Leaves the presents opened but not collected, so the caller taps collect-all. The weeks
    /// shift opening and close alike: 5 means 35 days later.
    /// </summary>
    void WinTheFifthMilestone(int weeksLater)
    {
        Close();
        OpenAt(FairOpens.AddDays(7 * weeksLater).AddHours(1));
        EnterFair();
        // The first tickets leave the avatar still ahead. With the second lot, 2e12 in all, it has
        // been reached and its marker is gone.
        foreach (var (tickets, isAvatarNext) in new[] { (5e11, true), (1.5e12, false) })
        {
            UserDataService.instance.AddIdleCurrency(tickets);
            Play(1);
            Settle();
            Assert.Equal(isAvatarNext, Helper.Named("next-avatar") != null);
        }
        Close();
        OpenAt(FairCloses.AddDays(7 * weeksLater).AddSeconds(5));
        Play("wait-for fair-presents\ntap fair-presents\nwait 4");
    }

    [Fact]
    public void APlayerGetsANameAndAFaceAndChangesBoth()
    {
        PlayTo(2, isNamed: false);
        // The name is taken in its small letters too, so that "äNNE" below is refused although it
        // is spelled differently. The block closes the database before the game comes back.
        using (var database = new Database(folder + "server"))
            database.Run("INSERT INTO names VALUES (99, 'Änne', 'änne')");
        // With this word on the list "Turn1p" is refused as well, so a digit in the place of a
        // letter doesn't hide it.
        Author("words.json", """{"anywhere": ["turnip"]}""");
        var network = WebRequest.transport;
        ComeBack(0.01);
        Await<PlayerProfileFTUEDialog>();
        // The game closes on the dialog unanswered, and the next start must show it again.
        Close();

        ComeBack(0.01);
        Await<PlayerProfileFTUEDialog>();
        Play("key Escape\nwait 1");
        Play("tap change-name\nwait-for name-field\nwait 0.4\nkey Escape");
        TypeName("Pepper pot");
        Play("expect refusal Letters and digits only, please.");
        TypeName("李Pepper");
        Play("expect refusal Our sign painter can’t write all those letters.");
        TypeName("Turn1p");
        Play("expect refusal Please choose a polite name.");
        TypeName("äNNE");
        Play("expect refusal That name is already taken.");
        // The first name is free: the sum is the same after the rename and the restart.
        var coins = player.dazeVodaz;
        TypeName("Pepperpot7");
        Play("tap rename\nwait-gone name-field\nwait 0.3\nexpect player-name Pepperpot7\ntap avatar-mirelle\nwait 0.6");
        Play("tap thats-me\nwait 0.5");
        Restart();
        Assert.Equal(("mirelle", coins), (avatars.GetEquippedAvatarId(), player.dazeVodaz));
        Assert.NotNull(Helper.Named("profile-new"));

        player.dazeVodaz = 50;
        OpenProfile();
        Play("expect player-name Pepperpot7\nexpect avatars-unlocked 14/34\nexpect seasons-finished 1\nexpect best-rank –");
        // The tap on odda changes nothing, as juna is the one worn after the restart.
        Play("tap avatar-juna\nwait 0.3\ntap avatar-odda\nwait 0.5");
        Play("tap change-name");
        TypeName("WWWWWWWWWWWWWWWŁW");
        Play("tap rename\nwait-gone name-field\nwait 0.3\nexpect player-name WWWWWWWWWWWWWWWŁ\ntap change-name");
        // A later rename costs 25 of the 50 coins. The last letter typed was cut off because the
        // name was full.
        Assert.Equal(25, player.dazeVodaz);
        Assert.Empty(errors);

        TypeName("Lost");
        // With nobody answering, the rename must fail with a message and cost nothing. The old
        // transport was kept above so that it can be put back.
        UseNetwork(new NobodyThere());
        Play("tap rename");
        PlayUntil(() => errors.Exists(error => error.StartsWith("#NameChanger#")));
        WebRequest.transport = network;
        Play("expect refusal There was a server error. Please try again.\nkey Escape\nwait 0.4");
        Play("key Escape\nwait 1");
        Restart();
        Assert.Equal(("WWWWWWWWWWWWWWWŁ", 25, "juna"), (player.playerProfileName, player.dazeVodaz, avatars.GetEquippedAvatarId()));

        // The window is closed on the profile itself, and the next time the server is gone when the profile closes.
        OpenProfile();
        Play("tap avatar-mirelle\nwait 0.3");
        // The choice was not confirmed by closing the profile, so it waits in openAvatar until the
        // next start sends it and clears the field.
        Restart();
        Assert.Equal(("mirelle", ""), (avatars.GetEquippedAvatarId(), player.openAvatar));
        OpenProfile();
        UseNetwork(new NobodyThere());
        Play("tap avatar-juna\nwait 0.3\ntap close\nwait 0.5");
        // Without the server the old avatar stays on until the next start, when the choice is made
        // good.
        Assert.Equal("mirelle", avatars.GetEquippedAvatarId());
        WebRequest.transport = network;
        Restart();
        Assert.Equal(("juna", ""), (avatars.GetEquippedAvatarId(), player.openAvatar));
    }

    [Fact]
    public void AnAvatarIsWonAtTheFairWornAndPaidForWhenItComesAgain()
    {
        PlayTo(4);
        OpenAt(Clock.utcNow);
        WinTheFifthMilestone(0);
        Play("tap collect-all");
        Await<NewAvatarDialog>();
        Play("expect avatar-name The skater\ntap collect\nwait 0.5");
        Settle();
        OpenProfile();
        Play("expect avatars-unlocked 15/34\ntap avatar-pella\ntap close\nwait 0.5");

        WinTheFifthMilestone(5);
        Play("tap collect-all");
        // The credit is already booked at this point, while the dialog counts up from the sum
        // before it: with 115 coins it shows 100 and x15. Collecting and restarting must leave the
        // sum at 115.
        var coins = player.dazeVodaz;
        Await<DuplicateAvatarDialog>();
        Play($"expect credit-amount x15\nexpect daze-coins-amount {coins - 15}\ntap collect\nwait 0.5");
        Restart();
        // Winning an avatar again must not change the one that is worn.
        Assert.Equal(("pella", coins), (avatars.GetEquippedAvatarId(), player.dazeVodaz));
        Assert.DoesNotContain(errors, error => error.StartsWith("#Avatars#"));
    }

    [Fact]
    public void TheFifteenthPresentIsAnAvatarAndIsKeptWhenTheGameClosesOnIt()
    {
        PlayTo(2);
        OpenAt(Clock.utcNow);
        Close();
        // With 14 presents taken, the next one is the fifteenth. The game is closed before its
        // server's database is changed.
        using (var database = new Database(folder + "server"))
            database.Run("UPDATE presents SET taken = 14");
        ComeBack(24);
        Await<LoginRewardsDialog>();
        var coins = player.dazeVodaz;
        Play("tap claim\nwait-for avatar-name\nexpect avatar-name The Landlord");
        // Closed before the avatar is confirmed, the game must still count it as unlocked
        // afterwards: 15 instead of 14, and no coins in its place.
        Restart();
        Assert.Equal(((15, 34), coins), (avatars.GetUnlockedAvatarCount(), player.dazeVodaz));
        Assert.Empty(errors);
    }

    [Fact]
    public void AFailingServerLetsThePlayerOutAndIsAskedAgainLater()
    {
        PlayTo(2, isNamed: false);
        ComeBack(0.01);
        Await<PlayerProfileFTUEDialog>();
        ScreenManager.instance.ForceCloseAllDialog();
        Play("wait 1\nwait-for thats-me 7\nwait 1\ntap change-name");
        // A word list that can't be parsed makes the server fail at the name check, not just
        // refuse the name.
        Author("words.json", "{ broken");
        TypeName("Anna");
        // Eight seconds without a dialog are longer than the 7 within which it came back above, so
        // closing it after a server failure must put it off for longer.
        Play("expect refusal There was a problem with the server.\ntap close\nwait 8");
        Assert.Empty(ScreenManager.instance.GetDialogs());
        Assert.False(player.hasSeenPlayerProfileFTUE);
        // The dialog does come again later, because the introduction isn't marked as seen.
        PlayUntil(() => Dialog<PlayerProfileFTUEDialog>() != null, 130);
    }

    [Fact]
    public void TooFewCoinsLeadToTheStoreAndBackAndAnUnansweredChangeIsFinishedAtTheNextStart()
    {
        PlayTo(2);
        OpenAt(Clock.utcNow);
        // One coin short of the 25 a rename costs, so the way leads to the store.
        player.dazeVodaz = 24;
        OpenProfile();
        Play("tap change-name");
        TypeName("Anna");
        Play("tap rename\nwait-for buy\nwait 0.4\ntap buy\nwait 1");
        Assert.Equal(ScreenID.Store, ScreenManager.instance.currentScreenID);
        player.dazeVodaz = 30;
        Play("key Escape");
        TypeName("Anna");

        var network = WebRequest.transport;
        // The rename is held back and the Sleeper is never woken, so this request doesn't reach
        // the server before the game closes.
        UseNetwork(new Sleeper(network, request => request.RequestUri!.AbsolutePath.EndsWith("rename")));
        Play("tap rename\nwait 0.2");
        WebRequest.transport = network;
        Restart();
        // The next start finishes the rename from openRename and pays once: 30 - 25 leaves 5.
        Assert.Equal(("Anna", 5, ""), (player.playerProfileName, player.dazeVodaz, player.openRename));
    }

    [Fact]
    public void WithoutTheServerRewardsKeepTheirAvatarAndADamagedPictureIsFetchedAgain()
    {
        PlayTo(2);
        var (network, picture) = (WebRequest.transport, folder + "AvatarData/Vossler.png");
        // Set before the game opens, so the server is missing from the start and the profile can't
        // be opened.
        UseNetwork(new NobodyThere());
        OpenAt(Clock.utcNow);
        Assert.False(Helper.Named("profile")!.Get<Button>()!.interactable);
        var coins = player.dazeVodaz;
        var pirate = new Reward(RewardType.Avatar, CardType.None, UserData.Content.Permanent, "pimbo--pirate", "", 1);
        // The same avatar is given twice, which together pays 40 coins.
        for (var times = 0; times < 2; times++)
            new CrateItemGenerator().GenerateItem(pirate)!.RewardPlayer(1, "", "");
        Assert.Equal(coins + 40, player.dazeVodaz);

        // The file exists but is no picture. The restart with the network back must replace it by
        // one that can be decoded.
        File.WriteAllText(picture, "damaged");
        WebRequest.transport = network;
        Restart();
        avatars.SetEquippedAvatar("pimbo--pirate");
        PlayUntil(() => avatars.GetEquippedAvatarId() == "pimbo--pirate");
        Assert.Equal(256, Texture2D.Decode(File.ReadAllBytes(picture))!.width);
    }

    [Fact]
    public void ANewListKeepsKnownAvatarsAndTakesItsOrder()
    {
        PlayFirstStart();
        var pimbo = avatars.GetAvatarData("pimbo")!;
        // The list differs from what is known in three ways: the selected id isn't in it, the
        // first avatar is new, and pimbo comes without a name or picture.
        avatars.HandleAvatarListReceived(JsonData.Parse("""
            {"success": true, "selectedAvatarId": "gone", "avatarList": [
              {"avatarId": "../new", "displayName": "", "url": "avatars/juna.png", "background": "DEFAULT",
                "locked": false, "showInList": true},
              {"avatarId": "pimbo", "displayName": "", "url": "", "background": "DEFAULT",
                "locked": true, "showInList": true, "tier": "2"}]}
            """));
        Assert.Equal(["../new", "pimbo"], avatars.avatarDataList.Select(avatar => avatar.avatarId));
        // The known object itself is kept, so references held elsewhere stay valid, and the
        // equipped avatar doesn't follow an unknown id.
        Assert.Same(pimbo, avatars.avatarDataList[1]);
        Assert.Equal("Vossler", avatars.GetEquippedAvatarId());

        avatars.avatarDataList[0].LoadTexture(null, null);
        PlayUntil(() => avatars.avatarDataList[0].isTextureLoaded);
        // The picture of an id with a path in it is loaded, but no file new.png may appear
        // anywhere below the folder.
        Assert.Empty(Directory.GetFiles(folder, "new.png", SearchOption.AllDirectories));
    }

    /// <summary>
    /// The text "FALSE" counts as false, but the number 1 is not true, and a missing answer is an
    /// error too. When both objections apply, the profanity is reported.
    /// </summary>
    [Theory]
    [InlineData("""{"hasProfanity": false, "isDuplicate": "FALSE"}""", null)]
    [InlineData("""{"hasProfanity": true, "isDuplicate": true}""", BackendAllowedNameChecker.PROFANITY_ERROR)]
    [InlineData("""{"hasProfanity": 1, "isDuplicate": false}""", BackendAllowedNameChecker.RESPONSE_ERROR)]
    [InlineData("""{"hasProfanity": false}""", BackendAllowedNameChecker.RESPONSE_ERROR)]
    public void TheCheckReadsOnlyTrueAndFalse(string reply, string? objection) =>
        Assert.Equal(objection, BackendAllowedNameChecker.ObjectionIn(JsonData.Parse(reply)));
}
