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

public sealed class SoftCurrencyAdCameraCrew : Component;

/// <summary>Sends the camera crew to the street now and then.</summary>
public sealed class SoftCurrencyAdController : Component
{
    const string NoCrew = "no crew comes";

    [Seam(NoCrew)]
    public void Initialize() { }

    [Seam(NoCrew)]
    public void AddCameraCrewParent(ICameraCrewParent parent) { }

    [Seam(NoCrew)]
    public void RemoveCameraCrewParent(ICameraCrewParent parent) { }

    [Seam(NoCrew)]
    public void Show() { }

    [Seam(NoCrew)]
    public void Hide() { }

    [Seam(NoCrew)]
    public void SkipTime(double timeInHours) { }

    [Seam(NoCrew)]
    public void SimulateTime(float seconds) { }
}

/// <summary>The television in the HUD.</summary>
public sealed class VideoAdButton : Component
{
    public bool canTriggerVideoAd { get; set; } = true;

    [Seam("shows nothing")]
    public void Initialize() { }

    [Seam("shows nothing")]
    public void UpdateState() { }
}
