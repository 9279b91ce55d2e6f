namespace Gildenrow;

public sealed class MemoryWatcherSettings : Settings
{
    /// <summary>Free memory in percent at or below which the risk begins.</summary>
    public int LowRiskThreshold = 70, MediumRiskThreshold = 50, HighRiskThreshold = 20;
    public int MemoryCheckIntervalMillis = 60000;

    /// <summary>Asks only whether the system calls its memory low, and for no figures.</summary>
    public bool UseNativeMemoryTrimLevel = true;
}
