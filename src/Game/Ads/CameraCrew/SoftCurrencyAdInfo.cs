/*
 * Resolves the crew's settings once, in the constructor: the configured values and the reward go
 * to VideoCrewABResourceData as defaults, and the resource that comes back is kept. The properties
 * read from it, so they don't change during this object's life. Only the unlock season bypasses
 * the resource and comes straight from the settings.
 */
namespace Gildenrow;

/// <summary>The camera crew's settings in one content, as the player's A/B group has them. Waits are in seconds.</summary>
public sealed class SoftCurrencyAdInfo
{
    const string permanent = "Permanent", timeLimitedEvent = "TimeLimitedEvent";

    readonly VideoCrewABResource _videoCrewABResource;

    public SoftCurrencyAdInfo(AdMediationConfigurationData settings, UserData.Content contentMode, double reward)
    {
        softCurrencyVideoAdUnlockSeason = settings.liquorVideoAdUnlockSeason;
        // The settings' defaults don't depend on the content. Town and event differ by this name,
        // under which the values are looked up, and by the reward passed in.
        var resourceName = contentMode switch
        {
            UserData.Content.Permanent => permanent,
            UserData.Content.TimeLimitedEvent => timeLimitedEvent,
            _ => "",
        };
        // In each pair the maximum goes before the minimum. All of them are doubles, so a swap
        // would compile unnoticed.
        _videoCrewABResource = new VideoCrewABResourceData(resourceName, settings.canSoftCurrencyVideoCrewAppear,
            settings.liquorVideoAdMaxInterval, settings.liquorVideoAdMinInterval,
            settings.alternateLiquorVideoAdMaxInterval, settings.alternateLiquorVideoAdMinInterval, reward).GetResource();
    }

    /// <summary>A season's index, counted from 0.</summary>
    public int softCurrencyVideoAdUnlockSeason { get; }

    public bool canVideoCrewAppear => _videoCrewABResource.canVideoCrewAppear;
    public double softCurrencyVideoAdReward => _videoCrewABResource.softCurrencyRewardAmount;
    public double softCurrencyVideoAdMinInterval => _videoCrewABResource.softCurrencyVideoAdMinIntervalInSeconds;
    public double softCurrencyVideoAdMaxInterval => _videoCrewABResource.softCurrencyVideoAdMaxIntervalInSeconds;
    public double alternateSoftCurrencyVideoAdMinInterval => _videoCrewABResource.alternateSoftCurrencyVideoAdMinIntervalInSeconds;
    public double alternateSoftCurrencyVideoAdMaxInterval => _videoCrewABResource.alternateSoftCurrencyVideoAdMaxIntervalInSeconds;
}
