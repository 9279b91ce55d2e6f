/*
 * WindowNotifications stores these as numbers, so their order must stay.
 */
namespace Gildenrow;

public enum NotificationPermissionStatus { NotDetermined, Denied, Authorized, Provisional }
