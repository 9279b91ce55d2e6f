/*
 * Runs a short burst of flying pictures. Play fills the list of pieces, OnFrame moves them until
 * the time is up, and Draw paints them around the middle of the area. The list doubles as the
 * state: while it is empty nothing plays, moves or overhangs. Positions and speeds count y upwards
 * and are turned over only when drawing.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>Throws pieces of a picture from its middle; they fly apart, fall and fade.</summary>
public sealed class ParticleBurst : Graphic
{
    record struct Piece(Vector2 position, Vector2 speed, float angle, float turn, float scale);

    readonly List<Piece> _pieces = [];
    readonly SKPaint _paint = new();
    float _time;

    public Sprite? sprite;
    public int count = 16;
    public float seconds = 0.9f;
    /// <summary>The width of one piece.</summary>
    public float pieceSize = 48;
    /// <summary>Units a second, at first.</summary>
    public float speed = 700;
    public float gravity = 1400;
    public bool playWhenShown;

    public bool isPlaying => _pieces.Count > 0;

    /// <summary>
    /// Calling it during a burst throws the old pieces away and starts again from the middle.
    /// </summary>
    public void Play()
    {
        _time = 0;
        _pieces.Clear();
        for (var i = 0; i < count; i++)
        {
            // Each piece gets its own sector and starts within the first 80% of it, so the burst
            // spreads evenly without looking regular. With 16 pieces a sector is 22.5 degrees.
            var way = MathF.Tau * (i + 0.8f * Scatter(i, 1)) / Math.Max(1, count);
            var fast = speed * (0.5f + 0.5f * Scatter(i, 2));
            // Pieces start at half to full speed, turn by -400 to 400 degrees a second either way,
            // and measure 0.6 to 1 of the piece size.
            _pieces.Add(new Piece(Vector2.Zero, new Vector2(MathF.Cos(way), MathF.Sin(way)) * fast,
                360 * Scatter(i, 3), 800 * Scatter(i, 4) - 400, 0.6f + 0.4f * Scatter(i, 5)));
        }
        Redraw();
    }

    // The game's own chance decides about rewards; confetti must not use it up.
    static float Scatter(int piece, int trait)
    {
        // The fraction of a large sine lies from 0 to 1 and depends on nothing but piece and
        // trait, so a burst with the same settings looks the same each time.
        var noise = MathF.Sin(piece * 12.99f + trait * 78.23f) * 43758.55f;
        return noise - MathF.Floor(noise);
    }

    public void Stop()
    {
        _pieces.Clear();
        Redraw();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (playWhenShown)
            Play();
    }

    protected override void OnFrame()
    {
        if (!isPlaying)
            return;
        var passed = FrameTime.delta;
        _time += passed;
        if (_time >= seconds)
        {
            Stop();
            return;
        }
        for (var i = 0; i < _pieces.Count; i++)
        {
            var piece = _pieces[i];
            // The position advances by the speed from before this step, since both expressions
            // read the old piece.
            _pieces[i] = piece with
            {
                position = piece.position + piece.speed * passed,
                speed = piece.speed - new Vector2(0, gravity * passed),
                angle = piece.angle + piece.turn * passed,
            };
        }
        Redraw();
    }

    protected internal override bool Hits(Vector2 localPoint) => false;

    /// <summary>
    /// The reach of a piece thrown straight down at full speed, plus one piece width. The defaults
    /// give (700 + 1400 * 0.9 / 2) * 0.9 + 48 = 1245 units.
    /// </summary>
    protected internal override float overhang => isPlaying ? (speed + gravity * seconds / 2) * seconds + pieceSize : 0;

    protected internal override void Draw(SKCanvas canvas, SKRect area)
    {
        if (sprite is not { isAlive: true } picture)
            return;
        var size = new Vector2(pieceSize, pieceSize * picture.size.Y / picture.size.X);
        // Opaque for the first half, then fading evenly: with 0.9 seconds, the fade starts at 0.45
        // and is half done at 0.675.
        _paint.Color = SKColors.White.WithAlpha((byte)(255 * colour.a * Math.Clamp(2 - 2 * _time / seconds, 0, 1)));
        foreach (var piece in _pieces)
        {
            canvas.Save();
            canvas.Translate(area.MidX + piece.position.X, area.MidY - piece.position.Y);
            canvas.RotateDegrees(-piece.angle);
            canvas.Scale(piece.scale);
            // Always turning: kept at its laid-out size.
            var turning = new SKSizeI(1, 1);
            SpritePainter.Draw(canvas, picture, new SKRect(-size.X / 2, -size.Y / 2, size.X / 2, size.Y / 2), null, _paint, ref turning);
            canvas.Restore();
        }
    }

    protected override void OnDestroyed() => _paint.Dispose();
}
