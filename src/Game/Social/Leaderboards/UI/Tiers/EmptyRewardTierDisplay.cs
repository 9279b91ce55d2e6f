/*
 * Fills the panel for a range of ranks without rewards, and marks it when the player's own rank
 * lies within that range.
 */
namespace Gildenrow;

/// <summary>The ranks that win nothing but a remark.</summary>
public sealed class EmptyRewardTierDisplay : Component
{
    RewardTierPanelLayout _rewardTierPanelLayout = null!;
    Text _rankText = null!, _talkingHeadText = null!;
    Image _talkingHeadSlot = null!;

    public void Render(LeaderboardEntryRenderData own, GroupPlacement ranks)
    {
        // Chooses both the message and the layout: for ranks 11 to 50, an own rank of 20 gets the
        // player's message and a rank of 5 the general one.
        var (settings, isOwn) = (LeaderboardConfigurationData.main, ranks.DoesContainsPlacement(own.rank));
        _rankText.text = ranks.GetText();
        _talkingHeadSlot.sprite = settings.emptyRewardTierTalkingHeadSprite.asset;
        _talkingHeadText.text = isOwn ? settings.playerInEmptyRewardTierMessage : settings.emptyRewardTierMessage;
        _rewardTierPanelLayout.Render(isOwn);
    }
}
