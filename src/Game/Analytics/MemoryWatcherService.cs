/*
 * Reports a fixed NotInitialized risk, so IsLowMemory answers false, while GetTotalMemory passes
 * on the machine's memory figure in megabytes.
 */
namespace Gildenrow;

public sealed class MemoryWatcherService : ServiceBase
{
    [Seam("watches nothing")]
    public Settings? Settings => null;

    [Seam("watches nothing")]
    public MemoryRiskLevel GetMemoryRisk() => MemoryRiskLevel.NotInitialized;

    public bool IsLowMemory() => GetMemoryRisk() == MemoryRiskLevel.HighRisk;

    public long GetTotalMemory() => Machine.memoryMegabytes;
}
