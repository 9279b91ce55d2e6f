/*
 * Measures the bands that notches and system bars take at the top and bottom of the screen, and
 * sorts devices into kinds. The constructor works out the bands, by one rule for iOS and another
 * for the rest, and Instance keeps the result for the machine it runs on. IsDevice combines that
 * result with tests of model name, width and aspect ratio, which read Machine anew at each call.
 */
using System.Numerics;

namespace Quenmark.Core;

public enum DeviceModel { None, All, IPhoneX, IPad, IPadAspectDevice, Tablet, Foldable }

/// <summary>The shape of the screen: what notches and bars take of it, and which kind of device it resembles.</summary>
public sealed class DeviceUtilities
{
    const float IPAD_ASPECT = 1.3333334f;
    const float CutOutMargin = 15;

    /// <summary>
    /// Compared as parts of the model name, so a longer name that contains one of these matches
    /// too.
    /// </summary>
    static readonly string[] _foldablePhonesModels =
        ["SM-F900", "SM-F916B", "SCG05", "SM-F926B", "SCG11", "SC-55B", "SM-F936", "SCG16", "SC-55C"];
    static DeviceUtilities? _instance;

    readonly bool _doesDeviceHasANotch;

    public DeviceUtilities(Vector2 screen, Rectangle safeArea, params Rectangle[] cutOuts)
    {
        // On iOS the cut-outs are ignored and no margin is added.
        var (top, bottom) = PlatformUtility.isiOS ? MeasureIosBands(screen.Y, safeArea) : MeasureBands(screen.Y, safeArea, cutOuts);
        TopExtraSpace = new Rectangle(0.5f, 1, screen.X, top);
        BottomExtraSpace = new Rectangle(0.5f, 0, screen.X, bottom);
        // Rounded, so a band of less than half a pixel doesn't count as a notch.
        _doesDeviceHasANotch = MathF.Round(top) != 0;
    }

    /// <summary>
    /// Made at first use and then kept, so later changes of the screen or the safe area don't reach
    /// the bands. It passes no cut-outs, so the top band comes from the safe area.
    /// </summary>
    public static DeviceUtilities Instance => _instance ??= new DeviceUtilities(Machine.screenSize, Machine.safeArea);

    public Rectangle TopExtraSpace { get; }
    public Rectangle BottomExtraSpace { get; }
    public bool DoesDeviceHasANotch => _doesDeviceHasANotch;

    /// <summary>
    /// IPhoneX stands for any screen with a band at the top, whatever the model. Tablet also takes
    /// in open foldables and any screen of the iPad's shape.
    /// </summary>
    public static bool IsDevice(DeviceModel deviceType) => deviceType switch
    {
        DeviceModel.None => false,
        DeviceModel.All => true,
        DeviceModel.IPhoneX => Instance._doesDeviceHasANotch,
        DeviceModel.IPad => IsIPad(),
        DeviceModel.IPadAspectDevice => IsIPadAspectDevice(),
        DeviceModel.Tablet => IsIPad() || IsIPadAspectDevice() || IsFoldablePhoneOpen(),
        DeviceModel.Foldable => IsFoldablePhoneOpen(),
        _ => throw new NotImplementedException("DevicesUtilities does not know how to handle DeviceModel: " + deviceType),
    };

    public static bool IsIPad() => IsIPadDevice();

    public static bool IsIPadDevice() => Machine.deviceModel.Contains("iPad", StringComparison.Ordinal);

    /// <summary>
    /// The tolerance grows with the ratio, to allow for float rounding only. Height is divided by
    /// width, so 1536 by 2048 matches upright with 4 / 3, but on its side gives 0.75 and doesn't.
    /// </summary>
    public static bool IsIPadAspectDevice() =>
        MathF.Abs(DeviceAspectRatio() - IPAD_ASPECT) <= 1e-6f * Math.Max(DeviceAspectRatio(), IPAD_ASPECT);

    /// <summary>
    /// The model is the same open or folded, so the width has to tell: more than 1000 counts as
    /// open.
    /// </summary>
    public static bool IsFoldablePhoneOpen() =>
        DeviceWidth() > 1000 && _foldablePhonesModels.Any(model => Machine.deviceModel.Contains(model, StringComparison.Ordinal));

    public static float DeviceAspectRatio() => DeviceHeight() / DeviceWidth();

    public static float DeviceWidth() => Machine.screenSize.X;

    public static float DeviceHeight() => Machine.screenSize.Y;

    static (float top, float bottom) MeasureBands(float screenHeight, Rectangle safeArea, Rectangle[] cutOuts)
    {
        // The first cut-out is taken as the top one wherever it lies, which is why the search for
        // bottom ones skips it.
        var top = WithMargin(cutOuts.Length > 0 ? cutOuts[0].height : safeArea.y);
        // Example without cut-outs: a screen of 2400 with a safe area at 80 that is 2200 high has
        // a top band of 80 + 15 = 95 and a bottom band of 2400 - (95 + 2200 + 15) = 90.
        var barMargin = MathF.Round(safeArea.y) >= 1 ? CutOutMargin : 0;
        var bottomCutOuts = cutOuts.Skip(1).Where(cutOut => MathF.Round(cutOut.y) == 0).ToArray();
        return (top, bottomCutOuts.Length > 0
            ? bottomCutOuts[0].height + CutOutMargin
            : ZeroBelowOne(screenHeight - (top + safeArea.height + barMargin)));
    }

    // The home indicator there takes less than the system says.
    static (float top, float bottom) MeasureIosBands(float screenHeight, Rectangle safeArea) =>
        (safeArea.y, ZeroBelowOne((screenHeight - (safeArea.y + safeArea.height)) * 0.65f));

    /// <summary>
    /// This also turns a negative rest into 0, which the margins can cause when the safe area
    /// nearly fills the screen.
    /// </summary>
    static float ZeroBelowOne(float height) => MathF.Round(height) < 1 ? 0 : height;

    /// <summary>
    /// No band, no margin: 0 stays 0, while 30 becomes 45.
    /// </summary>
    static float WithMargin(float height) => MathF.Round(height) >= 1 ? height + CutOutMargin : height;
}
