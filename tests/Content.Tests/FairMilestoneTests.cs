/*
 * Checks the fair's milestone list from two sides. The first test goes through Load and compares
 * the loaded milestones with the balance figures, rewards and plot points. The second goes to the
 * authored files, spoils one field of one milestone and expects the builder to refuse it with a
 * message that names the place.
 */
using System.IO;
using System.Text.Json.Nodes;
using Gildenrow.Content;

namespace Gildenrow.Tests;

public sealed class FairMilestoneTests : ShippedContentTest
{
    static readonly string Authored = Path.Combine(Folders.FindRoot(), "content");

    [Fact]
    public void The_authored_list_is_the_servers_with_its_first_costume()
    {
        var fair = Load().scheduledEventData!;
        var milestones = fair.rewards!.milestones!.thresholds;

        Assert.Equal(fair.balance!.milestoneThresholds, milestones.Select(milestone => milestone.requiredAmount));
        Assert.Equal("pimbo--snowman", milestones[7].reward!.GetProgressData()!.GetDataName());
        Assert.IsType<HardCurrencyCrateItemData>(milestones[7].altReward);
        // Indexes count from zero, so the plot points belong to milestones 3, 6 and 8, and the
        // others must give null.
        Assert.Equal([null, null, "winter-fair-milestone-1", null, null, "winter-fair-milestone-2", null, "winter-fair-milestone-3"],
            Enumerable.Range(0, 8).Select(index => fair.GetMilestonePlotpointAtIndex(index)?.name));
        // No single rate fits both amounts: 5000 gives a tenth, 500, while 7 gives 3, so a plain
        // division by ten would fail here.
        Assert.Equal((3, 500), (fair.balance.ConvertEventSoftCurrencyToPermanentSoftCurrency(7),
            fair.balance.ConvertEventSoftCurrencyToPermanentSoftCurrency(5000)));
    }

    /// <summary>
    /// The threshold "1" is readable but doesn't rise above the milestone before it, whereas 3e6
    /// fails because it is a bare JSON number and not text.
    /// </summary>
    [Theory]
    [InlineData(1, "threshold", "\"1\"", "milestone 2: 1 is no more than")]
    [InlineData(1, "threshold", "3e6", "milestone 2: \"threshold\" must be a number written as text")]
    [InlineData(2, "plotpointId", "\"opening\"", "milestone 3: the fair has no story")]
    [InlineData(0, "rewards", """[{"rewardType": "cake", "count": 1}]""", "milestone 1: \"cake\" is no kind of present")]
    [InlineData(0, "rewards",
        """[{"rewardType": "softCurrency", "count": 1}, {"rewardType": "costume", "dataId": "pimbo--yeti", "count": 1}]""",
        "milestone 1: costumes has no \"pimbo--yeti\"")]
    [InlineData(0, "fallback", """{"rewardType": "hardCurrency", "count": 0}""", "milestone 1: \"count\" must be")]
    public void A_broken_milestone_stops_the_builder(int index, string key, string value, string message)
    {
        var events = FairMilestones.Read(Authored);
        // The index counts from zero and the messages from one, so index 1 is reported as
        // milestone 2.
        events["milestones"]![index]![key] = JsonNode.Parse(value);
        var drafts = new AssetDrafts();
        // The one story in this skin has no plot points, which is what lets the "opening" row
        // fail.
        drafts.Asset("EventSkin", "winter-fair-skin", "").Set("storyDataList", JsonNode.Parse("""[{"plotpointList": []}]"""));

        var builder = new FairMilestones(events, new Tables(Path.Combine(Authored, "balance")), drafts);

        Assert.Contains(message, Assert.Throws<ContentException>(builder.Make).Message);
    }
}
