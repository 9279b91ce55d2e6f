/*
 * Applies the base class's changes when the screen's width divided by its height stands in the
 * chosen relation to the specified ratio.
 */
namespace Gildenrow;

public sealed class DeviceAspectTransform : DeviceTransformBase
{
    public enum ActivationBehaviour
    {
        OnlySpecifiedAspect, SpecifiedAspectAndWider, SpecifiedAspectAndThinner, WiderThanSpecified, ThinnerThanSpecified,
    }

    float _specifiedAspectRatio;
    ActivationBehaviour _activatesOn;

    protected override bool isMeant
    {
        get
        {
            // Positive on a wider screen: 1080 by 1920 is 0.5625, which is 0.0625 above a
            // specified 0.5.
            var wider = Screen.size.X / Screen.size.Y - _specifiedAspectRatio;
            // Ratios are rarely equal to the last bit, so near ones count as the same and as
            // neither wider nor thinner.
            var isSame = Math.Abs(wider) < 0.0001f;
            return _activatesOn switch
            {
                ActivationBehaviour.OnlySpecifiedAspect => isSame,
                ActivationBehaviour.SpecifiedAspectAndWider => isSame || wider > 0,
                ActivationBehaviour.SpecifiedAspectAndThinner => isSame || wider < 0,
                ActivationBehaviour.WiderThanSpecified => !isSame && wider > 0,
                _ => !isSame && wider < 0,
            };
        }
    }
}
