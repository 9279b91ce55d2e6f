/*
 * Checks the calendar of the weekly fair, which opens on Wednesday at noon and closes on Monday at
 * noon, and the replies built on it. The first test works out the expected run on its own, hour by
 * hour, and holds the calendar's answers against it. The others ask through the game's backend.
 */
using System.IO;

namespace Gildenrow.Tests;

public sealed class FairTests : ServerTest
{
    FairCalendar calendar => new(new AuthoredReplies(Path.Combine(contentFolder, "server"))["events"]);

    [Fact]
    public void Ten_years_hour_by_hour()
    {
        var rule = calendar;
        for (var now = new DateTime(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc); now.Year < 2030; now = now.AddHours(1))
        {
            // Sunday is 0, so + 5 turns Tuesday into 0. Tuesday 11:00 gives 0 + 11 - 12 + 168 =
            // 167, the last hour of the old week, and noon gives 0.
            var hoursSinceTuesdayNoon = (((int)now.DayOfWeek + 5) % 7 * 24 + now.Hour - 12 + 168) % 168;
            var opens = now.AddHours(24 - hoursSinceTuesdayNoon);
            // Weeks since the run of 1 January 2025, which has number 0; earlier runs are
            // negative.
            var number = (int)Math.Round((opens - new DateTime(2025, 1, 1, 12, 0, 0)).TotalDays / 7);
            var run = new FairRun(FormattableString.Invariant($"winter-fair-{opens:yyyyMMdd}"), number, opens, opens.AddDays(5));

            Assert.Equal((DayOfWeek.Wednesday, 12), (opens.DayOfWeek, opens.Hour));
            Assert.Equal(run, rule.Current(now));
            Assert.Equal(run, rule.Find(run.id));
            // Hour 24 is Wednesday noon. Hour 144 is Monday noon, when the run already counts as
            // closed.
            Assert.Equal(hoursSinceTuesdayNoon is >= 24 and < 144 ? run : null, rule.Running(now));
            Assert.Equal(hoursSinceTuesdayNoon >= 144 ? number : number - 1, rule.LastClosed(now).number);
        }
    }

    [Fact]
    public void The_game_hears_of_the_run_and_of_the_time_from_close_to_close()
    {
        // A Tuesday noon, the first hour that belongs to the new run, a day before it opens.
        clock.Set(new DateTime(2027, 1, 5, 12, 0, 0));
        var run = Ask((done, failed) => backend.GetEventData("somebody", done, failed))["eventUrls"];
        var teaser = Ask((done, failed) => backend.GetEventTeaserData("somebody", done, failed));

        Assert.Equal(["winter-fair-20270106", "06/01/2027 12:00:00", "11/01/2027 12:00:00"],
            Texts(run, "eventId", "startDate", "expireDate"));
        Assert.Equal(["1", "04/01/2027 12:00:00", "11/01/2027 12:00:00"], Texts(teaser, "season", "dateStart", "dateEnd"));
    }

    static string[] Texts(JsonData reply, params string[] keys) => [.. keys.Select(key => reply[key].ToString())];

    [Theory]
    [InlineData("winter-fair-20250101", "pimbo--snowman")]
    [InlineData("winter-fair-20250108", "dakko--opera")]
    [InlineData("winter-fair-20250115", "vossler--stargazer")]
    [InlineData("winter-fair-20241225", "vossler--stargazer")]
    public void The_last_present_goes_by_the_number_of_the_run(string id, string costume)
    {
        // The ids stand for the runs 0, 1, 2 and -1. The last shares its costume with 2, which a
        // plain remainder wouldn't give, as it is negative in C#.
        var milestones = Ask((done, failed) => backend.GetEventMilestoneList(id, done, failed))["eventMilestones"].elements
            .ConvertAll(EventMilestoneResponseData.Parse);

        Assert.Equal([2, 5, 7], milestones.Index().Where(each => each.Item.isFeatured).Select(each => each.Index));
        Assert.Equal((costume, UserData.Content.Permanent, 60),
            (milestones[7].reward.dataId, milestones[7].reward.contentMode, milestones[7].fallback.count));
    }

    /// <summary>
    /// 29 December 9999 is a Wednesday, but a close five days later is past what DateTime can hold.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("winter-fair")]
    [InlineData("winter-fair-20250102")]
    [InlineData("summer-fair-20250101")]
    [InlineData("winter-fair-00010101")]
    [InlineData("winter-fair-99991229")]
    public void An_id_that_is_no_run_is_refused(string id) => Assert.Equal(
        BackendError.BackendErrorTypeKey.MISSING_PARAMETERS, AskInVain((done, failed) => backend.GetEventMilestoneList(id, done, failed)));
}
