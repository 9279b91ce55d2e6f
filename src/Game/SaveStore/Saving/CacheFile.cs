namespace Gildenrow;

/// <summary>One record in a file that only this installation can read or write. Where it has no id, the file does nothing.</summary>
/// <param name="logTag">What the owner's log lines begin with.</param>
sealed class CacheFile<T>(string name, string logTag = "")
{
    static string folder => Machine.dataFolder + "/";

    public T? Load(Func<T> whenMissing) => Open() is { } file ? file.Load(whenMissing) : default;

    public void Save(T record)
    {
        Open()?.Save(record, true);
        if (!PlatformUtility.isProd)
            new SerializedFile<T>(folder, name + "-debug-decrypted").Save(record, true);
    }

    public void Delete() => Open()?.Delete();

    EncryptedSerializedFile<T>? Open()
    {
        try
        {
            return new(folder, name, PlayerID.GetPlayerID(), CredentialsInfo.instance.encryptedFileSecretKey);
        }
        catch (Exception failure)
        {
            Log.Error($"{logTag}There was an error instantiating EncryptedSerializedFile: \n {failure}");
            return null;
        }
    }
}
