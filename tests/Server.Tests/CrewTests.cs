/*
 * Tests the fair's leaderboard, its crews of players and townsfolk, and the gifts that friends
 * bring. Ask finds a route by its path and calls its answer directly with a time of the test's
 * choosing, so a test can jump back and forth between opening, close and later weeks. Report sends
 * a score through Ask, and Score reads one player's line back out of a reply. The last two tests
 * leave the routes aside and work out townsfolk scores from the authored content.
 */
using System.IO;
using System.Text.Json.Nodes;

namespace Gildenrow.Tests;

public sealed class CrewTests : ServerTest
{
    /// <summary>
    /// Wednesday noon to Monday noon. Opens has to stay in step with the date in the event id that
    /// Ask fills in.
    /// </summary>
    static readonly DateTime Opens = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc), Closes = Opens.AddDays(5);

    readonly Database _database;

    public CrewTests() => _database = new(serverFolder);

    Call CallOf(int uid, DateTime now, Dictionary<string, string> fields) =>
        new(fields, _database, new(Path.Combine(contentFolder, "server")), now) { player = new(uid, false, "", true) };

    /// <summary>
    /// The player's row is made on first use, so a test can name a new uid freely. Single throws
    /// when no route or more than one has the path.
    /// </summary>
    JsonObject Ask(int uid, string path, DateTime now, params (string name, string value)[] fields)
    {
        _database.Run("INSERT OR IGNORE INTO players (uid, playerId, created) VALUES ($uid, $uid, 0)", ("$uid", uid));
        var sent = fields.ToDictionary(field => field.name, field => field.value);
        sent.TryAdd("eventId", "winter-fair-20260304");
        var call = CallOf(uid, now, sent);
        return Feature.All.SelectMany(feature => feature.routes).Single(route => route.path == path).answer(call);
    }

    /// <summary>
    /// The score is text so that unfit values can be sent too. The time in at goes into updatedAt
    /// as the moment of earning; told is when the server hears of it, the same moment unless given.
    /// </summary>
    JsonObject Report(int uid, DateTime at, string score, string rate = "0", DateTime? told = null) =>
        Ask(uid, "leaderboard/update", told ?? at, ("lifeTimeCashEarned", score), ("cashPerSecond", rate), ("adBonusValue", "2"),
            ("adBonusEndTime", "0"), ("updatedAt", $"{at.Ticks}"));

    static JsonNode? Row(JsonObject crew, int uid) => crew["bucketData"]!.AsArray().SingleOrDefault(row =>
        (string)row!["uid"]! == $"{uid}");
    static double Score(JsonObject crew, int uid) => (double)Row(crew, uid)!["lifeTimeCashEarned"]!;

    [Fact]
    public void TwoPlayersShareACrewWhoseResultsStandForEver()
    {
        var now = Closes.AddSeconds(-100);
        Ask(1, "leaderboard", now);
        Ask(2, "leaderboard", now);
        Report(1, now, "1E+15");
        // Neither a lower score of the same moment nor a higher one of an earlier moment replaces
        // the 1E+15.
        Report(1, now, "5");
        Report(1, now.AddSeconds(-1), "2E+15");
        Report(2, now, "1000", rate: "2");
        Assert.All(["-1", "Infinity", "NaN", "much"], unfit => Assert.Equal("MISSING_PARAMETERS", (string?)Report(2, now, unfit)["error"]));
        Assert.Equal((1e15, 1000d), (Score(Ask(2, "leaderboard", now), 1), Score(Ask(1, "leaderboard", now), 2)));

        Assert.Equal("EVENT_NOT_ENDED", (string?)Ask(1, "leaderboard/ended", Closes.AddSeconds(59))["error"]);
        Assert.Equal("NO_LAST_LEADERBOARD", (string?)Ask(3, "leaderboard/ended", Closes.AddSeconds(59))["error"]);
        Report(2, Closes, "1E+30");
        // Earned before the close, told after it.
        Report(1, now, "3E+15", told: Closes.AddSeconds(50));
        // Results stand from 60 seconds after the close. Player 2 had 1000 at 100 seconds before
        // it and earns 2 a second: 1000 + 2 * 100 = 1200. The 1E+30 dated at the close itself
        // doesn't count.
        var results = Ask(1, "leaderboard/ended", Closes.AddSeconds(60));
        Report(1, now, "4E+15", told: Closes.AddSeconds(70));
        Assert.Equal((3e15, 1200), (Score(results, 1), Score(Ask(2, "leaderboard/ended", Closes.AddSeconds(80)), 2)));
        Assert.Equal(100, CrewResults.BestRank(_database, "2"));

        // A banned player's line and score stay in old results, but the name goes.
        Order("ban", "2");
        var later = Ask(1, "leaderboard/ended", Closes.AddDays(90))["bucketData"]!.AsArray();
        Assert.Equal(1200, (double)later.Single(row => (string)row!["name"]! == "Moved away")!["lifeTimeCashEarned"]!);
    }

    [Fact]
    public void WhoStandsOnThePodiumTellsOfThatRank()
    {
        Ask(1, "leaderboard", Opens);
        var podium = Ask(1, "leaderboard/ended", Closes.AddSeconds(60))["bucketData"]!.AsArray()
            .OrderByDescending(row => (double)row!["lifeTimeCashEarned"]!).Take(3).Select(row => (string)row!["uid"]!);
        // The index starts at 0, so the third on the podium must have a best placement from 1 to
        // 3.
        Assert.All(podium, (uid, index) =>
            Assert.InRange((int)Ask(1, "profile/stats", Closes.AddDays(1), ("uid", uid))["bestPlacement"]!, 1, index + 1));
    }

    [Fact]
    public void WhatWasToldOrFrozenWhileTheClockRanAheadIsOvertaken()
    {
        Ask(1, "leaderboard", Opens);
        Report(1, Opens.AddDays(3), "1000");
        // This freezes results a week after the close. The next report comes with the clock set
        // back into the fair, and its 2000 must still replace the 1000 that is dated two days
        // later.
        Ask(1, "leaderboard/ended", Closes.AddDays(7));
        Report(1, Opens.AddDays(1), "2000");
        Assert.Equal(2000, Score(Ask(1, "leaderboard/ended", Closes.AddDays(1)), 1));
        // A clock far behind undoes no results.
        Report(1, Opens.AddDays(-21), "3000");
        Assert.Equal(2000, Score(Ask(1, "leaderboard/ended", Closes.AddDays(1)), 1));
    }

    [Fact]
    public void PlayerHundredAndOneOpensTheNextCrew() => Assert.Equal([.. Enumerable.Repeat(0, 100), 1],
        Enumerable.Range(1, 101).Select(uid => (int)Ask(uid, "leaderboard", Opens)["bucketId"]!));

    [Fact]
    public void FriendsComeInPagesAndOnlyWhileConnected()
    {
        for (var uid = 1; uid <= 250; uid++)
            Ask(uid, "social/connect", Opens, ("permissions", uid == 7 ? "user_friends" : "public_profile"));
        Ask(8, "social/leave", Opens);
        var first = Ask(1, "social/friends", Opens);
        var second = Ask(1, "social/friends", Opens, ("after", (string)first["after"]!));
        // Of 250 connected, player 1 himself, 8 who left and 7 without public_profile don't count,
        // which leaves 247. The five townsfolk make it 252: a full page of 200 and a last one of
        // 52.
        Assert.Equal((200, 52, null), (first["data"]!.AsArray().Count, second["data"]!.AsArray().Count, second["after"]));
    }

    // Five townsfolk are everybody's friends; ten friends count at most.
    [Theory]
    [InlineData(0, 10)]
    [InlineData(2, 14)]
    [InlineData(12, 20)]
    public void FriendsBringCiderOnceARunAndPunchToWhoHasASeat(int others, int amount)
    {
        Ask(1, "social/leave", Opens);
        Assert.Empty(GiftsAfterASave(Opens));
        for (var uid = 1; uid <= 1 + others; uid++)
            Ask(uid, "social/connect", Opens, ("permissions", "public_profile"));
        // Two for each friend: 5 townsfolk give 10, 2 more players 14, and with 12 more the 17
        // friends count as 10 and give 20.
        var (cider, punch) = ($$"""{"liquor":{{amount}}}""", $$"""{"eventLiquor":{{amount}}}""");
        Assert.Equal([cider], GiftsAfterASave(Opens));
        Ask(1, "leaderboard", Opens);
        // The list holds what was paid so far, not just what is new, and is sorted as text, which
        // puts eventLiquor before liquor.
        Assert.Equal([punch, cider], GiftsAfterASave(Opens));
        Assert.Equal([punch, cider], GiftsAfterASave(Closes.AddDays(1)));
        // A week on is the next run: one more cider, but no punch, since player 1 has taken no
        // seat in it.
        Assert.Equal([punch, cider, cider], GiftsAfterASave(Opens.AddDays(7)));
        Order("social", "off");
        Assert.Equal(3, GiftsAfterASave(Opens.AddDays(14)).Count);
    }

    List<string> GiftsAfterASave(DateTime now)
    {
        var call = CallOf(1, now, []);
        FriendRoutes.PayBonus(call, call.player!);
        return _database.Read("SELECT content -> 'creditItems' FROM gifts WHERE uid = 1 ORDER BY 1", row => row.GetString(0));
    }

    static IEnumerable<(Townsfolk folk, FairRun run)> Crews(JsonObject authored) => Enumerable.Range(0, 20)
        .Select(week => (new Townsfolk(authored, $"run-{week}"), new FairRun("", week, Opens, Closes)));

    JsonObject authored => new AuthoredReplies(Path.Combine(contentFolder, "server"))["leaderboard"];

    [Fact]
    public void TownsfolkHaveNamesOfTheirOwnAndNeverFallBack()
    {
        var (folk, run) = Crews(authored).First();
        Assert.Distinct(Enumerable.Range(0, Crew.Size).Select(seat => folk.PersonaOf(seat).name));
        for (var seat = 0; seat < Crew.Size; seat++)
        {
            // Half-hour steps from 0 to 240 cover the five days with both ends. The figures are
            // asked anew at each step, so a drop where they change would show as well.
            var scores = Enumerable.Range(0, 241).Select(step => Opens.AddMinutes(30 * step))
                .Select(now => folk.FiguresOf(seat, Crew.Size, run, now).ScoreAt(now)).ToList();
            Assert.Equal(scores.Order(), scores);
        }
    }

    // The tickets are the medians of content/balance/pacing.md: keen, steady, casual, and one single sitting.
    [Theory]
    [InlineData(1.6e20, 1, 3)]
    [InlineData(7.4e18, 4, 20)]
    [InlineData(5.0e13, 30, 60)]
    [InlineData(1e11, 71, 100)]
    public void ComingOftenWinsTheBetterRank(double tickets, int best, int worst)
    {
        // One seat is left for the player. Two townsfolk above the tickets make rank 3.
        var ranks = Crews(authored).Select(crew => 1 + Enumerable.Range(1, Crew.Size - 1)
            .Count(seat => crew.folk.FiguresOf(seat, Crew.Size, crew.run, Closes).ScoreAt(Closes) > tickets));
        // The eleventh of twenty sorted ranks serves as the median, so a few odd weeks don't fail
        // the test.
        Assert.InRange(ranks.Order().ElementAt(10), best, worst);
    }

    public override void Dispose()
    {
        _database.Dispose();
        base.Dispose();
    }
}
