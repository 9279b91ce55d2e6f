namespace Gildenrow;

/// <summary>The players who compete with each other in one event: a crew. The default stands for no bucket.</summary>
public struct BucketData(int bucketId, List<BucketPlayerData> playerData, string eventId, DateTime eventStartDate, DateTime eventEndDate)
{
    [Serialised] int _bucketId = bucketId;
    [Serialised] List<BucketPlayerData>? _playerData = playerData;
    [Serialised] string? _eventId = eventId;
    [Serialised] long _eventStartDate = eventStartDate.Ticks, _eventEndDate = eventEndDate.Ticks;

    public int MaxBucketSize { get; set; }

    public readonly int bucketId => _bucketId;
    public readonly IReadOnlyList<BucketPlayerData> playerData => _playerData ?? [];
    public readonly string eventId => _eventId ?? "";
    public readonly DateTime eventStartDate => new(_eventStartDate, DateTimeKind.Utc);
    public readonly DateTime eventEndDate => new(_eventEndDate, DateTimeKind.Utc);
}
