/*
 * Lets a caller load, reset and refresh a board, and hear of its errors, without knowing which
 * service or kind of player stands behind it.
 */
namespace Gildenrow;

public interface ILeaderboardView
{
    bool isLoaded { get; }

    void AddErrorListener(Action<LeaderboardServiceError> listener);
    void RemoveErrorListener(Action<LeaderboardServiceError> listener);
    void ClearLeaderboardCaches();
    void Load();
    void Reset();
    void RefreshEventProgress();
}
