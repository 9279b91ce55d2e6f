using System.Numerics;

namespace Gildenrow;

/// <summary>Reserves room on the <see cref="Shelf"/> for each of its child buttons that is shown, and is placed at the first one.</summary>
public sealed class ShelfPlace : Component
{
    // From left to right. The place of order 0 is the middle, which is kept free also while its button is hidden.
    int _order;
    bool _showsTime;

    // Remembered, because a lesson lifts a button out of here and brings it back.
    readonly List<SceneObject> _tiles = [];

    /// <summary>All enabled places by their order. Static, because the HUD and the map each bring some.</summary>
    public static List<ShelfPlace> all { get; } = [];

    public bool isMiddle => _order == 0;
    public bool showsTime => _showsTime;
    public float tileWidth => placement.size.X;
    public float width { get; private set; }

    protected override void OnEnabled() => all.Insert(all.Count(place => place._order < _order), this);
    protected override void OnDisabled() => all.Remove(this);

    public float Measure()
    {
        _tiles.RemoveAll(static tile => !tile.isAlive);
        FindTiles(sceneObject);
        var shown = 0;
        foreach (var tile in _tiles)
            if (tile.activeInHierarchy && tile.Get<OpacityGroup>() is not { alpha: 0 })
                shown++;
        return width = tileWidth * (isMiddle ? 1 : shown);
    }

    public void MoveTo(Vector2 worldPosition, float scale)
    {
        placement.scale = new(scale);
        // Rounding alone must not make the picture be drawn again.
        if (Vector2.Distance(placement.worldPosition, worldPosition) > 0.001f)
            placement.worldPosition = worldPosition;
    }

    void FindTiles(SceneObject at)
    {
        if (at.Get<Button>() == null)
            for (var i = 0; i < at.children.Count; i++)
                FindTiles(at.children[i]);
        else if (!_tiles.Contains(at))
            _tiles.Add(at);
    }
}
