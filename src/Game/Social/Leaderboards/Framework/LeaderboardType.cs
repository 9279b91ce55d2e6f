/*
 * Joins an audience and a kind of game as bits: FriendsEvent is 1 | 8 = 9.
 */
namespace Gildenrow;

[Flags]
public enum LeaderboardType
{
    Friends = 1, Global = 2, MainGame = 4, Event = 8,
    FriendsMainGame = Friends | MainGame, FriendsEvent = Friends | Event, GlobalEvent = Global | Event,
}
