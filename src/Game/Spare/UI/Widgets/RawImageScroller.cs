using System.Numerics;

namespace Gildenrow;

/// <summary>Lets a tiled picture drift without end. The picture stands out of its window by one tile on each side.</summary>
public sealed class RawImageScroller : Component
{
    Image? _img;
    float _x, _y;
    Vector2 _drifted;

    protected override void OnCreated()
    {
        if (_img != null)
            return;
        Log.Error("#RawImageScroller# Raw Image not assigned.");
        sceneObject.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (_img?.sprite is not { } tile)
            return;
        _drifted += new Vector2(_x, _y) * FrameTime.delta;
        _drifted -= new Vector2(MathF.Floor(_drifted.X), MathF.Floor(_drifted.Y));
        _img.placement.moved = -_drifted * tile.size;
    }
}
