/*
 * Shows one reward of the track and lets the player claim it. Setup stores the reward, finds its
 * item and picks the picture and label; it has to come first, because the other members read
 * ProgressBarReward, which is null until then. SetEarned then chooses icons, button and style from
 * whether the tier is reached, the pass is premium and the reward is claimed. Claim and premium
 * state are asked for anew each time, so calling SetEarned again is enough to refresh the display.
 */
namespace Gildenrow;

/// <summary>What a tier brings on one track: still ahead, locked, ready to be claimed, or claimed.</summary>
public sealed class ChallengeGoalRewardDisplay : Component
{
    Box _face = null!;
    Image _rewardImage = null!;
    AvatarIconDisplay _avatarIconDisplay = null!;
    Text _rewardAmountText = null!, _rewardNameText = null!;
    Button _claimButton = null!, _mainButton = null!;
    SceneObject _lockIcon = null!, _checkmarkIcon = null!, _newDisplay = null!, _costumeTransform = null!;
    string _freeStyle = "", _paidStyle = "", _readyStyle = "", _claimedStyle = "";
    CrateItemDataBase? _crateItemData;
    int _tier;

    public ChallengeProgressBarReward ProgressBarReward { get; private set; } = null!;
    public SceneObject ClaimButton => _claimButton.sceneObject;
    public bool HasClaimedReward => SeasonPassService.GetProgressRepository().HasClaimedReward(ProgressBarReward.Id);
    public bool IsBlockedByPaywall => isPaid && !SeasonPassUtility.HasPremiumPass();

    /// <summary>
    /// Applies to unlocks alone. One that was claimed here still counts as new, although the
    /// player's progress may no longer allow it to be rewarded.
    /// </summary>
    public bool IsNewReward =>
        _crateItemData is { IsUnlock: true } && (HasClaimedReward || _crateItemData.CanReward(UserData.Content.Permanent));

    bool isPaid => ProgressBarReward.RewardSettingType == RewardSettingType.Paid;

    public void Setup(ChallengeProgressBarReward reward, int tier)
    {
        (ProgressBarReward, _tier) = (reward, tier);
        // A tier without rewards on this track ends here, after its reward and tier are stored,
        // and the display stays as it was.
        if (reward.Rewards.Count == 0)
            return;
        _crateItemData = SeasonPassController.instance.GetCrateItem(reward);
        if (_crateItemData is not { } item)
        {
            Log.Warning("#ChallengeGoalRewardDisplay# Missing Reward");
            return;
        }
        ShowPicture(item);
        _newDisplay.SetActive(IsNewReward);
        // Amount and name take turns: a single item shows its name, others show an amount such as
        // x50.
        _rewardAmountText.sceneObject.SetActive(!item.isSingle);
        _rewardAmountText.text = "x" + item.generatedQuantity.ToString(Constants.AmericanLocale);
        _rewardNameText.sceneObject.SetActive(item.isSingle);
        _rewardNameText.text = item.isSingle ? item.GetRewardName() : "";
        _mainButton.enabled = DialogUtility.IsInfoDialogSupportedForType(item.GetProgressData());
    }

    public void SetEarned(bool isEarned)
    {
        // Reaching a paid tier isn't enough without premium. The lock depends on the paywall
        // alone, so it shows on tiers still ahead as well.
        var isOwn = isEarned && !IsBlockedByPaywall;
        _lockIcon.SetActive(IsBlockedByPaywall);
        _checkmarkIcon.SetActive(isOwn && HasClaimedReward);
        ClaimButton.SetActive(isOwn && !HasClaimedReward);
        // An earned free reward gets the ready style until it is claimed, then the claimed one. An
        // earned paid reward without premium keeps the paid style, as does one not yet reached.
        _face.style = !isOwn ? isPaid ? _paidStyle : _freeStyle : HasClaimedReward ? _claimedStyle : _readyStyle;
    }

    public void HandleClaimPressed()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        SeasonPassController.instance.ClaimReward(ProgressBarReward, _tier);
        // The claim button shows on earned tiers, so true holds here. The claimed state is read
        // again, and if the claim wasn't recorded, the button stays.
        SetEarned(true);
    }

    public void HandleMainButtonPressed()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        DialogUtility.TryShowInfoDialogForSupportedTypes(_crateItemData?.GetProgressData(), UserData.Content.Permanent);
    }

    void ShowPicture(CrateItemDataBase item)
    {
        // Unlocks and cards are shown as a figure, avatars by their own display, and the rest as a
        // plain icon.
        var isPerson = item.IsUnlock || item is CardCrateItemData;
        _rewardImage.sceneObject.SetActive(!isPerson && item is not AvatarCrateItemData);
        _avatarIconDisplay.sceneObject.SetActive(item is AvatarCrateItemData);
        _costumeTransform.SetActive(isPerson);
        // Beside a figure, the amount moves to the right on the free track and to the left on the
        // paid one.
        _rewardAmountText.align = !isPerson ? TextAlign.Center
            : ProgressBarReward.RewardSettingType == RewardSettingType.Free ? TextAlign.Right : TextAlign.Left;
        // Avatars are tested first, so that they get their own display even if they count as
        // unlocks.
        if (item is AvatarCrateItemData avatar)
            _avatarIconDisplay.Setup(avatar.avatarData, hideBadges: true, overrideHidden: true);
        else if (item is CardCrateItemData cards)
            ShowOwnerOf(cards);
        else if (isPerson)
            ShowPerson(item.GetProgressData());
        else
            _rewardImage.sprite = item.GetRewardIcon();
    }

    // An error in showing the cards' owner is only logged: the reward must stay claimable.
    void ShowOwnerOf(CardCrateItemData cards)
    {
        try
        {
            ShowPerson(cards.asset);
        }
        catch (Exception failure)
        {
            Log.Error($"{cards.asset?.GetDataName()}____{failure.Message}");
        }
    }

    void ShowPerson(IProgressData? subject)
    {
        // A subject without a costume display, null included, is logged and leaves the figure out.
        if (CostumeDisplay.Of(subject) is not { } look)
        {
            Log.Error("Card type is not implemented");
            return;
        }
        CostumeDisplay.AddAndScaleTemplateToTransform(look.cardTemplate, _costumeTransform);
        // A negative width mirrors the figure on the paid track. The scale is set in both cases,
        // so an earlier mirroring doesn't linger.
        _costumeTransform.placement.scale = new(isPaid ? -1 : 1, 1);
    }
}
