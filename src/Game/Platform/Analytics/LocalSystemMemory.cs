namespace Gildenrow;

/// <summary>
/// Reads the runtime's figures for the machine and the process. Those of the machine date from the last garbage collection.
/// </summary>
public sealed class LocalSystemMemory : ISystemMemory
{
    const int LowPercent = 3;

    /// <summary>The machine's free and total megabytes. A test gives fixed ones.</summary>
    public Func<(long free, long total)> readMachine { get; set; } = static () =>
    {
        var memory = GC.GetGCMemoryInfo();
        return (Math.Max(0, memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes) >> 20, memory.TotalAvailableMemoryBytes >> 20);
    };

    public bool IsLowMemory() => PercentRAMRemaining() < LowPercent;

    public double PercentRAMRemaining()
    {
        var (free, total) = readMachine();
        return 100.0 * free / total;
    }

    public int GetAvailableRAMForApplicationMB() => (int)readMachine().free;

    public IReadOnlyDictionary<string, string> QueryMemory()
    {
        var (free, total) = readMachine();
        var (process, managed) = (Environment.WorkingSet >> 10, GC.GetTotalMemory(forceFullCollection: false) >> 10);
        return new Dictionary<string, string>
        {
            ["timestamp"] = $"{TimeUtils.GetUnixTimeStampInMilliseconds()}",
            ["availMem"] = $"{free}",
            ["totalMem"] = $"{total}",
            ["totalPSS"] = $"{process}",
            ["dalvikPSS"] = $"{managed}",
            ["nativePSS"] = $"{Math.Max(0, process - managed)}",
            ["threshold"] = $"{total * LowPercent / 100}",
            ["lowMemory"] = $"{IsLowMemory()}",
        };
    }
}
