/*
 * Writes objects as comma-separated lines and reads such lines back. The generic header and output
 * helpers reflect over public instance members, fields before properties, so their columns line
 * up. For reading, LoadFromCSVFile turns each row into a dictionary keyed by column name, and
 * ImportFromCSV keeps the new objects whose InitFromCSVEntry accepts their row.
 */
using System.Globalization;
using System.IO;
using System.Reflection;
using System.Text;

namespace Gildenrow;

/// <summary>Moves design data to and from tables that a person can balance.</summary>
public static class CSVUtility
{
    public static void ExportToCSVFile<T>(string filename, IEnumerable<T> objects) where T : CSVExportableObject =>
        File.WriteAllLines(filename, objects.Select(item => item.GetCSVOutput()).Prepend(GetGenericCSVHeader<T>()));

    public static string GetGenericCSVHeader<T>() =>
        string.Join(",", FieldsOf<T>().Select(field => field.Name).Concat(PropertiesOf<T>().Select(property => property.Name)));

    /// <summary>
    /// Members come from T, not from the object's runtime type. The invariant culture keeps 1.5
    /// from becoming "1,5", and null becomes an empty cell.
    /// </summary>
    public static string GetGenericCSVOutput<T>(T obj) =>
        string.Join(",", FieldsOf<T>().Select(field => field.GetValue(obj))
            .Concat(PropertiesOf<T>().Select(property => property.GetValue(obj)))
            .Select(value => EscapeIfNeeded(Convert.ToString(value, CultureInfo.InvariantCulture) ?? "")));

    public static List<T> ImportFromCSV<T>(string path) where T : CSVImportableObject, new()
    {
        var result = new List<T>();
        foreach (var row in LoadFromCSVFile(path))
        {
            var item = new T();
            if (item.InitFromCSVEntry(row))
                result.Add(item);
        }
        return result;
    }

    /// <summary>
    /// Text goes in unconverted, so a field that matches a column must accept a string, or SetValue
    /// throws. Fields without a column keep their value.
    /// </summary>
    public static void InitFromFieldDictionary<T>(Dictionary<string, string> entryDictionary, T obj) where T : class
    {
        foreach (var field in FieldsOf<T>())
            if (entryDictionary.TryGetValue(field.Name, out var text))
                field.SetValue(obj, text);
    }

    public static List<Dictionary<string, string>> LoadFromCSVFile(string path)
    {
        var lines = File.ReadAllLines(path);
        if (lines.Length == 0)
            return [];
        var columns = lines[0].Split(',').Select(UnescapeCSV).ToArray();
        // Rows whose cell count differs from the header's are dropped, as are rows whose first
        // cell starts with #. A repeated column name makes ToDictionary throw.
        return lines.Skip(1).Select(SplitCSV)
            .Where(cells => cells.Length == columns.Length && !cells[0].Trim().StartsWith('#'))
            .Select(cells => columns.Zip(cells).ToDictionary(cell => cell.First, cell => UnescapeCSV(cell.Second)))
            .ToList();
    }

    public static string[] SplitCSV(string text)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        var inQuotes = false;
        foreach (var character in text)
        {
            // Quotes stay in the cell for UnescapeCSV to remove: a,"b,c" gives a and "b,c". A
            // doubled quote flips the state twice, leaving it unchanged.
            if (character == '"')
                inQuotes = !inQuotes;
            if (character == ',' && !inQuotes)
            {
                cells.Add(cell.ToString());
                cell.Clear();
            }
            else
            {
                cell.Append(character);
            }
        }
        cells.Add(cell.ToString());
        return [.. cells];
    }

    public static string UnescapeCSV(string csv)
    {
        // The length check keeps a lone quote from being sliced, which would throw.
        if (csv.Length >= 2 && csv.StartsWith('"') && csv.EndsWith('"'))
            csv = csv[1..^1];
        return csv.Replace("\"\"", "\"");
    }

    public static string EscapeCSV(string raw) => $"\"{raw.Replace("\"", "\"\"")}\"";

    static string EscapeIfNeeded(string value) => value.AsSpan().ContainsAny(",\"") ? EscapeCSV(value) : value;

    static FieldInfo[] FieldsOf<T>() => typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance);

    static PropertyInfo[] PropertiesOf<T>() => typeof(T).GetProperties(BindingFlags.Public | BindingFlags.Instance);
}
