/*
 * Plays dialogue scenes line by line in the live game and measures what is on the picture:
 * bubbles, speakers, film crew, hints and brightness. Begin starts a scene by name, and GoOn
 * leaves a line by waiting for "continue" and then tapping go-on. Other tests walk through a
 * newcomer's opening, or buy a shop and follow its story, even across closing the game. Positions
 * are read while a line stands, so a test has to wait for the line before measuring and go on only
 * afterwards.
 */
namespace Gildenrow.Tests.Stories;

public sealed class SceneTests : WholeGame
{
    /// <summary>
    /// Goes through the assets of the open bundles on each call; OfType leaves out whatever loads
    /// as null.
    /// </summary>
    static PlotPointSequenceData[] All() => [.. Bundle.open.ToArray()
        .SelectMany(bundle => bundle.assetNames.Where(name => name.EndsWith(".asset")).Select(bundle.Load<PlotPointSequenceData>))
        .OfType<PlotPointSequenceData>()];

    /// <summary>
    /// Null when no bubble is showing, while two at once throw, so each use also checks that only
    /// one person speaks.
    /// </summary>
    static SceneObject? Bubble() => Stage.FindAll<StageBubble>().SingleOrDefault(bubble => bubble.isActiveAndEnabled)?.sceneObject;
    static Rectangle AreaOf(string name) => Helper.AreaOf(Helper.OnScreen(name).Single());

    static void Begin(string story) => PlotPointDialog.ShowOverlaySequence(All().Single(sequence => sequence.name == story));

    /// <summary>
    /// Each turn waits for "continue" first, so that a tap isn't spent on a line that can't be left
    /// yet.
    /// </summary>
    void GoOn(int lines = 1)
    {
        for (var line = 0; line < lines; line++)
        {
            PlayUntil(() => Helper.Named("continue") != null);
            Play("tap go-on");
        }
    }

    [Fact]
    public void Every_line_lies_in_the_frame_and_points_at_its_speaker()
    {
        PlayFirstStart();
        foreach (var scene in All().Where(story => story.GetTotalDialogActions() > 0))
        {
            Begin(scene.name);
            for (var line = 0; line < scene.GetTotalDialogActions(); line++)
            {
                PlayUntil(() => Helper.Named("continue") != null);
                Play(0.4f);
                var (bubble, stage) = (Bubble()!, Stage.FindAll<PlotPointTemplate>().Single());
                // The bubble knows only the name of its slot; the stage turns that into the slot
                // where the speaker stands.
                var (area, speaker) = (Helper.AreaOf(bubble), stage.GetSlot(bubble.Get<StageBubble>()!.slot));
                // On a screen 540 wide the bubble has to lie between 20 and 520, and it must end
                // before bar-top begins.
                Assert.True(area.xMin > 20 && area.xMax < Screen.size.X - 20 && area.yMax < AreaOf("bar-top").yMin, $"{scene.name} {line}");
                Assert.InRange(Helper.AreaOf(speaker.addedObject!).center.X, 100, Screen.size.X - 100);
                // Only a bubble with a tail for this slot is checked: the tail's yMin has to meet
                // the height of the speaker's head.
                if (bubble.Find("tail-" + speaker.name) is { } tail)
                    Assert.Equal(speaker.GetHeadHeight()!.Value, tail.placement.worldRect.yMin, 0.15f);
                GoOn();
            }
            // Gives the last line time to end, then clears the street, since the next scene starts
            // in the same game.
            Play(1.2f);
            ScreenManager.instance.CloseAllDialogs();
            Settle();
        }
    }

    [Fact]
    public void The_film_crew_follows_the_speaker_and_the_onlookers_the_shot()
    {
        PlayFirstStart();
        Begin("picture-house-opens");
        Play("wait-for BoomMicLeft\nwait-gone BoomMicRight 0");
        GoOn();
        Play("wait-for BoomMicRight\nwait-gone BoomMicLeft 0");
        GoOn(4);
        var stage = Stage.FindAll<PlotPointTemplate>().Single();
        var (left, right) = (stage.GetSlot("left").placement, stage.GetSlot("right").placement);
        Play(0.25f);
        // The two turn one after the other: a quarter of a second in only the left is turned, and
        // half a second later only the right.
        Assert.True(left.turned != 0 && right.turned == 0);
        Play(0.5f);
        Assert.True(left.turned == 0 && right.turned != 0);
        Settle();

        Begin("season-4-intro");
        GoOn(2);
        Play(0.5f);
        Assert.InRange(Helper.Named("onlookers")!.placement.localPosition.X, -60, -40);
    }

    [Fact]
    public void The_first_story_begins_where_the_opening_ends_and_stays_in_the_light()
    {
        OpenGame();
        Tap("accept");
        for (var panel = 0; panel < 3; panel++)
            Tap("next-button");
        Tap("go");
        Play("wait-for left 10\nwait 0.5");
        var usual = Light();
        for (var line = 0; line < 5; line++)
        {
            // Watches at least 60 frames for each line and goes on past that until "continue" is
            // there. If it comes at frame 80, all 80 are measured; with a usual light of 100 each
            // must lie between 80 and 130.
            for (var wait = 60; wait > 0 || Helper.Named("continue") == null; wait--)
            {
                Assert.InRange(Light(), 0.8 * usual, 1.3 * usual);
                Play(FastRun.Frame);
            }
            Play("tap go-on");
        }
    }

    // Of the whole picture.
    static double Light()
    {
        using var picture = Painter.Take(54, 96);
        using var pixels = picture.PeekPixels();
        // One index runs over all 5184 pixels, row by row: 55 becomes column 1 of row 1.
        return Enumerable.Range(0, 54 * 96).Average(at => pixels.GetPixelColor(at % 54, at / 54).Green);
    }

    [Fact]
    public void A_newcomer_is_told_what_to_press_and_meets_no_swap_before_its_lesson()
    {
        OpenGame();
        Tap("accept");
        for (var panel = 0; panel < 3; panel++)
            Tap("next-button");
        Tap("go");
        GoOn(5);
        // The order is that of the lesson. Each tap brings on the next hint, recognised by a word
        // in the bubble.
        foreach (var (word, button) in new[] { ("cash", "collect"), ("customer", "add-customers"), ("Flower stall", "collect") })
        {
            PlayUntil(() => Helper.OnScreen("hand").Any() && Bubble()?.GetInChildren<Text>()!.text.Contains(word) == true);
            Play(0.2f);
            // AreaOf throws unless a name is on screen exactly once, so this also demands that
            // hand, button, flower-stall/build and hint-line are all visible.
            Assert.DoesNotContain(["hand", button, "flower-stall/build"], name => AreaOf(name).Overlaps(AreaOf("hint-line")));
            Play("tap " + button);
        }
        PlayUntil(IsOnTheStreet);
        Assert.Null(Bubble());
        Assert.False(PlotPointDialog.floatingFinger.Exists());
        Assert.Empty(TradeService.instance.GetValidTradeDatas());
    }

    [Fact]
    public void Who_is_away_is_heard_in_every_kind_of_bubble_at_his_own_edge()
    {
        OpenNewStreet();
        Begin("season-1-intro");
        PlayUntil(() => Helper.Named("continue") != null);
        var story = Dialog<PlotPointDialog>()!;
        foreach (var (slot, side) in new[] { ("away-left", Orientation.Left), ("away-right", Orientation.Right) })
            foreach (var type in Enum.GetValues<OffscreenBubbleType>())
            {
                story.SetUpSlot(slot, "somebody", null, false);
                story.SetDialogueText("somebody", "Moonlight costs two tolls a night. Looking up is extra!", type);
                Play(0.1f);
                var area = Helper.AreaOf(Bubble()!);
                // The bubble must match both the type asked for and the side of its slot, so
                // away-right with a left bubble fails.
                Assert.True(Bubble()!.Get<StageBubble>()!.Equals(type, side) && area.xMin > 10 && area.xMax < Screen.size.X - 10);
            }
    }

    [Fact]
    public void A_shop_is_presented_first_and_its_story_told_once()
    {
        OpenNewStreet();
        progress.cash = 2000;
        Play("scroll 5\nwait 1\ntap bakery/build\nwait-for NewBusinessDialog/continue 10");
        Assert.Equal(0, PlotPointDialog.activePlotPointCount);
        Play("tap NewBusinessDialog/continue\nwait-for go-on");
        ReadOn(() => PlotPointDialog.activePlotPointCount == 0);
        PlayUntil(IsOnTheStreet);
        // Time for a second telling to begin, if one were still owed.
        Play(5);
        Assert.Equal((0, 0), (PlotPointDialog.activePlotPointCount, progress.owedStories.Count()));
    }

    [Fact]
    public void A_shop_stays_bought_when_the_game_is_closed_in_its_story()
    {
        OpenNewStreet();
        progress.cash = 2000;
        Play("scroll 5\nwait 1");
        // Stops after one go-on, so that the game closes with the story under way.
        Tap("bakery/build", "NewBusinessDialog/continue", "go-on");
        Close();
        OpenAt(Start.AddDays(31));
        // Of 2000 exactly 500 must be left after 31 days, so 1500 has gone in all and the shop is
        // not charged again on opening.
        Assert.Equal((true, 500), (Owned("bakery").isBuilt, progress.cash));
        Assert.Empty(errors);
    }
}
