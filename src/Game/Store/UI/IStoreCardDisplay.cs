namespace Gildenrow;

/// <summary>A card on the shelf, of a character or a business that the player owns.</summary>
public interface IStoreCardDisplay
{
    IUpgradeable upgradeable { get; }
    SceneObject sceneObject { get; }

    void Setup(IProgressData progressData, CardProgressDisplayMode progressDisplayMode);
    void Refresh();
}
