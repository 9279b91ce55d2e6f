/*
 * Sets up what drawing tests share: fonts and styles from the content folder, a bitmap to draw on,
 * a way to place objects and a sample picture. The constructor loads fonts and styles before a
 * derived constructor runs, so those may create styled objects at once. Paths start from the
 * folder of this source file and not from the build output.
 */
using System.IO;
using System.Numerics;
using System.Runtime.CompilerServices;
using Gildenrow.Engine;
using SkiaSharp;

namespace Gildenrow.Tests;

/// <summary>The game's own fonts and styles, and a surface to draw on.</summary>
public abstract class DrawingTest : StageTest
{
    static readonly string Here = Folder();

    /// <summary>
    /// The compiler puts the path of this source file in for the argument, so call it without one.
    /// Moving the file to another depth breaks the way to the content folder.
    /// </summary>
    static string Folder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;

    protected static string Beside(string file) => Path.Combine(Here, file);
    static string Content(string file) => Path.Combine(Here, "../../../content", file);

    protected DrawingTest()
    {
        Font.Register(700, File.ReadAllBytes(Content("fonts/GildenrowRound-Bold.ttf")));
        Font.Register(500, File.ReadAllBytes(Content("fonts/GildenrowRound-Medium.ttf")));
        StyleSheet.current = StyleSheet.Parse(File.ReadAllText(Content("styles.json")));
    }

    protected static SKBitmap Canvas(int width, int height) =>
        new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));

    /// <summary>Placed from the parent's upper left corner, as designers measure.</summary>
    protected static SceneObject Put(SceneObject parent, string name, float x, float y, float width, float height)
    {
        var made = new SceneObject(name, parent);
        made.placement.anchorMin = made.placement.anchorMax = made.placement.pivot = new Vector2(0, 1);
        // Positions grow upwards while y is measured downwards, so a y of 100 becomes -100 from
        // the parent's upper edge.
        made.placement.position = new Vector2(x, -y);
        made.placement.sizeDelta = new Vector2(width, height);
        return made;
    }

    /// <summary>A picture with a red square on the left and a blue one, the layer "right", on the right.</summary>
    protected static Sprite TwoSquares()
    {
        // Both squares are recorded in the space of the whole 40 by 20 picture, so x alone tells
        // where they stand.
        static byte[] Square(float x, SKColor colour)
        {
            using var recorder = new SKPictureRecorder();
            using var paint = new SKPaint { Color = colour };
            recorder.BeginRecording(new SKRect(0, 0, 40, 20)).DrawRect(x, 0, 20, 20, paint);
            using var picture = recorder.EndRecording();
            return picture.Serialize().ToArray();
        }
        // The layer's origin (30, 10) is the middle of the blue square, so turning the layer spins
        // the square in place. The last piece names layer 0, "right", and the red one with -1
        // belongs to no layer.
        return new Sprite(new LayeredPicture(40, 20,
            [new PictureLayer("right", -1, SKMatrix.CreateTranslation(30, 10))],
            [new PicturePiece(-1, new(0, 0, 20, 20), Square(0, SKColors.Red)),
                new PicturePiece(0, new(20, 0, 40, 20), Square(20, SKColors.Blue))]));
    }
}
