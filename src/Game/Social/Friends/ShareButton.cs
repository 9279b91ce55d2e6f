namespace Gildenrow;

/// <summary>Shows a picture of the game to others. Who doesn't belong on it hides meanwhile.</summary>
public sealed class ShareButton : Component
{
#pragma warning disable CS0067 // raised around the picture
    public static event Action? OnBeforeScreenshot, OnAfterScreenshot;
#pragma warning restore CS0067

    [Seam("stays out of sight: no picture is captured yet")]
    protected override void OnEnabled() => sceneObject.SetActive(false);
}
