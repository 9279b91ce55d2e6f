namespace Gildenrow;

/// <summary>
/// Replaces the device's clock during runs, so that code which reads Clock gets the simulated time instead of the real one.
/// </summary>
sealed class SimulatedClock(TimerService timer) : Clock
{
    protected override DateTime ReadUtc() => timer.now;
    protected override double ReadMonotonic() => (double)timer.now.Ticks / TimeSpan.TicksPerSecond;
}
