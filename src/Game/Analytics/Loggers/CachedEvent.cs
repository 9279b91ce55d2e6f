using System.Text;

namespace Gildenrow;

/// <summary>A record that waits to be sent. What it says never changes, so a worker may write it while the game goes on.</summary>
sealed class CachedEvent
{
    // The record's table, until its JSON line is first needed; then only the line, which is much smaller.
    volatile object _content;

    public CachedEvent(Dictionary<string, object> record) => _content = record;

    public CachedEvent(ReadOnlyMemory<byte> line) => _content = line;

    /// <summary>The record as JSON, in UTF-8.</summary>
    public ReadOnlyMemory<byte> line
    {
        get
        {
            var content = _content;
            if (content is not ReadOnlyMemory<byte>)
                _content = content = new ReadOnlyMemory<byte>(Encoding.UTF8.GetBytes(EventJson.Write(content)));
            return (ReadOnlyMemory<byte>)content;
        }
    }

    public string text => Encoding.UTF8.GetString(line.Span);

    /// <summary>A copy, which the caller may change.</summary>
    public Dictionary<string, object> ToTable() => EventJson.ReadTable(text);
}
