namespace Gildenrow;

/// <summary>A decoration of the street that comes and goes with the content.</summary>
public sealed class DebrisView : Component
{
    string _debrisType = "";

    protected override void OnCreated() =>
        sceneObject.SetActive(DataManager.instance.permanentMapConfigurationData?.IsDebrisLayerVisible(_debrisType) ?? true);
}
