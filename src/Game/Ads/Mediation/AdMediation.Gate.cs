namespace Gildenrow;

// Whether this device, with the memory that it has left, gets ads.
public sealed partial class AdMediation
{
    MemoryWatcherService? _memoryWatcherService;
    RemoteConfigService? _remoteConfig;
    AdMediationRemoteSettings? _remoteSettings;
    bool _isBlockedDevice, _isPreloadPutOff;

    MemoryWatcherService? watchedMemory => _memoryWatcherService is { Settings.isEnabled: true } watcher ? watcher : null;

    public bool IsBlockedDevice(long memory) =>
        AdDeviceGate.IsBlocked(_remoteSettings?.ActiveDeviceSettings, Machine.deviceModel, Machine.operatingSystem, memory);

    public bool IsAdsEnabled() => watchedMemory is not { } memory
        || !_isBlockedDevice && !memory.IsLowMemory() && memory.GetMemoryRisk() < _remoteSettings!.DisableAdsAtRiskLevel;

    public bool ShouldPreloadAds() => watchedMemory is not { } memory
        || IsAdsEnabled() && memory.GetTotalMemory() >= (_remoteSettings!.ActiveDeviceSettings?.ExpectedDeviceMemory ?? 0);

    bool PassDeviceGate()
    {
        _memoryWatcherService = ServiceLocator.instance.GetService<MemoryWatcherService>();
        StopFollowingRemoteSettings();
        _remoteConfig = RemoteConfigService.instance;
        _remoteConfig?.RemoteConfigFetched += HandleRemoteConfigFetched;
        ReadRemoteSettings();
        _isBlockedDevice = IsBlockedDevice(_memoryWatcherService?.GetTotalMemory() ?? Machine.memoryMegabytes);
        return !_isBlockedDevice;
    }

    // Notes a refused preload, so that it is made up for when there is memory again.
    bool MayPreloadNow()
    {
        _isPreloadPutOff = !ShouldPreloadAds();
        return !_isPreloadPutOff;
    }

    // Makes up for a postponed preload: the game stays open all day, and one moment of low memory must not end its ads.
    void HandleMemoryRiskLevelChanged(MemoryRiskLevel level)
    {
        if (_isPreloadPutOff)
            PreloadAds();
    }

    void HandleRemoteConfigFetched()
    {
        StopFollowingRemoteSettings();
        ReadRemoteSettings();
    }

    void ReadRemoteSettings() => _remoteSettings = _remoteConfig?.FindSettings<AdMediationRemoteSettings>() ?? new();

    void StopFollowingRemoteSettings() => _remoteConfig?.RemoteConfigFetched -= HandleRemoteConfigFetched;
}
