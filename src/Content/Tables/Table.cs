using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>A line of a table, and where a person finds it.</summary>
public sealed class Row(string place, IReadOnlyDictionary<string, string> cells)
{
    public string place { get; } = place;
    public IEnumerable<string> columns => cells.Keys;

    public string this[string column] =>
        cells.TryGetValue(column, out var cell) ? cell : throw new ContentException(place, column, "there is no such column.");
}

/// <summary>The tables that people balance, by file name without ending.</summary>
public sealed class Tables
{
    readonly Dictionary<string, Row[]> _tables;

    public Tables(string folder)
    {
        _tables = Directory.GetFiles(folder, "*.csv").ToDictionary(static file => Path.GetFileNameWithoutExtension(file), Read);
        this.folder = folder;
    }

    public string folder { get; }
    public IEnumerable<string> names => _tables.Keys.Order(StringComparer.Ordinal);

    public Row[] this[string table] =>
        _tables.TryGetValue(table, out var rows) ? rows : throw new ContentException(table + ".csv", "", "is missing.");

    /// <summary>The rows of a group: what one trunk may hold, what the levels of one person bring.</summary>
    public Row[] Group(string table, string column, string name) => Array.FindAll(this[table], row => row[column] == name);

    public Row? Find(string table, string column, string name) => Array.Find(this[table], row => row[column] == name);

    static Row[] Read(string file)
    {
        var lines = File.ReadAllLines(file);
        var columns = CSVUtility.SplitCSV(lines[0]);
        var rows = new List<Row>();
        for (var line = 1; line < lines.Length; line++)
        {
            var place = $"{Path.GetFileName(file)}, line {line + 1}";
            var cells = CSVUtility.SplitCSV(lines[line]).Select(CSVUtility.UnescapeCSV).ToArray();
            if (cells.Length != columns.Length)
                throw new ContentException(place, "", $"has {cells.Length} cells, {columns.Length} columns.");
            rows.Add(new Row(place, columns.Zip(cells).ToDictionary()));
        }
        return [.. rows];
    }
}
