using System.Globalization;
using System.Numerics;

namespace Gildenrow;

/// <summary>How a value changes on some screens. Off until it is authored, as in "Additive 0 40" or "Additive 10 top".</summary>
public sealed class ToggleableSetting : IAuthoredText
{
    static readonly Func<Vector2, Vector2, Vector2>[] Operators =
        [(_, value) => value, (input, value) => input + value, (input, value) => input * value, (input, value) => input - value];

    public bool enabled { get; set; }
    public Vector2 value { get; set; }
    public ToggleableSettingBehaviour behaviour { get; private set; }

    public bool UseTopExtraSpace { get; private set; }
    public bool UseBottomExtraSpace { get; private set; }

    /// <summary>Applies the height of the top or bottom notch to the value, if the setting asks for it.</summary>
    public void OffsetByNotch(DeviceUtilities device, Func<Rectangle, Vector2> measure)
    {
        if (enabled && (UseTopExtraSpace || UseBottomExtraSpace))
            value = Evaluate(measure(UseTopExtraSpace ? device.TopExtraSpace : device.BottomExtraSpace));
    }

    public Vector2 Evaluate(Vector2 input, bool flip = false) => enabled ? Operators[(int)behaviour](input, flip ? -value : value) : input;
    public float Evaluate(float input, bool flip = false) => Evaluate(new Vector2(input), flip).X;

    public void SetText(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        (UseTopExtraSpace, UseBottomExtraSpace) = (parts[^1] == "top", parts[^1] == "bottom");
        var numbers = parts[1..(UseTopExtraSpace || UseBottomExtraSpace ? ^1 : ^0)]
            .Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        behaviour = Enum.Parse<ToggleableSettingBehaviour>(parts[0]);
        value = new Vector2(numbers[0], numbers[^1]);
        enabled = true;
    }
}
