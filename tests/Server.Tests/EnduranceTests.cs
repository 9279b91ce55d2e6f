/*
 * Saves a large game over the network again and again and checks that the memory in use hardly
 * grows. The first half of the saves warms things up, and the second half is measured.
 */
namespace Gildenrow.Tests;

/// <summary>A long evening of saving. GILDENROW_SAVES sets how often.</summary>
public class EnduranceTests : ServerTest
{
    const int SaveLength = 200_000, MostGrowth = 4_000_000;

    static int saves => int.TryParse(Environment.GetEnvironmentVariable("GILDENROW_SAVES"), out var count) ? count : 60;

    [Fact]
    public void MemoryStaysAsItIsHoweverOftenIsSaved()
    {
        Listen();
        var player = backend.GenerateDefaultUserAuthenticationData();
        Ask((done, failed) => backend.LoadUserData(player, "", -1, done, failed));

        Save(saves / 2);
        var before = GC.GetTotalMemory(forceFullCollection: true);
        Save(saves / 2);
        // By default 30 saves of about 200,000 characters are measured, 6 million in sum, so
        // keeping them would break the limit of 4 million bytes. Shrinking is fine.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, MostGrowth);
        Assert.Empty(errors);

        void Save(int count)
        {
            for (var i = 0; i < count; i++)
                Ask((done, failed) => backend.SaveUserData(player, Parts(i), done, failed));
        }
    }

    static Dictionary<string, string> Parts(int number)
    {
        var shop =
            """{"~type":"Business","dataName":"bakery","level":12,"productionStart":{"~dateTicks":639338775811809705},"isBuilt":true},""";
        // The shop text ends with a comma; the {} after the last one keeps the list valid.
        var shops = string.Concat(Enumerable.Repeat(shop, SaveLength / shop.Length));
        return new()
        {
            ["user"] = $$$"""{"user":{"number":{{{number}}}}}""",
            ["progress"] = $$$"""{"progress":{"businesses":[{{{shops}}}{}]}}""",
            ["event"] = """{"event":{}}""",
        };
    }
}
