/*
 * Checks small widgets one by one: the paginator, the progress bar, the pulse, floating and move
 * animations, and the loadable image. Animations are made through Animated, which sets their
 * fields before the object becomes active, and are then driven by stepping frames of a known
 * length. Expected values follow from the fields set in each test.
 */
using System.Numerics;

namespace Gildenrow.Tests;

public class WidgetTests : GameTest
{
    sealed record Item(int number) : IPageable;

    /// <summary>
    /// Seven things do not fill three pages. A static paginator leaves 7 alone on the last page;
    /// the other one moves that page back so that it stays full, and 5 and 6 are seen twice.
    /// </summary>
    [Theory]
    [InlineData(false, "123 456 567", "1 2 3")]
    [InlineData(true, "123 456 7", "1 2 3")]
    public void SevenThingsOnPagesOfThree(bool isStatic, string pages, string numbers)
    {
        var paginator = new Paginator(3, isStatic, Enumerable.Range(1, 7).Select(number => new Item(number)));
        List<string> seen = [], shown = [];
        while (true)
        {
            seen.Add(string.Concat(paginator.GetCurrent().Select(item => ((Item)item).number)));
            shown.Add($"{paginator.currentPageDisplayNumber}");
            if (!paginator.HasNextPage())
                break;
            Assert.True(paginator.TryNextPage());
        }
        Assert.Equal((pages, numbers), (string.Join(" ", seen), string.Join(" ", shown)));
        // Goes back until the call refuses, which has to happen on page 1; otherwise this loop
        // would not end.
        while (paginator.TryPreviousPage()) { }
        Assert.Equal((1, false), (paginator.currentPageDisplayNumber, paginator.HasPreviousPage()));

        paginator.Clear();
        paginator.Add(new Item(8));
        Assert.Equal((1, true), (paginator.GetCurrent().Count, paginator.TryNextPage()));
    }

    /// <summary>
    /// The filling is 200 x 20. Progress above 1 counts as 1, and NaN as 0. Below the minimum of
    /// 0.1 the height shrinks as well: at 0.05 the width is 10 and the height 11, and at 0 the
    /// height is down to half, 10.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 100, 20)]
    [InlineData(1.5f, 200, 20)]
    [InlineData(0.05f, 10, 11)]
    [InlineData(float.NaN, 0, 10)]
    public void ABarIsAsLongAsItsProgress(float progress, float width, float height)
    {
        var filling = new SceneObject("filling");
        filling.placement.SetSize(200, 20);
        var bar = new SceneObject("bar").Add<ProgressBar>(bar => Authored.With(bar,
            ("progressBar", filling.placement), ("_minProgressValue", 0.1f), ("_shrinkFactor", 0.5f), ("_verticalShrink", true)));
        bar.progress = progress;
        Assert.Equal(new Vector2(width, height), filling.placement.size);
        // Full progress has to bring back 200 x 20, so the size must be worked out from the first
        // one and not from the shrunken one.
        bar.progress = 1;
        Assert.Equal(new Vector2(200, 20), filling.placement.size);
        // The filling reaches from -100 to 100, so three quarters of the way is -100 + 150 = 50.
        Assert.Equal(50, bar.GetPositionAtT(0.75f).X, 3);
    }

    static T Animated<T>(params (string, object?)[] fields) where T : Component, new()
    {
        // The object starts inactive so that the fields are in place before anything that runs on
        // activation reads them.
        var thing = new SceneObject("thing", active: false);
        var made = thing.Add<T>(made => Authored.With(made, fields));
        thing.SetActive(true);
        return made;
    }

    [Fact]
    public void APulseGoesOnWhileTheGameStandsStillAndStopsAtOnce()
    {
        var pulse = Animated<PulseUI>(("_maxScale", 2f), ("_loop", true));
        // Game time stands still, so the pulse can only move by unscaled time. The scale is shared
        // by all code that reads FrameTime, hence the finally that sets it back even when an
        // assertion fails.
        FrameTime.scale = 0;
        try
        {
            pulse.Play();
            Step(0.25f, frames: 3);
            Assert.InRange(pulse.placement.scale.X, 1.4f, 1.8f);
            Step(0.25f, frames: 4);
            Assert.Equal(2, pulse.placement.scale.X);
            Step(0.25f, frames: 3);
            Assert.InRange(pulse.placement.scale.X, 1.1f, 1.9f);
            Assert.True(pulse.isPlaying);
        }
        finally
        {
            FrameTime.scale = 1;
        }
        // Hiding the object ends a looping pulse and resets its scale at once, without another
        // frame.
        pulse.sceneObject.SetActive(false);
        Assert.Equal((false, Vector2.One), (pulse.isPlaying, pulse.placement.scale));
    }

    [Fact]
    public void AFloatBeginsAnewWhereItFirstBegan()
    {
        var floating = Animated<FloatingUI>(("_destination", new Vector2(0, 100)));
        floating.sceneObject.Add<OpacityGroup>();
        // The second round starts with the object at 100, so Play has to return to the first place
        // and not take the current one as its start.
        for (var time = 0; time < 2; time++)
        {
            floating.Play();
            Assert.Equal(Vector2.Zero, floating.placement.position);
            Step(0.2f, frames: 6);
            Assert.Equal(new Vector2(0, 100), floating.placement.position);
        }
        floating.Stop();
        Assert.Equal(Vector2.Zero, floating.placement.position);
    }

    /// <summary>
    /// The curve is a straight line, so 1.25 loops of 100 stand a quarter into the second: 25 when
    /// it restarts, 75 on the way back, 125 when it adds up. After 5 seconds both loops are over
    /// and it rests at 100.
    /// </summary>
    [Theory]
    [InlineData(LoopType.Restart, 1.25f, 25)]
    [InlineData(LoopType.Yoyo, 1.25f, 75)]
    [InlineData(LoopType.Incremental, 1.25f, 125)]
    [InlineData(LoopType.Restart, 5, 100)]
    public void AMovementRepeats(LoopType kind, float time, float expected)
    {
        var moving = Animated<MoveAnimation>(("_moveAmount", new Vector2(100, 0)), ("_loopType", kind),
            ("_loops", 2), ("_ease", new Curve(Vector2.Zero, new(0.25f, 0.25f), new(0.75f, 0.75f), Vector2.One)));
        Step(time / 10, frames: 10);
        Assert.Equal(expected, moving.placement.position.X, 2);
    }

    [Fact]
    public void AMovementThatEndedBeginsAgainWhenItsObjectReturns()
    {
        var moving = Animated<MoveAnimation>(("_moveAmount", new Vector2(100, 0)), ("_loops", 1));
        Step(0.5f, frames: 3);
        moving.sceneObject.SetActive(false);
        moving.sceneObject.SetActive(true);
        Step(0.5f, frames: 3);
        // The movement adds to where the object stands: 100 from the first run and 100 from the
        // second.
        Assert.Equal(200, moving.placement.position.X, 2);
    }

    [Fact]
    public void WithoutAnAddressThereIsNoPicture()
    {
        var failed = 0;
        var widget = Animated<LoadableImageWidget>(("_loadableImage", new SceneObject("image").Add<Image>()));
        // The error has to come within this call, since no frame is stepped before the check.
        widget.Initialize("", onError: () => failed++);
        Assert.Equal((1, false), (failed, widget.sceneObject.activeSelf));
    }
}
