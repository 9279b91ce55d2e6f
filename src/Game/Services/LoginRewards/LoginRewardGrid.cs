using System.Numerics;

namespace Gildenrow;

/// <summary>How the calendar's days lie.</summary>
public readonly record struct LoginRewardGrid(int columns, Vector2 spacing, float left, float right, float top, float bottom)
{
    static readonly LoginRewardGrid NotchedPhone = new(5, new(60, 75), 37, 27, 56, 46), Tablet = new(6, new(28.4f, -14.4f), 18, 13, 23, 23);

    /// <summary>Two kinds of device have a grid of their own.</summary>
    public LoginRewardGrid For(Func<DeviceModel, bool> isDevice) =>
        isDevice(DeviceModel.IPhoneX) ? NotchedPhone : isDevice(DeviceModel.IPad) ? Tablet : this;

    public float CellWidth(float listWidth) => (listWidth - left - right - (columns - 1) * spacing.X) / columns;
}
