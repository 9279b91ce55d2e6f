/*
 * Holds the floating ad's timing, season requirement and rewards, which readers get through
 * get-only properties. The fields are filled by authored values, by remote JSON that names them,
 * or by UpdateSettings.
 */
namespace Gildenrow;

/// <summary>When the floating ad comes and what it gives. Times in seconds.</summary>
public sealed class FloatingAdSettings : Settings
{
    /// <summary>
    /// Parameter names can tell two objects of this type apart in
    /// RemoteConfigService.FindSettings(parameterName); the overload without a name returns the
    /// first of the type.
    /// </summary>
    public const string MAIN_PARAMETER = "FloatingAd_Main", EVENT_PARAMETER = "FloatingAd_Event";

    public int minSeasonRequired;
    public float minPopUpInterval, maxPopUpInterval, intervalIfMissed, sessionStartPopUpBuffer;
    public int catchOpportunities;
    public float exposedDuration, hideDuration;
    public RewardSettings rewardSettings = new();

    public int MinSeasonRequired => minSeasonRequired;
    public float MinPopUpInterval => minPopUpInterval;
    public float MaxPopUpInterval => maxPopUpInterval;
    public float IntervalIfMissed => intervalIfMissed;
    public float SessionStartPopUpBuffer => sessionStartPopUpBuffer;
    public int CatchOpportunities => catchOpportunities;
    public float ExposedDuration => exposedDuration;
    public float HideDuration => hideDuration;
    public RewardSettings RewardSettings => rewardSettings;

    /// <summary>
    /// Replaces the switch, both interval bounds and the rewards, and leaves the other fields
    /// alone. The reward object is kept by reference, so later changes to it show here as well.
    /// </summary>
    public void UpdateSettings(bool isEnabled, float newMinInterval, float newMaxInterval, RewardSettings newRewardSettings) =>
        (this.isEnabled, minPopUpInterval, maxPopUpInterval, rewardSettings) =
            (isEnabled, newMinInterval, newMaxInterval, newRewardSettings);
}
