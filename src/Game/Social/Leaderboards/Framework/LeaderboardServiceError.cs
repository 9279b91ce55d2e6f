/*
 * Describes a failed leaderboard request by a message, a leaderboard code, a backend error or an
 * exception. Only the constructor with a code sets leaderboardError; after the others it stays
 * None, so HasServiceError is false even for a backend error.
 */
namespace Gildenrow;

public class LeaderboardServiceError : AbstractServiceError
{
    public enum LeaderboardError { None, Service }

    public LeaderboardServiceError(string message) : base(message) { }
    public LeaderboardServiceError(LeaderboardError code, string message) : base(message) => leaderboardError = code;
    public LeaderboardServiceError(BackendError backendError, string message) : base(backendError, message) { }
    public LeaderboardServiceError(Exception exception, string message) : base(exception, message) { }

    public LeaderboardError leaderboardError { get; }

    public bool HasServiceError() => leaderboardError != LeaderboardError.None;

    protected override string GetErrorString() => HasServiceError() ? leaderboardError.ToString() : "";
}
