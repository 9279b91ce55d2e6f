/*
 * Wraps an EncryptedSerializedFile so that its failures end in the log. The public load and save
 * methods hand a delegate to Load or Save, which run it, catch what it throws and, for a load,
 * answer with a new object from makeEmpty. Setting up the file may fail too: the field then stays
 * null, and later loads and saves meet the exception of the file property inside the same catch
 * blocks.
 */
using System.IO;
using System.Security.Cryptography;

namespace Gildenrow;

/// <summary>One object in an enciphered file of this device. Failures are logged; an unreadable file gives the empty object.</summary>
public sealed class GenericEncryptedFileManager<T> where T : class
{
    const string DEBUG_FILE_SUFFIX = "-debug-decrypted";

    readonly string _filename, _directory;
    readonly Func<T> _makeEmpty;
    readonly EncryptedSerializedFile<T?>? _encryptedSerializedFile;

    public GenericEncryptedFileManager(string folder, string filename, Func<T> makeEmpty, ICustomParser<T> parser)
    {
        (_filename, _makeEmpty, _directory) = (filename, makeEmpty, Path.Combine(Machine.dataFolder, folder) + "/");
        try
        {
            _encryptedSerializedFile =
                new(_directory, filename, PlayerID.GetPlayerID(), CredentialsInfo.instance.encryptedFileSecretKey, parser!);
        }
        catch (Exception failure)
        {
            Log.Error($"There was an error instantiating EncryptedSerializedFile {filename}:\n {failure}");
        }
    }

    EncryptedSerializedFile<T?> file => _encryptedSerializedFile ?? throw new InvalidOperationException("The file couldn't be set up.");

    /// <summary>
    /// File.Exists gives false for null, so a file that couldn't be set up counts as absent.
    /// DeleteEncryptedFile relies on that, as its filter wouldn't catch the
    /// InvalidOperationException of the file property.
    /// </summary>
    public bool IsDataExist() => File.Exists(_encryptedSerializedFile?.Path);

    public T LoadWithJsonMapper() => Load(() => file.LoadWithJsonMapper(_makeEmpty));
    public T LoadWithJsonUtility() => Load(() => file.Load(_makeEmpty));
    public void SaveWithJsonMapper(T? data) => Save((target, _) => target.SaveWithJsonMapper(data));
    public void SaveWithJsonUtility(T? data) => Save((target, isForReading) => target.Save(data, isForReading));

    public void DeleteEncryptedFile()
    {
        try
        {
            if (IsDataExist())
                file.Delete();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Exception(failure);
        }
    }

    T Load(Func<T?> load)
    {
        try
        {
            // A file that holds null also gives the empty object, so only IsDataExist can tell a
            // missing file from an empty one.
            return load() ?? _makeEmpty();
        }
        catch (Exception failure)
        {
            Log.Error($"There was an error loading {(failure is CryptographicException ? "" : "the file ")}{_filename}: \n {failure}");
            return _makeEmpty();
        }
    }

    void Save(Action<SerializedFile<T?>, bool> save)
    {
        try
        {
            save(file, false);
            // The readable copy comes second, so a failure here leaves the enciphered file already
            // written.
            if (!PlatformUtility.isProd)
                save(new(_directory, _filename + DEBUG_FILE_SUFFIX), true);
        }
        catch (Exception failure)
        {
            Log.Error($"There was an error saving the file {_filename}: \n {failure}");
        }
    }
}
