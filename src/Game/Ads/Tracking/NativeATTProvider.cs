/*
 * Turns the system's status event into one answer per request: a local handler unsubscribes itself
 * on the first status it hears and passes on whether that was Authorized.
 */
namespace Gildenrow;

public sealed class NativeATTProvider(ITrackingAuthorization system) : IATTProvider
{
    public bool PermissionDetermined() => system.status != TrackingStatus.NotDetermined;

    public void RequestTrackingPermission(Action<bool> onAnswer)
    {
        // Subscribed before the request, so that an answer raised during the call is not missed.
        system.onStatus += HandleStatus;
        system.RequestAuthorization();

        void HandleStatus(TrackingStatus status)
        {
            system.onStatus -= HandleStatus;
            onAnswer(status == TrackingStatus.Authorized);
        }
    }
}
