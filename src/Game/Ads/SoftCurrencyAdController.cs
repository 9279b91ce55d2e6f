/*
 * Holds the entry points for the camera crew, each marked Seam with the same text. Their bodies
 * are empty, so a call returns at once and changes nothing here.
 */
namespace Gildenrow;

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
