namespace Gildenrow;

/// <summary>A record that waits to be sent. What it says never changes, so a worker may write it while the game goes on.</summary>
sealed class CachedEvent
{
    // The table until somebody needs the line. A line alone is a tenth of the size and no work for the garbage collector.
    volatile object _content;

    public CachedEvent(Dictionary<string, object> record) => _content = record;

    public CachedEvent(string line) => _content = line;

    /// <summary>The record as JSON.</summary>
    public string line
    {
        get
        {
            var content = _content;
            return content as string ?? (string)(_content = EventJson.Write(content));
        }
    }

    /// <summary>A copy, which the caller may change.</summary>
    public Dictionary<string, object> ToTable() => EventJson.ReadTable(line);
}
