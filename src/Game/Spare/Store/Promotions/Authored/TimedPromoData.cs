/*
 * Adds a running time and notification settings to a promo.
 */
namespace Gildenrow;

public class TimedPromoData : PromoData
{
    public SerializableTimeSpan _duration, _reminderNotificationTime;
    public string _reminderNotificationReferenceName = "", _lastChanceNotificationReferenceName = "";

    public TimeSpan duration => _duration;
}
