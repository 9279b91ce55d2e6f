namespace Gildenrow;

/// <summary>The ground that a house stands on.</summary>
public sealed class BusinessFootprintImage : Component
{
    SceneObject? _imageGO;

    public void TurnOn() => _imageGO?.SetActive(true);
    public void TurnOff() => _imageGO?.SetActive(false);
}
