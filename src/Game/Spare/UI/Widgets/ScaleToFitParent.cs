namespace Gildenrow;

/// <summary>Scaled so that it covers its parent.</summary>
public sealed class ScaleToFitParent : Component
{
    protected override void OnCreated()
    {
        if (placement.parent is { } parent)
            placement.scale = parent.size / placement.size;
    }
}
