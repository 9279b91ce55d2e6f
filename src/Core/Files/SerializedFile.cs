using System.IO;
using System.Text;

namespace Quenmark.Core;

/// <summary>One object as a JSON file. Loading and saving never fail for the caller; what went wrong is logged.</summary>
public class SerializedFile<T>
{
    public const string JSON_FILE_EXTENSION = ".json";
    public const string JSON_DATA_EMPTY = "{}";

    string _directory = "";
    string _filename = "";
    string _path = "";

    public SerializedFile() { }

    public SerializedFile(string directory, string basename) => BuildPaths(directory, basename);

    public string Path => _path;
    public string Directory => _directory;
    public string FileName => _filename;

    public void BuildPaths(string directory, string basename)
    {
        _directory = directory;
        _filename = basename + JSON_FILE_EXTENSION;
        _path = directory + _filename;
    }

    public T? Load(string directory, string basename, Func<T>? creator = null)
    {
        BuildPaths(directory, basename);
        return Load(creator);
    }

    public T? Load(Func<T>? creator = null) => Load(creator, Deserialize, data => Save(data, true), saveMissing: true);

    public T? LoadWithJsonMapper(Func<T>? creator = null) =>
        Load(creator, DeserializeWithJsonMapper, SaveWithJsonMapper, saveMissing: false);

    public void Save(T data, string directory, string basename)
    {
        BuildPaths(directory, basename);
        Save(data, true);
    }

    public virtual void Save(T data, bool prettyPrint) => Try(() => WriteData(FieldJson.Write(data, prettyPrint)));

    public virtual void SaveWithJsonMapper(T data) => Try(() => WriteData(JsonMapper.ToJson(data)));

    public void WriteData(string text) => SafeFile.Write(_path, Encoding.UTF8.GetBytes(text));

    public virtual string Deserialize(string path) => CleanText(File.ReadAllText(path));

    public virtual string DeserializeWithJsonMapper(string path) => CleanText(File.ReadAllText(path));

    public virtual T? BuildData(string text) => FieldJson.Read<T>(text);

    public void Delete(string directory, string basename)
    {
        BuildPaths(directory, basename);
        Delete();
    }

    public void Delete()
    {
        // Deleting inside a missing directory would be an error.
        if (File.Exists(_path))
            SafeFile.Insist(() => File.Delete(_path));
    }

    /// <summary>Makes sure that the file exists; tells whether it did.</summary>
    public bool ValidateFile()
    {
        ValidateDirectory();
        if (File.Exists(_path))
            return true;
        File.WriteAllText(_path, JSON_DATA_EMPTY + "\n");
        return false;
    }

    public void ValidateDirectory() => System.IO.Directory.CreateDirectory(_directory);

    public static string CleanString(string text) => text.Replace('’', '\'').Replace('“', '"').Replace('”', '"');

    protected virtual string CleanText(string text) => TypographicQuotes.CleanJson(text);

    protected static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    T? Load(Func<T>? creator, Func<string, string> read, Action<T> save, bool saveMissing)
    {
        try
        {
            var existed = ValidateFile();
            if (creator == null)
                return BuildData(read(_path));
            if (existed && BuildData(read(_path)) is { } data)
                return data;
            var created = creator();
            if (!existed || saveMissing)
                save(created);
            return created;
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return creator == null ? default : creator();
        }
    }
}
