/*
 * Records whether the camera crew has been put under this place. RemoveCameraCrew clears the mark
 * but leaves the crew's parent alone. In permanent content the place is available whatever its
 * event flag says.
 */
namespace Gildenrow;

/// <summary>A fixed place on the map where the camera crew can stand.</summary>
public sealed class MapCameraCrewParent : Component, ICameraCrewParent
{
    bool _enabledForEvents;
    bool _isCameraCrewAssigned;

    public bool IsAvailableForCameraCrew() => _enabledForEvents || UserDataService.instance.contentMode == UserData.Content.Permanent;
    public bool IsCameraCrewAssigned() => _isCameraCrewAssigned;

    public void AssignCameraCrew(SoftCurrencyAdCameraCrew crew)
    {
        crew.sceneObject.SetParent(sceneObject);
        _isCameraCrewAssigned = true;
    }

    public void RemoveCameraCrew() => _isCameraCrewAssigned = false;
}
