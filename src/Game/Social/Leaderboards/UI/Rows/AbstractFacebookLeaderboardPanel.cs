/*
 * Adds a friend's picture to the shared row, in its loading and its filled state, and leaves the
 * look to subclasses.
 */
namespace Gildenrow;

/// <summary>A friend's row.</summary>
public abstract class AbstractFacebookLeaderboardPanel : AbstractLeaderboardPanel
{
    FriendPicture _profilePicture = null!;

    protected override void RenderLoadState()
    {
        _profilePicture.ShowLoading();
        base.RenderLoadState();
    }

    protected override void RenderPlayer(LeaderboardEntryRenderData record)
    {
        base.RenderPlayer(record);
        // A player of another kind becomes null here instead of causing an exception.
        _profilePicture.Show(record.player as AbstractFacebookPlayer);
    }
}
