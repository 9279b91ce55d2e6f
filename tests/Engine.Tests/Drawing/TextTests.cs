/*
 * Tests how text is fitted into a frame, measured, marked up with tags and clicked. Most cases
 * build a layout through one helper, with a single style of size 44, and compare its size, line
 * count and bounds; others only measure a string with tags read or taken as plain text. The last
 * test goes through the screen and taps an input field.
 */
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class TextTests : DrawingTest
{
    static readonly TextStyle Style = new() { size = 44, line = 52.8f };

    /// <summary>
    /// The 26 is no floor for the size: text that cannot break goes below it, as "1 250 000" does
    /// at 12.
    /// </summary>
    static TextLayout Layout(string text, float width, float height, bool wrap = false, bool tags = true) =>
        new(text, Style, new TextFrame(width, height, Style.size, 26, wrap), TextAlign.Left, VerticalAlign.Top, tags);

    /// <summary>
    /// A line is 1.2 times the size high. Two lines at 26 take 62.4 and fit a height of 70, but not
    /// the 34 of "CLOCK WORKSHOP", which therefore stays on one line and shrinks to 21.
    /// "Two\nlines" needs 105.6 at 44 and keeps its full size in 120.
    /// </summary>
    [Theory]
    [InlineData("Collect", 300, 60, 44, 1)]                           // fits
    [InlineData("Collect all of it", 300, 60, 41, 1)]                 // shrinks
    [InlineData("Collect all of it from the harbour", 300, 70, 26, 2)]  // and takes a second line
    [InlineData("Collect all of it from the harbour, the tram hill and the pier", 300, 70, 26, 2)]  // and ends in dots
    [InlineData("1 250 000", 60, 90, 12, 1)]                          // numbers never break
    [InlineData("1.36 B", 60, 90, 20, 1)]
    [InlineData("1.36 ah", 60, 90, 17, 1)]
    [InlineData("CLOCK WORKSHOP", 200, 34, 21, 1)]                    // small letters before dots where only one line fits
    [InlineData("Two\nlines", 300, 120, 44, 2)]
    public void WhatDoesNotFitShrinksThenBreaks(string text, float width, float height, float size, int lines)
    {
        using var layout = Layout(text, width, height);
        Assert.Equal((size, lines), (System.MathF.Round(layout.size), layout.lineCount));
        Assert.True(layout.bounds.Width <= width + 1);
    }

    [Fact]
    public void ParagraphsWrapBeforeTheyShrink()
    {
        // Three lines at 44 take 158.4, which fits 160 but not 110, so the tight layout has to
        // shrink and ends with two lines.
        using var roomy = Layout("The quay wakes up and nobody has swept the street", 500, 160, wrap: true);
        using var tight = Layout("The quay wakes up and nobody has swept the street", 500, 110, wrap: true);
        Assert.Equal((44, 3), (roomy.size, roomy.lineCount));
        Assert.Equal(2, tight.lineCount);
        Assert.InRange(tight.size, 27, 43);
    }

    [Fact]
    public void NoLineEndsInALoneLetter()
    {
        using var tooWide = Layout("Mine. I", 0, 0);
        // The frame is 5 wider than "Mine. I" needs, so the lone letter would fit on the first
        // line. It must still move down to "am", which leaves the widest line narrower than "Mine.
        // I".
        using var broken = Layout("Mine. I am", tooWide.bounds.Width + 5, 120, wrap: true);
        Assert.Equal(2, broken.lineCount);
        Assert.InRange(broken.bounds.Width, 20, tooWide.bounds.Width - 5);
    }

    [Fact]
    public void LinesAreOfLikeLength()
    {
        const string Said = "Short of cards? A friend in the street may fancy a swap.";
        // Both layouts differ in the even flag alone. The ragged one fills its first line as far
        // as it can; the even one must share the words out, so its widest line is at most 80% of
        // that.
        TextLayout At(bool even) => new(Said, Style, new TextFrame(1000, 120, 44, 26, true, even), TextAlign.Center, VerticalAlign.Top);
        using var even = At(true);
        using var ragged = At(false);
        Assert.Equal((2, 2), (even.lineCount, ragged.lineCount));
        Assert.InRange(even.bounds.Width, 500, ragged.bounds.Width * .8f);
    }

    /// <summary>
    /// Half size for the first "Ab" and full size for the second give 1.5 times the plain width; 22
    /// out of 44 gives 0.5, even without a closing tag. The last argument of the check is a
    /// tolerance of 2.
    /// </summary>
    [Theory]
    [InlineData("<size=50%>Ab</size>Ab", "Ab", 1.5f)]
    [InlineData("<size=22>Ab", "Ab", 0.5f)]
    [InlineData("<#FF0000FF>Ab", "Ab", 1)]
    [InlineData("<color=#FF0000>Ab</color>", "Ab", 1)]
    [InlineData("<link=shop>Ab</link>", "Ab", 1)]
    [InlineData("<sprite name=nobody>Ab", "Ab", 1)]
    public void TagsTakeNoRoom(string tagged, string plain, float times) =>
        Assert.Equal(TextLayout.Measure(plain, Style, 44, 0).X * times, TextLayout.Measure(tagged, Style, 44, 0).X, 2f);

    [Theory]
    [InlineData("1 < 2 > 0")]
    [InlineData("<unknown>")]
    [InlineData("<")]
    public void WhatIsNoTagIsText(string text) =>
        Assert.Equal(TextLayout.Measure(text, Style, 44, 0, tags: false), TextLayout.Measure(text, Style, 44, 0));

    [Fact]
    public void PlayersCannotTypeTags() =>
        Assert.True(TextLayout.Measure("<size=900>x", Style, 44, 0, tags: false).X > TextLayout.Measure("x", Style, 44, 0).X * 5);

    [Fact]
    public void LinksAreFoundWhereTheyStand()
    {
        using var layout = Layout("Read the <link=terms>terms</link>", 600, 60);
        Assert.Equal("terms", layout.LinkAt(layout.bounds.Right - 5, 30));
        Assert.Null(layout.LinkAt(5, 30));
    }

    /// <summary>
    /// Digits must share one width, or a counter would jitter as it runs.
    /// </summary>
    [Fact]
    public void RunningNumbersStandStill() =>
        Assert.Equal(TextLayout.Measure("1,111.11", Style, 44, 0), TextLayout.Measure("7,474.77", Style, 44, 0));

    [Fact]
    public void A_click_puts_the_caret_between_the_letters_that_it_hits()
    {
        var thing = Put(Screen.CreateRoot("screen"), "field", 100, 100, 700, 80);
        thing.Add<Box>();
        var display = Put(thing, "display", 0, 0, 700, 80).Add<Text>(static it => (it.align, it.wrap) = (TextAlign.Left, false));
        thing.Add<InputField>(it => (it.display, it.text) = (display, "mmmmmm"));
        // Six equal letters, so a sixth of the text's width is one letter. The caret goes to the
        // nearest gap: 3.8 letters in gives 4, 3.2 gives 3, and 7.5, past the end, gives 6.
        var letter = display.preferredSize.X / 6;
        // The caret itself takes room, so a letter behind it stands further right.
        foreach (var (lettersIn, place) in new[] { (3.8f, 4), (1.1f, 1), (3.2f, 3), (0, 0), (7.5f, 6) })
        {
            // The field's middle lies 140 below the top edge, and taps count their height from the
            // bottom.
            Tap(100 + letter * lettersIn, Screen.size.Y - 140);
            Assert.Equal("mmmmmm".Insert(place, "|"), display.plainText);
        }
    }
}
