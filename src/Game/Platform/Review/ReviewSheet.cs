/*
 * Runs both review steps through one answer object, passing the outcome's name as the error, and
 * opens a sheet with a text field when the launch goes through.
 */
namespace Gildenrow;

/// <summary>Stands in for a shop's review. Like a real one it never tells whether the player wrote anything.</summary>
public sealed class ReviewSheet : IReviewManager
{
    const int LongestReview = 200;

    public LateAnswer answer { get; } = new();

    public void RequestReviewFlow(Action<string> onToken, Action<string> onError) =>
        answer.Give(() => onToken("review"), how => onError(how.ToString()));

    public void LaunchReviewFlow(string token, Action onDone, Action<string> onError) =>
        answer.Give(() => Show(onDone), how => onError(how.ToString()));

    static void Show(Action onDone)
    {
        var words = Sheet.Words("sheet-review");
        // Sending and cancelling both end in the same onDone, and the typed text is dropped, so
        // the caller can't tell them apart.
        Sheet.Show(new((string)words["title"], (string)words["text"], new((string)words["cancel"], _ => onDone()))
        {
            picture = Sheet.Picture("app-icon"),
            field = ((string)words["placeholder"], "", LongestReview),
            buttons = [new((string)words["send"], _ => onDone()) { takesText = true }],
        });
    }
}
