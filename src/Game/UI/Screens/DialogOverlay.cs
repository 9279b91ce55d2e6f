namespace Gildenrow;

/// <summary>Keeps the overlay right below the top dialog that wants one, or else right below the last dialog.</summary>
public sealed class DialogOverlay : Component
{
    protected override void OnLateFrame()
    {
        if (sceneObject.parent is not { children.Count: var count and > 1 } container)
            return;
        var (own, above) = (sceneObject.siblingIndex, ScreenManager.current?.topOverlayDialog?.sceneObject);
        var place = above?.parent == container ? above!.siblingIndex - (own < above.siblingIndex ? 1 : 0) : count - 2;
        if (own != place)
            sceneObject.siblingIndex = place;
    }
}
