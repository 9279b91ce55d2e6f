namespace Gildenrow;

/// <summary>A request that answers by one of two calls, for a routine that waits for it.</summary>
public sealed class Awaited<T, TError> where TError : class
{
    bool _isAnswered;

    public Awaited(Action<Action<T>, Action<TError>> ask) =>
        ask(answer => (value, _isAnswered) = (answer, true), failure => (error, _isAnswered) = (failure, true));

    /// <summary>Only once it has answered without an error.</summary>
    public T value { get; private set; } = default!;
    public TError? error { get; private set; }

    public IEnumerator Wait()
    {
        while (!_isAnswered)
            yield return null;
    }
}
