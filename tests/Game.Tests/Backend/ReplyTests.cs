/*
 * Checks how replies of the game's server are turned into callbacks, stored session data and the
 * clock. Most tests set `answer` or pass a reply to `Ask`, let `Step` run the frames in which it
 * arrives, and then look at what was recorded in `heard`, `errors` and `sent`, which come from the
 * base class. `Ask` gives back the endings of that one call, joined by spaces, so an ending too
 * many or too few changes the string. The clock test drives `UnixTimerService` instead, a
 * singleton that has to be reset before and after it.
 */
namespace Gildenrow.Tests;

public class ReplyTests : BackendTest
{
    [Fact]
    public void A_server_that_is_always_late_moves_no_clock_at_a_wake()
    {
        // The instance is shared by the whole process, so a reading left by another test would
        // decide this one.
        UnixTimerService.ResetInstance();
        var server = UnixTimerService.instance;
        AnswerLate();
        server.Initialize();
        Step(0.25f, 4);
        var behind = Clock.utcNow - server.Read();
        // The reply names a time five to six seconds back, five taken off and the fraction dropped
        // by whole Unix seconds, yet the reading agrees with the local clock to the millisecond.
        Assert.Equal(0, behind.TotalSeconds, 3);

        clock.Advance(3600.4);
        // The reply is a string fixed when it is made. Without a new one after the jump, it would
        // be an hour behind instead of some seconds.
        AnswerLate();
        server.TimeAway(null);
        Step(0.25f, 4);
        Assert.Equal(behind.TotalSeconds, (Clock.utcNow - server.Read()).TotalSeconds, 3);
        UnixTimerService.ResetInstance();

        void AnswerLate() => answer = $$"""{"success": 1, "unixTime": {{new DateTimeOffset(Clock.utcNow).ToUnixTimeSeconds() - 5}}}""";
    }

    [Theory]
    [InlineData("""{"success":true}""", "success")]
    [InlineData("""{"success":1}""", "success")]
    [InlineData("""{"success":0,"error":"INVALID_USER"}""", "INVALID_USER")]
    [InlineData("""{"success":false,"error":11}""", "INVALID_USER")]
    [InlineData("""{"error":"maintenance_mode"}""", "UNKNOWN")]
    [InlineData("""{"error":"DATA_OVERRIDE_REQUIRED"}""", "DATA_OVERRIDE_REQUIRED")]
    [InlineData("{}", "NO_RESPONSE")]
    [InlineData("", "NO_RESPONSE")]
    [InlineData("""{"news":[]}""", "MALFORMED_RESPONSE")]
    [InlineData("[1]", "MALFORMED_RESPONSE")]
    [InlineData("<html>busy</html>", "MALFORMED_RESPONSE")]
    [InlineData("""{"success":tr""", "MALFORMED_RESPONSE")]
    [InlineData(null, "WWW")]
    public void EveryCallEndsOnce(string? reply, string end) => Assert.Equal(end, Ask(reply));

    /// <summary>
    /// For these two errors neither callback runs, so `Ask` returns an empty string. The caller
    /// isn't told, and only a logged error that starts with #Backend# shows what happened.
    /// </summary>
    [Theory]
    [InlineData("VERSION_OUT_OF_DATE")]
    [InlineData("INVALID_SESSION_KEY")]
    public void TheServerHasToBeObeyedBeforeAnythingGoesOn(string error)
    {
        DataManager.instance.uiLocalizationSettings = new();
        Assert.Equal("", Ask($$"""{"error":"{{error}}"}"""));
        Assert.Contains(errors, text => text.StartsWith("#Backend#"));
    }

    /// <summary>
    /// The event reports changes, not replies: the second maintenance reply adds nothing to the
    /// first, and the success after them gives the single `false`.
    /// </summary>
    [Fact]
    public void MaintenanceIsToldWhenItBeginsAndEnds()
    {
        var told = new List<bool>();
        backend.onMaintenanceModeChanged += told.Add;
        foreach (var reply in (string[])["""{"error":"MAINTENANCE_MODE"}""", """{"error":"MAINTENANCE_MODE"}""", """{"success":1}"""])
            Ask(reply);
        Assert.Equal([true, false], told);
    }

    /// <summary>
    /// Three errors are two throwing news callbacks and one throwing gifts handler. The rewards
    /// handler comes after both kinds of failure in the second reply and is still heard, so each
    /// exception has to be caught by itself.
    /// </summary>
    [Fact]
    public void AFailingHandlerCostsNobodyElseAnything()
    {
        backend.AddAuxiliaryDataHandler("gifts", _ => throw new InvalidOperationException("oops"));
        backend.AddAuxiliaryDataHandler("rewards", _ => heard.Add("rewards"));
        backend.GetNews(_ => throw new InvalidOperationException("ouch"), Failure);
        answer = """{"success":1,"gifts":1,"rewards":1}""";
        backend.GetNews(_ => throw new InvalidOperationException("ouch"), Failure);
        Step(0.1f, 3);
        Assert.Equal(["rewards"], heard);
        Assert.Equal(3, errors.Count);
    }

    /// <summary>
    /// A key belongs to whoever registers it first, so "second" is never heard. Handlers run after
    /// the success callback, which is why "success" leads the string.
    /// </summary>
    [Fact]
    public void TheFirstHandlerStaysAndALateOneWaitsForTheNextReply()
    {
        backend.AddAuxiliaryDataHandler("user", _ =>
        {
            heard.Add("user");
            // Added while a reply is being handed out. That reply carries `override` too, but the
            // new handler hears only the following one, and adding it again then doesn't make it
            // heard twice.
            backend.AddAuxiliaryDataHandler("override", _ => heard.Add("override"));
        });
        backend.AddAuxiliaryDataHandler("user", _ => heard.Add("second"));
        Assert.Equal("success user", Ask("""{"success":1,"user":{},"override":1}"""));
        Assert.Equal("success user override", Ask("""{"success":1,"user":{},"override":1}"""));
    }

    /// <summary>
    /// The confirmation travels with a save and with one save only. The rewards call before it goes
    /// out without the flag and doesn't use it up, and the second save no longer has it.
    /// </summary>
    [Fact]
    public void OnlyTheSaveThatConfirmsAnOverrideSettlesIt()
    {
        backend.SendServerOverrideOnNextSave();
        backend.ConsumeRewards("1", null, null);
        Step();
        Save();
        Save();
        Assert.Equal([false, true, false], sent.Select(body => body.Contains("backendDataOverride=completed")));

        void Save()
        {
            backend.SaveUserData(backend.GenerateDefaultUserAuthenticationData(), [], null, null);
            Step();
        }
    }

    /// <summary>
    /// DATA_OVERRIDE_REQUIRED ends other calls as a failure, but a load takes it as a success,
    /// once. The session key and player are still stored from that reply, and the uid that was
    /// there, 17, moves to `previousUID` before 42 replaces it.
    /// </summary>
    [Fact]
    public void ALoadOpensTheSessionAndNamesThePlayer()
    {
        GenericStore.instance.uid = "17";
        answer = """{"error":"DATA_OVERRIDE_REQUIRED","sessionKey":"s-2","user":{"uid":42}}""";
        backend.LoadUserData(backend.GenerateDefaultUserAuthenticationData(), "", -1, Success, Failure);
        Step();
        Assert.Equal((1, "s-2", "42", "17"),
            (heard.Count(end => end == "success"), GenericStore.instance.sessionKey,
                GenericStore.instance.uid, GenericStore.instance.previousUID));
        Assert.Contains("&interstitialEventPurchaseCutoffOverride=-1&", sent[0]);
    }

    /// <summary>
    /// Times arrive in milliseconds and are kept in seconds. Three timeouts give two repeats and
    /// the first timeout: [3000,5000,8000] with a delay of 500 becomes (2, 3, 0.5). The first times
    /// for a route stay, so the second reply can't change `news` but can still add `time`. `save`
    /// has no delay and isn't taken, which leaves it at (0, 1, 0). Two entries are passed over, and
    /// two errors are logged.
    /// </summary>
    [Fact]
    public void TheServerSaysHowPatientARouteIs()
    {
        Ask("""{"success":1,"services":{"news":{"timeOut":[3000,5000,8000],"delay":500},"save":{"timeOut":[2000]}}}""");
        Ask("""{"success":1,"services":{"news":{"timeOut":[1],"delay":1},"time":{"timeOut":[4000],"delay":100}}}""");
        Assert.Equal((2, 3f, 0.5f), backend.GetServiceCallTimes("news"));
        Assert.Equal((0, 4f, 0.1f), backend.GetServiceCallTimes("time"));
        Assert.Equal((0, 1f, 0f), backend.GetServiceCallTimes("save"));
        Assert.Equal(2, errors.Count);
    }

    /// <summary>
    /// Two digits for day and month and a 24-hour clock are required. Other text, and null, gives
    /// hour 0 instead of an exception. Only the hour is compared, so these cases don't settle
    /// whether the day or the month comes first.
    /// </summary>
    [Theory]
    [InlineData("07/03/2025 18:05:09", 18)]
    [InlineData("7/3/2025 18:05:09", 0)]
    [InlineData("07/03/2025 6:05 PM", 0)]
    [InlineData(null, 0)]
    public void Dates(string? text, int hour) => Assert.Equal(hour, BackendServiceCallManager.ParseServerDateUTC(text).Hour);
}
