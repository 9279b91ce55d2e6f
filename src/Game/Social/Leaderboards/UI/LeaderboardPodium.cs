namespace Gildenrow;

/// <summary>The first three of a bucket.</summary>
public sealed class LeaderboardPodium : Component
{
    LeaderboardAvatar[] _avatars = [];
    Text[] _names = [];

    public void Show(LeaderboardResults results)
    {
        for (var place = 0; place < _names.Length; place++)
        {
            var player = results.entries?.ElementAtOrDefault(place)?.player;
            _names[place].text = player?.displayName ?? "";
            _avatars[place].Show(player);
        }
    }
}
