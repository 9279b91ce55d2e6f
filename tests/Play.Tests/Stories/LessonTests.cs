/*
 * Plays the lessons and scenes that come with the game over a live street, by taps as a player
 * would make them, and checks that they run to their end and let go of the player. A test first
 * brings the game to a certain season and hour, then starts a sequence through TestLesson or
 * PlotPointDialog. The longer runs alternate half a second of play with Attend, which looks at the
 * screen and gives one answer at most, until TestLesson reports isOver or the turns run out.
 * Sequences in one test share the same game, so BackToTheStreet has to clear up after one before
 * the next begins.
 */
using static Gildenrow.Tests.Stories.TestLesson;

namespace Gildenrow.Tests.Stories;

/// <summary>The shipped lessons, played by somebody who does what they ask, and by somebody who doesn't.</summary>
public sealed class LessonTests : WholeGame
{
    /// <summary>
    /// The order is a priority: Attend taps the first of these that has a free point, and turns to
    /// the finger's target, the shade and go-on only when none has.
    /// </summary>
    static readonly string[] Answers =
        ["FTUEDialog/ok", "start-pass", "NewCostumeDialog/continue", "sheet-no", "ring-away", "LikeGameDialog/no"];

    static PlotPointSequenceData Lesson(string name) => Shipped<PlotPointSequenceData>(name);

    /// <summary>
    /// One dialog action is enough to make a sequence a scene, and the tests here treat the rest as
    /// lessons.
    /// </summary>
    static bool IsScene(PlotPointSequenceData story) => story.GetTotalDialogActions() > 0;

    /// <summary>Answers what can't be left alone; a willing player also taps what the finger points at.</summary>
    void Attend(bool isWilling)
    {
        // A pop-up takes a moment to read, and nothing may darken it meanwhile.
        if (Dialog<FTUEDialog>() != null)
        {
            Play(1.5f);
            Assert.False(DimScreen.IsActive());
        }
        // For an unwilling player this stays null, so the finger is ignored while pop-ups, the
        // shade and go-on are still answered.
        var asked = isWilling && PlotPointDialog.floatingFinger is { activeInHierarchy: true } ? pointedAt : null;
        // The finger may point at a container, so the button is sought inside it. Where there is
        // none a null lands in the list, which OfType drops below.
        var things = Answers.SelectMany(Helper.OnScreen).Append(asked?.GetInChildren<Button>()?.sceneObject)
            .Concat(Helper.OnScreen("DimScreen/shade")).Concat(Helper.OnScreen("PlotPointDialog/go-on"));
        // The crowbar wants a drag and the crate a tap on a fixed point, so both are asked for
        // before the list, which knows only taps on things.
        if (Helper.OnScreen("crowbar").Any())
            Play("wait 1\ndrag 900 1100 950 700\nwait 2");
        else if (Dialog<CrateDialog>() != null)
            Play("tap 540 170");
        else if (things.OfType<SceneObject>().FirstOrDefault(thing => Helper.FreePoint(thing) != null) is { } reached)
            Play(TapOn(reached));
    }

    /// <summary>Every dim must find something to lift and every finger its target: a missing one would only be skipped.</summary>
    TestLesson Watch(PlotPointSequenceData story, List<string> missed) => new([.. story.actions.SelectMany((action, index) => action switch
    {
        Dim => [action, Expect(index, DimScreen.IsActive, missed)],
        ShowFinger => [new HideFloatingFinger(), action, Expect(index, static () => pointedAt != null, missed)],
        _ => new[] { action },
    })]);

    /// <summary>
    /// The check runs as a step of its own, right after the action it belongs to. Misses are
    /// collected instead of thrown, so that the lesson plays on and one message names them all;
    /// index 0 is reported as "action 1".
    /// </summary>
    static PlotPointAction Expect(int index, Func<bool> isFound, List<string> missed) => Do(() =>
    {
        if (!isFound())
            missed.Add($"action {index + 1}");
    });

    void PlayToTheLastAction(PlotPointSequenceData story)
    {
        List<string> missed = [];
        var lesson = Watch(story, missed);
        // 120 turns of half a second give at least a minute, and the waits inside Attend come on
        // top. A lesson that hangs leaves the loop with isWhole still false and fails below.
        for (var turn = 0; turn < 120 && !lesson.isOver; turn++)
        {
            Play(0.5f);
            Attend(isWilling: true);
        }
        // The last step that TestLesson appends sets isWhole, so a sequence that closes before
        // reaching it is over but not whole.
        Assert.True(lesson.isWhole && missed.Count == 0, $"{story.name} ends early or misses {string.Join(", ", missed)}");
    }

    [Fact]
    public void A_willing_player_plays_every_lesson_to_its_last_action()
    {
        PlayToFullStreet();
        // Time skips are sold only to whoever has automated a business.
        Play("scroll 10\nwait 1\ntap barber-shop/build");
        Settle();
        // The cash is set after the barber shop has been bought and the street has settled, and
        // the shop has to be owned before its collecting can be bought.
        progress.cash = 1e8;
        Owned("barber-shop").PurchaseAutoCollect();
        // These need the fair, the called boss or the open fight, so the loop leaves them out and
        // they follow below, each in its own setting.
        string[] last = ["season-end", "event", "boss-fight"];
        // ToList finishes loading the lessons before the first one is played, because the query
        // reads the open bundles lazily.
        foreach (var lesson in Shipped<PlotPointSequenceData>().Where(story => !IsScene(story) && !last.Contains(story.name)).ToList())
        {
            ScreenManager.instance.mapScreen!.ScrollToBusiness(Owned("noodle-cart").businessData);
            Play(1);
            // Taken just before the lesson, so the comparison below shows that raising pimbo to
            // level 2 has cost no liquors on balance.
            var cider = progress.liquors;
            PlayToTheLastAction(lesson);
            if (lesson.name == "upgrade-character")
                Assert.Equal((2, cider), (Person("pimbo").level, progress.liquors));
            BackToTheStreet();
        }
        EnterFair();
        PlayToTheLastAction(Lesson("event"));
        BackToTheStreet();
        LeaveFair();

        CallTheBoss();
        PlayToTheLastAction(Lesson("season-end"));
        BackToTheStreet();
        Play("tap boss\nwait 1\ntap EndSeasonDialog/yes");
        ReadOn(() => Dialog<FinaleBossFightDialog>() != null);
        // Held on to from here, because its result is read after the lesson has been played over
        // it.
        var fight = Dialog<FinaleBossFightDialog>()!;
        PlayToTheLastAction(Lesson("boss-fight"));
        Assert.True(fight.bossFightComplete);
        Assert.Empty(errors);
    }

    [Fact]
    public void A_player_who_does_not_listen_is_let_go_and_saved_again()
    {
        PlayToFullStreet();
        // The three late lessons are included here and start on the plain street, without the
        // fair, the boss or the fight.
        foreach (var story in Shipped<PlotPointSequenceData>().Where(story => !IsScene(story)).ToList())
        {
            // A second stands for the limits, which have their own tests.
            var steps = story.actions.Select(action => action is WaitingAction ? WithLittlePatience(action) : action);
            var lesson = new TestLesson([.. steps]);
            for (var turn = 0; turn < 60 && !lesson.isOver; turn++)
            {
                Play(0.5f);
                Attend(isWilling: false);
            }
            Assert.True(lesson.isOver, story.name);
            // Being over is not enough: blocked saving, the dim and the finger are states outside
            // the sequence, and one left behind would burden the street and the next lesson.
            Assert.False(BaseGameController.instance.settings.blockSaving || DimScreen.IsActive() || pointedAt != null, story.name);
            BackToTheStreet();
        }
        Assert.Empty(errors);
    }

    static PlotPointAction WithLittlePatience(PlotPointAction action) => Authored.With(action, ("_patience", 1f));

    [Fact]
    public void Every_scene_can_be_read()
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        var scenes = Shipped<PlotPointSequenceData>().Where(IsScene).ToList();
        // Without this an empty list would let the loop pass with nothing read.
        Assert.NotEmpty(scenes);
        foreach (var scene in scenes)
        {
            PlayToTheLastAction(scene);
            BackToTheStreet();
        }
        Assert.Empty(errors);
    }

    [Fact]
    public void Who_turns_back_from_a_lesson_or_cannot_pay_goes_on_playing()
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        progress.cash = 0;
        PlotPointDialog.ShowOverlaySequence(Lesson("add-customers"));
        // With no cash the lesson must not darken the street, and settings must open and close as
        // usual meanwhile.
        Play("wait 2\ntap settings\nwait 1\nkey Escape\nwait 1");
        Assert.False(DimScreen.IsActive());
        // The lesson is still waiting, so cash alone has to bring its dim, without a second start.
        progress.cash = 100;
        PlayUntil(DimScreen.IsActive);
        Play("wait 1\ntap add-customers\nwait 1");
        PlotPointDialog.PutOffLessons();

        PlotPointDialog.ShowOverlaySequence(Lesson("upgrade-character"));
        ReadOn(() => ScreenManager.instance.currentScreenID == ScreenID.Character);
        // Leaving the Character screen in the middle of the lesson must end it: settings open
        // again, no plot point is active and nothing is dark.
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        Play("wait 2\ntap settings");
        PlayUntil(() => Dialog<SettingsDialog>() != null);
        Assert.Equal((0, false), (PlotPointDialog.activePlotPointCount, DimScreen.IsActive()));
    }

    [Fact]
    public void Between_a_lesson_and_the_question_whether_to_leave_the_light_does_not_change()
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        Play(2);
        var lit = Light();
        OwedStories.Owe(Lesson("add-customers"));
        PlayUntil(DimScreen.IsActive);
        Play(1);
        var dark = Light();
        // Makes sure that the dim is really there, since the narrow range below would also hold on
        // a street that never darkened. With 200 before, the value must now be under 100.
        Assert.True(dark < lit / 2);
        foreach (var isAsking in (bool[])[true, false])
        {
            Play("key Escape");
            // Looks at each of 30 frames, because a flash between lesson and question could last a
            // single one.
            for (var frame = 0; frame < 30; frame++)
            {
                Assert.InRange(Light(), dark - 3, dark + 3);
                Play(FastRun.Frame);
            }
            // The first Escape puts the question in place of the dim, the second takes it away and
            // the dim returns, so just one of the two is there each time.
            Assert.Equal((isAsking, !isAsking), (Dialog<ExitConfirmDialog>() != null, DimScreen.IsActive()));
        }
    }

    // Of the paper behind the goals, where neither dialog nor glow lies.
    static int Light()
    {
        using var picture = Painter.Take(540, 960);
        using var pixels = picture.PeekPixels();
        return pixels.GetPixelColor(270, 790).Green;
    }

    [Fact]
    public void A_button_that_a_lesson_only_shows_can_be_pressed_at_once()
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        var before = MultiBuyService.instance.multiBuyState;
        var lesson = new TestLesson([.. Lesson("milestones").actions]);
        ReadOn(() => pointedAt != null);
        Play("wait 1.2\ntap multi-buy\nwait 0.5");
        // Half a second after the tap the lesson must have played its last action, and the button
        // must have done its own work as well.
        Assert.True(lesson.isWhole);
        Assert.NotEqual(before, MultiBuyService.instance.multiBuyState);
    }

    [Theory]
    [InlineData("automate", false)]
    [InlineData("automate", true)]
    [InlineData("milestones", false)]
    [InlineData("milestones", true)]
    public void Who_has_automated_the_cart_or_buys_many_customers_is_not_sent_there(string lesson, bool isDone)
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        if (isDone)
        {
            Owned("noodle-cart").PurchaseAutoCollect();
            Play("tap multi-buy");
        }
        PlotPointDialog.ShowOverlaySequence(Lesson(lesson));
        // Both cases get the same opening words and tap ok; only afterwards do they part, with a
        // hint-line for whoever still has something to do.
        Play("wait-for ok 10\nwait 1\ntap ok\nwait 2");
        Assert.Equal(!isDone, Helper.OnScreen("hint-line").Any());
    }

    [Fact]
    public void The_first_costume_is_a_present_and_worn()
    {
        PlayTo(4);
        OpenAt(Start.AddHours(1));
        player.hasSeenCostumeFTUE = false;
        SeasonService.instance.TryRunCostumeFTUE(null);
        for (var turn = 0; turn < 120 && !player.hasSeenCostumeFTUE; turn++)
        {
            Play(0.5f);
            Attend(isWilling: true);
        }
        Assert.Equal((true, pirateCostume), (player.hasSeenCostumeFTUE, Person("pimbo").currentCostumeData));

        // The second round runs with the costume already owned. Nobody taps anything, yet the
        // lesson must count as seen and leave no dialog open.
        BackToTheStreet();
        player.hasSeenCostumeFTUE = false;
        SeasonService.instance.QueueLessons();
        Play(3);
        Assert.Equal((true, 0), (player.hasSeenCostumeFTUE, ScreenManager.instance.GetDialogs().Count));
    }

    [Fact]
    public void Orrin_has_come_by_the_time_of_his_lesson()
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        player.hasSeenRepeatersFTUE = false;
        progress.seasonIndex = DataManager.instance.coreConfigurationData.minSeasonForRepeatersTutorial - 2;
        // Closing and opening again lets the game start from the changed flag and season. With a
        // minimum of 5, the index it starts from is 3.
        Close();
        OpenAt(Start.AddHours(1.01));
        CallTheBoss();
        Play("tap boss\nwait 1\ntap EndSeasonDialog/yes");
        ReadOn(() => Dialog<FinaleBossFightDialog>() != null);
        Play("do FightBoss\ndo GetBossBattleRewardsAndEndSeason");
        Tap("go");
        ReadOn(() => pointedAt != null);
        var cider = progress.liquors;
        Play("wait 0.5\ntap collector-1/collect");
        PlayUntil(() => player.hasSeenRepeatersFTUE && progress.liquors == cider + 15, 5);
    }
}
