using System.Runtime.CompilerServices;

namespace Gildenrow;

/// <summary>A stand-in that only listens: it keeps its last calls in memory, for tests and the debug screen.</summary>
public abstract class CallRecorder
{
    const int MostCalls = 500;

    readonly Queue<RecordedCall> _calls = new();

    /// <summary>Oldest first.</summary>
    public IReadOnlyCollection<RecordedCall> calls => _calls;

    public List<RecordedCall> CallsOf(string operation) => [.. _calls.Where(call => call.operation == operation)];

    protected void Record(string subject, IEnumerable<(string, object?)>? values = null, [CallerMemberName] string operation = "")
    {
        if (_calls.Count == MostCalls)
            _calls.Dequeue();
        _calls.Enqueue(new(operation, subject, [.. values ?? []]));
    }

    protected static IEnumerable<(string, object?)>? Entries<T>(IReadOnlyDictionary<string, T>? table) =>
        table?.Select(static entry => (entry.Key, (object?)entry.Value));
}
