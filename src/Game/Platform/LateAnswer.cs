using System.Threading.Tasks;

namespace Gildenrow;

/// <summary>How a stand-in answers: in the next frame, and for a test also badly or not at all.</summary>
public sealed class LateAnswer
{
    public enum Outcome { Succeeds, Fails, Cancels, Hangs }

    public Outcome outcome { get; set; }

    /// <summary>Runs one of the two in the next frame, unless a reset comes first. A hanging answer waits for another outcome.</summary>
    public void Give(Action succeed, Action<Outcome> fail)
    {
        TaskManager.CreateTask(Wait(outcome)).Start();

        IEnumerator Wait(Outcome how)
        {
            yield return null;
            for (; how == Outcome.Hangs; how = outcome)
                yield return null;
            if (how == Outcome.Succeeds)
                succeed();
            else
                fail(how);
        }
    }

    /// <summary>For an answer that can't fail, or whose failures the stand-in decides itself.</summary>
    public static void InNextFrame(Action answer) => new LateAnswer().Give(answer, static _ => { });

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
}
