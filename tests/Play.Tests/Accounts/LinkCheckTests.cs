/*
 * Runs RequestGameServicesConnection in a whole game against prepared server answers and compares
 * what is left with one line of words. Each row names the way taken, the answer about the account,
 * the answer to the request that follows, and the outcome. The way is either a condition set up
 * beforehand, such as mismatch or silent, or the button tapped when the server tells of another
 * street.
 */
using static Gildenrow.Tests.Accounts.Account;

namespace Gildenrow.Tests.Accounts;

public sealed class LinkCheckTests : WholeGame
{
    const string Same = """{"success":1,"gameServiceUID":"1"}""", Unreadable = """{"success":1,"gameServiceUID":"7"}""";
    const string Other = """
        {"success":1,"gameServiceUID":"7","gameServiceSeason":0,"gameServiceLastPlayed":"01/03/2026 08:00:00",
         "gameServiceDazevodaz":5,"gameServiceLiquor":6}
        """;
    const string Exists = """{"success":0,"error":"LINK_EXISTS"}""", Unlinked = """{"success":0,"error":"INVALID_GAME_SERVICE_ID"}""";
    const string Broken = """{"success":0,"error":"RUNTIME_EXCEPTION"}""", Done = """{"success":true}""", Rejected = """{"success":2}""";

    // The outcome: the flag, the stored id, the sign-in, the files, and the dialog that is left.
    [Theory]
    [InlineData("mismatch", Same, Done, "off other out kept BasicDialog")]
    [InlineData("", Same, Done, "on id in gone LinkDeviceSuccessDialog")]
    [InlineData("silent", Same, Done, "reset")]
    [InlineData("remote-choose", Other, Done, "on id in gone LinkDeviceSuccessDialog")]
    [InlineData("remote-choose", Other, Broken, "off none out kept LinkDeviceGeneralDialog")]
    [InlineData("local-choose", Other, Done, "on id in kept")]
    [InlineData("local-choose", Other, Rejected, "off none out kept LinkDeviceGeneralDialog")]
    [InlineData("cancel", Other, Done, "off none out kept")]
    [InlineData("", Exists, Done, "on id in kept LinkDeviceGeneralDialog")]
    [InlineData("", Unlinked, Exists, "on id in kept")]
    [InlineData("", Unlinked, Broken, "off none out kept")]
    [InlineData("", Broken, Done, "off none out kept LinkDeviceGeneralDialog")]
    [InlineData("", Unreadable, Done, "off none in kept BasicDialog")]
    public void The_link_check_ends(string way, string details, string next, string outcome)
    {
        PlayFirstStart();
        // Writes the local files first, so that kept and gone in the outcome mean something.
        UserService.instance.SaveDataLocalSync();
        RegisterMemory.SignIn("id", AccountCodes.Make());
        // For a mismatch the stored id differs from the id just signed in with, and the check has
        // to end signed out with the stored id untouched.
        store.gameServicesID = way == "mismatch" ? "other" : "";
        // The three requests that may follow share one answer, so a row need not say which of them
        // its way leads to.
        Answer(new() { ["account"] = details, ["account/add"] = next, ["account/move"] = next, ["player/save"] = next });
        var (game, race, completions) = (BaseGameController.instance, way == "silent" ? new SilentBootRaceHandler(true) : null, 0);

        sync.RequestGameServicesConnection(() => completions++, race);
        // Only an account with another street brings up a choice, so only these rows have a button
        // to tap.
        if (details == Other)
            Tap(way);
        Play(1);

        // Every row, failed or not, calls back exactly once and leaves a silent start nothing to
        // wait for.
        Assert.Equal((1, false), (completions, race?.waitForGameServices ?? false));
        // A new controller instance means the game was restarted, and then the other words are not
        // looked at. This is the silent row, where nobody is asked.
        Assert.Equal(outcome, game != BaseGameController.instance ? "reset" : string.Join(' ', [
            store.loadDataUsingGameServiceID ? "on" : "off", store.gameServicesID is { Length: > 0 } id ? id : "none",
            sync.IsPlayerAuthenticated() ? "in" : "out", store.AreLocalFilesAvailable() ? "kept" : "gone",
            .. ScreenManager.instance.GetDialogs().Select(dialog => dialog.GetType().Name)]));
        // Saving is blocked exactly when the local files are gone, so the running game cannot
        // write its old street back.
        if (way != "silent")
            Assert.Equal(outcome.Contains("gone"), game.settings.blockSaving);
    }
}
