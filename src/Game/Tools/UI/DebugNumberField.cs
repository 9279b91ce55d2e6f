using System.Globalization;

namespace Gildenrow;

/// <summary>A number on a debug panel: the value in force, and a field for a new one.</summary>
public sealed class DebugNumberField : Component
{
    InputField _input = null!;
    Text _current = null!;

    public void Show(float inForce) => _current.text = inForce.ToString(CultureInfo.InvariantCulture);

    /// <summary>An empty field keeps the value in force; what is no number gives 0.</summary>
    public float Read(float inForce) =>
        _input.text == "" ? inForce
        : float.TryParse(_input.text, NumberStyles.Float, CultureInfo.InvariantCulture, out var typed) && float.IsFinite(typed) ? typed
        : 0;
}
