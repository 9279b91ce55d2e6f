/*
 * Checks what ServerSyncChecker and MassRebootTracker make of the server's replies. Check sends
 * one scripted reply through the sync check and returns "passes" or the name of the error. The
 * constructor allows the clocks to differ by 300 seconds.
 */
namespace Gildenrow.Tests;

public class ClockCheckTests : BackendTest
{
    /// <summary>
    /// A piece of a reply with a place for the time, not a difference in time.
    /// </summary>
    const string Offset = "\"serverTime\":\"{0}\"";

    public ClockCheckTests() =>
        DataManager.instance.coreConfigurationData = Authored.Make<CoreConfigurationData>(
            "core", ("_maxServerTimeDifferenceSeconds", 300f));

    [Theory]
    [InlineData("\"success\":1", 299, "passes")]
    [InlineData("\"success\":1", 300, "passes")]
    [InlineData("\"success\":1", -301, "ClockError")]
    [InlineData("\"error\":\"FEATURE_KILLED\"", 0, "passes")]
    public void TheClockMayDifferALittle(string result, int secondsAhead, string end)
    {
        // Ahead means that the game's clock is ahead of the server's: -301 gives a server time 301
        // seconds after Start, one more than allowed, while exactly 300 passes.
        var sent = BackendServiceCallManager.DateTimeToServerTimeString(Start.AddSeconds(-secondsAhead));
        Assert.Equal(end, Check($"{{{result},{string.Format(Offset, sent)}}}"));
    }

    /// <summary>
    /// Being the game's own server excuses only silence. Once it answers, a missing or unreadable
    /// time is an error there too.
    /// </summary>
    [Theory]
    [InlineData("""{"success":1,"serverTime":"2026-03-02 08:00:00"}""", true, "ConnectionError")]
    [InlineData("""{"success":1}""", true, "ConnectionError")]
    [InlineData(null, false, "ConnectionError")]
    [InlineData(null, true, "passes")]
    public void OnlyTheGamesOwnServerMayBeSilent(string? reply, bool isOwnServer, string end)
    {
        settings.Use("http://server/", "secret", isOwnServer);
        Assert.Equal(end, Check(reply));
    }

    string Check(string? reply)
    {
        answer = reply;
        ServerSyncChecker.DoCallbackIfSynced(() => heard.Add("passes"), error => heard.Add(error.ToString()), showErrorDialogs: false);
        Step(0, 10);
        Step(0.5f, 10);
        return string.Join(' ', heard);
    }

    /// <summary>
    /// The first count is what later ones are measured against. In "3 4 4" both fours are above 3
    /// and each asks, giving 2; in "3 3 0" nothing rises.
    /// </summary>
    [Theory]
    [InlineData("0 0 3", 1)]
    [InlineData("3 3 0", 0)]
    [InlineData("3 4 4", 2)]
    public void ARaisedCountAsksForARestart(string counts, int restarts)
    {
        var asked = 0;
        new MassRebootTracker().onMassRebootRequired += () => asked++;
        foreach (var count in counts.Split(' '))
            Ask($$"""{"success":1,"massRebootCount":{{count}}}""");
        Assert.Equal(restarts, asked);
    }
}
