/*
 * Gives the HUD a reference to its leaderboard button, which only the class itself can set.
 */
namespace Gildenrow;

public sealed partial class HudManager
{
    public LeaderboardButton? leaderboardButton { get; private set; }
}
