namespace Quenmark.Core;

/// <summary>An error on its way to the disk. Whoever knows more about the moment adds a section.</summary>
public sealed class CrashReport(Exception exception)
{
    public Exception exception { get; } = exception;
    public OrderedDictionary<string, Dictionary<string, object>> metadata { get; } = [];

    public void AddMetadata(string section, Dictionary<string, object> values) => metadata[section] = values;
}
