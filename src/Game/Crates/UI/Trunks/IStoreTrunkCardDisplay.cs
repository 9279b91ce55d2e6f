/*
 * Lets the store handle its trunk cards alike; Setup comes first, as it supplies the crate that
 * the others use.
 */
namespace Gildenrow;

/// <summary>A trunk on the store's shelf.</summary>
public interface IStoreTrunkCardDisplay
{
    SceneObject sceneObject { get; }
    Placement placement { get; }
    void Setup(SeasonCrateData seasonCrate, Action<CrateData>? callback = null);
    void Refresh();
    void OnScreenEnter();
    bool CompareCrateData(CrateData other);
    CrateData? GetCrateData();
    void OnCardPressed();
}
