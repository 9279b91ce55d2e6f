namespace Gildenrow;

/// <summary>How a business shows that it was upgraded.</summary>
public class BusinessDisplayConfiguration
{
    public Curve businessUpgradeAnimationCurve = new();
    public float lengthOfUpgradeAnimationSeconds;
}
