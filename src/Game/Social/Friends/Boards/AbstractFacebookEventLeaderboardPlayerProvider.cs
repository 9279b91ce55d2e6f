namespace Gildenrow;

/// <summary>Lists only friends with progress in the event that the player's own summary is of.</summary>
public abstract class AbstractFacebookEventLeaderboardPlayerProvider(AbstractFacebookPlayer own) : AbstractLeaderboardPlayerProvider(own)
{
    protected override bool IsPlayerValid(AbstractPlayer player) => player.name == activePlayer.name
        || (player is AbstractFacebookPlayer { lifeTimeIdleCurrencyEarned: > 0, eventSummaryState: { } summary }
            && summary.eventID == UserData.current!.eventSummaryState.eventID);
}
