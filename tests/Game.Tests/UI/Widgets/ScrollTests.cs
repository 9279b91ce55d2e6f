/*
 * Checks scrolling in a window 100 high over content of 500, as the constructor builds it. Tests
 * of ScrollRectUtility and the lists use the ScrollView made there, while tests of CustomScroller
 * first call Scroller, which puts that component in its place on the same window. Positions are
 * measured from the middle, so the content can move 200 either way, and a verticalPosition of 1 is
 * the top and 0 the bottom. Movements run over frames of 0.1 seconds, and _isDone records that a
 * callback came.
 */
using System.Numerics;

namespace Gildenrow.Tests;

public class ScrollTests : GameTest
{
    readonly ScrollView _view;
    readonly SceneObject _content;
    /// <summary>
    /// Set by the callbacks of the scrolls, so a test can tell that one has ended and not only that
    /// the content has arrived.
    /// </summary>
    bool _isDone;

    /// <summary>A window of 100 over 500: rows of 100.</summary>
    public ScrollTests()
    {
        var root = Screen.CreateRoot("screen");
        var window = new SceneObject("window", root);
        window.placement.SetSize(200, 100);
        _content = new SceneObject("content", window);
        _content.placement.SetSize(200, 500);
        _view = window.Add<ScrollView>(view => view.content = _content.placement);
    }

    /// <summary>
    /// Removes the ScrollView before adding the scroller, so only one of them moves the content;
    /// _view must not be used for scrolling after this.
    /// </summary>
    CustomScroller Scroller(params (string, object?)[] settings)
    {
        var window = _view.sceneObject;
        _view.Destroy();
        window.Add<Image>();
        return window.Add<CustomScroller>(scroller =>
            Authored.With(scroller,
                [("_contentContainer", _content.placement), ("_scrollAxis", CustomScroller.ScrollAxis.Y), .. settings]));
    }

    /// <summary>
    /// The finger moves 40. A multiplier of 2 gives 80, and inertia carries the content on from 40
    /// to 80 after the release. A multiplier of 10 asks for 400 where 200 is the limit: without
    /// flex it stops there, with flex it is held at 380 and returns to 200.
    /// </summary>
    [Theory]
    [InlineData(1, 0, true, 40, 40)]
    [InlineData(2, 0, true, 80, 80)]
    [InlineData(1, 1, true, 40, 80)]
    [InlineData(10, 0, false, 200, 200)]
    [InlineData(10, 0, true, 380, 200)]
    public void AScrollerFollowsTheFingerAndComesToRest(float multiplier, float inertia, bool canFlex, float held, float rest)
    {
        var scroller = Scroller(("_scrollMultiplier", multiplier), ("_inertiaStrength", inertia), ("_canFlex", canFlex),
            ("_inertiaFalloff", 0.9f));
        Step();
        Pointer.Press(Screen.size / 2);
        Pointer.Move(Screen.size / 2 + new Vector2(0, 40));
        Step();
        Assert.Equal(held, _content.placement.position.Y, 0.5f);
        Pointer.Release(Screen.size / 2 + new Vector2(0, 40));
        // Ten seconds, enough for inertia and the way back from beyond the edge to die out.
        Step(0.1f, frames: 100);
        Assert.Equal(rest, _content.placement.position.Y, 0.5f);
        Assert.Equal(CustomScroller.RelativePosition.Top, scroller.GetContentPointRelativePosition(new Vector2(0, 20), _content.placement));
    }

    SceneObject Row(float height)
    {
        var row = new SceneObject("row", _content);
        row.placement.position = new Vector2(0, height);
        return row;
    }

    /// <summary>
    /// The range of 400 maps a height to 0.5 + height / 400, so 100 gives 0.75. A height of 240
    /// would give 1.1 and is held at 1, and -999 is held at 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(100, 0.75f)]
    [InlineData(240, 1)]
    [InlineData(-999, 0)]
    public void AnObjectIsBroughtToTheMiddleAsFarAsTheContentAllows(float height, float expected)
    {
        _view.verticalPosition = 0.3f;
        var row = Row(height);
        Assert.Equal(expected, ScrollRectUtility.GetNormalizedScrollPosition(_view, row).Y, 3);
        _view.StartRoutine(ScrollRectUtility.ScrollToCenter(_view, new Curve(), row.placement.worldPosition, () => _isDone = true));
        // The longest way here is from 0.3 to 1, and it has to be done within 0.9 seconds.
        Step(0.1f, frames: 9);
        Assert.Equal((true, expected), (_isDone, MathF.Round(_view.verticalPosition, 3)));
    }

    [Fact]
    public void TheWholeWayTakesASecondAndNoWayAFrame()
    {
        _view.verticalPosition = 1;
        // Item 5 of 5 is the end of the list, so this goes the whole way from 1 to 0.
        _view.StartRoutine(ScrollRectUtility.ScrollToVirtualListItem(_view, new Curve(), 5, 5));
        Step(0.1f, frames: 5);
        // Half a second in, the view has to be on its way, neither still at the start nor already
        // at the end.
        Assert.InRange(_view.verticalPosition, 0.3f, 0.6f);
        Step(0.1f, frames: 6);
        Assert.Equal(0, _view.verticalPosition, 3);

        // Content of 50 in a window of 100 leaves nothing to scroll, and the callback still has to
        // come, within one frame.
        _content.placement.SetHeight(50);
        _view.StartRoutine(ScrollRectUtility.ScrollToCenter(_view, new Curve(), Row(0).placement.worldPosition, () => _isDone = true));
        Step();
        Assert.True(_isDone);
    }

    // The child is 40 high, the window reaches from -50 to 50.
    [Theory]
    [InlineData(AutoScrollAlignment.TargetVisible, 10, 10)]
    [InlineData(AutoScrollAlignment.TargetVisible, 100, 30)]
    [InlineData(AutoScrollAlignment.TargetVisible, -100, -30)]
    [InlineData(AutoScrollAlignment.TargetCentered, 100, 0)]
    [InlineData(AutoScrollAlignment.TargetAlongMinimum, 100, -30)]
    public void AChildComesIntoViewByItself(AutoScrollAlignment alignment, float height, float expected)
    {
        var scroller = Scroller();
        var row = Row(height);
        row.placement.SetSize(200, 40);
        scroller.AutoScrollTo(row.placement,
            new AutoScrollParameters(alignment, lockOnStart: true, unlockOnEnd: true), () => _isDone = true);
        // Asking again for the same target must neither start anew nor run the second callback,
        // nor may it lose the first one.
        scroller.AutoScrollTo(row.placement, default, () => Assert.Fail("It was on its way already."));
        // The child at 10 needs no movement, so the scroller is not locked for it.
        Assert.Equal(height != 10, scroller.isLocked);
        Step(0.1f, frames: 12);
        Assert.Equal((true, false), (_isDone, scroller.isLocked));
        Assert.Equal(expected, Screen.FromWorld(row.placement.worldPosition).Y - Screen.size.Y / 2, 0.1f);
    }

    /// <summary>
    /// A first row at 10 is in view and needs no movement, one at 100 does; the next scroll has to
    /// start from the callback in both cases.
    /// </summary>
    [Theory]
    [InlineData(10)]
    [InlineData(100)]
    public void ScrollsFollowEachOther(float height)
    {
        var scroller = Scroller();
        var (first, last) = (Row(height), Row(-200));
        foreach (var row in new[] { first, last })
            row.placement.SetSize(200, 40);
        // The second scroll begins inside the callback of the first, so whatever the scroller
        // clears at the end of a scroll must not wipe out the new one.
        scroller.AutoScrollTo(first.placement, default, () => scroller.AutoScrollTo(last.placement, default, () => _isDone = true));
        Step(0.1f, frames: 5);
        Assert.Equal((true, false), (scroller.isAutoScrolling, _isDone));
        Step(0.1f, frames: 20);
        Assert.Equal((false, true), (scroller.isAutoScrolling, _isDone));
    }

    [Fact]
    public void AScrollerThatIsHiddenOnItsWayCanBeUsedAfterwards()
    {
        var scroller = Scroller();
        scroller.AutoScrollTo(Row(200).placement, new AutoScrollParameters(default, lockOnStart: true, unlockOnEnd: true));
        // Hiding cuts the scroll short before its normal end, and the lock taken at the start must
        // be released all the same.
        scroller.sceneObject.SetActive(false);
        Assert.False(scroller.isLocked);
    }

    /// <summary>
    /// Reports a reach that differs from the size of its placement and keeps the last window it was
    /// told of.
    /// </summary>
    sealed class LongContent : Component, IScrollContent
    {
        public Rectangle scrollableRect => Rectangle.Between(new Vector2(-100, -1000), new Vector2(100, 250));
        public Rectangle window;
        public void UpdateVisibility(Rectangle window) => this.window = window;
    }

    [Fact]
    public void ContentTellsHowFarItReachesAndIsToldWhatIsSeen()
    {
        var scroller = Scroller(("_canFlex", false));
        var content = _content.Add<LongContent>();
        scroller.Init(content);
        _content.placement.position = new Vector2(0, 2000);
        Step();
        // The reach goes down to -1000 and the window to -50, so without flex the content stops at
        // 950, not at 2000. Seen from the content, the window's lower edge is then -50 - 950 =
        // -1000.
        Assert.Equal((950, -1000), (_content.placement.position.Y, content.window.yMin));
    }

    /// <summary>
    /// Content of 50 in a window of 100 has 25 to spare on either side. Clamped to the maximum its
    /// middle is at 25, to the minimum at -25; sliding content may stay at 10, since that lies
    /// within the 25.
    /// </summary>
    [Theory]
    [InlineData(CustomScroller.SmallContentHandling.CenterInScrollArea, 0)]
    [InlineData(CustomScroller.SmallContentHandling.ClampToMaxOfScrollArea, 25)]
    [InlineData(CustomScroller.SmallContentHandling.ClampToMinOfScrollArea, -25)]
    [InlineData(CustomScroller.SmallContentHandling.SlideAcrossScrollArea, 10)]
    public void SmallContentComesToRest(CustomScroller.SmallContentHandling handling, float expected)
    {
        _content.placement.SetHeight(50);
        _content.placement.position = new Vector2(0, 10);
        Scroller(("_whenContentFitsWithinScrollArea", handling));
        Step(0.1f, frames: 20);
        Assert.Equal(expected, _content.placement.position.Y, 0.1f);
    }

    /// <summary>
    /// SetData only stores the name and Refresh makes it visible, so a right text in shown proves
    /// that the list called both, in that order.
    /// </summary>
    sealed class Panel : ListPanelItemBase
    {
        public string shown = "";
        string _name = "";
        public override void SetData<T>(T data) => _name = $"{data}";
        public override void Refresh() => shown = _name;
    }

    [Fact]
    public void AListHasPanelsOnlyForWhatIsSeenAndKeepsItsPlace()
    {
        // The markup names ScrollTests.Panel, a type of this assembly, so the assembly has to be
        // included before the template is used.
        AuthoredTypes.Include(typeof(ScrollTests).Assembly);
        var panel = new Template("Panel", "<object size=\"200 40\"><ScrollTests.Panel/></object>");
        var rows = _view.sceneObject.Add<ListView>(rows => (rows.scroll, rows.spacing) = (_view, 20));
        var list = _view.sceneObject.Add<ListBase>(list => Authored.With(list, ("_listView", rows)));
        string[] Seen() => rows.rows.OrderBy(row => row.Key).Select(row => row.Value.Get<Panel>()!.shown).ToArray();
        var names = Enumerable.Range(0, 100).Select(number => $"{number}").ToArray();

        list.Initialize(names, panel);
        _view.verticalPosition = 1;
        Step();
        // Rows are 40 high with 20 between them, so the first two fill 0 to 40 and 60 to 100, and
        // the third would start at 120, below the window.
        Assert.Equal(["0", "1"], Seen());
        _view.verticalPosition = 0;
        Step();
        Assert.Equal("99", Seen()[^1]);
        list.Clear();
        Assert.Empty(Seen());
        // Clear took away the rows at the bottom; the same names with maintainScrollPosition have
        // to lead back there and not to the top.
        list.SetData(names, maintainScrollPosition: true);
        Step();
        Assert.Equal("99", Seen()[^1]);
    }

    [Fact]
    public void ARowOfTheBusinessListFindsWhatARenovationCalls()
    {
        AuthoredTypes.Include(typeof(ScrollTests).Assembly);
        var rows = _view.sceneObject.Add<ListView>(rows => rows.scroll = _view);
        var list = _view.sceneObject.Add<BusinessUpgradeScreenList>(list => Authored.With(list, ("_listView", rows)));
        var business = new Business();
        List<Business> renovated = [];
        list.Initialize(renovated.Add, ["noodles"], new Template("Panel", "<object size=\"200 40\"><ScrollTests.Panel/></object>"));
        Step();
        var row = rows.rows[0].Get<Panel>()!;
        // Goes the way a row would: it finds the list among its parents and calls the callback
        // that was given to Initialize.
        row.GetInParents<BusinessUpgradeScreenList>()!.upgradePurchaseCallback!(business);
        Assert.Equal(("noodles", business), (row.shown, renovated.Single()));
    }
}
