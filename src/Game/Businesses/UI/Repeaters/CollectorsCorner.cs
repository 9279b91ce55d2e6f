namespace Gildenrow;

/// <summary>The stretch of street where the repeaters stand. It is there only when one of them is.</summary>
public sealed class CollectorsCorner : Component
{
    SceneObject _street = null!;

    protected override void OnLateFrame() =>
        _street.SetActive(_street.children.Any(place => place.activeSelf && place.Get<IRepeaterSlot>() != null));
}
