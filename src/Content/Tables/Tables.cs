using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>The tables that people balance, by file name without ending.</summary>
public sealed class Tables
{
    // The tables that an event shares with the town. Of all others it has its own, or none.
    static readonly HashSet<string> Common = ["breakpoints", "goal-fields", "time-skips", "upgrade-bonuses", "upgrade-costs"];

    readonly Dictionary<string, Row[]> _tables;
    readonly Tables? _town;

    public Tables(string folder, Tables? town = null)
    {
        _town = town;
        _tables = Directory.GetFiles(folder, "*.csv").ToDictionary(static file => Path.GetFileNameWithoutExtension(file), Table.Read);
        var seasons = JsonFile.Read(Path.Combine(folder, "seasons.json")).AsArray().Select(static season => season!.AsObject()).ToArray();
        _tables["seasons"] = [.. seasons.Select(static season => Flatten(season, season, season["finaleBossData"]!.AsObject()))];
        _tables["reward-bars"] = [.. seasons.SelectMany(static season => season["finaleBossData"]!["rewardBars"]!.AsArray()
            .Select(bar => Flatten(season, bar!.AsObject(), new JsonObject { ["season"] = (string)season["dataName"]! })))];
    }

    // A season and its boss as rows like the others: lists become words, records rows of their own.
    static Row Flatten(JsonObject season, params JsonObject[] records) =>
        new($"seasons.json, {season["dataName"]}", records.SelectMany(static record => record)
            .Where(static entry => entry.Value is JsonValue || entry.Value is JsonArray list && list.All(static item => item is JsonValue))
            .ToDictionary(static entry => entry.Key, static entry =>
                entry.Value is JsonArray list ? string.Join(' ', list) : entry.Value!.ToString()));

    /// <summary>For an event's tables: those of the town. Null for the town's own.</summary>
    public Tables? town => _town;

    public bool isFair => _town != null;
    public IEnumerable<string> names => _tables.Keys.Order(StringComparer.Ordinal);

    public Row[] this[string table] =>
        _tables.TryGetValue(table, out var rows) ? rows
        : _town == null ? throw new ContentException(table + ".csv", "", "is missing.")
        : Common.Contains(table) ? _town[table] : [];

    /// <summary>The rows of a group: what one trunk may hold, what the levels of one person bring.</summary>
    public Row[] Group(string table, string column, string name) => Array.FindAll(this[table], row => row[column] == name);

    public Row? Find(string table, string column, string name) => Array.Find(this[table], row => row[column] == name);
}
