namespace Gildenrow;

/// <summary>The shop's review inside the game, in two steps. An error is told by its name.</summary>
public interface IReviewManager
{
    void RequestReviewFlow(Action<string> onToken, Action<string> onError);
    void LaunchReviewFlow(string token, Action onDone, Action<string> onError);
}
