namespace Gildenrow;

/// <summary>A place on the map where the camera crew can stand.</summary>
public interface ICameraCrewParent
{
    Placement placement { get; }
    bool IsAvailableForCameraCrew();
    bool IsCameraCrewAssigned();
    void AssignCameraCrew(SoftCurrencyAdCameraCrew crew);
    void RemoveCameraCrew();
}
