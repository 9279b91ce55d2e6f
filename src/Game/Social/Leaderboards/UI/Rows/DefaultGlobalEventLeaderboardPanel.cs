/*
 * Adds a reward button to the shared row, with an icon chosen by tier. The record decides whether
 * the button is seen and the view model whether it can be pressed, so a visible reward may ignore
 * presses.
 */
namespace Gildenrow;

/// <summary>A row of the bucket, with the trunk of its tier.</summary>
public class DefaultGlobalEventLeaderboardPanel : AbstractLeaderboardPanel
{
    Image _rewardIcon = null!;
    Button _rewardButton = null!;

    protected override PlayerPanelDisplaySettings GetLookOfOthers() => GetEventLook(static theme => theme.leaderboardGlobalPlayerPanel);

    public void HandleRewardPressed() => viewModel?.InvokeSecondaryButtonClicked();

    protected override void RenderPlayer(LeaderboardEntryRenderData record)
    {
        base.RenderPlayer(record);
        // Set both ways, because the panel may have shown a reward for the record before.
        _rewardButton.sceneObject.SetActive(record.hasRewards);
        if (record.hasRewards)
            _rewardIcon.sprite = settings.leaderboardRewardIcons.GetAssetBasedOnTier(record.tierPlacement);
    }

    /// <summary>
    /// The base calls this from RenderPlayer and on each change of button state, so both buttons
    /// are updated together.
    /// </summary>
    protected override void EnableButtons()
    {
        base.EnableButtons();
        _rewardButton.enabled = viewModel!.isSecondaryButtonEnabled;
    }

    protected override void RenderLoadState()
    {
        base.RenderLoadState();
        _rewardButton.sceneObject.SetActive(false);
    }
}
