namespace Gildenrow;

/// <summary>Writes a downloaded bundle and its manifest to the disk, beside the game.</summary>
public class AssetBundleSave(string filePath, byte[]? bundleBytes, string manifestContents)
{
    public const string MANIFEST_EXTENSION = ".manifest";

    public readonly string path = filePath;
    public readonly byte[]? bundle = bundleBytes;
    public readonly string manifest = manifestContents;

    public void Save()
    {
        if (bundle == null || string.IsNullOrEmpty(manifest))
            return;
        try
        {
            // The manifest is written last: a bundle counts as saved once its manifest exists.
            SafeFile.Write(path, bundle);
            SafeFile.Write(path + MANIFEST_EXTENSION, System.Text.Encoding.UTF8.GetBytes(manifest));
        }
        catch (System.IO.IOException fullDisk)
        {
            Log.Warning($"The bundle {path} could not be saved: {fullDisk.Message}");
        }
    }
}
