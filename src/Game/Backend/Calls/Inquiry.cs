namespace Gildenrow;

/// <summary>Asks the server for something again and again: at a long interval, and soon after a failure.</summary>
public static class Inquiry
{
    public const float SecondsAfterFailure = 30;

    /// <param name="ask">Is given what to call when the answer failed.</param>
    public static IEnumerator Repeat(float secondsBetween, Action<Action> ask)
    {
        while (true)
        {
            var due = FrameTime.unscaledNowExact + secondsBetween;
            ask(() => due = Math.Min(due, FrameTime.unscaledNowExact + SecondsAfterFailure));
            yield return new WaitUntil(() => FrameTime.unscaledNowExact >= due);
        }
    }
}
