namespace Quenmark.Core;

/// <summary>The column of a field in the design tools' tables.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CSVField(string header, bool expand) : Attribute
{
    public string Header { get; } = header;
    public bool Expand { get; } = expand;
}

/// <summary>Marks a list field for the design tools' tables. It carries no data.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CSVListField : Attribute;

/// <summary>How the design tools write and read types as tables. The game itself does neither.</summary>
public static class CSVUtility
{
    public const string EDITOR_PREF_CSV_IMPORT_PATH_KEY = "csvImportPath";
    public const string EDITOR_PREF_CSV_EXPORT_PATH_KEY = "csvExportPath";

    static readonly Dictionary<Type, Delegate> _registeredImportTypes = [];
    static readonly Dictionary<Type, Delegate> _registeredExportTypes = [];

    public static void RegisterTypeForImportExport(Type type, Delegate importDelegate, Delegate exportDelegate)
    {
        _registeredImportTypes.TryAdd(type, importDelegate);
        _registeredExportTypes.TryAdd(type, exportDelegate);
    }

    public static void ExportToCSVFile<T>(string path, string fileName, List<T> objects) { }

    public static void ImportFromCSVFile<T>(string path, string fileName, List<T> objects) { }
}
