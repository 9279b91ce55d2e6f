namespace Gildenrow;

/// <summary>Keeps the calendar of this sitting in a file that only this installation can read or write.</summary>
public static class LoginRewardServiceCacheManager
{
    public const string CACHE_FILENAME = "loginRewardCacheRegistry";

    static string folder => Machine.dataFolder + "/";

    /// <summary>Always the empty calendar: each sitting asks the server for all of it.</summary>
    public static LoginRewardServiceCache LoadCache()
    {
        try
        {
            ClearCache();
            return OpenFile()?.Load(static () => new LoginRewardServiceCache()) ?? new();
        }
        catch (Exception failure)
        {
            Debug.LogErrorFormat("There was an error loading LoginRewardServiceCache: \n {0}", failure);
            return new();
        }
    }

    public static void SaveCache(LoginRewardServiceCache cache)
    {
        OpenFile()?.Save(cache, true);
        if (!PlatformUtility.isProd)
            new SerializedFile<LoginRewardServiceCache>(folder, CACHE_FILENAME + "-debug-decrypted").Save(cache, true);
    }

    public static void ClearCache() => OpenFile()?.Delete();

    static EncryptedSerializedFile<LoginRewardServiceCache>? OpenFile() => CacheFile.Open<LoginRewardServiceCache>(CACHE_FILENAME);
}
