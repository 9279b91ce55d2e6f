/*
 * Checks how a player's situation becomes one event state, how milestone thresholds are counted,
 * and how a milestone survives parsing and caching. The inputs are copies of one another: Guest
 * and LastWeeksGuest change one field of Newcomer, and Ranked builds on LastWeeksGuest, so an edit
 * to Newcomer reaches all the rows of the table. Milestone writes the JSON for the last two tests,
 * which either carry it through EventMilestoneResponseData, the cache and FieldJson and back, or
 * expect the parser to throw.
 */
using static Gildenrow.EventGameState;

namespace Gildenrow.Tests;

public sealed class EventStateTests
{
    /// <summary>
    /// Neither end belongs to the time of play: at exactly Opens the newcomer still gets Upcoming,
    /// and at exactly Closes he gets Idle.
    /// </summary>
    static readonly DateTime Opens = new(2027, 1, 6, 12, 0, 0), Closes = Opens.AddDays(5);

    // A player of season 4 who has never been there, an hour after the opening.
    static readonly EventStateInput Newcomer = new()
    {
        utcNow = Opens.AddHours(1),
        isEventManifestLoaded = true,
        eventStartDate = Opens,
        eventEndDate = Closes,
        teaserStartDate = Opens.AddDays(-2),
        teaserEndDate = Closes,
        teaserMinSeasonIndex = 1,
        playerMainGameSeasonIndex = 3,
        currentEventId = "this",
        currentEventMinSeasonRequirement = 3,
        doCachedEventRewardsExist = true,
        hasEventMilestoneList = true,
    };

    /// <summary>
    /// A cached id equal to currentEventId marks a player who has joined the running event, which
    /// turns Playable into Playing.
    /// </summary>
    static readonly EventStateInput Guest = Newcomer with { cachedEventId = "this" };
    /// <summary>
    /// A cached id that differs stands for an earlier event, whose rewards have to be settled
    /// before the running one becomes Playable.
    /// </summary>
    static readonly EventStateInput LastWeeksGuest = Newcomer with { cachedEventId = "last" };
    static readonly EventStateInput Ranked = LastWeeksGuest with { hasCollectedRewards = true, hasBeenBucketed = true };

    /// <summary>
    /// The season rows trace two limits: index 3 meets the event's requirement of 3, index 2 meets
    /// only the teaser's 1 and gets Upcoming, and index 0 meets neither and gets Idle.
    /// </summary>
    static readonly (EventStateInput input, EventGameState expected)[] Cases =
    [
        (Newcomer, Playable),
        (Newcomer with { utcNow = Opens }, Upcoming),
        (Newcomer with { utcNow = Closes }, Idle),
        (Newcomer with { playerMainGameSeasonIndex = 2 }, Upcoming),
        (Newcomer with { playerMainGameSeasonIndex = 0 }, Idle),
        (Newcomer with { isCurrentEventComplete = true }, Idle),
        (Newcomer with { isEventManifestLoaded = false }, Idle),
        (Guest with { hasEventMilestoneList = false, isEventManifestLoaded = false }, RetrievingMilestoneList),
        (Guest, Playing),
        (Guest with { utcNow = Opens.AddDays(-1) }, Upcoming),
        (Guest with { utcNow = Closes }, CollectRewards),
        (Guest with { hasCollectedRewards = true }, Upcoming),
        (LastWeeksGuest, CollectRewards),
        (LastWeeksGuest with { doCachedEventRewardsExist = false }, RewardsUnavailable),
        (LastWeeksGuest with { hasCollectedRewards = true }, Playable),
        (LastWeeksGuest with { isCachedEventComplete = true }, Playable),
        (Ranked, WaitingForLeaderboardRewards),
        (Ranked with { hasLeaderboardResults = true }, CollectLeaderboardRewards),
        (Ranked with { hasCollectedLeaderboardRewards = true }, Playable),
    ];

    [Fact]
    public void The_first_rule_that_applies_decides() =>
        Assert.All(Cases, each => Assert.Equal(each.expected, new EventState(each.input).gameState));

    /// <summary>
    /// With the thresholds in order as 10, 20 and 30, the value 15 has reached one and is halfway
    /// to the next, hence 1 and 0.5. From 30 on there is no next one, so the part stays at 1.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 0.5)]
    [InlineData(10, 1, 0)]
    [InlineData(15, 1, 0.5)]
    [InlineData(30, 3, 1)]
    [InlineData(40, 3, 1)]
    public void An_equal_value_counts_as_reached(double value, int reached, float part)
    {
        // Given out of order, because the expected results count in ascending order.
        var balance = new EventBalanceData { milestoneThresholds = [30, 10, 20] };
        Assert.Equal((reached, part), (balance.GetThresholdIndexAtValue(value), balance.GetProgressPercentageForMilestoneAtValue(value)));
    }

    /// <summary>
    /// The threshold goes in as raw JSON, so a caller who wants a string has to bring the quotes
    /// along.
    /// </summary>
    static JsonData Milestone(string threshold, string rest = """ "isFeatured": "True", "plotpointId": null, "fallback": [] """) =>
        JsonData.Parse($$"""
            {"threshold": {{threshold}}, {{rest}},
             "reward": {"rewardType": "card", "cardType": "costume", "gameType": "main", "dataId": "hat", "displayName": "", "count": 2} }
            """);

    [Fact]
    public void A_milestone_of_the_server_comes_through_the_cache_unchanged()
    {
        var written = FieldJson.Write(new EventMilestoneListCache([EventMilestoneResponseData.Parse(Milestone("\" 1e6\""))], "run"));
        var cache = FieldJson.Read<EventMilestoneListCache>(written)!;
        var milestone = Assert.Single(cache.eventMilestones);

        // Enums are stored as their numbers, so renumbering RewardType, CardType or Content would
        // change what an existing cache means.
        Assert.Contains("""{"_rewardType":4,"_cardType":2,"_contentMode":0,"_dataId":"hat","_displayName":"","_count":2}""", written);
        Assert.Equal(("run", 1e6, true, "null", false),
            (cache.eventId, milestone.threshold, milestone.isFeatured, milestone.plotpointId, milestone.hasFallback));
        Assert.Equal(new Reward(RewardType.Card, CardType.Costume, UserData.Content.Permanent, "hat", "", 2), milestone.reward);
    }

    /// <summary>
    /// The first threshold lacks quotes, the second has a thousands separator, and the third
    /// milestone has no "fallback" key.
    /// </summary>
    [Fact]
    public void A_number_a_grouped_amount_and_a_missing_key_are_refused() => Assert.All(
        [Milestone("1000"), Milestone("\"1,000\""), Milestone("\"1\"", """ "isFeatured": true, "plotpointId": null """)],
        milestone => Assert.ThrowsAny<Exception>(() => EventMilestoneResponseData.Parse(milestone)));
}
