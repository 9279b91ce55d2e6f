/*
 * Holds the memory risk for switching ads off and the device requirements for each platform.
 */
namespace Gildenrow;

/// <summary>Which devices get no ads.</summary>
public sealed class AdMediationRemoteSettings : Settings
{
    public MemoryRiskLevel DisableAdsAtRiskLevel = MemoryRiskLevel.MediumRisk;
    public AdMediationDeviceSettings? Android, Ios;

    /// <summary>
    /// Null as long as no Android settings are given; Ios isn't consulted.
    /// </summary>
    public AdMediationDeviceSettings? ActiveDeviceSettings => Android;
}
