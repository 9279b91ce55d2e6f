using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Microsoft.Data.Sqlite;

namespace Gildenrow.Server;

/// <summary>One file that keeps players, their saves and gifts, and the server's own switches.</summary>
public sealed class Database : IDisposable
{
    const int Damaged = 11, NoDatabase = 26;

    const string Pragmas = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        PRAGMA secure_delete = ON;
        """;

    readonly string _file, _tables;
    SqliteConnection _connection;

    public Database(string folder) : this(folder, "players.db", string.Concat(Feature.All.Select(static feature => feature.tables))) { }

    internal Database(string folder, string fileName, string tables)
    {
        Directory.CreateDirectory(folder);
        events = new(folder);
        (_file, _tables) = (Path.Combine(folder, fileName), tables);
        try
        {
            _connection = Open(_file, _tables);
        }
        catch (SqliteException problem) when (IsDamage(problem))
        {
            _connection = BeginAnew();
        }
    }

    /// <summary>What the games report. It lies in a file beside this one, which is opened at its first use.</summary>
    internal EventStore events { get; }

    internal static bool IsDamage(SqliteException problem) => problem.SqliteErrorCode is Damaged or NoDatabase;

    internal static void PutAside(string file) => File.Move(file, file + ".unreadable", overwrite: true);

    // Replaces a damaged database with an empty one. Every game still has its own save and sends it again.
    SqliteConnection BeginAnew()
    {
        PutAside(_file);
        return Open(_file, _tables);
    }

    static SqliteConnection Open(string file, string tables)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        try
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = Pragmas + tables;
            command.ExecuteNonQuery();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Values never become part of the text: they are always bound to its $names.</summary>
    public int Run(string sql, params (string name, object? value)[] values)
    {
        using var command = Prepare(sql, values);
        return command.ExecuteNonQuery();
    }

    public List<T> Read<T>(string sql, Func<SqliteDataReader, T> read, params (string name, object? value)[] values)
    {
        using var command = Prepare(sql, values);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    public string Flag(string name) =>
        Read("SELECT value FROM flags WHERE name = $name", row => row.GetString(0), ("$name", name)) is [var value] ? value : "";

    public void SetFlag(string name, string value) =>
        Run("INSERT INTO flags VALUES ($name, $value) ON CONFLICT DO UPDATE SET value = $value", ("$name", name), ("$value", value));

    /// <summary>
    /// Runs the work in one transaction. If the database turns out to be damaged, it is set aside and the work repeated on a new one.
    /// </summary>
    public T InOneStep<T>(Func<T> work)
    {
        try
        {
            return InTransaction(work);
        }
        catch (SqliteException problem) when (IsDamage(problem))
        {
            _connection.Dispose();
            _connection = BeginAnew();
            return InTransaction(work);
        }
    }

    T InTransaction<T>(Func<T> work)
    {
        using var transaction = _connection.BeginTransaction();
        var result = work();
        transaction.Commit();
        return result;
    }

    public void Dispose()
    {
        events.Dispose();
        _connection.Dispose();
    }

    SqliteCommand Prepare(string sql, (string name, object? value)[] values)
    {
        var command = _connection.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in values)
            command.Parameters.AddWithValue(name, value ?? DBNull.Value);
        return command;
    }
}
