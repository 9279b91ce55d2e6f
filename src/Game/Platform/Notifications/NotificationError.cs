/*
 * Carries a failed request's outcome, which WindowNotifications gives as number and name.
 */
namespace Gildenrow;

public sealed record NotificationError(int code, string description);
