using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>The canvas is 1080 wide; a world unit is 192 of its units, with the origin in the middle.</summary>
public static class Screen
{
    public const float UnitsPerWorld = 192;

    public static Vector2 size => Machine.screenSize;
    public static Vector2 ToWorld(Vector2 point) => (point - size / 2) / UnitsPerWorld;
    public static Vector2 FromWorld(Vector2 point) => point * UnitsPerWorld + size / 2;

    /// <summary>An object that covers the canvas: what stands below it is placed in canvas units.</summary>
    public static SceneObject CreateRoot(string name)
    {
        var root = new SceneObject(name);
        Fit(root);
        root.Add<Canvas>();
        return root;
    }

    public static void Fit(SceneObject root)
    {
        root.placement.sizeDelta = size;
        root.placement.scale = new Vector2(1 / UnitsPerWorld);
        root.placement.position = Vector2.Zero;
    }

    /// <summary>The window has another shape now: every root canvas follows.</summary>
    public static void Resize(Vector2 newSize)
    {
        if (Machine.screenSize == newSize)
            return;
        Machine.screenSize = newSize;
        foreach (var root in Scenes.allRoots)
            if (root.Get<Canvas>() != null)
                root.placement.sizeDelta = newSize;
    }
}
