/*
 * Checks that lessons, presents, reveals and questions neither cover what the player has opened
 * nor get lost. Single tests first follow the early lessons on the street, then lessons that are
 * owed by hand through OwedStories, with the finger, the dim and the pop-ups as witnesses. The
 * tables at the end cross what may fall due with the ways to have something open, and LetFallDue
 * plays one such pair. Its result is used both for a restart and for closing with Escape.
 */
using static Gildenrow.Tests.Stories.TestLesson;

namespace Gildenrow.Tests.Services;

/// <summary>Whatever falls due while the player has something open waits for its turn, and comes.</summary>
public sealed class TurnTests : WholeGame
{
    /// <summary>
    /// The keys name the cases in the test data, and the values are the steps that open the thing.
    /// </summary>
    static readonly Dictionary<string, string> Ways = new()
    {
        ["the settings"] = "tap settings",
        ["the store"] = "tap store",
        ["the way out"] = "key Escape",
    };

    [Fact]
    public void The_first_lessons_wait_for_the_settings_and_keep_what_was_bought_when_the_game_is_killed()
    {
        PlayToFirstLesson();
        Tap("noodle-cart/collect");
        Play("tap settings\nwait 3");
        Assert.Equal("SettingsDialog", Assert.Single(shown));
        Assert.False(DimScreen.IsActive());
        Play("key Escape\nwait 2\ntap add-customers\nwait 6\nkey Escape\nwait 1");
        Assert.Equal(["ExitConfirmDialog"], shown);

        Close();
        OpenGame();
        PlayUntil(IsOnTheStreet);
        // The purchase was kept, as level 2 shows, and so was its lesson: only the second of the
        // two first lessons is still owed.
        Assert.Equal((2, "keep-collecting"), (Owned("noodle-cart").level, Assert.Single(progress.owedStories)));
        Tap("noodle-cart/collect", "add-customers");
        Assert.Equal(3, Owned("noodle-cart").level);
    }

    [Fact]
    public void The_purse_counts_the_first_payout_before_the_next_lesson_darkens_it()
    {
        PlayToFirstLesson();
        Tap("noodle-cart/collect");
        PlayUntil(DimScreen.IsActive);
        // With the dim up, the amount with its offset has to equal the real cash, so no part of
        // the payout is still on its way to the purse.
        Assert.Equal(player.idleCurrency, UserDataService.instance.GetCurrencyQuantityWithOffset(UserData.Currency.Cash));
    }

    [Fact]
    public void A_lesson_makes_way_for_a_question_that_opens_under_its_dim_and_comes_again()
    {
        PlayToFirstLesson();
        Tap("noodle-cart/collect");
        PlayUntil(DimScreen.IsActive);
        // As the answer to a sign-in that was begun before.
        GameController.OfferRestart();
        // The question closes the lesson beneath it. After the answer nothing is open for a
        // moment, and then the dim has to return within 5 seconds.
        Play("wait 1\ntap no\nwait 0.2");
        Assert.Empty(shown);
        PlayUntil(DimScreen.IsActive, 5);
    }

    [Fact]
    public void Who_leaves_the_street_before_collecting_finds_the_finger_there_again()
    {
        PlayToFirstLesson();
        LookElsewhere();
        Tap("noodle-cart/collect");
        PlayUntil(DimScreen.IsActive);
        Assert.Equal(["add-customers", "keep-collecting"], progress.owedStories);
        Play("wait 1\ntap add-customers\nwait 1");
        LookElsewhere();
        Tap("noodle-cart/collect");
        PlayUntil(HasHeardAll, 2);

        // Visits another screen and comes back. The finger must point at collect again, both
        // before the first payout and after the purchase.
        void LookElsewhere()
        {
            Play("tap businesses\nwait 1\nkey Escape\nwait 2");
            Assert.Equal("collect", pointedAt?.name);
        }
    }

    [Fact]
    public void The_first_lessons_leave_the_goals_free_however_the_street_is_scrolled()
    {
        PlayToFirstLesson();
        var window = ScreenManager.instance.mapScreen!.notificationsPanel!.placement;
        Play("drag 540 860 540 400\nwait 1");
        // Twelve short drags of 30 move the street by 360 in all, so that the hand and the hint
        // line are also checked at places in between. Whatever isn't on the screen is skipped.
        for (var step = 0; step < 12; step++)
        {
            foreach (var thing in new[] { "hand", "hint-line" }.SelectMany(Helper.OnScreen))
                Assert.True(thing.placement.worldRect.yMin >= window.worldRect.yMin, $"{thing.name} in step {step}");
            Play("drag 540 860 540 830\nwait 0.5");
        }
        Play("tap arrow-down\nwait 2\ndrag 540 860 540 400\nwait 1");
        Tap("noodle-cart/collect");
        PlayUntil(DimScreen.IsActive);
        Play(1);
        Assert.True(pointedAt!.placement.worldRect.yMin >= window.worldRect.yMin);
    }

    [Fact]
    public void Who_turns_back_again_is_left_alone_for_longer()
    {
        PlayTo(2);
        OpenAt(Clock.utcNow);
        OwedStories.Owe(Shipped<PlotPointSequenceData>("upgrade-character"));
        TurnBack();
        // After the first refusal the lesson is back within the time of peace, give or take 5
        // seconds. After the second, nothing may show until 10 seconds before twice that time.
        PlayUntil(static () => shown.Count > 0, PlotPointDialog.SecondsOfPeace + 5);
        TurnBack();
        Play(2 * PlotPointDialog.SecondsOfPeace - 10);
        Assert.Empty(shown);
        PlayUntil(static () => shown.Count > 0);

        void TurnBack() => Play("wait-for ok 10\nwait 1\ntap ok\nwait 1\ntap characters\nwait 2\nkey Escape\nwait 1");
    }

    [Fact]
    public void After_a_look_at_the_way_out_a_lesson_goes_on_behind_the_popup_that_was_read()
    {
        PlayTo(2);
        OpenAt(Clock.utcNow);
        OwedStories.Owe(Shipped<PlotPointSequenceData>("upgrade-character"));
        Play("wait-for ok 10\nwait 1\ntap ok\nwait 1");
        Assert.Equal("characters", pointedAt?.name);
        Play("key Escape\nwait 1\ntap stay\nwait 2");
        // The finger is back but the pop-up isn't, so the lesson went on from where it stood
        // instead of starting over.
        Assert.Equal((0, "characters"), (shown.Count, pointedAt?.name));
    }

    [Fact]
    public void After_a_look_at_the_way_out_a_costume_isnt_new_again()
    {
        PlayTo(4);
        OpenAt(Clock.utcNow);
        // PlayTo marks the costume lesson as seen, so the mark is taken back and the lessons are
        // queued anew.
        player.hasSeenCostumeFTUE = false;
        SeasonService.instance.QueueLessons();
        Play("wait-for NewCostumeDialog 10\nwait 1\nkey Escape\nwait 1");
        Assert.Equal("characters", pointedAt?.name);
        Play("key Escape\nwait 1\ntap stay\nwait 2");
        Assert.Equal((null, "characters"), (Dialog<NewCostumeDialog>(), pointedAt?.name));
    }

    /// <summary>
    /// The first way leaves the store and enters it again before the trunk is tapped, the second
    /// goes straight on.
    /// </summary>
    [Theory]
    [InlineData("wait 2\nkey Escape\nwait 1\ntap store\nwait 1")]
    [InlineData("wait 0.2")]
    public void A_lessons_trunk_is_the_stores_free_trunk_and_opens_once(string wayToTheTrunk)
    {
        PlayTo(2);
        OpenAt(Clock.utcNow);
        OwedStories.Owe(Shipped<PlotPointSequenceData>("collect-trunk"));
        PlayUntil(static () => pointedAt != null);
        Play("wait 1\ntap store\n" + wayToTheTrunk);
        // The steps are made once from the button's place, so later taps hit the same spot even
        // when the button has changed or gone. Two quick taps, and another after the trunk is
        // empty, must still count as one opened trunk.
        var trunk = TapOn(Helper.Named("season-timer/open")!);
        Play(trunk + "\n" + trunk);
        EmptyTrunk();
        Play("wait 1\n" + trunk + "\nwait 1");
        BackToTheStreet();
        Play(PlotPointDialog.SecondsOfPeace + 10);
        Assert.Equal((1, false, 0), (progress.easyGoalState.cratesOpened.GetCrateTypeAmount(CrateType.Timer), DimScreen.IsActive(),
            progress.owedStories.Count()));
    }

    /// <summary>
    /// Gives six rows: three pairs of lesson and place, each left by the close button and by
    /// Escape.
    /// </summary>
    public static TheoryData<string, string, string> Turns()
    {
        var turns = new TheoryData<string, string, string>();
        foreach (var way in new[] { "tap close", "key Escape" })
        {
            turns.Add("upgrade-character", "CharacterScreen", way);
            turns.Add("upgrade-character", "UpgradeCharacterCardDialogScroll", way);
            turns.Add("costume", "UpgradeCharacterCardDialogScroll", way);
        }
        return turns;
    }

    [Theory]
    [MemberData(nameof(Turns))]
    public void Who_turns_back_under_a_lessons_dim_is_left_alone_and_reminded_later(string lesson, string place, string way)
    {
        PlayTo(4);
        OpenAt(Clock.utcNow);
        // The costume lesson hangs on its own flag and not on the owed stories, so it is brought
        // about differently here and also ends differently below.
        if (lesson == "costume")
            player.hasSeenCostumeFTUE = false;
        else
            OwedStories.Owe(Shipped<PlotPointSequenceData>(lesson));
        SeasonService.instance.QueueLessons();
        Follow(() => Helper.OnScreen(place).Any() && DimScreen.IsActive() && pointedAt != null);
        Play("wait 1\n" + way + "\nwait 1");
        Assert.Empty(Helper.OnScreen(place));
        Assert.Equal((false, null), (DimScreen.IsActive(), pointedAt));
        // Closing the card may leave the player on another screen, and the wait for the reminder
        // is measured on the street.
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        Play(PlotPointDialog.SecondsOfPeace - 10);
        Assert.Equal((0, null), (shown.Count, pointedAt));
        PlayUntil(static () => shown.Count > 0 || pointedAt != null);
        // The explanation comes again. The costume isn't new any more.
        Assert.Equal(lesson != "costume", shown.Count > 0);
        Follow(() => lesson == "costume" ? player.hasSeenCostumeFTUE : !progress.owedStories.Any());
        // Only the upgrade lesson has the player raise pimbo, from level 1 to 2.
        Assert.Equal(lesson == "costume" ? 1 : 2, Person("pimbo").level);

        // Taps continue whenever it can be tapped and reads on until the given condition holds.
        void Follow(Func<bool> isOver) => ReadOn(() =>
        {
            ClickIfWilling(Helper.Named("continue"));
            return isOver();
        });
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_lesson_that_the_games_end_has_cut_short_comes_again(bool hasServer)
    {
        PlayTo(2);
        OpenAt(Clock.utcNow);
        OwedStories.Owe(Shipped<PlotPointSequenceData>("milestones"));
        PlayUntil(static () => Dialog<FTUEDialog>() != null);
        Close();
        // The network is exchanged while the game is closed, so the whole next start runs without
        // a server.
        if (!hasServer)
            UseNetwork(new NobodyThere());
        OpenGame();
        PlayUntil(static () => Dialog<FTUEDialog>() != null, 60);
        ReadOn(HasHeardAll);
        Play("tap settings\nwait 1\nkey Escape\nwait 1");
        Assert.Empty(shown);
    }

    // A lesson lies over the live game, together with the pop-up that it has opened.
    static List<string> shown => [.. (ScreenManager.current?.GetDialogs() ?? []).Where(static dialog => dialog is not PlotPointDialog)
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

    /// <summary>
    /// Crosses each thing due with the three ways, and with a missing server where it comes without
    /// one. Pairs therefore has 24 rows: three things with 6 each and two with 3 each.
    /// </summary>
    static TheoryData<string, string, bool> Table(params (string due, bool comesWithoutServer)[] dues)
    {
        var table = new TheoryData<string, string, bool>();
        foreach (var (due, comesWithoutServer) in dues)
            foreach (var way in Ways.Keys)
                foreach (var hasServer in comesWithoutServer ? new[] { true, false } : [true])
                    table.Add(due, way, hasServer);
        return table;
    }

    public static TheoryData<string, string, bool> Pairs() => Table(
        ("a lesson", true), ("the present", false), ("a reveal", true), ("the restart question", false), ("the welcome", true));

    // A reveal and a welcome only tell what the player has got, and the start itself settles what the restart question asks.
    public static TheoryData<string, string, bool> PairsThatOutliveTheGame() => Table(("a lesson", true), ("the present", false));

    /// <summary>The player has something open when it falls due.</summary>
    (Func<bool> isThere, List<string> own) LetFallDue(string what, string way, bool hasServer)
    {
        PlayTo(2);
        if (!hasServer)
            UseNetwork(new NobodyThere());
        // The present needs the change of day to happen during play, so the game opens a minute
        // before midnight. For the others it opens a minute after, when the day has already
        // changed.
        OpenAt(Start.Date.AddDays(1).AddSeconds(what == "the present" ? -60 : 60));
        // The welcome tells of earnings made while away, so the first business gets a level and
        // cash to earn with.
        if (what == "the welcome")
            (player.idleCurrency, player.businesses![0].level) = (1e6, 10);
        player.businesses![0].PurchaseAutoCollect();
        var (fallDue, dialog) = Due(what);
        Play(Ways[way] + "\nwait 0.2");
        // Noted before anything falls due, so that it holds only what the player opened.
        var own = shown;
        fallDue();
        Play(2);
        return (() => shown.Exists(name => name.StartsWith(dialog)), own);
    }

    [Theory]
    [MemberData(nameof(PairsThatOutliveTheGame))]
    public void What_was_due_when_the_game_ended_comes_at_the_next_start(string what, string way, bool hasServer)
    {
        // The check looks up the open dialogs on each call, so it still works after the restart.
        var (isThere, _) = LetFallDue(what, way, hasServer);
        Close();
        OpenGame();
        PlayUntil(isThere, 60);
    }

    [Theory]
    [MemberData(nameof(Pairs))]
    public void One_dialog_is_on_top_Escape_closes_it_and_what_was_due_comes_then(string what, string way, bool hasServer)
    {
        var (isThere, own) = LetFallDue(what, way, hasServer);
        Assert.True(shown.Count <= 1 && !DimScreen.IsActive(), string.Join(" and ", shown));

        // Up to three presses may be needed. After each one the player's own dialog must be gone
        // and no second one may lie beneath the next.
        for (var press = 0; press < 3 && !isThere(); press++)
        {
            Play("key Escape\nwait 1.5");
            Assert.True(shown.Count <= 1 && !shown.Intersect(own).Any(), string.Join(" and ", shown));
        }
        PlayUntil(isThere, 5);
        // Without a server errors may be logged, so they count only when there is one.
        if (hasServer)
            Assert.Empty(errors);
    }
}
