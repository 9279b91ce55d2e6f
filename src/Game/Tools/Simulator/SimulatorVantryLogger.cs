namespace Gildenrow;

/// <summary>Drops all events: simulated play isn't reported.</summary>
public sealed class SimulatorVantryLogger : Logger
{
    public override void LogEvent(VantryEvent vantryEvent) { }
    public override void LogBatchEvents(List<VantryEvent> events) { }
}
