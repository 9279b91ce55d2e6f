namespace Gildenrow;

/// <summary>Keeps the calendar of this sitting in a file that only this installation can read or write.</summary>
public static class LoginRewardServiceCacheManager
{
    public const string CACHE_FILENAME = "loginRewardCacheRegistry";

    static CacheFile<LoginRewardServiceCache> file => new(CACHE_FILENAME);

    /// <summary>Always the empty calendar: each sitting asks the server for all of it.</summary>
    public static LoginRewardServiceCache LoadCache()
    {
        try
        {
            ClearCache();
            return file.Load(static () => new LoginRewardServiceCache()) ?? new();
        }
        catch (Exception failure)
        {
            Log.Error($"There was an error loading LoginRewardServiceCache: \n {failure}");
            return new();
        }
    }

    public static void SaveCache(LoginRewardServiceCache cache) => file.Save(cache);

    public static void ClearCache() => file.Delete();
}
