namespace Gildenrow;

/// <summary>Takes every event and does nothing with it: the place for a breakpoint.</summary>
public sealed class DebugLogger : Logger
{
    public override void LogEvent(VantryEvent vantryEvent) { }
}
