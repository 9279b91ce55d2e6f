namespace Gildenrow;

// Restarts a cycle that a clock jump has left hanging, and gives the camera crew a place to stand.
public sealed partial class MapPanelItem : ICameraCrewParent
{
    bool _wasBusinessLocked = true, _wasAutoCollecting;
    DateTime _cachedNowTime = DateTime.MinValue;
    double? _lastReset;
    SoftCurrencyAdCameraCrew? _cameraCrew;

    void StallBusinessChecks()
    {
        var now = UnixTimerService.SafeNow();
        // A clock that was set back has taken the cycles along, so that none hangs.
        if (_cachedNowTime > now)
            _cachedNowTime = now;
        if (_business is { isBuilt: true } business)
            Guard(business);
        _cachedNowTime = now;
    }

    // The first frame after a business was built or automated is skipped: there is no earlier time to compare with.
    void Guard(Business business)
    {
        if (_wasBusinessLocked)
        {
            _wasBusinessLocked = false;
            return;
        }
        if (!business.hasAutoCollect)
        {
            if (!business.HasNonAutomatedBusinessStall())
                return;
            business.UnStallNonAutomatedBusiness();
            SendBusinessResetHook(business);
            return;
        }
        if (!_wasAutoCollecting)
        {
            _wasAutoCollecting = true;
            return;
        }
        if (!business.HasAutomatedBusinessStall() && !business.HasAutomatedBusinessTimeTravelled(_cachedNowTime))
            return;
        business.UnStallAutomatedBusiness();
        SendBusinessResetHook(business);
    }

    // Reports a restarted cycle, at most once in the configured interval.
    void SendBusinessResetHook(Business business)
    {
        var now = FrameTime.unscaledNowExact;
        if (_lastReset is { } last && now - last < DataManager.instance.coreConfigurationData.BusinessStallVantryEventInterval)
            return;
        _lastReset = now;
        var action = "BusinessReset-" + (UserDataService.instance.contentMode == UserData.Content.Permanent ? "Main" : "Event");
        Vantry.Instance.SendEvent(new ZRWActionEvent(action, business.dataName));
        Log.Info($"#Stall# Vantry Event - {action} | {business.dataName}");
    }

    public bool IsCameraCrewAssigned() => _cameraCrew != null;

    public bool IsAvailableForCameraCrew() =>
        _cameraCrewParent != null && AutomatedBusinessTraveller.current is { } traveller
            && !traveller.IsAnimatingOnBusiness(businessData!);

    public void AssignCameraCrew(SoftCurrencyAdCameraCrew crew)
    {
        _cameraCrew = crew;
        crew.sceneObject.SetParent(_cameraCrewParent);
    }

    public void RemoveCameraCrew() => _cameraCrew = null;
}
