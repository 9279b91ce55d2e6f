using System.IO;

namespace Gildenrow;

/// <summary>Reads the single file of older builds, which kept the account and the one game in the same object.</summary>
sealed class LegacyLocalStoreService(string? dataPath = null)
{
    string path => Path.Combine(dataPath ?? Machine.dataFolder, "localDataStore.json");

    /// <summary>Completes inside the call; without a save and without an error when there is no such file.</summary>
    public void Load(Action<GSObject?, GSError?> onComplete)
    {
        if (!File.Exists(path))
        {
            onComplete(null, null);
            return;
        }

        GSObject? root = null;
        GSError? error = null;
        try
        {
            var file = JsonData.Parse(SafeFile.Insist(() => File.ReadAllText(path)));
            root = new JSONParser().RootDeserialize(file);
            if (!IsSigned(file["user"]))
                (root, error) = (null, new(GSErrorType.SaveTampered, "Local save file has been tampered with."));
        }
        catch (Exception exception)
        {
            error = new(GSErrorType.LoadFailed, "Could not load from local storage:\n" + exception);
        }
        onComplete(root, error);
    }

    bool IsSigned(JsonData user) =>
        new SaveSigner(dataPath ?? Machine.dataFolder).FitsLegacy(user["userData"], (string)user["signature"]);

    /// <summary>
    /// Call only once the new files exist. The old file is renamed, or its outdated progress could be loaded again one day.
    /// </summary>
    public void Retire()
    {
        if (File.Exists(path))
            File.Move(path, path + SafeFile.Converted, overwrite: true);
    }

    public void Clear() => SafeFile.DeleteAll(path);
}
