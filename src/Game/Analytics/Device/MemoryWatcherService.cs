namespace Gildenrow;

/// <summary>Grades the free memory now and then, so that hungry features can back off and crash reports tell how tight it was.</summary>
public sealed class MemoryWatcherService : ServiceBase
{
    SystemMemoryAccessWrapper? _memoryAccess;
    MemoryInfo? _lastMemorySnapshot;

    public static ISystemMemory platform { get; set; } = new LocalSystemMemory();

    /// <summary>Raised after every poll, also when the level is the same.</summary>
    public event Action<MemoryRiskLevel>? MemoryRiskLevelChanged;

    /// <summary>None until the remote settings have come.</summary>
    public MemoryWatcherSettings? Settings { get; private set; }

    protected override void OnCreated() => ServiceLocator.instance.SetService(this);

    protected override void OnDestroyed()
    {
        BugSnagHelper.Initialized -= HandleCrashReporterInitialized;
        BugSnagHelper.reporter.onError -= AddRiskLevel;
    }

    public override void Initialize()
    {
        if (isInitialized)
            return;
        base.Initialize();
        _memoryAccess = new(platform);
        RemoteConfigService.instance.RemoteConfigFetched += HandleRemoteConfigFetched;
        BugSnagHelper.Initialized += HandleCrashReporterInitialized;
    }

    /// <summary>Of the last snapshot, unless another is given.</summary>
    public MemoryRiskLevel GetMemoryRisk(MemoryInfo? memoryInfo = null)
    {
        if (Settings == null)
            return MemoryRiskLevel.NotInitialized;
        if (Settings.UseNativeMemoryTrimLevel && _lastMemorySnapshot is { LowMemory: true })
            return MemoryRiskLevel.HighRisk;
        if ((memoryInfo ?? _lastMemorySnapshot) is not { } snapshot)
            return MemoryRiskLevel.NotInitialized;
        var free = GetMemoryAvailable(snapshot);
        return free <= Settings.HighRiskThreshold ? MemoryRiskLevel.HighRisk
            : free <= Settings.MediumRiskThreshold ? MemoryRiskLevel.MediumRisk
            : free <= Settings.LowRiskThreshold ? MemoryRiskLevel.LowRisk
            : MemoryRiskLevel.NoRisk;
    }

    /// <summary>In percent; -1 without a snapshot.</summary>
    public static float GetMemoryAvailable(MemoryInfo? memoryInfo) =>
        memoryInfo == null ? -1 : (float)memoryInfo.MemoryAvailable / memoryInfo.TotalMemory * 100;

    public bool IsLowMemory() => GetMemoryRisk() == MemoryRiskLevel.HighRisk;

    /// <summary>In megabytes.</summary>
    public long GetTotalMemory() => _lastMemorySnapshot?.TotalMemory ?? Machine.memoryMegabytes;

    void HandleRemoteConfigFetched()
    {
        RemoteConfigService.instance.RemoteConfigFetched -= HandleRemoteConfigFetched;
        Settings = RemoteConfigService.instance.FindSettings<MemoryWatcherSettings>();
        if (Settings.IsEnabled)
            StartRoutine(Poll(_memoryAccess!, Settings));
    }

    // A platform that throws ends the routine, and so the watching, for the rest of the run.
    IEnumerator Poll(SystemMemoryAccessWrapper access, MemoryWatcherSettings settings)
    {
        while (true)
        {
            _lastMemorySnapshot = settings.UseNativeMemoryTrimLevel
                ? new() { LowMemory = access.IsLowMemory() } : access.QueryMemoryParameters();
            MemoryRiskLevelChanged?.Invoke(GetMemoryRisk());
            yield return new WaitSeconds(settings.MemoryCheckIntervalMillis / 1000f);
        }
    }

    void HandleCrashReporterInitialized()
    {
        BugSnagHelper.Initialized -= HandleCrashReporterInitialized;
        BugSnagHelper.reporter.onError += AddRiskLevel;
    }

    void AddRiskLevel(CrashReport report)
    {
        if (_lastMemorySnapshot != null)
            report.AddMetadata("MemoryWatcher", new() { ["RiskLevel"] = GetMemoryRisk() });
    }
}
