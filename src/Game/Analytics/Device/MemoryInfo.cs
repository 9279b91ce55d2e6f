/*
 * Carries one reading of the memory from SystemMemoryAccessWrapper to MemoryWatcherService, which
 * grades MemoryAvailable as a share of TotalMemory. Fields that nobody sets stay 0 or false, as in
 * the snapshots that hold only LowMemory, so a zero need not be a measured one.
 */
namespace Gildenrow;

/// <summary>The memory at one moment: the machine's in megabytes, the game's own in kilobytes.</summary>
public sealed class MemoryInfo
{
    public long Timestamp, MemoryAvailable, TotalMemory, Threshold;
    public long TotalPSS, TotalPrivateDirty, TotalSharedDirty, NativePSS, DalvikPSS, OtherPSS;
    public int LastTrimLevel;
    public bool LowMemory;

    public override string ToString() => string.Join('\n',
        "MemoryInfo:", $"Timestamp: {Timestamp}", $"Memory Available: {MemoryAvailable} MB", $"Total Memory: {TotalMemory} MB",
        $"Total PSS: {TotalPSS} KB", $"Last Trim Level: {LastTrimLevel}", $"Total Private Dirty: {TotalPrivateDirty} KB",
        $"Total Shared Dirty: {TotalSharedDirty} KB", $"Native PSS: {NativePSS} KB", $"Dalvik PSS: {DalvikPSS} KB",
        $"Other PSS: {OtherPSS} KB", $"Threshold: {Threshold} MB", $"Low Memory: {LowMemory}");
}
