namespace Gildenrow;

/// <summary>Walks from one automated business to the next.</summary>
public sealed class AutomatedBusinessTraveller : Component
{
    BusinessData?[] _automatedBusinesses = [];

    public static AutomatedBusinessTraveller instance => InScene<AutomatedBusinessTraveller>.instance;

    public int NumberOfAutomatedBusinesses() => _automatedBusinesses.Count(slot => slot != null);

    [Seam("visits nobody")]
    public List<Business> GetAutomatedBusinesses() => [];

    [Seam("stays at home")]
    public void AddToAutomatedBusinesses(BusinessData businessData) { }

    [Seam("stays at home")]
    public void HandleNewSeason() => _automatedBusinesses = [];

    [Seam("stays at home")]
    public void ResetOnAscension() => _automatedBusinesses = [];

    [Seam("stays at home")]
    public void LeaveSceneObject(SceneObject sceneObject) { }

    [Seam("stays at home")]
    public bool IsAnimatingOnBusiness(BusinessData businessData) => false;
}
