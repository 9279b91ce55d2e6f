/*
 * Holds the fixed constants of the build, a data path for each instance, and one configuration
 * name shared by the whole process.
 */
namespace Gildenrow;

/// <summary>Built into the application: says where the settings of the asset manager lie.</summary>
public class BuildConfig : DataAsset
{
    public const string PLATFORM = "Android";
    public const string ENVIRONMENT = Constants.PROD;
    public const string BUNDLE_FOLDER = "AssetBundles";
    public const string DEFAULT_CONFIG_NAME = "BuildConfig";

    static string _configNameOverride = "";
    string _assetManagerDataPathDev = "";
    string _assetManagerDataPath = "";

    /// <summary>
    /// The first read stores the default. SetConfigName may still replace it later, and setting an
    /// empty name brings the default back.
    /// </summary>
    public static string CONFIG_NAME =>
        _configNameOverride.Length > 0 ? _configNameOverride : _configNameOverride = DEFAULT_CONFIG_NAME;

    public static void SetConfigName(string newConfigName) => _configNameOverride = newConfigName;

    public string AssetManagerDataPath => _assetManagerDataPath;
}
