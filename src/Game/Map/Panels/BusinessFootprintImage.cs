namespace Gildenrow;

/// <summary>The ground that a house stands on.</summary>
public sealed class BusinessFootprintImage : Component
{
    SceneObject? _imageGO;

    public void Show(bool isShown) => _imageGO?.SetActive(isShown);
}
