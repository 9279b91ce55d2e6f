namespace Gildenrow;

/// <summary>A sign that hangs on the side of the street that its house stands on.</summary>
public sealed class BusinessSign : Component
{
    Image? _leftSign, _rightSign;

    public Image? leftSign => _leftSign;
    public Image? rightSign => _rightSign;

    public void SetSign(BusinessOrientation side)
    {
        if (side is not (BusinessOrientation.Left or BusinessOrientation.Right))
            return;
        _rightSign?.sceneObject.SetActive(side == BusinessOrientation.Right);
        _leftSign?.sceneObject.SetActive(side == BusinessOrientation.Left);
    }
}
