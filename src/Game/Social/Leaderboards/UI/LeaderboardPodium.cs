/*
 * Gives each top place a name and either an avatar or a friend's picture, switching the other off.
 * The three arrays run in parallel and the length of _names sets the number of places, so the
 * other two must be at least as long.
 */
namespace Gildenrow;

/// <summary>The first three of a board.</summary>
public sealed class LeaderboardPodium : Component
{
    LeaderboardAvatar[] _avatars = [];
    FriendPicture[] _friends = [];
    Text[] _names = [];

    public void Show(LeaderboardResults results)
    {
        for (var place = 0; place < _names.Length; place++)
        {
            // A missing list or place gives null: with two entries, place 2 gets an empty name and
            // an empty avatar.
            var player = results.entries?.ElementAtOrDefault(place)?.player;
            _names[place].text = player?.displayName ?? "";
            var friend = player as AbstractFacebookPlayer;
            _avatars[place].sceneObject.SetActive(friend == null);
            _friends[place].sceneObject.SetActive(friend != null);
            if (friend == null)
                _avatars[place].Show(player);
            else
                _friends[place].Show(friend);
        }
    }
}
