/*
 * Checks what the game reports to its engagement and attribution services, and which test values
 * it reads back. The local platforms stand behind the static services and record each call with
 * its subject, so the tests read those records instead of a network. Frames must be stepped before
 * waiting requests or played time show up there.
 */
using System.IO;

namespace Gildenrow.Tests.Analytics;

public sealed class EngagementTests : GameTest
{
    static LocalEngagement platform => (LocalEngagement)SwrveService.platform;

    [Fact]
    public void An_event_is_named_by_every_run_of_its_elements()
    {
        string[] Names(string rarity) =>
            new SwrveEvent(SwrveEventType.UpgradePurchased, SwrveEventGameMode.Main, "Character", rarity).GetEventNames();
        var rare = Names("Rare");
        // Three elements have six unbroken runs, 3 + 2 + 1, and the bare name makes seven. An
        // equal event must give back the very same array, so the names are built once for each set
        // of elements.
        Assert.Equal(["", ".Main", ".Main.Character", ".Main.Character.Rare", ".Character", ".Character.Rare", ".Rare"],
            rare.Select(static name => name["ZRW.UpgradePurchased".Length..]));
        Assert.Same(rare, Names("Rare"));
        Assert.Equal("ZRW.UpgradePurchased.Epic", Names("Epic")[^1]);
    }

    [Theory]
    [InlineData(LateAnswer.Outcome.Fails, false, "ZRW.WatchAd ZRW.EventStart ZRW.EventStart.fair")]
    [InlineData(LateAnswer.Outcome.Fails, true, "")]
    [InlineData(LateAnswer.Outcome.Hangs, false, "")]
    public void Requests_wait_behind_an_open_link_and_a_reset_drops_them(LateAnswer.Outcome outcome, bool isReset, string expected)
    {
        // Must be set before UpdateUserId, which opens the link. A failed link still lets the
        // waiting events go, one that hangs keeps them back.
        platform.answer.outcome = outcome;
        var service = new SceneObject("Services").Add<SwrveService>();
        service.UpdateUserId("7");
        service.SendEvent(new(SwrveEventType.WatchAd, SwrveEventGameMode.AnyMode));
        service.SendEvent(new(SwrveEventType.EventStart, SwrveEventGameMode.AnyMode, "fair"));
        Assert.Empty(platform.CallsOf("NamedEvent"));
        if (isReset)
            service.Reset();
        Step(frames: 3);
        Assert.Equal(expected, string.Join(' ', platform.CallsOf("NamedEvent").Select(static call => call.subject)));
    }

    [Fact]
    public void Values_under_test_are_read_by_kind_and_belong_to_one_account()
    {
        File.WriteAllText(folder + "experiments-cache.json", """
            {"uid": "7", "resources": {"r": {"price": 12.5, "comma": "12,5", "endless": "Infinity", "show": false,
                "short": "#f008", "word": "reddish"}}}
            """);
        platform.SwitchUser("7", true);
        // A value that doesn't fit the kind asked for yields the default: 12.5 is no whole number,
        // "12,5" and "Infinity" are no usable ones.
        Assert.Equal((12.5, 1, 1.0, 1.0, false), (ABTestingService.GetValue("r", "price", 1.0), ABTestingService.GetValue("r", "price", 1),
            ABTestingService.GetValue("r", "comma", 1.0), ABTestingService.GetValue("r", "endless", 1.0),
                ABTestingService.GetValue("r", "show", true)));
        // The short form doubles each digit, so #f008 becomes #FF000088. An unreadable word gives
        // the empty colour, and only a missing entry gives the default.
        Assert.Equal(["#FF000088", "#00000000", "#FFFFFFFF"],
            new[] { "short", "word", "absent" }.Select(static name => ABTestingService.GetColourValue("r", name, Colour.White).ToString()));
        platform.SwitchUser("8", true);
        Assert.Equal(1, ABTestingService.GetValue("r", "price", 1.0));
    }

    [Fact]
    public void A_partner_hears_of_every_five_minutes_in_which_its_player_did_something()
    {
        var attribution = (LocalAttribution)SingularService.platform;
        var tracker = new SceneObject("Attribution").Add<MistplayTimeTrackingSingular>();
        attribution.ResolveLink("gildenrow://other");
        TapFor(400);
        attribution.ResolveLink("gildenrow://mistplay_install");
        tracker.sceneObject.DestroyNow();

        new SceneObject("After a restart").Add<MistplayTimeTrackingSingular>();
        TapFor(200);
        // The 200 s before this idle stretch and the 400 s after it make 600, two spans of 300.
        // Idle time adds nothing, and neither do the taps made before the install link.
        Step(1, 1000);
        Assert.Empty(attribution.calls);
        TapFor(400);
        Assert.Equal(["Playtime 0", "Playtime 1"], attribution.calls.Select(static call => $"{call.subject} {call["ID"]}"));

        void TapFor(int seconds)
        {
            for (var left = seconds; left > 0; left -= 20)
            {
                Pointer.Press(default);
                Pointer.Release(default);
                Step(1, 20);
            }
        }
    }
}
