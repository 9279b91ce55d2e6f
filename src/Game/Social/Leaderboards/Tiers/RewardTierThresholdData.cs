/*
 * Adds a percent threshold to a tier; SetThreshold ignores a value outside 0 to 100 and keeps the
 * old one.
 */
namespace Gildenrow;

public sealed class RewardTierThresholdData : RewardTierData
{
    public const int RangeMin = 0, RangeMax = 100;

    int _threshold;

    /// <summary>Percent of the bucket.</summary>
    public int threshold => _threshold;

    public void SetThreshold(int value)
    {
        if (value is >= RangeMin and <= RangeMax)
            _threshold = value;
    }
}
