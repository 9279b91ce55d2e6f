namespace Gildenrow;

/// <summary>What a device needs for ads. Memory in megabytes.</summary>
public sealed class AdMediationDeviceSettings
{
    public int MinDeviceMemory, ExpectedDeviceMemory;
    public string MinDeviceVersion = "", ExpectedDeviceVersion = "";
    public string[] DisabledDevices = [];
    public bool IsEnabled;
}
