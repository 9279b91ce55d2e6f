namespace Gildenrow;

/// <summary>The cached final results and name of one account in one event.</summary>
public sealed class LeaderboardCache(string eventId, string userId)
{
    [Serialised] string _eventId = eventId, _userId = userId;

    public BucketData bucketData;
    public GlobalUserData user;

    public bool Equals(string eventId, string userId) => _eventId == eventId && _userId == userId;
}
