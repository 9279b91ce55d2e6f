/*
 * Compares the reboot count that arrives as auxiliary data of the backend calls with the first one
 * seen, and raises onMassRebootRequired when they differ.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Notices when the server wants every running game to start afresh.</summary>
public sealed class MassRebootTracker
{
    public const int UNSET_MASS_REBOOT_COUNT = -1;
    public const int DEFAULT_SERVER_MASS_REBOOT_COUNT = 0;

    int _massRebootCount = UNSET_MASS_REBOOT_COUNT;

    public event Action? onMassRebootRequired;

    public MassRebootTracker() =>
        BackendServiceCallManager.instance.AddAuxiliaryDataHandler(BackendServiceCallManager.MASS_REBOOT_COUNT, OnMassRebootCountReceived);

    public void OnMassRebootCountReceived(JsonData value) =>
        CheckMassRebootCountResetRequired(
            int.TryParse(value.ToString(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var count) ? count : 0);

    /// <summary>
    /// The first count becomes the baseline and stays it: after 3, another 3 or a 0 does nothing,
    /// while each 4 raises the event. Unreadable counts arrive here as 0.
    /// </summary>
    public void CheckMassRebootCountResetRequired(int count)
    {
        if (_massRebootCount == UNSET_MASS_REBOOT_COUNT)
            _massRebootCount = count;
        else if (count != _massRebootCount && count != DEFAULT_SERVER_MASS_REBOOT_COUNT)
            onMassRebootRequired?.Invoke();
    }
}
