using static Gildenrow.Tests.Stories.TestLesson;

namespace Gildenrow.Tests.Services;

/// <summary>Whatever falls due while the player has something open waits for its turn, and comes.</summary>
public sealed class TurnTests : WholeGame
{
    static readonly Dictionary<string, string> Ways = new()
    {
        ["the settings"] = "tap settings",
        ["the store"] = "tap store",
        ["the way out"] = "key Escape",
    };

    // A lesson lies over the live game, together with the pop-up that it has opened.
    static List<string> shown => [.. ScreenManager.instance.GetDialogs().Where(static dialog => dialog is not PlotPointDialog)
        .Select(static dialog => dialog.name.Replace("(Clone)", ""))];

    // What falls due, and the dialog that shows it.
    (Action fallDue, string dialog) Due(string what) => what switch
    {
        "a lesson" => (static () => OwedStories.Owe(Shipped<PlotPointSequenceData>("milestones")), "FTUEDialog"),
        "the present" => (() => PlayUntil(static () => Clock.utcNow > Start.Date.AddDays(1), 60), "DailyLoginRewardDialog"),
        "a reveal" => (static () => ScreenManager.instance.StartCostumeReveal(pirateCostume), "NewCostumeDialog"),
        "the restart question" => (static () => GameController.OfferRestartWhenFree(), "YesNoDialog"),
        "the welcome" => (() => SleepUntil(Clock.utcNow.AddHours(2)), "WelcomeBackDialog"),
        _ => throw new ArgumentException(what),
    };

    public static TheoryData<string, string> Pairs()
    {
        var pairs = new TheoryData<string, string>();
        foreach (var due in new[] { "a lesson", "the present", "a reveal", "the restart question", "the welcome" })
            foreach (var way in Ways.Keys)
                pairs.Add(due, way);
        return pairs;
    }

    [Theory]
    [MemberData(nameof(Pairs))]
    public void One_dialog_is_on_top_Escape_closes_it_and_what_was_due_comes_then(string what, string way)
    {
        PlayTo(2);
        OpenAt(Start.Date.AddDays(1).AddSeconds(what == "the present" ? -60 : 60));
        if (what == "the welcome")
            (player.idleCurrency, player.businesses![0].level) = (1e6, 10);
        player.businesses![0].PurchaseAutoCollect();
        var (fallDue, dialog) = Due(what);
        Play(Ways[way] + "\nwait 0.2");
        var own = shown;
        fallDue();
        Play(2);
        Assert.True(shown.Count <= 1 && !DimScreen.IsActive(), string.Join(" and ", shown));

        for (var press = 0; press < 3 && !IsThere(); press++)
        {
            Play("key Escape\nwait 1.5");
            Assert.True(shown.Count <= 1 && !shown.Intersect(own).Any(), string.Join(" and ", shown));
        }
        PlayUntil(IsThere, 5);
        Assert.Empty(errors);

        bool IsThere() => shown.Exists(name => name.StartsWith(dialog));
    }
}
