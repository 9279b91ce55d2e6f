namespace Gildenrow;

/// <summary>Decides whether a device is too weak for ads.</summary>
public static class AdDeviceGate
{
    /// <param name="settings">None means that the gate is off.</param>
    /// <param name="operatingSystem">Its third word is the release number.</param>
    public static bool IsBlocked(AdMediationDeviceSettings? settings, string model, string operatingSystem, long memory)
    {
        if (settings is not { IsEnabled: true })
            return false;
        if (settings.DisabledDevices?.Contains(model) == true)
            return true;
        var isShortOfMemory = memory < settings.ExpectedDeviceMemory;
        if (ReadVersion(operatingSystem) is not { } version)
            return isShortOfMemory;
        return memory < settings.MinDeviceMemory || IsBelow(version, settings.MinDeviceVersion)
            || isShortOfMemory && IsBelow(version, settings.ExpectedDeviceVersion);
    }

    static Version? ReadVersion(string operatingSystem)
    {
        if (operatingSystem.Split(' ') is [_, _, var release, ..])
            return Version.TryParse(release.Trim() + ".0", out var version) ? version : null;
        BugSnagHelper.Notify(new InvalidOperationException("Couldn't parse device version", new FormatException(operatingSystem)));
        return null;
    }

    // A missing or unreadable limit blocks no device.
    static bool IsBelow(Version version, string? limit) => Version.TryParse(limit, out var least) && version < least;
}
