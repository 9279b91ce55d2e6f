namespace Gildenrow;

/// <summary>The stretch of street where the repeaters stand. It is there only when one of them is.</summary>
public sealed class CollectorsCorner : Component
{
    SceneObject _street = null!;
    // Each place shows its stack of goods until a repeater stands there.
    SceneObject[] _places = [], _goods = [];

    protected override void OnLateFrame()
    {
        _street.SetActive(Array.Exists(_places, static place => place.activeSelf));
        for (var i = 0; i < _goods.Length; i++)
            _goods[i].SetActive(!_places[i].activeSelf);
    }
}
