namespace Gildenrow;

/// <summary>A board failed because the friends network did.</summary>
public sealed class FacebookLeaderboardServiceError(FacebookConnectServiceError cause, string message) : LeaderboardServiceError(message)
{
    public FacebookConnectServiceError facebookConnectServiceError { get; } = cause;
}
