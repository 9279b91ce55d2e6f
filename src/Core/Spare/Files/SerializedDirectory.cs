/*
 * Manages a folder of data files through an index that lists their base names and is itself saved
 * there as a file. GetInstance opens the index; AddFile and DeleteFile change a data file and then
 * save the index again. The index decides what belongs to the directory: files on disk that it
 * doesn't list are not seen. StringDirectory is the version for plain strings.
 */
using System.IO;

namespace Quenmark.Core;

/// <summary>Files of one kind in a directory, with an index of their names.</summary>
public class SerializedDirectory<T, K> : IEnumerable<string> where T : SerializedFile<K>, new()
{
    /// <summary>
    /// Base name of the index file, and so closed to data files.
    /// </summary>
    const string BASENAME = "serialized_directory";

    [Serialised] List<string> _directoryFiles = [];
    [Serialised] string _path = "";

    SerializedFile<SerializedDirectory<T, K>>? _serializableDirectoryFileUtility;
    T? _serializableFileUtility;

    public SerializedDirectory() { }

    public SerializedDirectory(string path) => _path = path;

    /// <summary>
    /// Uses the given index file and takes the path from it, so both point to the same folder.
    /// </summary>
    public SerializedDirectory(SerializedFile<SerializedDirectory<T, K>> indexFile) =>
        (_serializableDirectoryFileUtility, _path) = (indexFile, indexFile.Directory);

    public string path => _path;
    public bool IsEmpty => _directoryFiles.Count == 0;

    /// <summary>
    /// Made at first use from the _path of that moment; a later change of _path wouldn't reach it.
    /// </summary>
    SerializedFile<SerializedDirectory<T, K>> indexFile => _serializableDirectoryFileUtility ??= new(_path, BASENAME);
    /// <summary>
    /// One helper serves all data files, since Save and Delete get the path and name with each
    /// call.
    /// </summary>
    T file => _serializableFileUtility ??= new T();

    public static SerializedDirectory<T, K> GetInstance(string directory) =>
        Open(directory, () => new SerializedDirectory<T, K>(directory));

    public void Save() => indexFile.Save(this, true);

    public bool AddFile(string basename, K data)
    {
        // A data file under the index's own name would overwrite the index, and a name already
        // listed is refused so that its data stays as it is.
        if (basename == BASENAME || _directoryFiles.Contains(basename))
            return false;
        _directoryFiles.Add(basename);
        file.Save(data, _path, basename);
        // The index is saved after the data file, so a failed data save doesn't leave a new name
        // in the stored index.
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
        // Goes by the index, not the disk, so a listed file that has vanished still gets an
        // object.
        if (!_directoryFiles.Contains(name))
            return null;
        // A new object for each call, because it keeps the paths of one file, unlike the shared
        // helper.
        var result = new T();
        result.BuildPaths(_path, name);
        return result;
    }

    /// <summary>
    /// Only reports the names that are listed but have no file; the index stays unchanged.
    /// </summary>
    public List<string> GetMissingFiles() =>
        [.. _directoryFiles.Where(name => !File.Exists(Path.Combine(_path, name + SerializedFile<K>.JSON_FILE_EXTENSION)))];

    /// <summary>
    /// Gives the base names, without extension or content.
    /// </summary>
    public IEnumerator<string> GetEnumerator() => _directoryFiles.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// Generic in the directory type, so that a derived class is loaded and returned as itself and
    /// not as the base class.
    /// </summary>
    protected static TDirectory Open<TDirectory>(string directory, Func<TDirectory> create) where TDirectory : SerializedDirectory<T, K>
    {
        var result = new SerializedFile<TDirectory>(directory, BASENAME).Load(create)!;
        // The player may have moved the folder since it was written.
        result._path = directory;
        return result;
    }
}

public sealed class StringDirectory : SerializedDirectory<StringFile, string>
{
    public StringDirectory() { }

    public StringDirectory(string path) : base(path) { }

    public StringDirectory(SerializedFile<SerializedDirectory<StringFile, string>> indexFile) : base(indexFile) { }

    /// <summary>
    /// Hides the inherited GetInstance, which would give the base type instead of a
    /// StringDirectory.
    /// </summary>
    public static new StringDirectory GetInstance(string directory) => Open(directory, () => new StringDirectory(directory));
}
