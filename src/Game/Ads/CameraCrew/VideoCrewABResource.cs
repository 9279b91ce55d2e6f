/*
 * Carries one resolved set of crew settings from VideoCrewABResourceData, which fills it, to
 * SoftCurrencyAdInfo, which reads it; the values can't be set after initialization.
 */
namespace Gildenrow;

public sealed class VideoCrewABResource : ABResource
{
    public bool canVideoCrewAppear { get; init; }
    public double softCurrencyVideoAdMaxIntervalInSeconds { get; init; }
    public double softCurrencyVideoAdMinIntervalInSeconds { get; init; }
    public double alternateSoftCurrencyVideoAdMaxIntervalInSeconds { get; init; }
    public double alternateSoftCurrencyVideoAdMinIntervalInSeconds { get; init; }
    public double softCurrencyRewardAmount { get; init; }
}
