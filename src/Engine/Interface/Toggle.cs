/*
 * Keeps a flag and activates whenOn or whenOff to match. A click sets isOn, which ignores an equal
 * value and switches the objects before onChanged is raised.
 */
using System;

namespace Gildenrow.Engine;

/// <summary>On or off; shows one of two objects.</summary>
public sealed class Toggle : Component, IPointerClick
{
    bool _isOn;

    public SceneObject? whenOn, whenOff;
    public bool interactable = true;
    public event Action<bool>? onChanged;

    public bool isOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            SetQuietly(value);
            onChanged?.Invoke(value);
        }
    }

    /// <summary>
    /// Raises no event and runs even for an equal value, so OnCreated can apply the starting state.
    /// </summary>
    public void SetQuietly(bool on)
    {
        _isOn = on;
        whenOn?.SetActive(on);
        whenOff?.SetActive(!on);
    }

    protected override void OnCreated() => SetQuietly(_isOn);

    public void OnPointerClick(PointerEvent e)
    {
        if (interactable && OpacityGroup.AllowsInteraction(sceneObject))
            isOn = !isOn;
    }
}
