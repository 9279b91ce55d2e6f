/*
 * Reads the server's login-rewards.json and checks that its rewards become items with an icon, and
 * that the listed avatars have a PNG file.
 */
using System.IO;

namespace Gildenrow.Tests.Services;

public sealed class AuthoredCalendarTests : WholeGame
{
    public AuthoredCalendarTests() => OpenNewStreet();

    [Fact]
    public void Every_present_exists_and_has_a_picture()
    {
        // Needs each reward on a line of its own, because a line is parsed alone once its trailing
        // comma is cut off.
        var lines = File.ReadAllLines(Path.Combine(Machine.contentFolder, "server", "login-rewards.json"))
            .Where(line => line.Contains("rewardType"));
        var generator = new CrateItemGenerator();
        // Splits by the form of dataId: 32 rewards have a single value, and one has an array of
        // avatars.
        var presents = lines.Select(line => JsonData.Parse(line.Trim().TrimEnd(','))).ToLookup(present => present["dataId"].isArray);
        Assert.Equal(32, presents[false].Count());
        Assert.All(presents[false],
            present => Assert.NotNull(generator.GenerateItem(RewardParserUtility.ParseReward(present))?.GetRewardIcon()));
        Assert.All(presents[true].Single()["dataId"].elements,
            avatar => Assert.True(File.Exists(Path.Combine(Machine.contentFolder, "server", "avatars", $"{avatar}.png"))));
    }
}
