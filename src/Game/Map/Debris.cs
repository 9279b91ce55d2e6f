namespace Gildenrow;

public interface IDebrisList
{
    DebrisList debrisList { get; }
}

/// <summary>The decoration layers that a map shows.</summary>
public sealed class DebrisList
{
    List<string> _debrisList = [];

    public bool ContainsDebris(string name) => _debrisList.Contains(name);
}

/// <summary>A decoration of the street that comes and goes with the content.</summary>
public sealed class DebrisView : Component
{
    string _debrisType = "";

    protected override void OnCreated() =>
        sceneObject.SetActive(DataManager.instance.permanentMapConfigurationData?.IsDebrisLayerVisible(_debrisType) ?? true);
}
