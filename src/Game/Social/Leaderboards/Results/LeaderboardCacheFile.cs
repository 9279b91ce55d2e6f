/*
 * Opens the encrypted file anew for each call, keyed with the player ID and the configured key. If
 * opening throws, Open logs the failure and returns null, so Load gives default without calling
 * whenMissing.
 */
namespace Gildenrow;

/// <summary>A file that only this installation can read. Where none can be had, it does nothing.</summary>
sealed class LeaderboardCacheFile<T>(string name)
{
    static string folder => Machine.dataFolder + "/";

    public T? Load(Func<T> whenMissing) => Open() is { } file ? file.Load(whenMissing) : default;

    public void Save(T record)
    {
        Open()?.Save(record, true);
        // Outside production a readable copy is written too, even when the encrypted file could
        // not be opened.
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
            Debug.LogErrorFormat("#Leaderboards# There was an error instantiating EncryptedSerializedFile: \n {0}", failure);
            return null;
        }
    }
}
