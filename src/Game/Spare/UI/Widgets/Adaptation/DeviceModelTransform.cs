/*
 * Applies the base class's changes on one device model, or on all others.
 */
namespace Gildenrow;

public sealed class DeviceModelTransform : DeviceTransformBase
{
    DeviceModel _device;
    bool _affectAllOtherDevices;

    /// <summary>
    /// The flag turns the answer round.
    /// </summary>
    protected override bool isMeant => DeviceUtilities.IsDevice(_device) != _affectAllOtherDevices;
    protected override bool offsetByNotch => _device == DeviceModel.IPhoneX;
}
