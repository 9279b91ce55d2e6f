/*
 * Tracks which layers of a sprite were asked for and where they have moved. A layer has no
 * LayerPose until Find creates one, and only such layers count as movers. Cut groups neighbouring
 * pieces with the same mover into slices, and ListParts and Overhang work out where these now lie.
 * Matrix, Alpha and Version climb from a layer through its parents to -1, so a child follows
 * whatever carries it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>The moving layers of one shown picture. Pieces that move alike are drawn as one image.</summary>
sealed class Pose
{
    /// <summary>
    /// A mover of -1 means that the run stays where the picture has it.
    /// </summary>
    internal readonly record struct Slice(int first, int count, int mover);

    readonly Sprite _sprite;
    readonly Action _changed;
    readonly LayerPose?[] _layers;
    List<Slice>? _slices;

    public Pose(Sprite sprite, Action changed)
    {
        _sprite = sprite;
        _changed = changed;
        _layers = new LayerPose?[sprite.layers.Count];
    }

    /// <summary>Null when the picture has no such layer.</summary>
    public LayerPose? Find(string name)
    {
        for (var i = 0; i < _layers.Length; i++)
        {
            if (_sprite.layers[i].name != name)
                continue;
            // A new mover splits runs that were drawn as one until now, so the slices must be cut
            // again.
            if (_layers[i] == null)
                _slices = null;
            return _layers[i] ??= new LayerPose(name, _changed);
        }
        return null;
    }

    public List<Slice> slices => _slices ??= Cut();

    /// <summary>Where a layer with all that carries it has moved to, in the picture's space.</summary>
    public SKMatrix Matrix(int layer)
    {
        var moved = SKMatrix.Identity;
        for (; layer >= 0; layer = _sprite.layers[layer].parent)
        {
            if (_layers[layer] is not { } pose || !_sprite.layers[layer].home.TryInvert(out var back))
                continue;
            // Read from the right: what was gathered so far, into the layer's own space around its
            // pivot, its pose, and back to the picture's space. Parents are applied last. A layer
            // whose home can't be inverted is passed over and adds no movement.
            moved = _sprite.layers[layer].home.PreConcat(pose.matrix).PreConcat(back).PreConcat(moved);
        }
        return moved;
    }

    public float Alpha(int layer)
    {
        var alpha = 1f;
        for (; layer >= 0; layer = _sprite.layers[layer].parent)
            alpha *= _layers[layer]?.alpha ?? 1;
        return alpha;
    }

    public void ListParts(List<MovingPart> parts, SKRect area)
    {
        var place = SKMatrix.CreateScaleTranslation(area.Width / _sprite.size.X, area.Height / _sprite.size.Y, area.Left, area.Top);
        foreach (var (first, count, mover) in slices)
            if (mover >= 0)
                parts.Add(new(place.PreConcat(Matrix(mover)).MapRect(((IKeptPicture)_sprite).Covered(first, count)), Version(mover)));
    }

    int Version(int layer)
    {
        var version = 0;
        // Versions only rise, so the sum changes when any layer in the chain does, and a moved
        // parent marks its children's parts as changed too.
        for (; layer >= 0; layer = _sprite.layers[layer].parent)
            version += _layers[layer]?.version ?? 0;
        return version;
    }

    /// <summary>How far moved layers stand out of the picture, in its own units.</summary>
    public float Overhang()
    {
        var (overhang, size) = (0f, _sprite.size);
        foreach (var (first, count, mover) in slices)
        {
            if (mover < 0)
                continue;
            var drawn = Matrix(mover).MapRect(((IKeptPicture)_sprite).Covered(first, count));
            // Starts from 0, so parts inside the picture add nothing. In a picture 100 wide, a
            // part from -5 to 112 gives 12.
            overhang = Math.Max(
                overhang, Math.Max(Math.Max(-drawn.Left, -drawn.Top), Math.Max(drawn.Right - size.X, drawn.Bottom - size.Y)));
        }
        return overhang;
    }

    List<Slice> Cut()
    {
        var movers = _sprite.pieces.Select(p => Mover(p.layer)).ToArray();
        var slices = new List<Slice>();
        // Runs one step past the end to close the last run. Movers -1, -1, 2, 2, -1 give the runs
        // 0 to 1, 2 to 3 and 4 alone; drawing order forbids joining the first and the last.
        for (int first = 0, i = 1; i <= movers.Length; i++)
        {
            if (i < movers.Length && movers[i] == movers[first])
                continue;
            slices.Add(new(first, i - first, movers[first]));
            first = i;
        }
        return slices;
    }

    /// <summary>
    /// The nearest layer up the chain that has a pose; a layer without one moves along with its
    /// parent.
    /// </summary>
    int Mover(int layer)
    {
        while (layer >= 0 && _layers[layer] == null)
            layer = _sprite.layers[layer].parent;
        return layer;
    }
}
