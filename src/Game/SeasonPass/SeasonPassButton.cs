namespace Gildenrow;

/// <summary>The pass's button in the HUD. Presentations hide it.</summary>
public sealed class SeasonPassButton : Component
{
    public static SceneObject? buttonObject => InScene<SeasonPassButton>.instance?.sceneObject;
}
