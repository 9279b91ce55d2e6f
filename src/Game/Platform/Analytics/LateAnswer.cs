using System.Threading.Tasks;

namespace Gildenrow;

/// <summary>How a stand-in answers: in the next frame, and for a test also badly or never.</summary>
public sealed class LateAnswer
{
    public enum Outcome { Succeeds, Fails, Cancels, Hangs }

    public Outcome outcome { get; set; }

    /// <summary>Runs one of the two in the next frame, unless a reset comes first.</summary>
    public void Give(Action succeed, Action<Outcome> fail)
    {
        if (outcome != Outcome.Hangs)
            TaskManager.CreateTask(InNextFrame(outcome == Outcome.Succeeds ? succeed : () => fail(outcome))).Start();
    }

    public Task<T> Give<T>(Func<T> result)
    {
        var answer = new TaskCompletionSource<T>();
        Give(() => answer.SetResult(result()), how => Spoil(answer, how));
        return answer.Task;
    }

    public static void Spoil<T>(TaskCompletionSource<T> answer, Outcome how)
    {
        if (how == Outcome.Cancels)
            answer.SetCanceled();
        else
            answer.SetException(new InvalidOperationException("The stand-in was told to fail."));
    }

    static IEnumerator InNextFrame(Action action)
    {
        yield return null;
        action();
    }
}
