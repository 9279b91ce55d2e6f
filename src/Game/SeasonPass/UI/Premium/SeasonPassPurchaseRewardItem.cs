/*
 * Shows a general icon for a kind of reward and the summed amount below the offer.
 * SeasonPassRewardFan creates one for each kind, calls SetupReward, and then sizes it by
 * AspectRatio.
 */
namespace Gildenrow;

/// <summary>All that premium brings of one kind.</summary>
public sealed class SeasonPassPurchaseRewardItem : Component
{
    Image _rewardImage = null!;
    Text _rewardText = null!;
    /// <summary>
    /// Width divided by height: at 1.5, an item 120 high is made 180 wide.
    /// </summary>
    float _aspectRatio = 1;

    public float AspectRatio => _aspectRatio;

    public void SetupReward(RewardsToDisplay kind, double count)
    {
        var art = DataManager.instance.coreConfigurationData.artConfigurationData;
        // Expects a single kind, not several flags together. Card and SeasonPassPoints have no
        // icon here, so they get a null sprite and show their amount alone.
        _rewardImage.sprite = kind switch
        {
            RewardsToDisplay.Character => art.seasonPassGenericCharacterIcon,
            RewardsToDisplay.Repeater => art.seasonPassGenericRepeaterIcon,
            RewardsToDisplay.Costume => art.seasonPassGenericCostumeIcon,
            RewardsToDisplay.Business => art.seasonPassGenericBusinessIcon,
            RewardsToDisplay.Shard => art.seasonPassGenericShardIcon,
            RewardsToDisplay.SoftCurrency => art.seasonPassGenericSCIcon,
            RewardsToDisplay.HardCurrency => art.seasonPassGenericHCIcon,
            RewardsToDisplay.IdleCurrency => art.seasonPassGenericCashIcon,
            RewardsToDisplay.Avatar => art.seasonPassGenericAvatarIcon,
            RewardsToDisplay.TimeSkip => art.seasonPassGenericTimeSkipIcon,
            _ => null,
        };
        // The wording comes from the localized format, but the number is written in the American
        // way.
        _rewardText.text =
            string.Format(Constants.AmericanLocale, UILocalizationSettings.main.seasonPassPurchaseRewardQuantityFormat, count);
    }
}
