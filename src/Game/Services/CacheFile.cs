namespace Gildenrow;

/// <summary>A file of the data folder that is enciphered for this installation and signed with the credentials' key.</summary>
public static class CacheFile
{
    /// <summary>None where the installation has no id.</summary>
    public static EncryptedSerializedFile<T>? Open<T>(string name)
    {
        try
        {
            return new(Machine.dataFolder + "/", name, PlayerID.GetPlayerID(), CredentialsInfo.instance.encryptedFileSecretKey);
        }
        catch (Exception failure)
        {
            Debug.LogErrorFormat("There was an error instantiating EncryptedSerializedFile: \n {0}", failure);
            return null;
        }
    }
}
