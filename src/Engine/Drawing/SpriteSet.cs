using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>The pictures that a text can show between its letters, by number and by name.</summary>
public sealed class SpriteSet
{
    /// <summary>What texts without a set of their own use.</summary>
    public static readonly SpriteSet common = new();

    readonly List<(string name, Sprite sprite)> _sprites = [];

    public void Add(string name, Sprite sprite) => _sprites.Add((name, sprite));

    public Sprite? At(int index) => index >= 0 && index < _sprites.Count ? _sprites[index].sprite : null;

    public Sprite? Find(string name) => _sprites.Find(s => s.name == name).sprite;

    public int IndexOf(string name) => _sprites.FindIndex(s => s.name == name);
}
