namespace Gildenrow;

public sealed class VideoCrewABResourceData(string resourceName, bool defaultCanVideoCrewAppear,
    double defaultAdTimerMaxIntervalInSeconds, double defaultAdTimerMinIntervalInSeconds,
    double defaultAlternateAdTimerMaxIntervalInSeconds, double defaultAlternateAdTimerMinIntervalInSeconds,
    double defaultSoftCurrencyRewardAmount) : AbstractABResourceData<VideoCrewABResource>("VideoCrew{0}", resourceName)
{
    public override VideoCrewABResource GetResource() => new()
    {
        canVideoCrewAppear = ABTestingService.GetValue(resourceId, "canVideoCrewAppear", defaultCanVideoCrewAppear),
        softCurrencyVideoAdMaxIntervalInSeconds = Number("softCurrencyVideoAdMaxIntervalInSeconds", defaultAdTimerMaxIntervalInSeconds),
        softCurrencyVideoAdMinIntervalInSeconds = Number("softCurrencyVideoAdMinIntervalInSeconds", defaultAdTimerMinIntervalInSeconds),
        alternateSoftCurrencyVideoAdMaxIntervalInSeconds =
            Number("alternateSoftCurrencyVideoAdMaxIntervalInSeconds", defaultAlternateAdTimerMaxIntervalInSeconds),
        alternateSoftCurrencyVideoAdMinIntervalInSeconds =
            Number("alternateSoftCurrencyVideoAdMinIntervalInSeconds", defaultAlternateAdTimerMinIntervalInSeconds),
        softCurrencyRewardAmount = Number("softCurrencyRewardAmount", defaultSoftCurrencyRewardAmount),
    };

    double Number(string attribute, double fallback) => ABTestingService.GetValue(resourceId, attribute, fallback);
}
