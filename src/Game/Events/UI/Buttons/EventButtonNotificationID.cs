/*
 * Names a kind of badge; equal strings make equal keys.
 */
namespace Gildenrow;

public readonly record struct EventButtonNotificationID(string id);
