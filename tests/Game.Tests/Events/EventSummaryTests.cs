/*
 * Pins down two things about EventSummaryState: the idle currency it works out for a given moment,
 * and which changes it announces when an event is created and cleared.
 */
namespace Gildenrow.Tests.Events;

public sealed class EventSummaryTests
{
    static readonly DateTime Updated = new(2026, 3, 2, 8, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// At 10 a second, 90.9 seconds count as 90 and add 900 to the 1000, while a time before
    /// updatedAt adds nothing.
    /// </summary>
    [Theory]
    [InlineData(-5, 60, 2, 1000)]
    [InlineData(90.9, null, 2, 1900)]
    [InlineData(90, 600, 2, 1900)]
    [InlineData(90, 30, 2, 1600)]
    [InlineData(90, -30, 2, 1900)]
    [InlineData(90, 30, 0, 1600)]
    public void Earnings_go_on_with_the_bonus_while_it_lasts(double seconds, int? bonusSeconds, double bonus, double expected)
    {
        var summary = new EventSummaryState { progress = 1000, idleCurrencyPerSecond = 10, adBonusValue = bonus, updatedAt = Updated };
        // Without bonus seconds the end time keeps its default.
        if (bonusSeconds != null)
            summary.adBonusEndTime = Updated.AddSeconds(bonusSeconds.Value);
        Assert.Equal(expected, summary.CalculateIdleCurrency(Updated.AddSeconds(seconds)));
    }

    [Fact]
    public void A_new_event_forgets_the_last_one()
    {
        var told = new List<string?>();
        var summary = new EventSummaryState { hasCollectedRewards = true, progress = 5 };
        // Listening starts after the initializer, so only what Create and Clear announce is
        // recorded. Progress falls to 0 without being announced.
        summary.PropertyChanged += (_, change) => told.Add(change.PropertyName);
        summary.Create("winter-fair", "milestones", "");
        Assert.Equal(["hasCollectedRewards"], told);
        Assert.True(summary.isCreated);
        Assert.Equal(0, summary.progress);
        summary.Clear();
        Assert.Single(told);
    }
}
