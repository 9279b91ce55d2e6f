using System.IO;

namespace Quenmark.Core;

/// <summary>Files of one kind in a directory, with an index of their names.</summary>
public class SerializedDirectory<T, K> : IEnumerable<string> where T : SerializedFile<K>, new()
{
    const string BASENAME = "serialized_directory";

    List<string> _directoryFiles = [];
    readonly string _path = "";

    SerializedFile<Index>? _serializableDirectoryFileUtility;
    T? _serializableFileUtility;

    public SerializedDirectory() { }

    public SerializedDirectory(string path) => _path = path;

    public string path => _path;
    public bool IsEmpty => _directoryFiles.Count == 0;

    SerializedFile<Index> indexFile => _serializableDirectoryFileUtility ??= new SerializedFile<Index>(_path, BASENAME);
    T file => _serializableFileUtility ??= new T();

    public static SerializedDirectory<T, K> GetInstance(string directory)
    {
        var result = new SerializedDirectory<T, K>(directory);
        result.ReadIndex();
        return result;
    }

    public void Save() => indexFile.Save(new Index { _directoryFiles = _directoryFiles, _path = _path }, true);

    public bool AddFile(string basename, K data)
    {
        if (basename == BASENAME || _directoryFiles.Contains(basename))
            return false;
        _directoryFiles.Add(basename);
        file.Save(data, _path, basename);
        Save();
        return true;
    }

    public void DeleteFile(string basename)
    {
        file.Delete(_path, basename);
        _directoryFiles.Remove(basename);
        Save();
    }

    public T? GetSerializableFile(string name)
    {
        if (!_directoryFiles.Contains(name))
            return null;
        var result = new T();
        result.BuildPaths(_path, name);
        return result;
    }

    public List<string> GetMissingFiles() =>
        [.. _directoryFiles.Where(name => !File.Exists(Path.Combine(_path, name + SerializedFile<K>.JSON_FILE_EXTENSION)))];

    public IEnumerator<string> GetEnumerator() => _directoryFiles.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected void ReadIndex() => _directoryFiles = indexFile.Load(() => new Index { _path = _path })!._directoryFiles;

    public sealed class Index
    {
        public List<string> _directoryFiles = [];
        public string _path = "";
    }
}

public sealed class StringDirectory : SerializedDirectory<StringFile, string>
{
    public StringDirectory(string path) : base(path) { }

    public static new StringDirectory GetInstance(string directory)
    {
        var result = new StringDirectory(directory);
        result.ReadIndex();
        return result;
    }
}
