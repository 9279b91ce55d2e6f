using System.Numerics;

namespace Gildenrow;

/// <summary>
/// Asks the <see cref="Shelf"/> for room for the buttons below it, as long as they are shown. It stands at the first one.
/// </summary>
public sealed class ShelfPlace : Component
{
    // From left to right. The place of order 0 is the middle, which is kept free also while its button is hidden.
    int _order;

    // Remembered, because a lesson lifts a button out of here and brings it back.
    readonly List<SceneObject> _tiles = [];

    /// <summary>In their order. They belong to the HUD and to the map, which are made apart.</summary>
    public static List<ShelfPlace> all { get; } = [];

    public bool isMiddle => _order == 0;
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
