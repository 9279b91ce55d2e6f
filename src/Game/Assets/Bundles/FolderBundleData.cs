/*
 * Lists a default bundle and further folder bundles, each with the asset paths it holds.
 */
namespace Gildenrow;

/// <summary>Names the bundles that together hold one kind of data.</summary>
public class FolderBundleData : DataAsset
{
    string _defaultBundleName = "";
    string _folderRoot = "";
    List<FolderBundle> _folderBundles = [];

    public string defaultBundleName => _defaultBundleName;
    public string folderRoot => _folderRoot;
    public List<FolderBundle> folderBundles => _folderBundles;

    /// <summary>
    /// The default bundle comes first, then the others in list order; repeated names stay in.
    /// </summary>
    public string[] GetAllBundleNames() => [_defaultBundleName, .. _folderBundles.Select(bundle => bundle.name)];

    /// <summary>
    /// Needs the exact path text, and doesn't look at the default bundle, which has no path list
    /// here.
    /// </summary>
    public bool DoesPathExistsInBundles(string path) => _folderBundles.Exists(bundle => bundle.paths.Contains(path));

    public class FolderBundle
    {
        string _name = "";
        List<string> _paths = [];

        public FolderBundle()
        {
        }

        public FolderBundle(string name, List<string> paths)
        {
            _name = name;
            // Keeps the caller's list itself, so later changes to it show up here.
            _paths = paths;
        }

        public string name => _name;
        public List<string> paths => _paths;
    }
}
