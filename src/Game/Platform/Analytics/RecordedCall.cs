namespace Gildenrow;

/// <summary>What a stand-in was asked to do, with what, and with which values.</summary>
public sealed record RecordedCall(string operation, string subject, IReadOnlyList<(string key, object? value)> values)
{
    public object? this[string key] => values.FirstOrDefault(entry => entry.key == key).value;

    public override string ToString() =>
        string.Join(' ', values.Select(static entry => $"{entry.key}={entry.value}").Prepend(subject).Prepend(operation));
}
