using System.Globalization;

namespace Gildenrow.Tests.Stories;

public sealed class LessonTests : WholeGame
{
    readonly List<string> _failures = [];

    public LessonTests()
    {
        OpenNewStreet();
        (player.seasonIndex, progress.cash) = (2, 1e6);
        SeasonService.instance.UpdateSeason();
        for (var goal = 0; goal < 3; goal++)
            progress.easyGoalState.CompleteGoalIndex(goal);
        HudManager.instance.ConditionalEnableScreenButtons();
        Play(1);
        Settle();
        progress.liquors = 1000;
        Log.onMessage += Listen;
    }

    public override void Dispose()
    {
        Log.onMessage -= Listen;
        base.Dispose();
    }

    void Listen(LogLevel level, string text, Exception? exception)
    {
        if (exception != null)
            _failures.Add(text);
    }

    static IEnumerable<PlotPointSequenceData> All() => Bundle.open.ToArray()
        .SelectMany(bundle => bundle.assetNames.Where(name => name.EndsWith(".asset")).Select(bundle.Load<PlotPointSequenceData>)).OfType<PlotPointSequenceData>();

    /// <summary>Presses what can't be left alone, and what the finger points at if the player is willing.</summary>
    void Attend(bool isWilling)
    {
        var asked = isWilling && PlotPointDialog.floatingFinger is { activeInHierarchy: true } finger ? finger.Get<FloatingFinger>()!.parentContainer?.GetInChildren<Button>() : null;
        string[] buttons = ["FTUEDialog/ok", "start-pass", "NewCostumeDialog/continue",
            "sheet-no", "ring-away", "LikeGameDialog/no", "PlotPointDialog/go-on"];
        if (buttons.SelectMany(Helper.OnScreen).Append(asked?.sceneObject).OfType<SceneObject>().Select(Helper.FreePoint).FirstOrDefault(point => point != null) is { } free)
            Play(string.Create(CultureInfo.InvariantCulture, $"tap {free.X} {free.Y}"));
    }

    void PlayThrough(PlotPointSequenceData story, bool isWilling = true)
    {
        var isOver = false;
        PlotPointDialog.ShowOverlaySequence(story, null, () => isOver = true);
        Play(0.2f);
        for (var seconds = 0; seconds < 400 && !isOver; seconds++)
        {
            Attend(isWilling);
            Play(1);
        }
        // What it began, such as the moment of somebody upgraded, may still be shown.
        for (var seconds = 0; seconds < 30 && DimScreen.IsActive(); seconds++)
            Play(1);
        Assert.True(isOver, story.name);
        Assert.Empty(_failures);
        Assert.False(BaseGameController.instance.settings.blockSaving || DimScreen.IsActive() || ScreenManager.instance.isPlotpointDialogOpen);
        Assert.Equal(0, PlotPointDialog.activePlotPointCount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Every_lesson_ends_whether_or_not_the_player_listens(bool isWilling)
    {
        foreach (var lesson in All().Where(story => story.GetTotalDialogActions() == 0))
        {
            ScreenManager.instance.CloseAllDialogs();
            ScreenManager.instance.ShowScreen(ScreenID.Map);
            Play(1);
            PlayThrough(lesson, isWilling);
        }
    }

    [Fact]
    public void Who_turns_back_from_a_lesson_goes_on_playing()
    {
        PlotPointDialog.ShowOverlaySequence(All().Single(story => story.name == "upgrade-character"));
        Play("""
            wait 1
            tap characters
            wait 1
            """);
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        Play("""
            wait 2
            tap settings
            """);
    }

    [Fact]
    public void Every_scene_can_be_read()
    {
        foreach (var scene in All().Where(story => story.GetTotalDialogActions() > 0))
            PlayThrough(scene);
    }

    [Fact]
    public void Nobody_is_kept_in_the_dark_for_what_they_cannot_pay()
    {
        progress.cash = 0;
        PlotPointDialog.ShowOverlaySequence(All().First(story => story.name == "add-customers"), null, null);
        Play(3);
        Assert.False(DimScreen.IsActive());
    }

    [Fact]
    public void The_first_upgrade_is_free()
    {
        PlayThrough(All().First(story => story.name == "upgrade-character"));
        Assert.Equal((2, 1000.0), (Person("pimbo").level, progress.liquors));
    }

    [Fact]
    public void The_first_costume_is_a_present_and_worn()
    {
        var isOver = false;
        SeasonService.instance.TryRunCostumeFTUE(() => isOver = true);
        for (var seconds = 0; seconds < 60 && !isOver; seconds++)
        {
            Play(1);
            Attend(true);
        }
        Assert.True(isOver && player.hasSeenCostumeFTUE);
        Assert.Equal("pimbo--pirate", Person("pimbo").currentCostumeData?.name);
    }

    [Fact]
    public void What_is_lifted_out_of_the_dark_comes_back_to_its_place()
    {
        var hud = HudManager.instance;
        SceneObject[] bars = [hud.idleCurrencyBar!.sceneObject, hud.softCurrencyBar!.sceneObject, hud.hardCurrencyBar!.sceneObject];
        var before = Places();
        DimScreen.GetOrCreateDimScreen()!.createDuplicatesAndSetDim(bars, true);
        Play(0.2f);
        Assert.All(bars, bar => Assert.True(DimScreen.GetDimScreen()!.IsLifted(bar)));
        Assert.Equal(before.Select(place => place.Item1), Places().Select(place => place.Item1));
        DimScreen.GetDimScreen()!.removeDim();
        Assert.False(DimScreen.IsActive());
        Assert.Equal(before, Places());

        (Rectangle, SceneObject?, int)[] Places() => [.. bars.Select(bar => (Helper.AreaOf(bar), bar.parent, bar.siblingIndex))];
    }
}
