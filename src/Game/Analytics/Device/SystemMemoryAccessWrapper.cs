/*
 * Turns the platform's table of texts into a typed MemoryInfo and hands its ready-made figures
 * through unchanged. Parsing does not throw on bad text, so one broken figure leaves the others
 * usable.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Makes snapshots of the platform's memory figures, which come as texts.</summary>
public sealed class SystemMemoryAccessWrapper(ISystemMemory system)
{
    public bool IsLowMemory() => system.IsLowMemory();

    public double PercentRAMRemaining() => system.PercentRAMRemaining();

    public int GetAvailableRAMForApplicationMB() => system.GetAvailableRAMForApplicationMB();

    /// <summary>A figure that is missing or unreadable is 0.</summary>
    public MemoryInfo QueryMemoryParameters()
    {
        // May be null; each lookup then yields null, which TryParse refuses, and the snapshot
        // comes out all zero and false.
        var figures = system.QueryMemory();
        return new()
        {
            Timestamp = Number("timestamp"),
            MemoryAvailable = Number("availMem"),
            TotalMemory = Number("totalMem"),
            TotalPSS = Number("totalPSS"),
            LastTrimLevel = int.TryParse(figures?.GetValueOrDefault("lastTrimLevel"), CultureInfo.InvariantCulture, out var level)
                ? level : 0,
            TotalPrivateDirty = Number("totalPrivateDirty"),
            TotalSharedDirty = Number("totalSharedDirty"),
            NativePSS = Number("nativePSS"),
            DalvikPSS = Number("dalvikPSS"),
            OtherPSS = Number("otherPSS"),
            Threshold = Number("threshold"),
            LowMemory = bool.TryParse(figures?.GetValueOrDefault("lowMemory"), out var isLow) && isLow,
        };

        // Takes whole numbers only, whatever the device's language: "2048" gives 2048, while
        // "2.5", "1,024" or a number too big for a long gives 0.
        long Number(string key) => long.TryParse(figures?.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value) ? value : 0;
    }
}
