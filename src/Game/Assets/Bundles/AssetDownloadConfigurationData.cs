/*
 * Selects the names of the entries marked loadOnInit, in list order. The query runs anew at each
 * enumeration, and a bundle listed twice comes out twice.
 */
namespace Gildenrow;

/// <summary>Says which bundles are loaded when the game starts.</summary>
public class AssetDownloadConfigurationData : DataAsset
{
    List<AssetDownloadOptions> _downloads = [];

    public IEnumerable<string> GetBundlesToLoad() =>
        _downloads.Where(option => option.loadOnInit).Select(option => option.bundleName);

    public class AssetDownloadOptions
    {
        string _bundleName = "";
        bool _loadOnInit;

        public string bundleName => _bundleName;
        public bool loadOnInit => _loadOnInit;
    }
}
