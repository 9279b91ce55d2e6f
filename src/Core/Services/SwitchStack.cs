/*
 * Keeps a list of the objects that want something on, and raises onSwitch when the first one
 * arrives and when the last one leaves.
 */
namespace Quenmark.Core;

public delegate void SwitchStackSwitched(SwitchStack stack, bool value);

/// <summary>A switch that stays on while anybody holds it.</summary>
public sealed class SwitchStack(bool allowRedundantSwitchOff = false)
{
    readonly List<object> _stack = [];

    public event SwitchStackSwitched? onSwitch;

    public bool On => _stack.Count > 0;
    public bool Off => !On;

    public void Switch(bool isOn, object requester)
    {
        if (isOn)
            SwitchOn(requester);
        else
            SwitchOff(requester);
    }

    public void SwitchOn(object requester)
    {
        // Each requester counts once, however often it asks, so a single SwitchOff releases it.
        if (_stack.Contains(requester))
            return;
        _stack.Add(requester);
        if (_stack.Count == 1)
            onSwitch?.Invoke(this, true);
    }

    public void SwitchOff(object requester)
    {
        var removed = _stack.Remove(requester);
        // With A and B holding, A's release is silent and B's raises false. A release by somebody
        // who holds nothing, while the switch is off, raises false only if allowRedundantSwitchOff
        // is set.
        if (Off && (removed || allowRedundantSwitchOff))
            onSwitch?.Invoke(this, false);
    }
}
