using System;
using System.Diagnostics;

namespace Gildenrow.Engine;

/// <summary>The one clock of the game. Nothing else reads the system's.</summary>
public abstract class Clock
{
    public static Clock current { get; set; } = new SystemClock();

    public static DateTime utcNow => current.ReadUtc();
    /// <summary>Seconds since the game was started, which no change of the device's clock can bend.</summary>
    public static double monotonicSeconds => current.ReadMonotonic();

    /// <summary>That moment on the player's own wall clock: for texts alone, never to reckon with.</summary>
    public static DateTime OnTheWall(DateTime utc) => DateTime.SpecifyKind(utc, DateTimeKind.Utc).ToLocalTime();

    /// <summary>For old saves, which kept what the player's wall clock said.</summary>
    public static DateTime FromTheWall(DateTime local) => DateTime.SpecifyKind(local, DateTimeKind.Local).ToUniversalTime();

    /// <summary>What this clock says, also while another is the current one.</summary>
    public DateTime Read() => ReadUtc();

    protected abstract DateTime ReadUtc();
    protected abstract double ReadMonotonic();
}

public sealed class SystemClock : Clock
{
    static readonly long Start = Stopwatch.GetTimestamp();

    protected override DateTime ReadUtc() => DateTime.UtcNow;
    protected override double ReadMonotonic() => Stopwatch.GetElapsedTime(Start).TotalSeconds;
}

/// <summary>The current clock for the platform's own classes, such as the game's server.</summary>
public sealed class GameTime : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => new(Clock.utcNow);
}

/// <summary>Goes only when told: eight hours pass in a blink.</summary>
public sealed class ManualClock(DateTime start) : Clock
{
    DateTime _utc = DateTime.SpecifyKind(start, DateTimeKind.Utc);
    double _monotonic;

    public void Advance(double seconds)
    {
        _utc = _utc.AddSeconds(seconds);
        _monotonic += seconds;
    }

    /// <summary>What a player does who changes the device's clock: the monotonic one doesn't follow.</summary>
    public void Set(DateTime utc) => _utc = DateTime.SpecifyKind(utc, DateTimeKind.Utc);

    protected override DateTime ReadUtc() => _utc;
    protected override double ReadMonotonic() => _monotonic;
}
