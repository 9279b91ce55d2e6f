namespace Gildenrow;

/// <summary>Nobody played, so nothing is reported.</summary>
public sealed class SimulatorVantryLogger : Logger
{
    public override void LogEvent(VantryEvent vantryEvent) { }
    public override void LogBatchEvents(List<VantryEvent> events) { }
}
