namespace Gildenrow;

/// <summary>The system's permission to follow the player across apps.</summary>
public interface ITrackingAuthorization
{
    /// <summary>Answers a request, in a later frame.</summary>
    event Action<TrackingStatus>? onStatus;

    TrackingStatus status { get; }

    void RequestAuthorization();
}
