/*
 * Goes through the platform entries once, on creation, and enables or disables each entry's
 * components by whether its name occurs in the device name. The other components are switched
 * last, because their state depends on the result of every entry.
 */
namespace Gildenrow;

/// <summary>Switches components on by the machine: those of every platform that fits, else the others.</summary>
public sealed class PlatformComponentSwitcher : Component
{
    PlatformComponents[] _platformComponentsList = [];
    Component[] _otherComponents = [];
    bool _shouldEnableOtherComponents = true;

    public sealed class PlatformComponents
    {
        public string PlatformName = "";
        public Component?[] Components = [];
    }

    protected override void OnCreated()
    {
        foreach (var platform in _platformComponentsList)
        {
            var fits = Machine.deviceName.Contains(platform.PlatformName, StringComparison.OrdinalIgnoreCase);
            // One fit clears the flag for good: results of no, yes, no leave it false.
            _shouldEnableOtherComponents &= !fits;
            Switch(platform.Components, fits);
        }
        Switch(_otherComponents, _shouldEnableOtherComponents);
    }

    static void Switch(Component?[] components, bool isOn)
    {
        foreach (var component in components)
            component?.enabled = isOn;
    }
}
