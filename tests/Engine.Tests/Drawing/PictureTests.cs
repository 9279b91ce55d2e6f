/*
 * Tests a layered picture in two ways: as a file, by writing and reading it back, and on the
 * screen, by painting it with one image effect at a time. The effect tests take their cases from
 * one table, paint the picture into a small bitmap and compare two pixels, one in the left half
 * and one in the right, with the expected colours.
 */
using System.IO;
using System.Linq;
using Gildenrow.Engine;
using SkiaSharp;
using Xunit;

namespace Gildenrow.Tests;

public sealed class PictureTests : DrawingTest
{
    [Fact]
    public void FileHoldsEverything()
    {
        var picture = new LayeredPicture(360, 520,
            [new PictureLayer("body", -1, SKMatrix.CreateTranslation(180, 330)), new PictureLayer("head", 0, SKMatrix.CreateScale(2, 2))],
            [new PicturePiece(-1, new(1, 2, 3, 4), new byte[] { 1, 2, 3 }), new PicturePiece(1, new(5, 6, 7, 8), default)]);
        var read = LayeredPicture.Read(picture.Write());
        Assert.Equal(picture.layers, read.layers);
        // Pieces are compared by layer, bounds and drawing length, so the second piece, with a
        // default drawing, must come back with length 0.
        Assert.Equal(picture.pieces.Select(p => (p.layer, p.bounds, p.drawing.Length)),
            read.pieces.Select(p => (p.layer, p.bounds, p.drawing.Length)));
    }

    [Fact]
    public void BrokenFilesAreRefused()
    {
        // The drawing alone is 100 bytes, so the first 60 bytes of the file cannot hold it.
        var file = new LayeredPicture(10, 10, [], [new PicturePiece(-1, new(0, 0, 10, 10), new byte[100])]).Write();
        Assert.Throws<InvalidDataException>(() => LayeredPicture.Read(file[..60]));
        file[0]++;
        Assert.Throws<InvalidDataException>(() => LayeredPicture.Read(file));
    }

    static SKColor[] Row(System.Action<Image> setUp)
    {
        var root = Screen.CreateRoot("screen");
        Put(root, "picture", 0, 0, 1080, 540).Add(setUp);
        using var pixels = Canvas(40, 71);
        // The surface draws straight into the bitmap's memory, so the pixels can still be read
        // after the root is destroyed.
        using var surface = SKSurface.Create(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        new Painter(surface, 40, 71).Paint();
        root.DestroyNow();
        return [pixels.GetPixel(5, 3), pixels.GetPixel(30, 3)];
    }

    /// <summary>
    /// Without an effect the left is red and the right blue; #1f2a44 is the background where
    /// nothing is drawn. A tint multiplies, so #800000 turns blue black, while additive adds its
    /// colour, so red and green give #ffff00. A ring filled to 0.4 covers 144 degrees from twelve,
    /// which takes in the upper right but not the upper left.
    /// </summary>
    public static readonly TheoryData<string, System.Action<Image>, string, string> Effects = new()
    {
        { "plain", i => { }, "#ff0000", "#0000ff" },
        { "tint", i => i.colour = Colour.Parse("#800000"), "#800000", "#000000" },
        { "silhouette", i => { i.silhouette = true; i.colour = Colour.Parse("#102030"); }, "#102030", "#102030" },
        { "additive", i => { i.additive = true; i.colour = Colour.Parse("#00FF00"); }, "#ffff00", "#00ffff" },
        { "grey", i => i.grey = 1, "#4c4c4c", "#1d1d1d" },
        { "half filled", i =>
            { i.kind = ImageKind.Filled; i.fillDirection = FillDirection.Horizontal; i.fillAmount = 0.5f; }, "#ff0000", "#1f2a44" },
        { "ring starts at twelve, clockwise", i => { i.kind = ImageKind.Filled; i.fillAmount = 0.4f; }, "#1f2a44", "#0000ff" },
        { "hidden layer", i => i.Layer("right")!.alpha = 0, "#ff0000", "#1f2a44" },
        { "gradient", i => i.gradient = new(Colour.Parse("#000000"), Colour.Parse("#000000")), "#000000", "#000000" },
        { "gradient with a hard edge", i =>
            i.gradient = new(Colour.White, Colour.Parse("#800000"), GradientKind.Horizontal) { isHard = true }, "#ff0000", "#000000" },
        { "gradient without a picture", i => { i.sprite = null; i.gradient = new(Colour.Parse("#102030"),
            Colour.Parse("#405060"), GradientKind.Horizontal) { isHard = true }; }, "#102030", "#405060" },
        { "gradient by a mask", i =>
            i.gradient = new(Colour.White, Colour.Parse("#000000"), GradientKind.Alpha) { mask = i.sprite }, "#000000", "#000000" },
    };

    [Theory, MemberData(nameof(Effects))]
    public void ImageEffects(string name, System.Action<Image> effect, string left, string right)
    {
        // The sprite is set before the effect runs, because some effects remove it or use it as
        // their mask.
        var row = Row(i => { i.sprite = TwoSquares(); effect(i); });
        Assert.Equal((name, SKColor.Parse(left), SKColor.Parse(right)), (name, row[0], row[1]));
    }
}
