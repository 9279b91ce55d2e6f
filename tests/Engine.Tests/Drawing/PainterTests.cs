/*
 * Checks that a Painter which draws again only what has changed ends with the same picture as a
 * new Painter that draws everything. Furnish builds a scene with clip, group, text, picture and
 * button; a test settles it, changes something, settles again and compares the pixels with a whole
 * drawing. Other tests make sure that a resting scene costs neither painting nor memory and that
 * the redrawn area stays small. Scene and painter are made anew for each test.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Gildenrow.Engine;
using SkiaSharp;
using Xunit;

namespace Gildenrow.Tests;

public sealed class PainterTests : DrawingTest
{
    /// <summary>
    /// A quarter of the 1080 by 1920 page, so four units of the scene make one pixel.
    /// </summary>
    readonly SKBitmap _pixels = Canvas(270, 480);
    readonly SceneObject _root;
    readonly Painter _painter;

    public PainterTests()
    {
        _root = Screen.CreateRoot("screen");
        _painter = On(_pixels);
    }

    /// <summary>
    /// A new painter has drawn nothing before, so its first Paint gives the whole picture. That
    /// makes it the measure for the one that has been running.
    /// </summary>
    static Painter On(SKBitmap pixels) =>
        new(SKSurface.Create(pixels.Info, pixels.GetPixels(), pixels.RowBytes), pixels.Width, pixels.Height);

    /// <summary>A panel with a window that cuts, a group that fades, words, a picture and a button with its label.</summary>
    void Furnish()
    {
        // Children are placed from their parent's corner. The words run from 200 to 700 in a
        // window 600 wide, so the clip really has something to cut.
        var panel = Put(_root, "panel", 60, 100, 900, 1200);
        panel.Add<Box>(b => b.style = "panel-paper");
        panel.Add<OpacityGroup>();
        var window = Put(panel, "window", 100, 100, 600, 500);
        window.Add<Clip>(c => c.radius = 40);
        Put(window, "picture", 40, 40, 300, 150).Add<Image>(i => i.sprite = TwoSquares());
        Put(window, "words", 200, 120, 500, 80).Add<Text>(t => { t.style = "text-title"; t.text = "Harbour"; });
        var button = Put(panel, "button", 300, 800, 300, 120);
        button.Add<Box>(b => b.style = "button-gold");
        button.Add<Button>();
        Put(button, "label", 0, 0, 300, 100).Add<Text>(t => { t.style = "text-button"; t.text = "Build!"; });
        Put(_root, "ring", 600, 960, 124, 124).Add<Box>(b => { b.style = "ring-timer"; b.fill = 0.2f; });
    }

    SceneObject Find(string path) => _root.Find(path)!;

    /// <summary>
    /// The key names the test case and is looked up again by the test. A change must touch at least
    /// one pixel, and its paths must match the names that Furnish gives.
    /// </summary>
    public static readonly Dictionary<string, Action<PainterTests>> Changes = new()
    {
        ["move"] = t => t.Find("panel").placement.position += new Vector2(37, 11),
        ["turn"] = t => t.Find("panel/button").placement.rotation = 30,
        ["mirror"] = t => t.Find("panel/window/picture").placement.scale = new Vector2(-1, 1),
        ["fade a group"] = t => t.Find("panel").Get<OpacityGroup>()!.alpha = 0.4f,
        ["fade a clip's object"] = t => t.Find("panel/window").placement.faded = 0.5f,
        ["hide"] = t => t.Find("panel/window/words").SetActive(false),
        ["scroll under the window"] = t => t.Find("panel/window/words").placement.position += new Vector2(150, 90),
        ["swap order"] = t => t.Find("panel/window/words").siblingIndex = 0,
        ["other words"] = t => t.Find("panel/window/words").Get<Text>()!.text = "Harbour and tram hill",
        ["ring"] = t => t.Find("ring").Get<Box>()!.fill = 0.9f,
        ["press"] = t => { t.Find("panel/button").Get<Button>()!.OnPointerDown(new PointerEvent()); Stage.Step(0.03f); },
        ["layer"] = t => t.Find("panel/window/picture").Get<Image>()!.Layer("right")!.rotation = 45,
        ["destroy"] = t => t.Find("panel/window").Destroy(),
        ["draw above"] = t => t.Find("panel/button").Add<Canvas>(c => { c.overrideOrder = true; c.order = 5; }),
    };

    public static IEnumerable<object[]> ChangeNames => Changes.Keys.Select(name => new object[] { name });

    [Theory, MemberData(nameof(ChangeNames))]
    public void DrawingOnlyWhatChangedGivesTheWholePicture(string change)
    {
        Furnish();
        Settle();
        // Bytes gives a copy, so later painting doesn't alter it.
        var before = _pixels.Bytes;
        Changes[change](this);
        Settle();

        using var whole = Canvas(_pixels.Width, _pixels.Height);
        On(whole).Paint();
        // Without this, a change that did nothing, or that the painter missed together with the
        // new one, would pass unnoticed.
        Assert.NotEqual(before, _pixels.Bytes);
        Assert.Equal(0, Different(whole, _pixels));
    }

    // A picture that was stretched while it moved is drawn sharp once it rests.
    void Settle()
    {
        // Steps of 0 seconds let the painter catch up while time stands still, so a button caught
        // in the middle of its press stays as it is.
        for (var i = 0; i < 4; i++)
        {
            Stage.Step(0);
            _painter.Paint();
        }
    }

    // The soft edge of a shape comes out slightly different when only a part of the shape is drawn.
    static int Different(SKBitmap a, SKBitmap b) => a.Bytes.Zip(b.Bytes).Count(pair => Math.Abs(pair.First - pair.Second) > 40);

    [Fact]
    public void NothingChangedCostsNothing()
    {
        Furnish();
        // Whatever is built at the first drawing must be there before memory is counted.
        Settle();
        var before = GC.GetAllocatedBytesForCurrentThread();
        var painted = false;
        for (var i = 0; i < 100; i++)
        {
            Stage.Step(1f / 60);
            // "|=" calls Paint in each round, even after one has painted.
            painted |= _painter.Paint();
        }
        Assert.False(painted);
        // Counts this thread's memory alone. Whatever stands between the two readings is counted
        // too, so nothing that allocates may be added there.
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void APictureScaledToNothingLeavesNoPixel()
    {
        var picture = Put(_root, "picture", 400, 400, 300, 150);
        picture.Add<Image>(i => i.sprite = TwoSquares());
        picture.placement.scale = Vector2.Zero;
        _painter.Paint();
        // One distinct colour, the ground, means that not a single pixel of the picture was left.
        Assert.Equal([Painter.ground], _pixels.Pixels.Distinct());
    }

    [Fact]
    public void A_frame_that_just_fits_into_a_clip_is_whole()
    {
        // These numbers aren't multiples of four, so the edges fall between pixels: 101 lies at
        // 25.25. The frame fills the window exactly, and a clip rounded the wrong way would shave
        // its border.
        var window = Put(_root, "window", 101, 203, 305, 107);
        window.Add<Clip>();
        Put(window, "frame", 0, 0, 305, 107).Add<Box>(b => b.style = "panel-row");
        Settle();
        // Kept as a copy, because the same bitmap is painted again without the clip.
        using var clipped = _pixels.Copy();
        window.Get<Clip>()!.enabled = false;
        Settle();
        Assert.Equal(0, Different(_pixels, clipped));
    }

    [Fact]
    public void OnlyTheRingIsDrawnAgain()
    {
        Furnish();
        Settle();
        Find("ring").Get<Box>()!.fill = 0.5f;
        // Painted once and without settling, so that changed still tells of this very drawing.
        Assert.True(_painter.Paint());
        var area = Assert.Single(_painter.changed);
        // The ring is 124 wide, which is 31 pixels here; the rest leaves room for its soft edge.
        Assert.InRange(area.Width, 31, 36);
    }

    [Fact]
    public void CopiesDrawOnTheirOwn()
    {
        Furnish();
        Settle();
        var words = Find("panel/window/words");
        Stage.Copy(words);
        // The original goes after the copy was made from it. If the copy leaned on the original's
        // drawing, the words would vanish or stay outdated.
        words.DestroyNow();
        Settle();
        using var whole = Canvas(_pixels.Width, _pixels.Height);
        On(whole).Paint();
        Assert.Equal(0, Different(whole, _pixels));
    }
}
