namespace Gildenrow;

static class AsyncServiceRequestExtensions
{
    /// <summary>
    /// Waits for the request that is under way, or starts the routine that answers it: in the next frame, never in this call.
    /// </summary>
    public static void Join<T, TError>(this AsyncServiceRequest<T, TError> request, Action<T>? onComplete, Action<TError>? onError,
        Func<IEnumerator> answer)
    {
        var isUnderWay = request.HasPendingRequest();
        request.AddListener(onComplete ?? (static _ => { }), onError ?? (static _ => { }));
        if (!isUnderWay)
            TaskManager.CreateTask(InNextFrame(answer)).Start();
    }

    static IEnumerator InNextFrame(Func<IEnumerator> answer)
    {
        yield return null;
        yield return answer();
    }
}
