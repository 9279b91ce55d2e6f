/*
 * Reads a CSV file into rows whose cells are asked for by column name. Table.Read takes the names
 * from the first line and pairs them with the cells of each later line. A Row then gives a cell as
 * text, number or words, and its exceptions carry the file, line and column.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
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

    /// <summary>
    /// The invariant culture makes "1.5" mean the same on any machine.
    /// </summary>
    public double Number(string column) => double.TryParse(this[column], CultureInfo.InvariantCulture, out var number)
        ? number : throw new ContentException(place, column, $"\"{this[column]}\" is no number.");

    /// <summary>
    /// Repeated spaces give no empty words, and an empty cell gives an empty array.
    /// </summary>
    public string[] Words(string column) => this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);
}

/// <summary>A file of rows.</summary>
static class Table
{
    public static Row[] Read(string file)
    {
        var lines = File.ReadAllLines(file);
        var columns = CSVUtility.SplitCSV(lines[0]);
        var rows = new List<Row>();
        for (var line = 1; line < lines.Length; line++)
        {
            var place = $"{Path.GetFileName(file)}, line {line + 1}";
            var cells = CSVUtility.SplitCSV(lines[line]).Select(CSVUtility.UnescapeCSV).ToArray();
            // Zip below stops at the shorter side, so without this check a missing or extra cell
            // would be dropped silently.
            if (cells.Length != columns.Length)
                throw new ContentException(place, "", $"has {cells.Length} cells, {columns.Length} columns.");
            rows.Add(new Row(place, columns.Zip(cells).ToDictionary()));
        }
        return [.. rows];
    }
}
