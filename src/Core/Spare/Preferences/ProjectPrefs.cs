/*
 * Gives static access to one current store of typed settings. Each call goes on to the
 * implementation in use, a DefaultProjectPrefs until Initialize or Load puts another in its place.
 * Swapping copies no settings across, so choose the implementation before reading or writing any.
 */
namespace Quenmark.Core;

/// <summary>
/// The default given to a getter is for a key that isn't stored; AbstractProjectPrefs then stores
/// that default as well, so a getter can write to the file.
/// </summary>
public interface IProjectPrefsImplementation
{
    void SetInt(string key, int value);
    int GetInt(string key, int defaultValue = 0);
    void SetFloat(string key, float value);
    float GetFloat(string key, float defaultValue = 0);
    void SetString(string key, string value);
    string GetString(string key, string defaultValue = "");
    void SetBool(string key, bool value);
    bool GetBool(string key, bool defaultValue = false);
    bool HasKey(string key);
    void DeleteKey(string key);
    void DeleteAll();
}

/// <summary>Typed settings in one file that tools can read.</summary>
public static class ProjectPrefs
{
    /// <summary>
    /// Built before the field is first touched, so the default file is read even if Initialize
    /// replaces the store straight away.
    /// </summary>
    static IProjectPrefsImplementation _projectPrefsImplementation = new DefaultProjectPrefs();

    public static void Initialize(IProjectPrefsImplementation implementation) => _projectPrefsImplementation = implementation;

    /// <summary>
    /// If T can't be constructed, the exception is logged and the store in use stays, since
    /// Initialize is reached only with a finished T.
    /// </summary>
    public static void Load<T>() where T : IProjectPrefsImplementation, new()
    {
        try
        {
            Initialize(new T());
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    public static void SetInt(string key, int value) => _projectPrefsImplementation.SetInt(key, value);
    public static int GetInt(string key, int defaultValue = 0) => _projectPrefsImplementation.GetInt(key, defaultValue);
    public static void SetFloat(string key, float value) => _projectPrefsImplementation.SetFloat(key, value);
    public static float GetFloat(string key, float defaultValue = 0) => _projectPrefsImplementation.GetFloat(key, defaultValue);
    public static void SetString(string key, string value) => _projectPrefsImplementation.SetString(key, value);
    public static string GetString(string key, string defaultValue = "") => _projectPrefsImplementation.GetString(key, defaultValue);
    public static void SetBool(string key, bool value) => _projectPrefsImplementation.SetBool(key, value);
    public static bool GetBool(string key, bool defaultValue = false) => _projectPrefsImplementation.GetBool(key, defaultValue);
    public static bool HasKey(string key) => _projectPrefsImplementation.HasKey(key);
    public static void DeleteKey(string key) => _projectPrefsImplementation.DeleteKey(key);
    public static void DeleteAll() => _projectPrefsImplementation.DeleteAll();
}
