/*
 * Plays through the daily presents from the client's side: the list says whether one is waiting
 * and gives its token, and a remote save that carries the token takes it. List asks the server
 * anew, while Take sends a token along with a save and waits for the status that comes back. The
 * constructor has to open the remote store and load first, because Take saves through that store.
 * Client and server share one clock, which the tests move both ways to see what day and month a
 * present counts for.
 */
namespace Gildenrow.Tests;

/// <summary>A present a day, whatever the clock, the calendar or the network do.</summary>
public class PresentTests : ServerTest
{
    /// <summary>
    /// Grows with every Take, so that Play gets a new number before each save.
    /// </summary>
    int _saves;

    public PresentTests()
    {
        OpenStore(folder, new BackendServiceCallStoreWrapper());
        Load();
    }

    /// <summary>
    /// With the signature of the list the client already holds, the reply leaves the rewards out;
    /// with the default they come in full.
    /// </summary>
    static JsonData List(string signature = "NO_VERSION") =>
        Ask((onComplete, onError) => backend.GetUserLoginRewardList(signature, onComplete, onError));

    static bool IsWaiting(JsonData list) => (bool)list["canCollect"];
    static string TokenOf(JsonData list) => (string)list["collectToken"];
    static DateTime NextOf(JsonData list) => new((long)list["nextCollectTime"]);

    /// <summary>
    /// Returns what the server said of the token, or "refused" when the save itself failed. The
    /// handler is registered afresh because it writes to this call's own status; the one from the
    /// last call would fill a variable that nobody reads any more. A save that succeeds leaves the
    /// status as it is, so the wait ends only once the handler has run.
    /// </summary>
    string Take(string token)
    {
        var status = "";
        backend.RemoveAuxiliaryDataHandler("monthlyLoginRewardStatus");
        backend.AddAuxiliaryDataHandler("monthlyLoginRewardStatus", value => status = (string)value);
        backend.SetCustomSaveUserKeyValueEntry("monthlyLoginRewardToken", token);
        Play(++_saves);
        clock.Advance(1);
        store.SaveAsync(error => status = error == null ? status : "refused", StoreServiceType.Remote);
        StepUntil(() => status != "");
        return status;
    }

    /// <summary>
    /// The difference may be negative, which turns the clock back.
    /// </summary>
    void WaitUntil(DateTime time) => clock.Advance((time - Clock.utcNow).TotalSeconds);

    [Fact]
    public void APresentIsTakenOnceAndTheNextOneComesTheNextDay()
    {
        var first = List();
        Assert.Equal((true, 0, 28), (IsWaiting(first), (int)first["currentIndex"], first["currentRewardList"].Count));
        Assert.Equal(TokenOf(first), TokenOf(List()));
        Assert.Equal("refused", Take("made up"));
        Assert.Equal("TOKEN_CONSUME_SUCCESSFUL", Take(TokenOf(first)));
        // The token taken last is merely unavailable, and the save still goes through. Once the
        // second present is taken too, the first token makes the save fail, as the last line of
        // the test shows.
        Assert.Equal("TOKEN_UNAVAILABLE", Take(TokenOf(first)));

        var taken = List((string)first["listSignature"]);
        Assert.Equal((false, 1, 0), (IsWaiting(taken), (int)taken["currentIndex"], taken["currentRewardList"].Count));
        Assert.Equal(Start.Date.AddDays(1), NextOf(taken));
        Assert.False(IsWaiting(List()));
        // The date was wrong until now, and is set right.
        WaitUntil(Start.AddDays(-3));
        Assert.True(IsWaiting(List()));
        WaitUntil(NextOf(taken));
        var second = List();
        Assert.Equal("TOKEN_UNAVAILABLE", Take(TokenOf(first)));
        Assert.Equal("TOKEN_CONSUME_SUCCESSFUL", Take(TokenOf(second)));
        Assert.Equal("refused", Take(TokenOf(first)));
    }

    [Fact]
    public void AVisitInAWrongYearCostsNoneOfThisMonthsPresents()
    {
        Assert.Equal("TOKEN_CONSUME_SUCCESSFUL", Take(TokenOf(List())));
        clock.Advance(24 * 3600);
        // One present was taken yesterday, so after each detour the index must be 1 again and the
        // token the same, although a present was taken in the wrong year as well.
        var (today, token) = (Clock.utcNow, TokenOf(List()));
        foreach (var wrong in new[] { today.AddYears(2), today.AddYears(-16) })
        {
            clock.Set(wrong);
            Assert.Equal(0, (int)List()["currentIndex"]);
            Assert.Equal("TOKEN_CONSUME_SUCCESSFUL", Take(TokenOf(List())));
            clock.Set(today);
            var right = List();
            Assert.Equal((true, 1, token), (IsWaiting(right), (int)right["currentIndex"], TokenOf(right)));
        }
    }

    [Fact]
    public void APresentThatIsTakenAfterMidnightLeavesTheNewDayItsOwn()
    {
        WaitUntil(new(2026, 3, 31, 23, 59, 0));
        var token = TokenOf(List());
        WaitUntil(new(2026, 4, 1, 0, 5, 0));
        Assert.Equal("TOKEN_CONSUME_SUCCESSFUL", Take(token));
        var april = List();
        // The token came from March's list, so April still starts at index 0 with a present
        // waiting.
        Assert.Equal((true, 0, "April"), (IsWaiting(april), (int)april["currentIndex"], (string)april["listName"]));
        Assert.Equal("TOKEN_CONSUME_SUCCESSFUL", Take(TokenOf(april)));
        Assert.False(IsWaiting(List()));

        // Offered on three days, it is still one present.
        WaitUntil(new(2026, 4, 3, 12, 0, 0));
        token = TokenOf(List());
        WaitUntil(new(2026, 4, 5, 12, 0, 0));
        Assert.Equal(token, TokenOf(List()));
        Assert.Equal("TOKEN_CONSUME_SUCCESSFUL", Take(token));
        Assert.False(IsWaiting(List()));

        // In the middle of a month, midnight is no different.
        WaitUntil(new(2026, 4, 6, 23, 59, 0));
        // Unlike on the 5th, no list is asked for between midnight and the taking, and the 7th
        // keeps its own present.
        token = TokenOf(List());
        WaitUntil(new(2026, 4, 7, 0, 5, 0));
        Assert.Equal("TOKEN_CONSUME_SUCCESSFUL", Take(token));
        Assert.True(IsWaiting(List()));
    }

    [Fact]
    public void WhoeverHasAllWaitsForTheNextMonthAndItsOtherBigPresent()
    {
        WaitUntil(new(2026, 5, 1, 7, 0, 0));
        var last = List()["currentRewardList"].elements[^1]["dataId"].ToString();
        for (var day = 1; day <= 28; day++)
        {
            Assert.Equal("TOKEN_CONSUME_SUCCESSFUL", Take(TokenOf(List())));
            clock.Advance(24 * 3600);
        }
        // Twenty-eight days from 1 May lead to the 29th, so the month still has days left but no
        // presents, and the next one comes on 1 June.
        var done = List();
        Assert.Equal((false, 28, new DateTime(2026, 6, 1)), (IsWaiting(done), (int)done["currentIndex"], NextOf(done)));
        WaitUntil(NextOf(done));
        var june = List();
        Assert.Equal((true, 0), (IsWaiting(june), (int)june["currentIndex"]));
        Assert.NotEqual(last, june["currentRewardList"].elements[^1]["dataId"].ToString());
    }
}
