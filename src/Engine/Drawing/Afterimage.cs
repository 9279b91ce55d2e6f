using System;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>A picture of a destroyed object that shrinks and fades. It takes no taps.</summary>
public sealed class Afterimage : Graphic
{
    SKImage? _picture;

    /// <summary>Call before the object is destroyed. Leaves none when the stage is never drawn.</summary>
    /// <param name="stays">So many seconds pass before it begins to fade.</param>
    /// <param name="veil">What lay over it.</param>
    public static Afterimage? Leave(SceneObject thing, SceneObject? parent, float scale, float seconds, float stays = 0, Colour? veil = null)
    {
        if (!Painter.isWatched || !thing.activeInHierarchy)
            return null;
        return Leave(Take(thing, veil), parent, scale, seconds, stays);
    }

    /// <summary>For a whole screen that goes. Unless something lies over it, the window's own picture of it costs nothing.</summary>
    public static void LeaveScreen(SceneObject screen, float seconds, bool isCovered)
    {
        if (Painter.isWatched && screen.activeInHierarchy)
            Leave((isCovered ? null : Painter.onScreen?.Invoke()) ?? Take(screen), screen.parent, 1, seconds, 0);
    }

    /// <summary>For all that is shown, before something else takes its place at once.</summary>
    public static void LeaveAll(SceneObject? parent, float seconds)
    {
        if (Painter.isWatched)
            Leave(Painter.onScreen?.Invoke() ?? Take(null), parent, 1, seconds, 0).ToFront();
    }

    /// <summary>Over all that lies beside it, instead of at the back.</summary>
    public void ToFront() => sceneObject.siblingIndex = int.MaxValue;

    static Afterimage Leave(SKImage picture, SceneObject? parent, float scale, float seconds, float stays)
    {
        // Afterimages go to the back: objects close from the top down, so a later one lay further back.
        var left = new SceneObject("afterimage", parent) { siblingIndex = 0 };
        left.placement.Stretch();
        var image = left.Add<Afterimage>(made => (made._picture, made.takesTaps) = (picture, false));
        if (!FillsScreen(picture))
            Tween.Scale(left.placement, scale, seconds).Ease(Easing.QuadIn).After(stays).Unscaled();
        Tween.Fade(image, 0, seconds).Ease(Easing.QuadIn).After(stays).Unscaled().OnDone(left.Destroy);
        return image;
    }

    // A shrinking stage, or the dark around a dialog, would bare the edges of the screen, so it only fades.
    static bool FillsScreen(SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        return pixels.GetPixelColor(0, 0).Alpha > 0 && pixels.GetPixelColor(picture.Width - 1, picture.Height - 1).Alpha > 0;
    }

    static SKImage Take(SceneObject? thing, Colour? veil = null)
    {
        var size = Screen.size * SpritePainter.pixelsPerUnit;
        return Painter.Take((int)MathF.Round(size.X), (int)MathF.Round(size.Y), thing, veil);
    }

    protected internal override void Draw(SKCanvas canvas, SKRect area)
    {
        if (_picture != null)
            canvas.DrawImage(_picture, area, new SKSamplingOptions(SKFilterMode.Linear), Tinted(colour));
    }

    protected override void OnDestroyed()
    {
        _picture?.Dispose();
        _picture = null;
    }
}
