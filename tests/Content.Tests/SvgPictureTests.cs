/*
 * Checks how SVG drawings become layered pictures whose parts can move. One test draws the
 * converted layers and the untouched SVG side by side and compares the pixels; the others look at
 * where a layer's pivot comes to lie and which layer is its parent.
 */
using System.IO;
using System.Runtime.CompilerServices;
using Gildenrow.Content;
using SkiaSharp;
using Svg.Skia;

namespace Gildenrow.Tests;

public sealed class SvgPictureTests
{
    /// <summary>
    /// The compiler fills in this source file's path, so the pictures are found from the source
    /// tree and not from the build's output folder.
    /// </summary>
    static string Read(string picture, [CallerFilePath] string here = "") =>
        File.ReadAllText(Path.Combine(Path.GetDirectoryName(here)!, "../../content/pictures", picture + ".svg"));

    /// <summary>
    /// The bitmap passes to the caller, who has to dispose of it; only the canvas is released here.
    /// </summary>
    static SKBitmap Draw(int width, int height, System.Action<SKCanvas> draw)
    {
        var pixels = new SKBitmap(new SKImageInfo(width, height));
        using var canvas = new SKCanvas(pixels);
        draw(canvas);
        return pixels;
    }

    [Theory]
    [InlineData("characters/vossler")]
    [InlineData("street/building-clock-workshop-2")]
    [InlineData("icons/trunk-gold")]
    public void PiecesTogetherAreTheWholePicture(string name)
    {
        // Writing the picture out and reading it back puts the stored format to the test as well.
        var picture = LayeredPicture.Read(SvgPicture.Convert(Read(name)).Write());
        var (width, height) = ((int)picture.width, (int)picture.height);
        using var ours = Draw(width, height, canvas => new Sprite(picture).Draw(canvas, new SKRect(0, 0, width, height)));
        using var svg = new SKSvg();
        svg.FromSvg(Read(name));
        using var whole = Draw(width, height, canvas => canvas.DrawPicture(svg.Picture));
        // Small differences arise at the edges where layers meet, so a colour byte counts only if
        // it is off by more than 8. Fewer than one in a thousand may be: under 40 of the 40,000
        // bytes of a 100 by 100 picture.
        Assert.True(ours.Bytes.Zip(whole.Bytes).Count(p => System.Math.Abs(p.First - p.Second) > 8) < ours.Bytes.Length / 1000);
    }

    [Fact]
    public void PeopleMoveAroundTheirJoints()
    {
        var picture = SvgPicture.Convert(Read("characters/vossler"));
        var layers = picture.layers.ToDictionary(layer => layer.name);
        // Mapping (0, 0) through a layer's home gives its pivot in the coordinates of the whole
        // picture.
        Assert.Equal(new SKPoint(180, 330), layers["body"].home.MapPoint(0, 0));
        Assert.Equal(new SKPoint(213, 214), layers["arm-right"].home.MapPoint(0, 0));
        Assert.Equal("body", picture.layers[layers["arm-right"].parent].name);
    }

    /// <summary>
    /// A shape that lies off its origin turns about its middle: in the third row (30, 10), moved by
    /// (30, 40), gives (60, 50). In the second and fourth rows the shape touches the origin, which
    /// then stays the pivot, as in 30 + 1 and 40 + 2.
    /// </summary>
    [Theory]
    [InlineData("<g id='a'><rect x='10' y='20' width='20' height='10'/></g>", 20, 25)]                      // its middle
    [InlineData("<g transform='translate(30 40) scale(2)'><g id='a'><rect width='5' height='5'/></g></g>", 30, 40)]  // a clock's hands
    [InlineData("<g transform='translate(30 40)'><g id='a'><rect x='20' width='20' height='20'/></g></g>", 60, 50)]    // a barrow's wheel
    [InlineData("<g transform='translate(30 40)'><g id='a' transform='translate(1 2)'><rect width='5' height='5'/></g></g>", 31, 42)]
    public void Pivots(string content, float x, float y)
    {
        var picture = SvgPicture.Convert($"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 100 100'>{content}</svg>");
        Assert.Equal(new SKPoint(x, y), picture.layers[0].home.MapPoint(0, 0));
    }
}
