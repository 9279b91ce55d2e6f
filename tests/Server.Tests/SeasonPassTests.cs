/*
 * Fetches season passes by id through the client and runs them through SeasonPassParser, which
 * must cope with the server's reply as well as with its own output written back as JSON. The other
 * tests cover ids that are refused, keys missing from a pass and the comparison of asset versions.
 */
namespace Gildenrow.Tests;

public sealed class SeasonPassTests : ServerTest
{
    public SeasonPassTests()
    {
        OpenStore(folder, new BackendServiceCallStoreWrapper());
        Load();
    }

    static JsonData Reply(string id) => Ask((done, failed) => backend.GetSeasonPassById(id, done, failed));

    [Fact]
    public void TenYearsOfPassesFollowEachOtherAndSurviveTheCache()
    {
        var parser = new SeasonPassParser();
        var next = new DateTime(2026, 3, 1, 0, 0, 0, DateTimeKind.Utc);
        // Without an id, the server gives the pass of the current month.
        Assert.Equal(Reply("pass-2026-03")["seasonPass"].ToJson(), Ask(backend.GetSeasonPass)["seasonPass"].ToJson());
        for (var month = 0; month < 120; month++)
        {
            // The id is built from the end of the pass before, so a gap or an overlap between two
            // months would fail here. The end itself no longer belongs to the pass.
            var pass = parser.Parse(Reply($"pass-{next.Year}-{next.Month:00}"))!;
            Assert.Equal(next, pass.startTime);
            Assert.True(pass.RunsAt(next) && !pass.RunsAt(pass.endTime));
            next = pass.endTime;
            var tasks = pass.GoalsSettings.Values.SelectMany(group => group.GoalsLane.Values).SelectMany(lane => lane);
            Assert.Equal(106, tasks.Select(task => task.Id).Distinct().Count());
            Assert.Equal(1710, pass.Track(RewardSettingType.Paid).Sum(tier => tier.RequiredPoints));
            Assert.Equal(JsonMapper.ToJson(pass), JsonMapper.ToJson(parser.Parse(JsonMapper.ToJson(pass))));
        }
        Assert.Empty(errors);
    }

    /// <summary>
    /// The month needs two digits: pass-2026-3 is refused although pass-2026-03 exists.
    /// </summary>
    [Theory]
    [InlineData(""), InlineData("pass-2026-13"), InlineData("pass-2026-3"), InlineData("winter-fair-20260304")]
    public void AnyOtherIdIsNoPass(string id) => Assert.Equal(BackendError.BackendErrorTypeKey.MISSING_PARAMETERS,
        AskInVain((done, failed) => backend.GetSeasonPassById(id, done, failed)));

    [Fact]
    public void RequiredUncheckedAndOptionalKeysFailInThreeWays()
    {
        SeasonPassChallengeSettings? Without(string key)
        {
            // Each call fetches a fresh pass, so only one key is missing at a time.
            var json = Reply("pass-2026-03")["seasonPass"];
            json.members.Remove(key);
            return new SeasonPassParser().Parse(json);
        }
        Assert.Null(Without("endDate"));
        Assert.ThrowsAny<Exception>(() => Without("questColor"));
        Assert.NotNull(Without("ftueDialogDescriptionText"));
    }

    /// <summary>
    /// As text, 1.2.10 would sort before 1.2.9.
    /// </summary>
    [Theory]
    [InlineData("1.2.10", "1.2.9", true), InlineData("1.2", "1.2.0", false), InlineData("", "1", false), InlineData("1.9", "2", false)]
    public void AssetVersionsCompareAsNumbers(string needed, string present, bool isNewer) =>
        Assert.Equal(isNewer, CheckAssetBundleVersionSeasonPassServiceState.IsNewer(needed, present));
}
