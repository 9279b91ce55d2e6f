/*
 * Gives a level a weight for the draw by its distance from the mean level.
 */
namespace Gildenrow;

/// <summary>How much more often a card comes the further its owner's level lags behind.</summary>
public class RandomCardWeighting
{
    float _baseWeight;
    float _aboveWeight;
    float _belowWeight;
    float _aboveRampRate = 1;
    float _belowRampRate = 1;
    float _curveDegree = 1;

    public float baseWeight => _baseWeight;
    public float aboveWeight => _aboveWeight;
    public float belowWeight => _belowWeight;
    public float aboveRampRate => _aboveRampRate;
    public float belowRampRate => _belowRampRate;
    public float curveDegree => _curveDegree;

    /// <summary>
    /// With base 10, above 1, below 2 and the other values 1, a mean of 5 gives level 3 a weight of
    /// 14, level 8 one of 7 and level 20 one of -5.
    /// </summary>
    public float WeightOf(int level, float meanLevel) => _baseWeight
        - MathF.Pow(Math.Max(level - meanLevel, 0) / _aboveRampRate, _curveDegree) * _aboveWeight
        + MathF.Pow(Math.Max(meanLevel - level, 0) / _belowRampRate, _curveDegree) * _belowWeight;
}
