namespace Gildenrow;

/// <summary>Shrinks a dialog that is larger than the screen.</summary>
public sealed class DialogScaler : Component
{
    protected override void OnEnabled() => Fit();
    protected override void OnRectChanged() => Fit();

    void Fit()
    {
        var (size, room) = (placement.size, Screen.size);
        placement.scale = new(Math.Min(1, Math.Min(room.X / size.X, room.Y / size.Y)));
    }
}
