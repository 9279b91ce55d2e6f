/*
 * Adds an avatar to the global row, and an edit button that appears only on a footer whose player
 * is an ActiveGlobalPlayer.
 */
namespace Gildenrow;

/// <summary>A row of the bucket with its avatar. The pinned row lets the player change theirs.</summary>
public sealed class GlobalEventLeaderboardPanel : DefaultGlobalEventLeaderboardPanel
{
    LeaderboardAvatar _avatar = null!;
    SceneObject _avatarEditButton = null!;

    public void OnEditAvatarButtonClicked()
    {
        // The button's visibility does not depend on the content mode, so a press outside an event
        // is ignored here.
        if (UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent)
            _avatar.Edit();
    }

    protected override void RenderPlayer(LeaderboardEntryRenderData record)
    {
        base.RenderPlayer(record);
        _avatar.Show(record.player);
        _avatarEditButton.SetActive(panelType == Type.UserFooter && record.player is ActiveGlobalPlayer);
    }

    protected override void RenderLoadState()
    {
        base.RenderLoadState();
        // Clears the avatar of the record before, so that a press while loading opens nobody's
        // stats.
        _avatar.Show(null);
        _avatarEditButton.SetActive(false);
    }
}
