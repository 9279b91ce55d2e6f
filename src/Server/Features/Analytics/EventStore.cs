using System;
using System.Collections.Generic;
using System.IO;
using Microsoft.Data.Sqlite;

namespace Gildenrow.Server;

/// <summary>The newest records, in a file of their own: however many come, they never crowd or damage the saves.</summary>
sealed class EventStore(string folder) : IDisposable
{
    public const long MostBytes = 20 * 1024 * 1024;

    const string FileName = "events.db";
    const int RowsAtOnce = 25;

    // The journal is kept short, because it counts for the size on the disk.
    const string Tables = """
        PRAGMA wal_autocheckpoint = 250;
        PRAGMA journal_size_limit = 1048576;
        CREATE TABLE IF NOT EXISTS events (
            id INTEGER PRIMARY KEY, arrived INTEGER NOT NULL, user TEXT NOT NULL, name TEXT NOT NULL, action TEXT NOT NULL,
            signature TEXT NOT NULL, twin INTEGER NOT NULL, content TEXT NOT NULL, UNIQUE (signature, twin));
        CREATE INDEX IF NOT EXISTS eventsByArrival ON events (arrived);
        """;

    static readonly TimeSpan LongestStay = TimeSpan.FromDays(30);

    Database? _open;

    /// <summary>Leaves out the records that it has already.</summary>
    public void Add(IEnumerable<EventRecord> records, DateTime now) => Use(database => database.InOneStep(() =>
    {
        foreach (var record in records)
        {
            database.Run("INSERT OR IGNORE INTO events VALUES (NULL, $now, $user, $name, $action, $signature, $twin, $content)",
                ("$now", now.Ticks), ("$user", record.user), ("$name", record.name), ("$action", record.action),
                ("$signature", record.signature), ("$twin", record.twin), ("$content", record.content));
        }
        var removed = database.Run("DELETE FROM events WHERE arrived < $oldest", ("$oldest", (now - LongestStay).Ticks));
        while (UsedBytes(database) > MostBytes)
            removed += database.Run("DELETE FROM events WHERE id IN (SELECT id FROM events ORDER BY id LIMIT $rows)",
                ("$rows", RowsAtOnce));
        return removed;
    }));

    /// <summary>The newest, oldest first. Without users or without a name it takes all.</summary>
    public List<string> Newest(string[]? users, string? name, int count) => Use(database => database.Read("""
        SELECT content FROM (
            SELECT id, content FROM events
            WHERE ($users IS NULL OR user IN (SELECT value FROM json_each($users))) AND ($name IS NULL OR $name IN (name, action))
            ORDER BY id DESC LIMIT $count)
        ORDER BY id
        """, static row => row.GetString(0), ("$users", Listed(users)), ("$name", name), ("$count", count)));

    /// <summary>Actions are counted by their own names.</summary>
    public List<(string name, long count)> Counts() => Use(static database => database.Read(
        "SELECT trim(name || ' ' || action), count(*) FROM events GROUP BY name, action ORDER BY 2 DESC, 1",
        static row => (row.GetString(0), row.GetInt64(1))));

    public void Forget(string[] users) =>
        Use(database => database.Run("DELETE FROM events WHERE user IN (SELECT value FROM json_each($users))", ("$users", Listed(users))));

    public void Dispose() => _open?.Dispose();

    static string? Listed(string[]? users) => users == null ? null : System.Text.Json.JsonSerializer.Serialize(users);

    static long UsedBytes(Database database) => database.Read(
        "SELECT (page_count - freelist_count) * page_size FROM pragma_page_count, pragma_freelist_count, pragma_page_size",
        static row => row.GetInt64(0))[0];

    // Damage in the middle of the file shows only when a query gets there.
    T Use<T>(Func<Database, T> work)
    {
        try
        {
            return work(_open ??= new(folder, FileName, Tables));
        }
        catch (SqliteException problem) when (Database.IsDamage(problem))
        {
            _open?.Dispose();
            _open = null;
            Database.PutAside(Path.Combine(folder, FileName));
            return work(_open = new(folder, FileName, Tables));
        }
    }
}
