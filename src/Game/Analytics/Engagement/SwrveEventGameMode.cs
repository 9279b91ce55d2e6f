/*
 * Tells which mode an event's names carry; AnyMode leaves the mode out.
 */
namespace Gildenrow;

public enum SwrveEventGameMode { AnyMode, Main, Event }
