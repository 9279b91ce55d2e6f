namespace Gildenrow.Engine;

/// <summary>Hides what lies outside its rectangle.</summary>
public sealed class Clip : Component
{
    /// <summary>Corner radius of the window that it cuts.</summary>
    public float radius;

    protected override void OnEnabled() => Stage.TreeChanged();
    protected override void OnDisabled() => Stage.TreeChanged();
}
