namespace Gildenrow;

/// <summary>
/// Stands in for the device's clock while runs are played. Whoever asks the clock would otherwise fall back to the real time,
/// weeks behind the triggers.
/// </summary>
sealed class SimulatedClock(TimerService timer) : Clock
{
    protected override DateTime ReadUtc() => timer.utcNow;
    protected override double ReadMonotonic() => (double)timer.now.Ticks / TimeSpan.TicksPerSecond;
}
