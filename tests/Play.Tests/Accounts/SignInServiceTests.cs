/*
 * Checks by real taps how the game links a player to an account, and what the link does to
 * achievements. The tests start or open a game, bring about the moment in question through the
 * services, answer the dialogs and sheets, and then compare the game's state with the register's.
 * Game, register and preferences are shared by all steps of a test, so each step builds on what
 * the one before it left. Answers arrive while frames are played, which is why a PlayUntil stands
 * between most taps and their assertions.
 */
using Gildenrow.Tests.Monkeys;
using static Gildenrow.Tests.Accounts.Account;

namespace Gildenrow.Tests.Accounts;

public sealed class SignInServiceTests : WholeGame
{
    [Fact]
    public void The_offer_comes_once_and_achievements_follow_the_account()
    {
        PlayFirstStart();
        var (player, achievements) = (UserData.current!, AchievementService.instance);
        // Unlocked before there is an account, so the first list below shows it without a tick.
        achievements.UnlockAchievement("season-2");
        (player.permanentUserDataProgress!.seasonIndex, var offers) = (4, 0);
        // The task starts while the season index is 4 and counts its callback in offers. The index
        // goes back to 0 only after Start.
        TaskManager.CreateTask(ScreenManager.instance.LoginToGameServicesIfNeeded(() => offers++)).Start();
        // Or the daily present would come in between.
        player.permanentUserDataProgress.seasonIndex = 0;
        Tap("BasicDialog/ok", "sheet-first");
        // Waits for the link, the noted prompt and exactly one callback; a second callback would
        // keep this from coming true.
        PlayUntil(() => sync.ShouldForceGameServiceLink() && offers == 1 && player.havePromptedForGameServiceLogin);
        Tap("sheet-no");

        var register = (TownRegister)TownRegister.current;
        // season-3 is reported while the register fails, season-4 after it has recovered. So
        // season-4 is unlocked first, and season-3 must follow without being reported again by the
        // test, within the limit of 11.
        register.answer.outcome = LateAnswer.Outcome.Fails;
        achievements.UnlockAchievement("season-3");
        Play(0.5f);
        register.answer.outcome = LateAnswer.Outcome.Succeeds;
        achievements.UnlockAchievement("season-4");
        Play(0.5f);
        Assert.Equal((false, true), (achievements.IsAchievementUnlocked("season-3"), achievements.IsAchievementUnlocked("season-4")));
        PlayUntil(() => achievements.IsAchievementUnlocked("season-3"), 11);

        Tap("settings", "sign-in", "achievements");
        PlayUntil(() => Sheet.shown != null);
        var lines = Sheet.shown!.text.Split('\n');
        // The lines begin with season 2: no tick for it, ticks for seasons 3 and 4, none for the
        // five after them.
        Assert.Equal([false, true, true, false, false, false, false, false], lines.Take(8).Select(line => line.Contains("=tick>")));
        Assert.Contains(code, Sheet.shown.text);

        // What was reached before the sign-in counts too.
        Play("key Escape");
        // Index 1 is the second season, so showing the list again now ticks its first line as
        // well.
        player.permanentUserDataProgress.seasonIndex = 1;
        TownRegister.current.ShowAchievements();
        PlayUntil(() => Sheet.shown != null);
        Assert.Equal([true, true, true, false], Sheet.shown!.text.Split('\n').Take(4).Select(line => line.Contains("=tick>")));
    }

    [Fact]
    public void The_end_of_season_four_offers_the_account_and_unlocks_its_first_achievement()
    {
        PlayTo(season: 4);
        OpenAt(Clock.utcNow);
        UserData.current!.havePromptedForGameServiceLogin = false;
        // Completes the goals from index 0 up to goalsUntilComplete - 1, so that the season can be
        // ended.
        for (var goal = 0; goal < SeasonService.instance.currentSeasonData!.goalsUntilComplete; goal++)
            UserData.current.permanentUserDataProgress!.easyGoalState.CompleteGoalIndex(goal);
        SeasonService.instance.EndSeason();
        var hand = new Hand(Play);
        Assert.True(hand.GoHome(static () => Dialog<BasicDialog>() != null));
        Tap("BasicDialog/ok", "sheet-first");
        Assert.True(hand.GoHome());
        Assert.True(sync.ShouldForceGameServiceLink() && UserData.current.havePromptedForGameServiceLogin);

        // Null means that no answer has come yet, which an empty list could not tell apart.
        IReadOnlyList<AchievementProgress>? kept = null;
        TownRegister.current.LoadAchievements((achievements, _) => kept = achievements);
        PlayUntil(() => kept != null);
        Assert.Equal("season-5", Assert.Single(kept!).id);
        Assert.Empty(RegisterMemory.unreported);
    }

    [Fact]
    public void The_unused_services_sign_in_and_out_and_a_revoked_credential_unlinks()
    {
        PlayFirstStart();
        var answers = new List<bool>();
        // An unknown connection name still yields an authenticator, but one that answers false.
        // The second call asks for the game services by type and succeeds after the tap.
        UserDataPrefs.gameServiceConnection = "nonsense";
        AuthenticatorSelector.GetUserDataAuthenticatorType().Authenticate((success, _) => answers.Add(success));
        sync.AuthenticateWithGameServices(AuthenticationType.Gameservices, (success, _) => answers.Add(success));
        Tap("sheet-first");
        PlayUntil(() => answers.Count == 2);
        Tap("sheet-no");
        Assert.Equal([false, true], answers);
        sync.Authenticator.SignOut(null);
        // A sign-in at the register alone does not make the player authenticated.
        RegisterMemory.SignIn("id", AccountCodes.Make());
        Assert.False(sync.IsPlayerAuthenticated());

        Tap("settings");
        Play("wait-for sign-in\nwait 0.6");
        Assert.Null(Helper.Named("second-sign-in"));
        var service = (SecondSignIn)sync.AppleService.appleAuthManager;
        var button = Dialog<SettingsDialog>()!.GetInChildren<SignInWithAppleButton>(includeInactive: true)!;
        // The button is hidden in the settings until this call shows it, hence includeInactive
        // above.
        button.Setup(true, button.UpdateButton, null);
        (service.userId, service.errorCode) = ("seal-7", "Canceled");
        Tap("second-sign-in");
        Assert.False(sync.IsPlayerAuthenticated());
        // With the error the tap changed nothing; without it the same tap signs in as seal-7.
        service.errorCode = null;
        Tap("second-sign-in");
        Play("wait 0.2\nexpect second-sign-in Sealed: sign out");
        Assert.Equal("seal-7", sync.Authenticator.GetGameServiceID());

        service.Revoke();
        PlayUntil(() => UserDataPrefs.gameServiceConnection == "unknown");
        Assert.Equal((false, ""), (sync.IsPlayerAuthenticated(), sync.Authenticator.GetGameServiceID()));
    }
}
