namespace Gildenrow;

public interface IATTProvider
{
    bool PermissionDetermined();

    /// <param name="onAnswer">Called once; true when tracking is authorised.</param>
    void RequestTrackingPermission(Action<bool> onAnswer);
}
