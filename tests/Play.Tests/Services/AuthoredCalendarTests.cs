using System.IO;

namespace Gildenrow.Tests.Services;

public sealed class AuthoredCalendarTests : PlayTest
{
    [Fact]
    public void Every_present_exists_and_has_a_picture()
    {
        var lines = File.ReadAllLines(Path.Combine(Machine.contentFolder, "server", "login-rewards.json")).Where(line => line.Contains("rewardType"));
        var generator = new CrateItemGenerator();
        var presents = lines.Select(line => RewardParserUtility.ParseReward(JsonData.Parse(line.Trim().TrimEnd(',')))).ToList();
        Assert.Equal(33, presents.Count);
        Assert.All(presents, present => Assert.NotNull(generator.GenerateItem(present)?.GetRewardIcon()));
    }
}
