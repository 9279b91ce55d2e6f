/*
 * Adds a success flag and a server time to the return ad's settings.
 */
namespace Gildenrow;

public sealed class EventReturnAdSettings : ReturnAdSettings
{
    public bool success;
    public long serverTime;
}
